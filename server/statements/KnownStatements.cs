namespace SERVER;

/// <summary>All that may be asked of the database, found by its shape.</summary>
public static class KnownStatements
{
    static readonly Dictionary<string, Statement> _byText = Thing.All.SelectMany(thing => thing.Statements).ToDictionary(statement => statement.Text);

    public static IReadOnlyCollection<Statement> All => _byText.Values;

    /// <summary>Answers a statement as a client wrote it.</summary>
    public static async Task<Answer> Answer(Call call, string? sql)
    {
        if (Shape.Of(sql ?? "") is not { } shape || !_byText.TryGetValue(shape.Text, out var statement) || statement.Fill(shape.Literals) is not { } values)
            throw new Refusal(Refusal.Unknown);
        return await call.Run(statement, values);
    }
}
