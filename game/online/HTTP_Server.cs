using System.Net;
using ENGINE;

namespace GAME.NET;

/// <summary>For trying out the web from a scene: hears one request and answers it, or sends one.</summary>
public sealed class HTTP_Server : SelfStarter
{
    /// <summary>Where it listens.</summary>
    string _serverAddress = "http://127.0.0.1:8888/connection/";

    /// <summary>Where the test form goes.</summary>
    string _Address = "https://127.0.0.1:8888/connection/";

    static readonly HttpClient _client = new() { Timeout = TimeSpan.FromSeconds(30) };

    [NonSerialized] HttpListener? _listener;

    public void Init() => _ = Listen();
    public void DEBUG_Init() => Init();
    public void SendPostRequest() => _ = UploadTest();

    protected override void Begin() => Init();
    protected override void OnDestroy() => Stop();

    async Work Listen()
    {
        Stop();
        var listener = _listener = new HttpListener { Prefixes = { _serverAddress } };
        listener.Start();
        Log.Info("Сервер запущен. Ожидание подключений...");
        if (await WhileExists.For(Serve(listener)) is { } heard)
            Log.Info($"Data:{heard}");
        if (_listener == listener)
            Stop();
    }

    async Work UploadTest() => Log.Info(await WhileExists.For(Upload(_Address)) ?? "");

    /// <summary>What came of it, in words.</summary>
    static async Task<string> Upload(string address)
    {
        using var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["StatisticData"] = "Some data to server!!", ["ID"] = App.Product, ["Int data"] = "123" });
        try
        {
            using var answer = await _client.PostAsync(address, form).ConfigureAwait(false);
            return answer.IsSuccessStatusCode
                ? $"Form upload complete! {(int)answer.StatusCode} {await answer.Content.ReadAsStringAsync().ConfigureAwait(false)}"
                : $"{(int)answer.StatusCode} {answer.ReasonPhrase}";
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or InvalidOperationException or UriFormatException)
        {
            return failure.Message;
        }
    }

    /// <summary>What the form says, a line for each field. None where the listener was closed before anybody came.</summary>
    static async Task<string?> Serve(HttpListener listener)
    {
        try
        {
            var context = await listener.GetContextAsync().ConfigureAwait(false);
            using var reader = new StreamReader(context.Request.InputStream, context.Request.ContentEncoding);
            var heard = await reader.ReadToEndAsync().ConfigureAwait(false);
            var answer = "This is responce data"u8.ToArray();
            context.Response.ContentLength64 = answer.Length;
            await context.Response.OutputStream.WriteAsync(answer).ConfigureAwait(false);
            context.Response.Close();
            return heard.Replace("%20", " ").Replace("%21", "!").Replace("&", "\r\n");
        }
        catch (Exception failure) when (failure is HttpListenerException or ObjectDisposedException)
        {
            return null;
        }
    }

    void Stop()
    {
        _listener?.Close();
        _listener = null;
    }
}
