using ENGINE;

namespace GAME.NET;

/// <summary>Somebody who would like to be in a clan.</summary>
public sealed class NetworkClanApplication
{
    public string GameName;
    public string ClanID;
    public string UserID;
    public string NickName = "";
    public DateTime SendDate;

    public NetworkClanApplication(string clanID, string userID) => (GameName, ClanID, UserID, SendDate) = (App.Product, clanID, userID, NetworkSystem.ServerTime);

    public NetworkClanApplication(ResultTable table, int row) =>
        (GameName, ClanID, UserID, NickName, SendDate) = (table.Text(row, "GameName"), table.Text(row, "ClanID"), table.Text(row, "UserID"), table.NickName(row), table.Time(row, "SendDate"));

    public static Work<bool> Send(NetworkClanApplication application) => NetworkClan.Write(Sql.Text(
        $"INSERT INTO GameClanApplication (GameName, ClanID, UserID, SendDate) VALUES ({application.GameName}, {application.ClanID}, {application.UserID}, {application.SendDate})"));

    /// <summary>Whatever clans they have asked.</summary>
    public static Work<bool> Remove(string userID) =>
        NetworkClan.Write(Sql.Text($"DELETE FROM GameClanApplication WHERE GameName = {App.Product} AND UserID = {userID}"));

    public static async Work<NetworkClanApplication?> GetByUser(string userID) => (await FindByUser(userID))?.FirstOrDefault();

    /// <summary>No list where the server doesn't answer.</summary>
    public static Work<List<NetworkClanApplication>?> FindByUser(string userID) =>
        Read(Sql.Text($"SELECT * FROM GameClanApplication WHERE GameName = {App.Product} AND UserID = {userID}"));

    /// <summary>No list where the server doesn't answer.</summary>
    public static Work<List<NetworkClanApplication>?> GetByClan(string clanID) =>
        Read(Sql.Text($"SELECT * FROM GameClanApplication WHERE GameName = {App.Product} AND ClanID = {clanID}"));

    static async Work<List<NetworkClanApplication>?> Read(string sql) =>
        (await NetworkClan.Ask(sql))?.Read(static (table, row) => new NetworkClanApplication(table, row)).ToList();
}
