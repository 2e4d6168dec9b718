namespace SERVER;

/// <summary>One request: who asks, and what to.</summary>
public sealed class Call(GameServer server, Caller caller, string? token, Session? asker)
{
    /// <summary>
    /// So many letters are taken from an address in a minute, or it would fill the disk. Others may have to look through its rows, so each
    /// counts as a long one.
    /// </summary>
    const int MostKept = 100 << 20, LeastRow = 100_000;

    public GameServer Server => server;
    public Database Database => server.Database;
    public Caller Caller => caller;
    public Session? Asker => asker;

    /// <summary>The clock that all games go by.</summary>
    public DateTime Now => server.Now;

    /// <summary>What the device keeps in place of a password: the asker's own, or the new one after a login.</summary>
    public string? Token { get; set; } = token;

    /// <summary>What the statement is about, for the host to read if it is refused.</summary>
    public string? Table { get; set; }

    /// <summary>Whoever asks must have a session.</summary>
    public Session Player => asker ?? throw new Refusal(Refusal.Login);

    /// <summary>Runs a statement if its rule allows it. Game and account are the asker's own unless given.</summary>
    public async Task<Answer> Run(Statement statement, Values values)
    {
        await Check(statement, values);
        Keep(statement, values, LeastRow);
        return await statement.Run(this, values);
    }

    /// <summary>Runs a statement for many rows: for all of them, or for none where one isn't allowed or fails.</summary>
    public async Task<Answer> RunAll(Statement statement, IReadOnlyList<Values> rows)
    {
        foreach (var values in rows)
        {
            await Check(statement, values);
            Keep(statement, values, Connection.RowLetters);
        }
        return await Database.Together(async connection =>
        {
            foreach (var values in rows)
                await connection.Write(statement.Runs, values);
            return true;
        });
    }

    void Keep(Statement statement, Values values, int least)
    {
        if (!statement.Asks && server.Kept.Add(caller.Address, Math.Max(least, values.Values.Sum(static value => (value as string)?.Length ?? 0))) > MostKept)
            throw new Refusal(Refusal.Busy);
    }

    async Task Check(Statement statement, Values values)
    {
        if (asker is not null)
        {
            values.TryAdd("GameName", asker.Game);
            values.TryAdd("UserID", asker.User);
            values["Asker"] = asker.User;
            values["Now"] = Now;
        }
        await Demand(statement.Rule, values);
        if (!statement.Takes(values))
            throw new Refusal(Refusal.Failed);
    }

    public async Task Demand(Rule rule, Values? values = null)
    {
        if (rule.IsForAnyone)
            return;
        var isOtherGame = !Player.Game.Equals(values?.GetValueOrDefault("GameName") ?? Player.Game);
        if (isOtherGame || !await rule.Allows(this, values ?? []))
            throw new Refusal(Refusal.Forbidden);
    }
}
