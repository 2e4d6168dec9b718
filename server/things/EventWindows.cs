namespace SERVER;

/// <summary>When timed events run.</summary>
sealed class EventWindows : Thing
{
    const string Windows = "GameStatistics.dbo.GameEventsDateTime";

    public EventWindows()
    {
        Table("GameEventsDateTime", "GameName ID StartTime EndTime |");
        // Whoever leaves out the end hears that nothing has begun.
        Admin($"INSERT INTO {Windows} (ID, GameName, StartTime, EndTime) VALUES (?, ?, ?, ?)", """
            INSERT INTO "GameEventsDateTime" ("ID", "GameName", "StartTime", "EndTime") SELECT @ID, @GameName, @StartTime, @EndTime WHERE @StartTime < @EndTime
            ON CONFLICT DO NOTHING
            """);
        Anyone($"SELECT * FROM {Windows} WHERE GameName = ? AND ID = ? AND StartTime < ? AND EndTime > ?");
        Anyone($"SELECT * FROM {Windows} WHERE GameName = ? AND StartTime < ? AND EndTime > ?");
    }
}
