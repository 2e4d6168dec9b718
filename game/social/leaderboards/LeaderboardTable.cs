using ENGINE;

namespace GAME.NET;

/// <summary>A board for a time, with what its places bring.</summary>
[Serializable]
public sealed class LeaderboardTable
{
    /// <summary>Claims reach a row whose times are less than this away: those of a board that came by command may have fractions.</summary>
    static readonly TimeSpan _nearly = TimeSpan.FromSeconds(1);

    public string gameName = App.Product;
    public string tableID = "";
    public DateTime start;
    public DateTime end;
    public string data = "";
    public string rewardData = "";

    [NonSerialized] LeaderboardRewards? _rewards;

    public LeaderboardTable(string tableID, DateTime start, DateTime end) => (this.tableID, this.start, this.end) = (tableID, start, end);

    public LeaderboardTable(ResultTable table, int row)
    {
        (gameName, tableID) = (table.Text(row, "GameName"), table.Text(row, "ID"));
        (start, end) = (table.Time(row, "StartTime"), table.Time(row, "EndTime"));
        (data, rewardData) = (table.Text(row, "Data"), table.Text(row, "RewardData"));
    }

    public void SetRewards(LeaderboardRewards rewards) => rewardData = BinarySerializator.SerializeData(rewards);

    /// <summary>None where the board brings nothing, or nothing that can be read.</summary>
    public LeaderboardRewards? GetRewards() => _rewards ??= string.IsNullOrEmpty(rewardData) ? null : BinarySerializator.DeserializeData<LeaderboardRewards>(rewardData);

    public bool IsEqual(LeaderboardTable other) => (other.tableID, other.start, other.end) == (tableID, start, end);
    public bool IsEqual(LeaderboardEvent other) => (other.tableID, other.start, other.end) == (tableID, start, end);

    // What is asked of the server. Where it doesn't answer, there is none.

    /// <summary>The board with exactly these times.</summary>
    public static async Work<LeaderboardTable?> GetLeaderboard(string leaderboardID, DateTime startTime, DateTime endTime) => (await FindLeaderboard(leaderboardID, startTime, endTime))?.FirstOrDefault();

    /// <summary>It alone, or an empty list where there is none.</summary>
    public static async Work<List<LeaderboardTable>?> FindLeaderboard(string leaderboardID, DateTime startTime, DateTime endTime) => (await Read(Sql.Text(
        $"SELECT * FROM GameStatistics.dbo.LeaderBoards WHERE GameName = {App.Product} AND ID = {leaderboardID} AND StartTime = {startTime} AND EndTime = {endTime}")))?.Read(Board).ToList();

    /// <summary>The one that runs now.</summary>
    public static Work<LeaderboardTable?> GetLeaderboard(string leaderboardID)
    {
        var now = NetworkSystem.ServerTime;
        return First(Sql.Text($"SELECT * FROM GameStatistics.dbo.LeaderBoards WHERE GameName = {App.Product} AND ID = {leaderboardID} AND StartTime < {now} AND EndTime > {now}"));
    }

    public static async Work<List<LeaderboardTable>?> GetAllLeaderboards(string leaderboardID) =>
        (await Read(Sql.Text($"SELECT * FROM GameStatistics.dbo.LeaderBoards WHERE GameName = {App.Product} AND ID = {leaderboardID}")))?.Read(Board).ToList();

    /// <summary>What a player has reached on a board, each time that it ran.</summary>
    public static async Work<List<LeaderboardEvent>?> GetAllLeaderboardsUserEvents(string leaderboardID, string userID) =>
        (await Read(Sql.Text($"SELECT * FROM GameStatistics.dbo.GameLeaderBoard WHERE GameName = {App.Product} AND ID = {leaderboardID} AND UserID = {userID}")))?.Read(Event).ToList();

    /// <summary>What a player has reached on all boards, with the places.</summary>
    public static async Work<List<LeaderboardEvent>?> GetAllUserEvents(string userID) => (await Read(Sql.Text(
        $"SELECT * FROM (SELECT *, ROW_NUMBER() OVER (PARTITION BY ID, StartTime, EndTime ORDER BY Value DESC) AS LeaderboardPosition FROM GameStatistics.dbo.GameLeaderBoard WHERE GameName = {App.Product}) AS Ranked WHERE UserID = {userID}")))
        ?.Read(Event).ToList();

    /// <summary>The first ten.</summary>
    public static async Work<LeaderboardUsers?> GetUserRatingsEvents(LeaderboardTable leaderboardTable)
    {
        var found = await Read(Sql.Text(
            $"SELECT TOP {10:n} GameLeaderBoard.ID, GameLeaderBoard.GameName, GameLeaderBoard.UserID, GameLeaderBoard.Value, UserProfiles.NickName FROM GameStatistics.dbo.GameLeaderBoard LEFT JOIN GameStatistics.dbo.UserProfiles ON GameLeaderBoard.UserID = UserProfiles.UserID AND GameLeaderBoard.GameName = UserProfiles.GameName WHERE GameLeaderBoard.GameName = {leaderboardTable.gameName} AND GameLeaderBoard.ID = {leaderboardTable.tableID} AND GameLeaderBoard.StartTime = {leaderboardTable.start} AND GameLeaderBoard.EndTime = {leaderboardTable.end} ORDER BY GameLeaderBoard.Value DESC"));
        if (found is null)
            return null;
        var users = new LeaderboardUsers();
        foreach (var user in found.Read(static (table, row) => new LeaderboardUser(row + 1, table, row)))
            users.Add(user);
        return users;
    }

    /// <summary>Somebody's place. Whoever has reached nothing yet has an empty one.</summary>
    public static async Work<LeaderboardUser?> GetLeaderboardUser(string tableID, LeaderboardUser leaderboardUser)
    {
        var found = await Read(Sql.Text(
            $"SELECT * FROM (SELECT GameLeaderBoard.UserID, GameLeaderBoard.Value, UserProfiles.NickName, ROW_NUMBER() OVER (ORDER BY GameLeaderBoard.Value DESC) AS LeaderboardPosition FROM GameStatistics.dbo.GameLeaderBoard LEFT JOIN GameStatistics.dbo.UserProfiles ON GameLeaderBoard.UserID = UserProfiles.UserID AND GameLeaderBoard.GameName = UserProfiles.GameName WHERE GameLeaderBoard.GameName = {App.Product} AND GameLeaderBoard.ID = {tableID} AND GameLeaderBoard.StartTime = {leaderboardUser.start} AND GameLeaderBoard.EndTime = {leaderboardUser.end}) AS Ranked WHERE UserID = {leaderboardUser.userID}"));
        return found is not { Count: > 0 } ? found is null ? null : new()
            : new(found.Number(0, "LeaderboardPosition"), found, 0) { start = leaderboardUser.start, end = leaderboardUser.end };
    }

    /// <summary>True for the first claim alone.</summary>
    public static Work<bool> RecieveReward(LeaderboardEvent leaderboardEvent)
    {
        var (start, end) = (leaderboardEvent.start, leaderboardEvent.end);
        return NetworkSystem.SetHTTPTable(new() { sqlCommand = Sql.Text(
            $"UPDATE GameStatistics.dbo.GameLeaderBoard SET Recieved = {1} WHERE GameName = {leaderboardEvent.gameName} AND ID = {leaderboardEvent.tableID} AND UserID = {leaderboardEvent.userID} AND StartTime > {start - _nearly} AND StartTime < {start + _nearly} AND EndTime > {end - _nearly} AND EndTime < {end + _nearly} AND Recieved = {0}") });
    }

    /// <summary>What a guest has reached goes on under the new name.</summary>
    public static Work<bool> ConvertFromGuestProfile(PlayerProfile guestProfile, PlayerProfile constProfile) => NetworkSystem.SetHTTPTable(new()
    {
        sqlCommand = Sql.Text($"UPDATE GameStatistics.dbo.GameLeaderBoard SET UserID = {constProfile.ID} WHERE UserID = {guestProfile.ID} AND GameName = {App.Product}"),
        session = constProfile.password,
    });

    static async Work<LeaderboardTable?> First(string sql) => (await Read(sql))?.Read(Board).FirstOrDefault();

    static Work<ResultTable?> Read(string sql) => NetworkSystem.GetDataTable(new() { getData = true, sqlCommand = sql });

    static LeaderboardTable Board(ResultTable table, int row) => new(table, row);
    static LeaderboardEvent Event(ResultTable table, int row) => new(table, row);
}
