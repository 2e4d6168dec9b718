using GAME.NET;
using SERVER;

namespace TESTS.ONLINE;

/// <summary>Somebody who speaks to a server without the game.</summary>
sealed class Visitor(GameServer server, string name)
{
    const string Game = "Far Camp";

    static readonly HttpClient _web = new();

    public string Name => name;
    public string? Token { get; private set; }

    public static async Task<Visitor> Register(GameServer server, string name, string role = Rules.Client)
    {
        var visitor = new Visitor(server, name);
        var answer = await visitor.Command("REGISTER_PROFILE", "", new SERVER.PlayerProfile { ID = name, name = name, password = $"{name}'s own", gameName = Game });
        Assert.True(answer.result, answer.errorCode);
        visitor.Token = answer.session;
        if (role != Rules.Client)
        {
            await server.Database.Write("UPDATE \"UserProfiles\" SET \"Role\" = @Role WHERE \"UserID\" = @UserID", new() { ["Role"] = role, ["UserID"] = name });
            server.Sessions.Forget();
        }
        return visitor;
    }

    public async Task<SERVER.NetPackage> Command(string code, string id, object payload)
    {
        var package = new SERVER.NetPackage { ID = id, gameID = Game, commandCode = code, session = Token, base64data = Payloads.Graph(payload) };
        return Payloads.FromGraph<SERVER.NetPackage>(await new TCPClient("127.0.0.1", server.Port).SendData(Payloads.Graph(package)));
    }

    /// <summary>A command that asks with a profile's text, as many do.</summary>
    public Task<SERVER.NetPackage> Say(string code, string text) => Command(code, name, new SERVER.PlayerProfile { ID = name, base64data = text });

    /// <summary>The refusal's word, if any, and the rows, if any.</summary>
    public async Task<(string Refusal, SERVER.ResultTable? Rows)> Ask(ServerType door, string sql)
    {
        if (door == ServerType.HTTP)
        {
            var query = new SERVER.NetworkQuery { sqlCommand = sql, session = Token };
            using var answer = await _web.PostAsync($"http://127.0.0.1:{server.Port + 1}/api/DB/ExchangeData", new FormUrlEncodedContent([new("data", Payloads.Json(query))]));
            var read = Payloads.FromJson<SERVER.NetworkQuery>(await answer.Content.ReadAsStringAsync());
            return (read.result ? "" : "NO", read.base64data is { } rows ? TableOf(rows) : null);
        }
        var package = await Command("EXECUTE_QUERY", name, new SERVER.NetworkQuery { sqlCommand = sql });
        return (package.errorCode!, package.result && Payloads.FromGraph<SERVER.NetworkQuery>(package.base64data).base64data is { } graph ? Payloads.FromGraph<SERVER.ResultTable>(graph) : null);
    }

    static SERVER.ResultTable TableOf(string json)
    {
        var table = GAME.NET.ResultTable.FromJson(json)!;
        return new() { columns = table.columns, rows = table.rows };
    }
}
