namespace SERVER;

/// <summary>What belongs to no single thing.</summary>
sealed class CommonCommands : Thing
{
    public CommonCommands()
    {
        Does("HELLO", static (_, _) => Task.FromResult<Answer>(true));
        Asks("SERVER_TIME", static (call, _) => Task.FromResult(Payloads.Json(call.Now)));
        Asks("EXECUTE_QUERY", static async (call, package) =>
        {
            var query = Payloads.FromGraph<NetworkQuery>(package.base64data);
            var answer = await KnownStatements.Answer(call, query.sqlCommand);
            if (!answer.Result)
                throw new Refusal(Refusal.Failed);
            return Payloads.Graph(new NetworkQuery { getData = query.getData, result = true, base64data = answer.Table is { } table ? Payloads.Graph(table) : null });
        });
    }
}
