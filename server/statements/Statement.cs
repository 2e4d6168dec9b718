using System.Text.RegularExpressions;

namespace SERVER;

/// <summary>What a statement or a command comes to: rows for a question, whether anything changed for the rest.</summary>
public readonly record struct Answer(bool Result, ResultTable? Table = null)
{
    public static implicit operator Answer(bool result) => new(result);
    public static implicit operator Answer(ResultTable table) => new(true, table);
}

/// <summary>
/// One statement that games send, letter for letter, with a "?" for each quoted literal and a "#" for each bare number. Who
/// may use it says its rule. What runs is the server's own text, made of this one unless given, or a deed.
/// </summary>
public sealed partial class Statement
{
    readonly Func<Call, Values, Task<Answer>>? _does;

    /// <param name="names">The account whose name each row also tells, as "NickName".</param>
    internal Statement(Rule rule, string text, string? runs = null, Func<Call, Values, Task<Answer>>? does = null, string? names = null)
    {
        (Rule, Text, _does) = (rule, text, does);
        Holes = Hole.In(text);
        Runs = runs ?? Translate(text, Holes);
        if (names is not null)
            Runs = "SELECT \"Found\".*, (SELECT \"NickName\" FROM \"UserProfiles\" WHERE \"UserProfiles\".\"GameName\" = \"Found\".\"GameName\" "
                + $"AND \"UserProfiles\".\"UserID\" = \"Found\".\"{names}\") AS \"NickName\" FROM ({Runs}) AS \"Found\"";
    }

    public string Text { get; }
    public Rule Rule { get; }
    public IReadOnlyList<Hole> Holes { get; }

    /// <summary>The server's own text. "@Asker" is whoever asks, "@Now" the time.</summary>
    internal string Runs { get; }

    internal bool Asks => Text.StartsWith("SELECT", StringComparison.Ordinal);

    /// <summary>None where there are other literals than holes, or one that its column can't hold.</summary>
    public Values? Fill(IReadOnlyList<string> literals)
    {
        if (literals.Count != Holes.Count)
            return null;
        var values = new Values();
        for (var i = 0; i < literals.Count; i++)
            if ((values[Holes[i].Name] = Holes[i].Read(literals[i])) is null)
                return null;
        return values;
    }

    /// <summary>Whether no text is too long for its column.</summary>
    internal bool Takes(Values values) => Holes.All(hole => Schema.Holds(hole.Column, values.GetValueOrDefault(hole.Name)));

    /// <summary>Does it, whoever asks: <see cref="Call"/> looks at the rule first.</summary>
    internal async Task<Answer> Run(Call call, Values values)
    {
        if (_does is not null)
            return await _does(call, values);
        return Asks ? await call.Database.Read(Runs, values) : await call.Database.Write(Runs, values) > 0;
    }

    /// <summary>As both databases understand it: names in quotes, holes by name, and the number of rows at the end.</summary>
    static string Translate(string text, IReadOnlyList<Hole> holes)
    {
        var next = 0;
        var sql = Placeholders().Replace(text.Replace("GameStatistics.dbo.", ""), _ => "@" + holes[next++].Name);
        sql = sql.Replace(" OFFSET @Offset ROWS FETCH NEXT @Next ROWS ONLY", " LIMIT @Next OFFSET @Offset");
        if (sql.Contains("TOP @Top "))
            sql = sql.Replace("TOP @Top ", "") + " LIMIT @Top";
        if (sql.StartsWith("INSERT", StringComparison.Ordinal))
            sql += " ON CONFLICT DO NOTHING";
        return Names().Replace(sql, "\"$0\"");
    }

    [GeneratedRegex(@"[?#]")]
    private static partial Regex Placeholders();

    /// <summary>Whatever isn't written in capitals only, and the one column that is.</summary>
    [GeneratedRegex(@"(?<![@\w])(ID|\w*[a-z]\w*)\b")]
    private static partial Regex Names();
}
