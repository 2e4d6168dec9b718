using ENGINE;

namespace GAME.NET;

/// <summary>Single requests to the server's web door. The connections to it stay open.</summary>
public static class HTTPNetwork
{
    const int UsualTimeout = 30;

    static readonly HttpClient _client = new() { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = 2 * TCPClient.MostBytes };

    /// <summary>Seconds.</summary>
    static int _timeout = UsualTimeout;
    static bool _isDebugMode;

    static HTTPNetwork() => World.Resetting += static () => (_timeout, _isDebugMode) = (UsualTimeout, false);

    public static void Init(ServerSO serverSO) => (_timeout, _isDebugMode) = (serverSO.HTTP_timeout, serverSO.HTTP_Debug);

    /// <summary>The answer, or an empty text where there is none. A save has more time than the rest.</summary>
    public static Task<string> SendPostRequest(string url, IReadOnlyDictionary<string, string> data, bool isSave = false) =>
        Send(url, () => new(HttpMethod.Post, url) { Content = new FormUrlEncodedContent(data) }, isSave ? UsualTimeout : _timeout);

    public static Task<string> SendGetRequest(string url) => Send(url, () => new(HttpMethod.Get, url), _timeout);

    static async Task<string> Send(string url, Func<HttpRequestMessage> request, int seconds)
    {
        // A path alone is an absolute address, too, of a file.
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return "";
        try
        {
            try
            {
                return await Answer(request(), seconds).ConfigureAwait(false);
            }
            catch (HttpRequestException failure) when (failure.HttpRequestError == HttpRequestError.ConnectionError && address.IsLoopback)
            {
                if (!await LocalServer.Start().ConfigureAwait(false))
                    throw;
                return await Answer(request(), seconds).ConfigureAwait(false);
            }
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException)
        {
            Log.Error($"{address.AbsolutePath}: {(failure is OperationCanceledException ? "no answer in time" : failure.Message)}");
            return "";
        }
    }

    static async Task<string> Answer(HttpRequestMessage request, int seconds)
    {
        using var asked = request;
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(Math.Clamp(seconds, 1, UsualTimeout)));
        using var answer = await _client.SendAsync(request, patience.Token).ConfigureAwait(false);
        answer.EnsureSuccessStatusCode();
        var body = await answer.Content.ReadAsStringAsync(patience.Token).ConfigureAwait(false);
        if (_isDebugMode)
            GameLog.Log(WithoutSecrets(body));
        return body;
    }

    /// <summary>What an answer says beside what it holds: saves and tokens stay out of the log.</summary>
    static string WithoutSecrets(string body) => JSONSerializator.DeserializeData<NetworkQuery>(body) is { } query
        ? $"{{\"getData\":{query.getData},\"result\":{query.result}}}, {query.base64data?.Length ?? 0} letters" : $"{body.Length} letters";
}
