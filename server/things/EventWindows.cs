namespace SERVER;

/// <summary>When timed events run.</summary>
sealed class EventWindows : Thing
{
    const string Windows = "GameStatistics.dbo.GameEventsDateTime";

    public EventWindows()
    {
        Table("GameEventsDateTime", "GameName ID StartTime EndTime |");
        Admin($"INSERT INTO {Windows} (ID, GameName, StartTime, EndTime) VALUES (?, ?, ?, ?)");
        Anyone($"SELECT * FROM {Windows} WHERE GameName = ? AND ID = ? AND StartTime < ? AND EndTime > ?");
        Anyone($"SELECT * FROM {Windows} WHERE GameName = ? AND StartTime < ? AND EndTime > ?");
    }
}
