using ENGINE;

namespace GAME.NET;

/// <summary>A board for a time, with what its places bring.</summary>
[Serializable]
public sealed class LeaderboardTable
{
    public string gameName = App.Product;
    public string tableID = "";
    public DateTime start;
    public DateTime end;
    public string data = "";
    public string rewardData = "";

    public LeaderboardTable(string tableID, DateTime start, DateTime end) => (this.tableID, this.start, this.end) = (tableID, start, end);

    internal LeaderboardTable(ResultTable table, int row)
    {
        (gameName, tableID) = (table.Text(row, "GameName"), table.Text(row, "ID"));
        (start, end) = (table.Time(row, "StartTime"), table.Time(row, "EndTime"));
        (data, rewardData) = (table.Text(row, "Data"), table.Text(row, "RewardData"));
    }

    /// <summary>The window that runs now; none where there is none, or no answer.</summary>
    public static async Work<LeaderboardTable?> GetLeaderboard(string leaderboardID)
    {
        var now = NetworkSystem.ServerTime;
        var found = await NetworkSystem.GetDataTable(new() { getData = true, sqlCommand = Sql.Text(
            $"SELECT * FROM GameStatistics.dbo.LeaderBoards WHERE GameName = {App.Product} AND ID = {leaderboardID} AND StartTime < {now} AND EndTime > {now}") });
        return found is { Count: > 0 } ? new(found, 0) : null;
    }
}

/// <summary>What a player has reached on a board.</summary>
[Serializable]
public sealed class LeaderboardEvent(string tableID, string userID, int value, DateTime start, DateTime end, bool recieved)
{
    public string gameName = App.Product;
    public string tableID = tableID;
    public string userID = userID;
    public int value = value;
    public DateTime start = start;
    public DateTime end = end;
    public bool recieved = recieved;
    public int position;

    public override string ToString() => $"({start} / {end}): {userID} - {value} ({recieved}) ";

    /// <summary>Adds the value to the player's place on the board, or begins one.</summary>
    public static async Work<bool> Send(LeaderboardEvent reached) => await Has(reached) ? await Update(reached) : await Write(Sql.Text(
        $"INSERT INTO GameStatistics.dbo.GameLeaderBoard (ID, GameName, UserID, Value, StartTime, EndTime, Recieved) VALUES ({reached.tableID}, {App.Product}, {reached.userID}, {reached.value}, {reached.start}, {reached.end}, {0})"));

    public static async Work<bool> Has(LeaderboardEvent reached) => await NetworkSystem.GetDataTable(new() { getData = true, sqlCommand = Sql.Text(
        $"SELECT UserID FROM GameStatistics.dbo.GameLeaderBoard WHERE GameName = {App.Product} AND ID = {reached.tableID} AND UserID = {reached.userID} AND StartTime = {reached.start} AND EndTime = {reached.end}") }) is { Count: > 0 };

    public static Work<bool> Update(LeaderboardEvent reached) => Write(Sql.Text(
        $"UPDATE GameStatistics.dbo.GameLeaderBoard SET Value = Value + {reached.value} WHERE GameName = {App.Product} AND ID = {reached.tableID} AND UserID = {reached.userID} AND StartTime = {reached.start} AND EndTime = {reached.end}"));

    static Work<bool> Write(string sql) => NetworkSystem.SetHTTPTable(new() { sqlCommand = sql });
}
