using System.Net;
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

    /// <summary>The answer, or an empty text where there is none.</summary>
    public static Task<string> SendPostRequest(string url, IReadOnlyDictionary<string, string> data) => Send(HttpMethod.Post, url, new FormUrlEncodedContent(data));

    public static Task<string> SendGetRequest(string url) => Send(HttpMethod.Get, url, null);

    static async Task<string> Send(HttpMethod method, string url, HttpContent? content)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out _))
            return "";
        using var request = new HttpRequestMessage(method, url) { Content = content };
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(Math.Clamp(_timeout, 1, UsualTimeout)));
        try
        {
            using var answer = await _client.SendAsync(request, patience.Token).ConfigureAwait(false);
            if (answer.StatusCode >= HttpStatusCode.BadRequest)
            {
                Log.Error($"{method} {request.RequestUri?.AbsolutePath}: {(int)answer.StatusCode} {answer.ReasonPhrase}");
                return "";
            }
            var body = await answer.Content.ReadAsStringAsync(patience.Token).ConfigureAwait(false);
            if (_isDebugMode)
                GameLog.Log(WithoutSecrets(body));
            return body;
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException)
        {
            Log.Error($"{method} {request.RequestUri?.AbsolutePath}: {(failure is OperationCanceledException ? "no answer in time" : failure.Message)}");
            return "";
        }
    }

    /// <summary>What an answer says beside what it holds: saves and tokens stay out of the log.</summary>
    static string WithoutSecrets(string body) => JSONSerializator.DeserializeData<NetworkQuery>(body) is { } query
        ? $"{{\"getData\":{query.getData},\"result\":{query.result}}}, {query.base64data?.Length ?? 0} letters" : $"{body.Length} letters";
}
