namespace SERVER;

/// <summary>Who lists whom as a friend.</summary>
sealed class Friends : Thing
{
    const string List = "GameStatistics.dbo.UserFriendList";

    public Friends()
    {
        Table("UserFriendList", "GameName UserID FriendID | Date");

        // Only somebody who is there, or the row would be in the way of whoever takes that name later.
        var add = Own($"INSERT INTO {List} (UserID, FriendID, GameName, Date) VALUES (?, ?, ?, ?)", """
            INSERT INTO "UserFriendList" ("GameName", "UserID", "FriendID", "Date")
            SELECT @GameName, @UserID, "UserID", @Date FROM "UserProfiles" WHERE "GameName" = @GameName AND "UserID" = @FriendID
            ON CONFLICT ("GameName", "UserID", "FriendID") DO UPDATE SET "Date" = @Date
            """);
        var remove = Own($"DELETE FROM {List} WHERE GameName = ? AND FriendID = ? AND UserID = ?");
        var list = Own("SELECT UserFriendList.UserID, UserFriendList.FriendID AS ID, UserProfiles.NickName FROM GameStatistics.dbo.UserFriendList INNER JOIN GameStatistics.dbo.UserProfiles "
            + "ON UserFriendList.FriendID = UserProfiles.UserID AND UserFriendList.GameName = UserProfiles.GameName WHERE UserFriendList.UserID = ? AND UserFriendList.GameName = ?");
        Moved($"UPDATE {List} SET UserID = ? WHERE UserID = ? AND GameName = ?");
        Moved($"UPDATE {List} SET FriendID = ? WHERE FriendID = ? AND GameName = ?");

        Tells("ADD_FRIEND", (call, package) => call.Run(add, new() { ["FriendID"] = FriendIn(package), ["Date"] = call.Now }));
        Tells("REMOVE_FRIEND", (call, package) => call.Run(remove, new() { ["FriendID"] = FriendIn(package) }));
        Asks("GET_FRIEND_LIST", async (call, _) =>
            Payloads.Json(new { Items = (await call.Run(list, [])).Table!.Each(row => new { ID = row.Text("ID"), Nickname = row.Text("NickName"), Data = (string?)null }) }));
    }

    static string FriendIn(NetPackage package) => Payloads.FromGraph<string>(Payloads.FromGraph<PlayerProfile>(package.base64data).base64data);
}
