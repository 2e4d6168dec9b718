using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>A date and time as its author writes it. A year, month or day of 0 means today's.</summary>
[Serializable]
public struct SerializeDataTime
{
    public int year;
    public int month;
    public int day;
    public int hour;
    public int minute;
    public int second;

    /// <summary>The local time. Today's parts are kept in the record; what no calendar has becomes the nearest that it has.</summary>
    public DateTime ToDateTime() => ToDateTime(Time.LocalNow);

    /// <summary>The same by another clock.</summary>
    public DateTime ToDateTime(DateTime today)
    {
        if (year == 0)
            year = today.Year;
        if (month == 0)
            month = today.Month;
        if (day == 0)
            day = today.Day;
        var (y, m) = (Math.Clamp(year, 1, 9999), Math.Clamp(month, 1, 12));
        var date = new DateTime(y, m, Math.Clamp(day, 1, DateTime.DaysInMonth(y, m)),
            Math.Clamp(hour, 0, 23), Math.Clamp(minute, 0, 59), Math.Clamp(second, 0, 59), DateTimeKind.Local);
        if ((date.Year, date.Month, date.Day, date.Hour, date.Minute, date.Second) != (year, month, day, hour, minute, second))
            GameLog.LogError($"There is no {year}-{month}-{day} {hour}:{minute}:{second}; {date:s} is taken");
        return date;
    }
}
