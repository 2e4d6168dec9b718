using System.Globalization;

namespace SERVER;

public enum ColumnKind { TEXT, NUMBER, FLAG, TIME }

/// <summary>What the columns hold. A name means the same in every table.</summary>
public static class Schema
{
    /// <summary>Names and other lines; what is written at length; what is packed.</summary>
    const int Line = 256, Page = 4000, Packed = 64 << 10, Save = 16 << 20;

    static readonly HashSet<string>
        _numbers = ["Value", "EventValue", "Price", "MaxMembers", "CurrentMembers", "LeaderboardPosition", "ItemAmount", "ItemPrice", "BuyoutPrice", "LastBidderPrice", "SoldPrice", "SoldAmount"],
        _flags = ["Recieved", "IsBID"],
        _names = ["GameName", "ID", "UserID"],
        _times = ["Until", "Date", "Time", "DateTime"];

    static readonly Dictionary<string, int> _longest = new()
    {
        ["Text"] = Page, ["Message"] = Page, ["MsgBody"] = Page,
        ["Data"] = Packed, ["RewardData"] = 16 * Packed, ["ItemData"] = Packed, ["Icon"] = Packed, ["SaveData"] = Save,
    };

    /// <summary>Columns that hold an account's ID: they change with it.</summary>
    public static IReadOnlyList<string> Accounts { get; } = ["UserID", "FriendID", "RecieverID", "ClanLeaderUserID", "LastBidderUserID", "SoldUserID"];

    public static ColumnKind KindOf(string column) =>
        _numbers.Contains(column) ? ColumnKind.NUMBER
        : _flags.Contains(column) ? ColumnKind.FLAG
        : _times.Contains(column) || column.EndsWith("Time", StringComparison.Ordinal) || column.EndsWith("Date", StringComparison.Ordinal) ? ColumnKind.TIME
        : ColumnKind.TEXT;

    /// <summary>What a literal means in this column; none where the column can't hold it.</summary>
    public static object? Read(string column, string literal) => KindOf(column) switch
    {
        ColumnKind.NUMBER => long.TryParse(literal, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null,
        ColumnKind.FLAG => literal switch { "1" => true, "0" => false, _ => bool.TryParse(literal, out var flag) ? flag : null },
        ColumnKind.TIME => DateTime.TryParseExact(literal, "yyyy-MM-dd HH:mm:ss.FFFFFFF", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null,
        _ => literal,
    };

    /// <summary>Whether a text isn't too long for its column, and is there where its row is found by it. Both databases take it then.</summary>
    public static bool Holds(string column, object? value) => value is null ? !_names.Contains(column)
        : value is not string text || text.Length <= _longest.GetValueOrDefault(column, Line) && !text.Contains('\0');
}
