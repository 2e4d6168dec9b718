using System.Text.RegularExpressions;

namespace SERVER;

/// <summary>All that may be asked of the database, found by its shape.</summary>
public static partial class KnownStatements
{
    /// <summary>So many letters of a statement name its table.</summary>
    const int Beginning = 400;

    static readonly HashSet<string> _tables = [.. Thing.All.SelectMany(thing => thing.Tables).Select(table => table.Name)];
    static readonly Dictionary<string, Statement> _byText = Thing.All.SelectMany(thing => thing.Statements).ToDictionary(statement => statement.Text);

    public static IReadOnlyCollection<Statement> All => _byText.Values;

    /// <summary>Answers a statement as a client wrote it.</summary>
    public static async Task<Answer> Answer(Call call, string? sql)
    {
        call.Table = TableIn(sql ?? "");
        if (Shape.Of(sql ?? "") is not { } shape || !_byText.TryGetValue(shape.Text, out var statement) || statement.Fill(shape.Literals) is not { } values)
            throw new Refusal(Refusal.Unknown);
        return await call.Run(statement, values);
    }

    /// <summary>None where it isn't one of ours: what a stranger wrote is nobody's business.</summary>
    static string? TableIn(string sql) => Named().Match(sql, 0, Math.Min(sql.Length, Beginning)).Groups[1].Value is var name && _tables.Contains(name) ? name : null;

    [GeneratedRegex(@"(?:FROM|INTO|UPDATE) (?:GameStatistics\.dbo\.)?(\w+)")]
    private static partial Regex Named();
}
