namespace GAME.GOOGLE;

/// <summary>A row of a table: its key, and what stands in which column.</summary>
public sealed class GoogleSheetTableRow(string key, IEnumerable<GoogleSheetTableRow.ValuePair> pairs)
{
    public readonly record struct ValuePair(string? columnName, string? value);

    readonly List<ValuePair> values = [.. pairs];

    public string Key => key;
    public IReadOnlyList<ValuePair> Values => values;
}
