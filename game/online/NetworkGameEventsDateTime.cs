using ENGINE;

namespace GAME.NET;

/// <summary>When the server lets a timed event run, in local time.</summary>
public sealed class GameEventDateTime(string ID, DateTime start, DateTime end)
{
    public string gameName = App.Product;
    public string ID = ID;
    public DateTime start = start;
    public DateTime end = end;

    public GameEventDateTime(ResultTable table, int row) : this(table.Text(row, "ID"), table.Time(row, "StartTime"), table.Time(row, "EndTime")) =>
        gameName = table.Text(row, "GameName");

    public override string ToString() => $"EVENT: {ID} - {start} / {end}";
}

/// <summary>The times of the timed events, which the server may change at any moment.</summary>
public static class NetworkGameEventsDateTime
{
    public static Work<bool> SetEventDateTime(GameEventDateTime eventDateTime) => NetworkSystem.SetHTTPTable(new()
    {
        sqlCommand = Sql.Text($"INSERT INTO GameStatistics.dbo.GameEventsDateTime (ID, GameName, StartTime, EndTime) VALUES ({eventDateTime.ID}, {eventDateTime.gameName}, {eventDateTime.start}, {eventDateTime.end})"),
    });

    /// <summary>The window of that event which is open now. None where there is none, or no answer.</summary>
    public static async Work<GameEventDateTime?> GetEventDateTime(string ID) => (await Between(ID, NetworkSystem.ServerTime, NetworkSystem.ServerTime))?.FirstOrDefault();

    /// <summary>The windows of that event which are open at some time between the two. None where the server doesn't answer.</summary>
    public static Work<List<GameEventDateTime>?> Between(string ID, DateTime start, DateTime end) =>
        Read(Sql.Text($"SELECT * FROM GameStatistics.dbo.GameEventsDateTime WHERE GameName = {App.Product} AND ID = {ID} AND StartTime < {end} AND EndTime > {start}"));

    /// <summary>All windows that are open at a time. None where the server doesn't answer.</summary>
    public static Work<List<GameEventDateTime>?> GetAllEventDateTime(DateTime dateTime) =>
        Read(Sql.Text($"SELECT * FROM GameStatistics.dbo.GameEventsDateTime WHERE GameName = {App.Product} AND StartTime < {dateTime} AND EndTime > {dateTime}"));

    static async Work<List<GameEventDateTime>?> Read(string sql) =>
        (await NetworkSystem.GetHTTPTable(new() { getData = true, sqlCommand = sql }))?.Read(static (table, row) => new GameEventDateTime(table, row)).ToList();
}
