/*
 * Checks the server's permissions by sending the known statements through both doors as six
 * different visitors. The table _who maps a shortened statement to the right it needs; Short makes
 * that key from the full text, and Filled turns the full text into a statement about Ada's row.
 * One test keeps table and statements in step, the other compares each answer with what the table
 * allows and collects the differences. Settle must have run first, since the rights of a clan's
 * leader need a clan with Ada in it.
 */
using System.Text.RegularExpressions;
using GAME.NET;
using SERVER;

namespace TESTS.ONLINE;

/// <summary>Who may what: each statement as a stranger, another player, the player it is about, a cheater, a clan's leader and the administrator.</summary>
public partial class RuleTests
{
    /// <summary>
    /// Must match the clan that Settle writes as literal text, or statements about a clan would
    /// miss it.
    /// </summary>
    const string Clan = "WOLVES";

    /// <summary>A bare column stands for one with a literal. It is always Ada's row, in a clan that Lea leads.</summary>
    static readonly Dictionary<string, string> _who = """
        player  SELECT UserID FROM UserProfiles WHERE GameName, UserID
        anyone  SELECT UserID FROM UserProfiles WHERE GameName, UserID, Password
        anyone  INSERT INTO UserProfiles (UserID, NickName, Password, LastUpdateTime, GameName, GameVersion, DeviceID, DeviceType, Role, RegisterDate, Language, Country)
        own     SELECT * FROM UserProfiles WHERE GameName, UserID
        own     UPDATE UserProfiles SET LastUpdateTime, SaveData WHERE GameName, UserID, Password
        admin   SELECT Password FROM UserProfiles WHERE GameName, UserID
        player  SELECT SaveData FROM UserProfiles WHERE GameName, UserID
        own     SELECT Role FROM UserProfiles WHERE GameName, UserID
        admin   UPDATE UserProfiles SET Role WHERE GameName, UserID, Password
        own     UPDATE UserProfiles SET NickName, Password WHERE GameName, UserID, Password
        own     UPDATE UserProfiles SET UserID, Password, NickName WHERE GameName, UserID, Password
        own     INSERT INTO GameUserLocation (GameName, UserID, LocationID, UpdateDate)
        own     UPDATE GameUserLocation SET LocationID, UpdateDate WHERE GameName, UserID
        own     SELECT LocationID FROM GameUserLocation WHERE GameName, UserID
        own     INSERT INTO GameStatistics (UserID, GameName, EventName, EventParameter, EventValue, DateTime, Language, DeviceType, GameVersion, DeviceID)
        player  SELECT * FROM GameActivationCodes WHERE GameName, CodeID, StartDate <, EndDate >
        admin   INSERT INTO GameEventsDateTime (ID, GameName, StartTime, EndTime)
        anyone  SELECT * FROM GameEventsDateTime WHERE GameName, ID, StartTime <, EndTime >
        anyone  SELECT * FROM GameEventsDateTime WHERE GameName, StartTime <, EndTime >
        anyone  SELECT * FROM GameUpdateProfile WHERE GameName
        anyone  SELECT * FROM ServerGlobalMessages WHERE GameName
        admin   INSERT INTO ServerGlobalMessages (GameName, Message, Language)
        admin   DELETE FROM ServerGlobalMessages WHERE GameName
        own     INSERT INTO UserFriendList (UserID, FriendID, GameName, Date)
        own     DELETE FROM UserFriendList WHERE GameName, FriendID, UserID
        own     SELECT UserFriendList.UserID, UserFriendList.FriendID AS ID, UserProfiles.NickName FROM UserFriendList INNER JOIN UserProfiles ON UserFriendList.FriendID = UserProfiles.UserID AND UserFriendList.GameName = UserProfiles.GameName WHERE UserFriendList.UserID, UserFriendList.GameName
        player  UPDATE UserFriendList SET UserID WHERE UserID, GameName
        player  UPDATE UserFriendList SET FriendID WHERE FriendID, GameName
        own     INSERT INTO GameChat (GameName, UserID, RecieverID, NickName, RecieverNickName, Text, Time)
        player  SELECT * FROM GameChat WHERE GameName, Time >
        own     SELECT * FROM GameMessages WHERE GameName, RecieverID, Recieved
        honest  INSERT INTO GameMessages (ID, GameName, UserID, RecieverID, CreationTime, MsgHeader, MsgBody, Data, Price, Recieved)
        own     UPDATE GameMessages SET RecievedDate, Recieved WHERE GameName, ID, UserID, RecieverID
        player  UPDATE GameMessages SET UserID WHERE UserID, GameName
        player  UPDATE GameMessages SET RecieverID WHERE RecieverID, GameName
        anyone  SELECT * FROM LeaderBoards WHERE GameName, ID
        anyone  SELECT * FROM LeaderBoards WHERE GameName, ID, StartTime, EndTime
        anyone  SELECT * FROM LeaderBoards WHERE GameName, ID, StartTime <, EndTime >
        own     SELECT * FROM GameLeaderBoard WHERE GameName, ID, UserID
        own     SELECT * FROM (SELECT *, ROW_NUMBER() OVER (PARTITION BY ID, StartTime, EndTime ORDER BY Value DESC) AS LeaderboardPosition FROM GameLeaderBoard WHERE GameName) AS Ranked WHERE UserID
        player  SELECT TOP n GameLeaderBoard.ID, GameLeaderBoard.GameName, GameLeaderBoard.UserID, GameLeaderBoard.Value, UserProfiles.NickName FROM GameLeaderBoard LEFT JOIN UserProfiles ON GameLeaderBoard.UserID = UserProfiles.UserID AND GameLeaderBoard.GameName = UserProfiles.GameName WHERE GameLeaderBoard.GameName, GameLeaderBoard.ID, GameLeaderBoard.StartTime, GameLeaderBoard.EndTime ORDER BY GameLeaderBoard.Value DESC
        player  SELECT * FROM (SELECT GameLeaderBoard.UserID, GameLeaderBoard.Value, UserProfiles.NickName, ROW_NUMBER() OVER (ORDER BY GameLeaderBoard.Value DESC) AS LeaderboardPosition FROM GameLeaderBoard LEFT JOIN UserProfiles ON GameLeaderBoard.UserID = UserProfiles.UserID AND GameLeaderBoard.GameName = UserProfiles.GameName WHERE GameLeaderBoard.GameName AND GameLeaderBoard.ID AND GameLeaderBoard.StartTime AND GameLeaderBoard.EndTime) AS Ranked WHERE UserID
        own     UPDATE GameLeaderBoard SET Recieved WHERE GameName, ID, UserID, StartTime >, StartTime <, EndTime >, EndTime <, Recieved
        own     SELECT UserID FROM GameLeaderBoard WHERE GameName, ID, UserID, StartTime, EndTime
        own     SELECT Value FROM GameLeaderBoard WHERE GameName, ID, UserID, StartTime, EndTime
        honest  UPDATE GameLeaderBoard SET Value = Value + WHERE GameName, ID, UserID, StartTime, EndTime
        honest  INSERT INTO GameLeaderBoard (ID, GameName, UserID, Value, StartTime, EndTime, Recieved)
        player  UPDATE GameLeaderBoard SET UserID WHERE UserID, GameName
        own     INSERT INTO GameClans (ID, GameName, ClanName, ClanLeaderUserID, CreateDate, Message, Data, MaxMembers)
        leader  UPDATE GameClans SET Icon WHERE GameName, ID
        leader  UPDATE GameClans SET Message WHERE GameName, ID
        player  SELECT GameClans.*, MEMBERS FROM GameClans WHERE GameName ORDER BY ID ASC OFFSET n ROWS FETCH NEXT n ROWS ONLY
        player  SELECT GameClans.*, MEMBERS FROM GameClans WHERE GameName, ID
        player  SELECT GameClans.*, GameClanMembers.ClanID, MEMBERS FROM GameClanMembers LEFT JOIN GameClans ON GameClanMembers.ClanID = GameClans.ID AND GameClanMembers.GameName = GameClans.GameName WHERE GameClanMembers.GameName, GameClanMembers.UserID
        player  SELECT * FROM GameClans WHERE ID, GameName
        player  SELECT * FROM GameClans WHERE GameName ORDER BY ID ASC OFFSET n ROWS FETCH NEXT n ROWS ONLY
        leader  INSERT INTO GameClanMembers (GameName, ClanID, UserID, RegisterDate, Role)
        both    DELETE FROM GameClanMembers WHERE GameName, UserID
        player  SELECT * FROM GameClanMembers WHERE GameName, ClanID
        own     INSERT INTO GameClanApplication (GameName, ClanID, UserID, SendDate)
        both    DELETE FROM GameClanApplication WHERE GameName, UserID
        own     SELECT * FROM GameClanApplication WHERE GameName, UserID
        player  SELECT * FROM GameClanApplication WHERE GameName, ClanID
        own     INSERT INTO GameAuction (GameName, UserID, ItemID, ItemCategory, ItemGroup, ItemAmount, ItemPrice, ItemPriceType, ItemData, RegisterDate, UntilDate, IsBID, BuyoutPrice)
        player  SELECT * FROM GameAuction WHERE GameName
        """.Split('\n').ToDictionary(line => line[8..], line => line[..8].Trim());

    public static TheoryData<string> Kinds => Databases.All;

    /// <summary>
    /// Compares in both directions: a new statement without a line in the table fails, and so does
    /// a line whose statement is gone. Distinct is needed because several full texts may shorten to
    /// the same key.
    /// </summary>
    [Fact]
    public void Every_statement_stands_in_the_table() => Assert.Equal(_who.Keys.Order(), KnownStatements.All.Select(statement => Short(statement.Text)).Distinct().Order());

    [Theory]
    [MemberData(nameof(Kinds))]
    public async Task Nobody_gets_further_than_the_table_says(string database)
    {
        await using var server = await Databases.Start(Databases.New(database));
        // Ada owns the rows, Lea leads her clan, and Cid differs from an ordinary player by the
        // cheater's role. Bea is logged in but has no tie to Ada's rows, and nobody is a visitor
        // who was not registered.
        var (ada, lea, cid) = (await Visitor.Register(server, "ada"), await Visitor.Register(server, "lea"), await Visitor.Register(server, "cid", Rules.Cheater));
        var root = await Visitor.Register(server, "root", Rules.Administrator);
        var (bea, nobody) = (await Visitor.Register(server, "bea"), new Visitor(server, "nobody"));
        await Settle(server);

        // Differences are gathered and not asserted one by one, so a single run shows all of them.
        var wrong = new List<string>();
        // The statement that changes a profile's UserID has its line in the table, but is not
        // tried out here.
        foreach (var statement in KnownStatements.All.Where(statement => !statement.Text.StartsWith("UPDATE GameStatistics.dbo.UserProfiles SET UserID")))
            foreach (var door in Enum.GetValues<ServerType>())
                foreach (var asker in (Visitor[])[nobody, bea, cid, lea, ada, root])
                {
                    // The first eight characters of a table line hold the right and the rest is
                    // the key. A statement that is not in the table ends the test here with a
                    // missing key.
                    var who = _who[Short(statement.Text)];
                    // The && binds tighter than the ||, so nobody passes only where the right is
                    // "anyone". The last arm serves both "own" and "honest": for Ada's row Ada and
                    // root may, while Lea, Bea and Cid may not.
                    var may = who == "anyone" || asker != nobody && who switch
                    {
                        "player" => true,
                        "admin" => asker == root,
                        "leader" => asker == lea || asker == root,
                        "both" => asker == lea || asker == ada || asker == root,
                        _ => asker == ada || asker == root,
                    };
                    // These statements delete Ada's membership or application. Without restoring
                    // them, a deletion by Lea would leave Ada and root without the row that the
                    // case is about.
                    if (who == "both")
                        await Settle(server);
                    var (refusal, rows) = await asker.Ask(door, Filled(statement, "ada", asker));
                    // TCP names the kind of refusal, so other failures are not taken for a missing
                    // right. Over HTTP any text counts as a refusal.
                    var isRefused = door == ServerType.TCP ? refusal is Refusal.Login or Refusal.Forbidden : refusal != "";
                    // Whoever may must not be refused over TCP, and must get rows for a SELECT by
                    // either door; a permitted write that HTTP answers with text is let pass, as
                    // the text does not tell why it failed. Whoever may not must be refused and
                    // get no rows. For example, Bea reading Ada's messages is wrong if rows come
                    // back, even beside a refusal.
                    if (may ? door == ServerType.TCP && isRefused || rows is null && statement.Text.StartsWith("SELECT") : !isRefused || rows is not null)
                        wrong.Add($"{asker.Name} by {door}, \"{refusal}\": {Short(statement.Text)}");
                    // Above, Cid is turned away from Ada's row like any other player. Here he asks
                    // about his own row, which an honest player could write, so an empty refusal
                    // means that his role was not considered.
                    if (who == "honest" && asker == cid && await cid.Ask(door, Filled(statement, "cid", cid)) is { Refusal: "" })
                        wrong.Add($"The cheater by {door}: {Short(statement.Text)}");
                }
        Assert.Empty(wrong);
        // Ada may read the auction of her own game, so this refusal can only come from the game's
        // name.
        Assert.Equal(Refusal.Forbidden, (await ada.Ask(ServerType.TCP, "SELECT * FROM GameAuction WHERE GameName = 'Another Game'")).Refusal);
    }

    /// <summary>Ada is in Lea's clan, and has asked to join it once more.</summary>
    static async Task Settle(GameServer server)
    {
        // Written directly to the database, past the rules under test. ON CONFLICT DO NOTHING lets
        // it be repeated while some of the rows are still there.
        foreach (var row in (string[])["\"GameClans\" (\"GameName\", \"ID\", \"ClanLeaderUserID\") VALUES ('Far Camp', 'WOLVES', 'lea')",
            "\"GameClanMembers\" (\"GameName\", \"UserID\", \"ClanID\") VALUES ('Far Camp', 'ada', 'WOLVES')", "\"GameClanApplication\" (\"GameName\", \"UserID\", \"ClanID\") VALUES ('Far Camp', 'ada', 'WOLVES')"])
            await server.Database.Write($"INSERT INTO {row} ON CONFLICT DO NOTHING");
    }

    /// <summary>
    /// Puts a value in the place of each ? and #, so that the statement can be sent as plain text
    /// with its literals.
    /// </summary>
    static string Filled(Statement statement, string owner, Visitor asker)
    {
        var hole = 0;
        // The marks are met from left to right, so Holes must be in the same order. The test
        // already moves hole on, which is why the value is taken from hole - 1. Quotes are
        // doubled: the password ada's own is sent as 'ada''s own'.
        return Regex.Replace(statement.Text, "[?#]", _ => statement.Holes[hole++] is { Column: "" } ? "3" : $"'{Literal(statement.Holes[hole - 1], statement.Text, owner, asker).Replace("'", "''")}'");
    }

    /// <summary>
    /// Picks a value by the hole's name first and by the kind of its column last. The ID arm with a
    /// condition must stand before the plain one: updates of GameClans aim at the settled clan,
    /// while other IDs are new each time, so repeated inserts do not collide. An inserted message
    /// goes to Bea, but in other statements the receiver is the owner.
    /// </summary>
    static string Literal(Hole hole, string text, string owner, Visitor asker) => hole.Name switch
    {
        "GameName" => "Far Camp",
        "UserID" or "ClanLeaderUserID" => owner,
        "RecieverID" => text.StartsWith("INSERT") ? "bea" : owner,
        "ClanID" => Clan,
        "ID" when text.StartsWith("UPDATE GameClans") => Clan,
        "ID" => Guid.NewGuid().ToString(),
        "FriendID" => "bea",
        "NewPassword" => asker.Token ?? "x",
        "Password" => $"{owner}'s own",
        _ => Schema.KindOf(hole.Column) switch { ColumnKind.TIME => "2030-01-02 03:04:05", ColumnKind.NUMBER => "7", ColumnKind.FLAG => "0", _ => "x" },
    };

    /// <summary>
    /// Brings a full text into the form of the table, so both must change together. For example,
    /// "WHERE GameName = ? AND StartTime &lt; ?" becomes "WHERE GameName, StartTime &lt;".
    /// </summary>
    static string Short(string text)
    {
        // " = ?" has to go before " ?", or a bare equals sign would remain behind the column.
        text = text.Replace("GameStatistics.dbo.", "").Replace(" = ?", "").Replace(" ?", "").Replace("#", "n");
        text = MembersAmong().Replace(Inserted().Replace(text, ""), "MEMBERS");
        // Only what follows the last WHERE gets commas. The AND of a join or of an inner query
        // stays, as in the table's lines about Ranked.
        var where = text.LastIndexOf(" WHERE ", StringComparison.Ordinal);
        return where < 0 ? text : text[..where] + text[where..].Replace(" AND", ",");
    }

    /// <summary>
    /// Cuts an INSERT from its VALUES to the end of the line, leaving the column list as the key.
    /// </summary>
    [GeneratedRegex(@" VALUES \(.*")]
    private static partial Regex Inserted();

    /// <summary>
    /// Stops at the first ") AS CurrentMembers", so the columns and tables behind the member count
    /// remain in the key.
    /// </summary>
    [GeneratedRegex(@"\(SELECT COUNT.*?\) AS CurrentMembers")]
    private static partial Regex MembersAmong();
}
