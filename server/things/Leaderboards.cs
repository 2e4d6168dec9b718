namespace SERVER;

/// <summary>Boards, each for a time, and what players have reached on them. Whoever has more stands higher.</summary>
sealed class Leaderboards : Thing
{
    const string Boards = "GameStatistics.dbo.LeaderBoards", Places = "GameStatistics.dbo.GameLeaderBoard";
    const string Row = "GameName = ? AND ID = ? AND UserID = ? AND StartTime = ? AND EndTime = ?";

    /// <summary>One more than there are ahead.</summary>
    const string Place = """
        (SELECT COUNT(*) + 1 FROM "GameLeaderBoard" AS "Ahead" WHERE "Ahead"."GameName" = "Own"."GameName" AND "Ahead"."ID" = "Own"."ID"
        AND "Ahead"."StartTime" = "Own"."StartTime" AND "Ahead"."EndTime" = "Own"."EndTime"
        AND ("Ahead"."Value" > "Own"."Value" OR "Ahead"."Value" = "Own"."Value" AND "Ahead"."UserID" < "Own"."UserID")) AS "LeaderboardPosition"
        """;

    /// <summary>Whoever has as much as another keeps the same place at each look.</summary>
    const string First = """
        SELECT "GameLeaderBoard"."ID", "GameLeaderBoard"."GameName", "GameLeaderBoard"."UserID", "GameLeaderBoard"."Value", "UserProfiles"."NickName" FROM "GameLeaderBoard"
        LEFT JOIN "UserProfiles" ON "GameLeaderBoard"."UserID" = "UserProfiles"."UserID" AND "GameLeaderBoard"."GameName" = "UserProfiles"."GameName"
        WHERE "GameLeaderBoard"."GameName" = @GameName AND "GameLeaderBoard"."ID" = @ID AND "GameLeaderBoard"."StartTime" = @StartTime AND "GameLeaderBoard"."EndTime" = @EndTime
        ORDER BY "GameLeaderBoard"."Value" DESC, "GameLeaderBoard"."UserID" LIMIT @Top
        """;

    const string One = $"""
        SELECT "Own"."UserID", "Own"."Value", "UserProfiles"."NickName", {Place} FROM "GameLeaderBoard" AS "Own"
        LEFT JOIN "UserProfiles" ON "Own"."UserID" = "UserProfiles"."UserID" AND "Own"."GameName" = "UserProfiles"."GameName"
        WHERE "Own"."GameName" = @GameName AND "Own"."ID" = @ID AND "Own"."UserID" = @UserID AND "Own"."StartTime" = @StartTime AND "Own"."EndTime" = @EndTime
        """;

    const string Joined = $"{Places} LEFT JOIN GameStatistics.dbo.UserProfiles ON GameLeaderBoard.UserID = UserProfiles.UserID AND GameLeaderBoard.GameName = UserProfiles.GameName "
        + "WHERE GameLeaderBoard.GameName = ? AND GameLeaderBoard.ID = ? AND GameLeaderBoard.StartTime = ? AND GameLeaderBoard.EndTime = ?";

    readonly Table _boards;
    readonly Statement _one;

    public Leaderboards()
    {
        _boards = Table("LeaderBoards", "GameName ID StartTime EndTime | Data RewardData");
        Table("GameLeaderBoard", "GameName ID StartTime EndTime UserID | Value Recieved", "GameName ID StartTime EndTime Value");

        Anyone($"SELECT * FROM {Boards} WHERE GameName = ? AND ID = ?");
        Anyone($"SELECT * FROM {Boards} WHERE GameName = ? AND ID = ? AND StartTime = ? AND EndTime = ?");
        var running = Anyone($"SELECT * FROM {Boards} WHERE GameName = ? AND ID = ? AND StartTime < ? AND EndTime > ?");
        Own($"SELECT * FROM {Places} WHERE GameName = ? AND ID = ? AND UserID = ?");
        Own($"SELECT * FROM (SELECT *, ROW_NUMBER() OVER (PARTITION BY ID, StartTime, EndTime ORDER BY Value DESC) AS LeaderboardPosition FROM {Places} WHERE GameName = ?) AS Ranked WHERE UserID = ?",
            $"SELECT *, {Place} FROM \"GameLeaderBoard\" AS \"Own\" WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID");
        var first = Player($"SELECT TOP # GameLeaderBoard.ID, GameLeaderBoard.GameName, GameLeaderBoard.UserID, GameLeaderBoard.Value, UserProfiles.NickName FROM {Joined} ORDER BY GameLeaderBoard.Value DESC", First);
        _one = Player("SELECT * FROM (SELECT GameLeaderBoard.UserID, GameLeaderBoard.Value, UserProfiles.NickName, ROW_NUMBER() OVER (ORDER BY GameLeaderBoard.Value DESC) AS LeaderboardPosition "
            + $"FROM {Joined}) AS Ranked WHERE UserID = ?", One);
        Own($"UPDATE {Places} SET Recieved = ? WHERE GameName = ? AND ID = ? AND UserID = ? AND StartTime > ? AND StartTime < ? AND EndTime > ? AND EndTime < ? AND Recieved = ?");
        Own($"SELECT UserID FROM {Places} WHERE {Row}");
        Own($"SELECT Value FROM {Places} WHERE {Row}");
        var add = Honest($"UPDATE {Places} SET Value = Value + ? WHERE {Row}");
        var begin = Honest($"INSERT INTO {Places} (ID, GameName, UserID, Value, StartTime, EndTime, Recieved) VALUES (?, ?, ?, ?, ?, ?, ?)");
        Moved($"UPDATE {Places} SET UserID = ? WHERE UserID = ? AND GameName = ?");

        Asks("GET_LEADERBOARD", async (call, package) =>
            (await call.Run(running, new() { ["GameName"] = package.gameID, ["ID"] = Payloads.FromGraph<string>(package.base64data), ["StartTimeBefore"] = call.Now, ["EndTimeAfter"] = call.Now }))
                .Table!.First is { } row ? Payloads.Graph(new LeaderboardTable
                {
                    gameName = row.Text("GameName"), tableID = row.Text("ID"), start = row.Time("StartTime"), end = row.Time("EndTime"), data = row.Text("Data"), rewardData = row.Text("RewardData"),
                }) : throw new Refusal(Refusal.Failed));
        Does("SET_LEADERBOARD", Set);
        Does("SET_LEADERBOARD_EVENT", async (call, package) =>
        {
            var reached = Payloads.FromGraph<LeaderboardEvent>(package.base64data);
            Values Row() => new() { ["ID"] = reached.tableID, ["UserID"] = reached.userID, ["StartTime"] = Whole(reached.start), ["EndTime"] = Whole(reached.end), ["Recieved"] = false, ["Value"] = (long)reached.value, ["AddedValue"] = (long)reached.value };
            // Somebody else of this account may begin the row in between.
            return (await call.Run(add, Row())).Result || (await call.Run(begin, Row())).Result || (await call.Run(add, Row())).Result;
        });
        Asks("GET_LEADERBOARD_USERS", async (call, package) =>
        {
            var board = Payloads.FromGraph<LeaderboardTable>(package.base64data);
            var (start, end, place) = (Whole(board.start), Whole(board.end), 0);
            var found = await call.Run(first, new() { ["ID"] = board.tableID, ["StartTime"] = start, ["EndTime"] = end, ["Top"] = 10L });
            return Payloads.Json(new
            {
                Items = found.Table!.Each(row => new LeaderboardUser { index = ++place, userID = row.Text("UserID"), userName = row.Text("NickName"), value = row.Number("Value"), start = start, end = end }),
            });
        });
        Asks("GET_LEADERBOARD_USER", async (call, package) => Payloads.Json(await Find(call, package)));
        Asks("GET_LEADERBOARD_USER_VALUE", async (call, package) => Payloads.Json((await Find(call, package)).value));
    }

    /// <summary>Games write times in whole seconds, and look a board up by them.</summary>
    static DateTime Whole(DateTime time) => new(time.Ticks - time.Ticks % TimeSpan.TicksPerSecond);

    async Task<Answer> Set(Call call, NetPackage package)
    {
        await call.Demand(Rules.Admin);
        var board = Payloads.FromGraph<LeaderboardTable>(package.base64data);
        return board.start < board.end && await call.Database.Write(_boards.Put, new()
        {
            ["GameName"] = call.Player.Game, ["ID"] = board.tableID, ["StartTime"] = Whole(board.start), ["EndTime"] = Whole(board.end), ["Data"] = board.data, ["RewardData"] = board.rewardData,
        }) > 0;
    }

    /// <summary>Somebody's place; an empty one where they have none.</summary>
    async Task<LeaderboardUser> Find(Call call, NetPackage package)
    {
        var asked = Payloads.FromGraph<LeaderboardUser>(package.base64data);
        var found = await call.Run(_one, new() { ["ID"] = package.ID, ["UserID"] = asked.userID, ["StartTime"] = Whole(asked.start), ["EndTime"] = Whole(asked.end) });
        return found.Table!.First is { } row ? new()
        {
            index = row.Number("LeaderboardPosition"), userID = row.Text("UserID"), userName = row.Text("NickName"), value = row.Number("Value"), start = asked.start, end = asked.end,
        } : new();
    }
}
