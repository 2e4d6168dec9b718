using ENGINE;

namespace GAME.NET;

public sealed partial class PlayerProfile
{
    public static async Work<bool> HasProfile(string? profileID) =>
        await Read(Sql.Text($"SELECT UserID FROM GameStatistics.dbo.UserProfiles WHERE GameName = {App.Product} AND UserID = {profileID}")) is { Count: > 0 };

    public static async Work<bool> Login(string? loginID, string? password) => await Login(new PlayerProfile(loginID, "", password, null)) == true;

    /// <summary>None where no answer comes.</summary>
    public static async Work<bool?> Login(PlayerProfile profile)
    {
        var query = Asking(Sql.Text($"SELECT UserID FROM GameStatistics.dbo.UserProfiles WHERE GameName = {App.Product} AND UserID = {profile.ID} AND Password = {profile.password}"));
        var answer = await NetworkSystem.ExecuteQuery(query);
        var found = answer is null ? null : NetworkSystem.ReadTable(answer);
        profile.password = query.session ?? profile.password;
        NetworkSystem.HasToWait = answer is { result: false };
        return found is null ? null : found.Count > 0;
    }

    public static Work<bool> RegisterProfile(PlayerProfile playerProfile)
    {
        var now = NetworkSystem.ServerTime;
        return playerProfile.Write(Sql.Text($"INSERT INTO GameStatistics.dbo.UserProfiles (UserID, NickName, Password, LastUpdateTime, GameName, GameVersion, DeviceID, DeviceType, Role, RegisterDate, Language, Country) VALUES ({playerProfile.ID}, {playerProfile.name}, {playerProfile.password}, {now}, {playerProfile.gameName}, {playerProfile.gameVersion}, {playerProfile.deviceID}, {playerProfile.deviceType}, {playerProfile.role}, {now}, {playerProfile.language}, {playerProfile.country})"));
    }

    /// <summary>With its save; none where there is no such account, or no answer.</summary>
    public static async Work<PlayerProfile?> GetProfile(string? loginID, string? token = null) =>
        (await NetworkSystem.GetHTTPTable(Asking(Sql.Text($"SELECT * FROM GameStatistics.dbo.UserProfiles WHERE GameName = {App.Product} AND UserID = {loginID}"), token, isSave: true)))
            ?.Read(static (table, row) => new PlayerProfile(table, row)).FirstOrDefault();

    public static Work<bool> SaveData(PlayerProfile profile) => NetworkSystem.SetHTTPTable(Asking(Sql.Text(
        $"UPDATE GameStatistics.dbo.UserProfiles SET LastUpdateTime = {NetworkSystem.ServerTime}, SaveData = {profile.base64data} WHERE GameName = {App.Product} AND UserID = {profile.ID} AND Password = {profile.password}"), isSave: true));

    /// <summary>For an administrator: a new password of that account, which works for a day beside its own.</summary>
    public static async Work<string> GetProfilePassword(string? profileID) =>
        await Last(Sql.Text($"SELECT Password FROM GameStatistics.dbo.UserProfiles WHERE GameName = {App.Product} AND UserID = {profileID}"), "Password");

    /// <summary>Somebody's game, to look at. None where there is none that can be read.</summary>
    public static async Work<SaveData?> GetProfileSaveData(string? profileID) =>
        CloudSave.Open(await Last(Sql.Text($"SELECT SaveData FROM GameStatistics.dbo.UserProfiles WHERE GameName = {App.Product} AND UserID = {profileID}"), "SaveData", isSave: true));

    public static async Work<string> GetProfileRole(string? loginID) =>
        await Read(Sql.Text($"SELECT Role FROM GameStatistics.dbo.UserProfiles WHERE GameName = {App.Product} AND UserID = {loginID}")) is { Count: > 0 } table
            && table.Text(0, "Role") is { Length: > 0 } role ? role : UserRole.Client;

    public static Work<bool> SetProfileRole(PlayerProfile playerProfile, string role) => NetworkSystem.SetHTTPTable(Asking(Sql.Text(
        $"UPDATE GameStatistics.dbo.UserProfiles SET Role = {role} WHERE GameName = {App.Product} AND UserID = {playerProfile.ID} AND Password = {playerProfile.password}")));

    /// <summary>The device's token as the new password leaves the old one.</summary>
    public static Work<bool> ChangeNickAndPassword(PlayerProfile playerProfile) => playerProfile.Write(Sql.Text(
        $"UPDATE GameStatistics.dbo.UserProfiles SET NickName = {playerProfile.name}, Password = {playerProfile.password} WHERE GameName = {App.Product} AND UserID = {playerProfile.ID} AND Password = {PlayerData.Data.ServerProfile.password}"));

    /// <summary>All that the guest has on the server goes along.</summary>
    public static Work<bool> ConvertFromGuestProfile(PlayerProfile playerProfile, PlayerProfile constProfile) => constProfile.Write(Sql.Text(
        $"UPDATE GameStatistics.dbo.UserProfiles SET UserID = {constProfile.ID}, Password = {constProfile.password}, NickName = {constProfile.name} WHERE GameName = {App.Product} AND UserID = {playerProfile.ID} AND Password = {playerProfile.password}"));

    static NetworkQuery Asking(string sql, string? token = null, bool isSave = false) => new() { getData = true, sqlCommand = sql, session = token, isSave = isSave };

    static Work<ResultTable?> Read(string sql, bool isSave = false) => NetworkSystem.GetDataTable(Asking(sql, isSave: isSave));

    static async Work<string> Last(string sql, string column, bool isSave = false) => await Read(sql, isSave) is { Count: > 0 } table ? table.Text(table.Count - 1, column) : "";

    /// <summary>Keeps the token that comes for a password.</summary>
    async Work<bool> Write(string sql)
    {
        var query = Asking(sql);
        if (!await NetworkSystem.SetHTTPTable(query))
            return false;
        password = query.session ?? password;
        return true;
    }
}
