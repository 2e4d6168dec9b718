using ENGINE.CONTENT;

namespace GAME.GOOGLE;

/// <summary>A row of a table: its key, and what stands in which column.</summary>
public sealed class GoogleSheetTableRow
{
    [Row("columnName", "value")]
    public readonly record struct ValuePair(string? columnName, string? value);

    List<ValuePair> values = [];
    string key = "";

    public GoogleSheetTableRow() { }
    public GoogleSheetTableRow(string key, IEnumerable<ValuePair> pairs) => (this.key, values) = (key, [.. pairs]);

    public string Key => key;
    public IReadOnlyList<ValuePair> Values => values;
}
