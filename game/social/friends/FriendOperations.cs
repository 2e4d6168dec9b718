using ENGINE;

namespace GAME.NET;

public sealed partial class NetworkFriends
{
    public static Work<bool> Network_CheckHasAccount(string? accountID) => NetworkSystem.CheckHasAccount(accountID);
    public static Work<bool> Network_AddFriend(string? accountID) => NetworkSystem.AddFriend(accountID);

    public static Work<bool> AddNetworkFriends(string? userID, string? friendID) => Write(Sql.Text(
        $"INSERT INTO GameStatistics.dbo.UserFriendList (UserID, FriendID, GameName, Date) VALUES ({userID}, {friendID}, {App.Product}, {NetworkSystem.ServerTime})"));

    public static Work<bool> RemoveNetworkFriends(string? userID, string? friendID) => Write(Sql.Text(
        $"DELETE FROM GameStatistics.dbo.UserFriendList WHERE GameName = {App.Product} AND FriendID = {friendID} AND UserID = {userID}"));

    /// <summary>None where the server doesn't answer.</summary>
    public static async Work<NetworkFriends?> GetNetworkFriends(string? userID)
    {
        var sql = Sql.Text($"SELECT UserFriendList.UserID, UserFriendList.FriendID AS ID, UserProfiles.NickName FROM GameStatistics.dbo.UserFriendList INNER JOIN GameStatistics.dbo.UserProfiles ON UserFriendList.FriendID = UserProfiles.UserID AND UserFriendList.GameName = UserProfiles.GameName WHERE UserFriendList.UserID = {userID} AND UserFriendList.GameName = {App.Product}");
        if (await NetworkSystem.GetHTTPTable(new() { getData = true, sqlCommand = sql }) is not { } table)
            return null;
        var friends = new NetworkFriends();
        foreach (var friend in table.Read(static (table, row) => new NetworkFriendProfile(table, row)))
            friends.Add(friend);
        return friends;
    }

    /// <summary>A guest's friends, and whoever lists the guest as one, go on with the new name.</summary>
    public static async Work<bool> ConvertFromGuestProfile(PlayerProfile guestProfile, PlayerProfile constProfile)
    {
        var own = await Move(Sql.Text(
            $"UPDATE GameStatistics.dbo.UserFriendList SET UserID = {constProfile.ID} WHERE UserID = {guestProfile.ID} AND GameName = {App.Product}"));
        var others = await Move(Sql.Text(
            $"UPDATE GameStatistics.dbo.UserFriendList SET FriendID = {constProfile.ID} WHERE FriendID = {guestProfile.ID} AND GameName = {App.Product}"));
        return own || others;

        static Work<bool> Move(string sql) => NetworkSystem.SetHTTPTable(new() { sqlCommand = sql });
    }

    static Work<bool> Write(string sql) => NetworkSystem.SetHTTPTable(new() { getData = true, sqlCommand = sql });
}

/// <summary>Whom the player lists as a friend. The device's own list is for the caller to change.</summary>
public static partial class NetworkSystem
{
    public static async Work<bool> AddFriend(string? accountID) => _serverType == ServerType.TCP
        ? await Command("ADD_FRIEND", OwnID, new PlayerProfile(BinarySerializator.SerializeData(accountID ?? ""))) is { IsTrue: true }
        : await NetworkFriends.AddNetworkFriends(OwnID, accountID);

    public static async Work<bool> RemoveFriend(string? accountID) => _serverType == ServerType.TCP
        ? await Command("REMOVE_FRIEND", OwnID, new PlayerProfile(BinarySerializator.SerializeData(accountID ?? ""))) is { IsTrue: true }
        : await NetworkFriends.RemoveNetworkFriends(OwnID, accountID);

    /// <summary>None where the server doesn't answer.</summary>
    public static async Work<NetworkFriends?> GetFriends() => _serverType == ServerType.TCP
        ? (await Command("GET_FRIEND_LIST", OwnID, new PlayerProfile((string?)null), "GET FRIENDS"))?.ReadJson<NetworkFriends>()
        : await NetworkFriends.GetNetworkFriends(OwnID);
}
