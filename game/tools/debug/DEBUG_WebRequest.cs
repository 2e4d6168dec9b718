using System.Globalization;
using ENGINE;
using GAME.NET;

namespace GAME.DEBUG;

/// <summary>Tries the game server's web side by hand, past everything that the game puts before it. The log says what comes back.</summary>
public sealed class DEBUG_WebRequest : SceneComponent
{
    const string TimePath = "/api/DB/GetServerTime", Form = "data";

    /// <summary>What came back: a code, and a body where there was an answer at all.</summary>
    readonly record struct Reply(bool IsSuccess, string Code, HttpContent? Handler, string Body);

    static readonly HttpClient _client = new() { Timeout = TimeSpan.FromSeconds(30) };

    /// <summary>On this machine it is the game's own server, whatever port that has.</summary>
    string _url = $"http://127.0.0.1:{LocalServer.UsualPort + 1}/api/test";
    string _data = "SELECT * FROM TestItems";
    string _command = "QERRY";

    public void GetWebRequest() => _ = GetRequest();
    public void PostWebRequest() => _ = PostRequest();
    public void PostWebRequestAsync2() => _ = PostPackage();
    public void GetServerTime() => _ = GetTime();

    /// <summary>The test text in a command's package.</summary>
    public string GetData() => JSONSerializator.SerializeData(new NetPackage("1", _command) { base64data = _data });

    async Work GetRequest()
    {
        var reply = await Send(HttpMethod.Get, Address);
        Log.Info($"{reply.Code}: {reply.Handler}");
        if (reply.Handler is not null)
            Log.Info(reply.Body);
    }

    async Work PostRequest()
    {
        var reply = await Send(HttpMethod.Post, Address, _data);
        if (!reply.IsSuccess)
        {
            Log.Error(reply.Code);
            return;
        }
        Log.Info(reply.Body);
        Log.Info("Complete!");
    }

    async Work PostPackage()
    {
        var reply = await Send(HttpMethod.Post, Address, GetData());
        if (!reply.IsSuccess)
            Log.Error(reply.Code);
        else if (JSONSerializator.DeserializeData<NetPackage>(reply.Body) is not { } package)
            return;
        else if (!package.result)
            Log.Info("Fail!");
        else
            Show(package, reply.Body);
    }

    async Work GetTime()
    {
        var reply = await Send(HttpMethod.Get, new Uri(Address, TimePath));
        Log.Info($"{reply.Code}: {reply.Handler}");
        if (reply.Handler is not null)
            Log.Info($"{TimeIn(reply.Body)} or {reply.Body}");
    }

    static void Show(NetPackage package, string body)
    {
        Log.Info($"COMPLETE WITH RESULT: \r\n {body}");
        if (package.commandCode == "SERVER_TIME")
            Log.Info($"Server time: {TimeIn(package.base64data)}");
        else if (package.commandCode == "QUERRY")
            foreach (var row in (ResultTable.FromJson(package.base64data) ?? throw new FormatException("The answer holds no table.")).rows)
                Log.Info("1: " + string.Concat(row.Select(static value => $" {value} ")));
    }

    static DateTime TimeIn(string? text) => DateTime.Parse(text ?? "", CultureInfo.CurrentCulture);

    Uri Address => new Uri(_url) is { IsLoopback: true, Port: LocalServer.UsualPort + 1 } own && LocalServer.Port != 0 ? new Uri(LocalServer.Web + own.PathAndQuery) : new Uri(_url);

    async Work<Reply> Send(HttpMethod method, Uri address, string? data = null) => await WhileExists.For(Ask(method, address, data));

    static async Task<Reply> Ask(HttpMethod method, Uri address, string? data)
    {
        using var request = new HttpRequestMessage(method, address) { Content = data is null ? null : new FormUrlEncodedContent([new(Form, data)]) };
        try
        {
            using var answer = await _client.SendAsync(request).ConfigureAwait(false);
            return new(answer.IsSuccessStatusCode, $"{(int)answer.StatusCode} {answer.ReasonPhrase}", answer.Content, await answer.Content.ReadAsStringAsync().ConfigureAwait(false));
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException)
        {
            return new(false, failure.Message, null, "");
        }
    }
}
