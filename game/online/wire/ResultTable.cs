using System.Globalization;
using System.Text.Json;
using ENGINE;
using SERIALIZATION;

namespace GAME.NET;

/// <summary>
/// Rows over named columns, as the server's database gave them. Whoever reads a cell says what is wanted: a cell that holds
/// something else, or nothing, fails where it has to be a time or a number, and is an empty text.
/// </summary>
[Serializable]
public sealed class ResultTable
{
    static readonly AdmittedTypes _admitted = AdmittedTypes.Only(typeof(ResultTable));

    public string[] columns = [];
    public object?[][] rows = [];

    public int Count => rows.Length;
    public bool Has(string column) => columns.Contains(column);

    /// <summary>A text as it is, and whatever else as one.</summary>
    public string Text(int row, string column) => Cell(row, column) switch
    {
        null => "",
        DateTime time => time.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture),
        var cell => Convert.ToString(cell, CultureInfo.InvariantCulture)!,
    };

    /// <summary>What the account of a row is called. Older servers don't tell it.</summary>
    public string NickName(int row) => Has("NickName") ? Text(row, "NickName") : "";

    /// <summary>Numbers beyond 32 bits stay at the last that fits.</summary>
    public int Number(int row, string column) => Cell(row, column) switch
    {
        int number => number,
        long number => (int)Math.Clamp(number, int.MinValue, int.MaxValue),
        string text when int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) => number,
        var cell => throw Misfit(column, cell, "number"),
    };

    public DateTime Time(int row, string column) => Cell(row, column) switch
    {
        DateTime time => DateTime.SpecifyKind(time, DateTimeKind.Local),
        string text when ServerClock.TryRead(text, out var time) => time,
        var cell => throw Misfit(column, cell, "time"),
    };

    public bool Flag(int row, string column) => Cell(row, column) switch
    {
        bool flag => flag,
        string text when bool.TryParse(text, out var flag) => flag,
        var cell => throw Misfit(column, cell, "yes or no"),
    };

    /// <summary>Each row as a record. One that can't be read is left out and named in the log.</summary>
    public IEnumerable<T> Read<T>(Func<ResultTable, int, T> record)
    {
        for (var row = 0; row < rows.Length; row++)
        {
            T read;
            try
            {
                read = record(this, row);
            }
            catch (Exception failure) when (failure is FormatException or ArgumentException)
            {
                Log.Error($"A row of the server's can't be read: {failure.Message}");
                continue;
            }
            yield return read;
        }
    }

    public static ResultTable? FromGraph(string data) => BinarySerializator.DeserializeData<ResultTable>(data, externalData: true, _admitted);

    /// <summary>An array with an object for each row.</summary>
    public static ResultTable? FromJson(string? data)
    {
        if (JSONSerializator.DeserializeData<List<Dictionary<string, JsonElement>>>(data ?? "") is not { } found)
            return null;
        string[] columns = [.. found.SelectMany(row => row.Keys).Distinct()];
        return new() { columns = columns, rows = [.. found.Select(row => columns.Select(column => row.TryGetValue(column, out var cell) ? Cell(cell) : null).ToArray())] };
    }

    object? Cell(int row, string column) => Array.IndexOf(columns, column) is >= 0 and var place ? rows[row][place] : throw new FormatException($"There is no column {column}.");

    static object? Cell(JsonElement cell) => cell.ValueKind switch
    {
        JsonValueKind.String => cell.GetString(),
        JsonValueKind.Number when cell.TryGetInt32(out var small) => small,
        JsonValueKind.Number when cell.TryGetInt64(out var large) => large,
        JsonValueKind.Number => cell.GetDouble(),
        JsonValueKind.True or JsonValueKind.False => cell.GetBoolean(),
        _ => null,
    };

    static FormatException Misfit(string column, object? cell, string wanted) => new($"{column} holds {cell?.GetType().Name ?? "nothing"}, which is no {wanted}.");
}
