using System.Globalization;
using System.Text.RegularExpressions;

namespace SERVER;

/// <summary>
/// Where a literal stands in a statement. It is called after its column: UserID, NewUserID where it is set, AddedValue where
/// it is added, TimeAfter and TimeBefore where it is a bound, Top, Offset and Next where it counts rows.
/// </summary>
public sealed partial record Hole(string Name, string Column)
{
    /// <summary>Whoever wants more rows at once asks again.</summary>
    const long MostRows = 1000;

    public static List<Hole> In(string text)
    {
        var where = text.IndexOf(" WHERE ", StringComparison.Ordinal);
        var inserted = Inserted().Match(text) is { Success: true } insert ? insert.Groups[1].Value.Split(", ") : [];
        var holes = new List<Hole>();
        foreach (Match hole in Holes().Matches(text))
            holes.Add(hole.Groups["rows"] is { Success: true, Value: var rows } ? new(char.ToUpperInvariant(rows[0]) + rows[1..].ToLowerInvariant(), "")
                : hole.Groups["column"] is { Success: true, Value: var column } ? new(Called(column, hole.Groups["sign"].Value, hole.Index < where), column)
                : new(inserted[holes.Count], inserted[holes.Count]));
        return holes;
    }

    /// <summary>None where the literal is nothing that the column can hold.</summary>
    public object? Read(string literal)
    {
        if (Column.Length == 0)
            return long.TryParse(literal, NumberStyles.None, CultureInfo.InvariantCulture, out var rows) ? Math.Min(rows, Name == "Offset" ? long.MaxValue : MostRows) : null;
        return Schema.Read(Column, literal);
    }

    static string Called(string column, string sign, bool isSet) => sign switch
    {
        "<" => column + "Before",
        ">" => column + "After",
        "+" => "Added" + column,
        _ => isSet ? "New" + column : column,
    };

    [GeneratedRegex(@"(?<rows>TOP|OFFSET|NEXT) #|(?<column>\w+) (?<sign>[=<>+]) \?|\?")]
    private static partial Regex Holes();

    [GeneratedRegex(@"^INSERT INTO [\w.]+ \(([^)]*)\)")]
    private static partial Regex Inserted();
}
