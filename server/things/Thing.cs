namespace SERVER;

/// <summary>
/// One thing that players share: its tables, the statements that games send about it with who may use them, and its commands,
/// which run the same statements. Every class that derives from this one is found by itself.
/// </summary>
public abstract class Thing
{
    public static IReadOnlyList<Thing> All { get; } = [.. typeof(Thing).Assembly.GetTypes()
        .Where(type => type is { IsAbstract: false } && type.IsAssignableTo(typeof(Thing))).Select(type => (Thing)Activator.CreateInstance(type)!)];

    public List<Table> Tables { get; } = [];
    public List<Statement> Statements { get; } = [];
    public Dictionary<string, Func<Call, NetPackage, Task<string>>> Commands { get; } = [];

    /// <summary>Called once when a server starts.</summary>
    public virtual Task Begin(GameServer server) => Task.CompletedTask;

    protected Table Table(string name, string columns, params string[] foundBy)
    {
        var table = SERVER.Table.Of(name, columns, foundBy);
        Tables.Add(table);
        return table;
    }

    protected Statement Anyone(string text) => May(Rules.Anyone, text);
    protected Statement Player(string text, string? runs = null, string? names = null) => May(Rules.Player, text, runs, names);
    protected Statement Own(string text, string? runs = null) => May(Rules.Own, text, runs);
    protected Statement Honest(string text) => May(Rules.Honest, text);
    protected Statement Admin(string text, string? runs = null) => May(Rules.Admin, text, runs);

    /// <summary>Is answered with yes and does nothing: the rows have moved when their account changed its name.</summary>
    protected Statement Moved(string text) => May(Rules.Player, text, static (_, _) => Task.FromResult<Answer>(true));

    protected Statement May(Rule rule, string text, string? runs = null, string? names = null) => Add(new Statement(rule, text, runs, names: names));
    protected Statement May(Rule rule, string text, Func<Call, Values, Task<Answer>> does) => Add(new Statement(rule, text, does: does));

    /// <summary>A command that answers with a text.</summary>
    protected void Asks(string code, Func<Call, NetPackage, Task<string>> answer) => Commands.Add(code, answer);

    /// <summary>A command that is done or refused.</summary>
    protected void Does(string code, Func<Call, NetPackage, Task<Answer>> deed) => Asks(code, async (call, package) =>
        (await deed(call, package)).Result ? "" : throw new Refusal(Refusal.Failed));

    /// <summary>A command that is answered with True or False.</summary>
    protected void Tells(string code, Func<Call, NetPackage, Task<Answer>> deed) => Asks(code, async (call, package) => (await deed(call, package)).Result.ToString());

    /// <summary>
    /// Asks for rows of which an answer may not hold all. Nobody's push out another's: those come first that leave their sender with the
    /// fewest shares in it, each of so many letters, and among these the first in time. The answer has all in the order of their time.
    /// </summary>
    protected static string Shared(string table, string where, string time, string order, int share, params string[] texts)
    {
        var letters = string.Join(" + ", texts.Select(text => $"COALESCE(OCTET_LENGTH(\"{text}\"), 0)").Append($"{Connection.RowLetters}"));
        return $"""
            SELECT * FROM "{table}" WHERE {where} AND ("UserID", "{time}") IN (SELECT "UserID", "{time}" FROM
                (SELECT *, SUM("Letters") OVER (ORDER BY "Own" / {share}, "{time}" {order}) AS "Everybodys" FROM
                    (SELECT *, SUM("Letters") OVER (PARTITION BY "UserID" ORDER BY "{time}" {order}) AS "Own" FROM
                        (SELECT "UserID", "{time}", {letters} AS "Letters" FROM "{table}" WHERE {where}) AS "Rows") AS "Each") AS "All" WHERE "Everybodys" <= {Connection.MostLetters})
            ORDER BY "{time}" {order}
            """;
    }

    Statement Add(Statement statement)
    {
        Statements.Add(statement);
        return statement;
    }
}
