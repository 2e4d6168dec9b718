using System.Net;
using System.Text.Json;
using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>What is read of the answer about an address.</summary>
public sealed class IpApiData
{
    public string country_name = "";

    static readonly JsonSerializerOptions _format = new() { IncludeFields = true };

    public static IpApiData CreateFromJSON(string jsonString) => JsonSerializer.Deserialize<IpApiData>(jsonString, _format) ?? new();
}

/// <summary>The two requests of a look-up. What comes from outside is taken for what it must be, or not at all.</summary>
static class CountryLookup
{
    const int MostBytes = 64 * 1024;

    static readonly HttpClient _client = new() { Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = MostBytes };

    /// <summary>The country's name, or nothing where any step fails.</summary>
    public static async Task<string> Find(string addressEcho, string countryByAddress)
    {
        if (!IsTrusted(addressEcho) || !IsTrusted(countryByAddress))
            return "";
        try
        {
            var answer = await _client.GetStringAsync(addressEcho).ConfigureAwait(false);
            if (!IPAddress.TryParse(answer.Trim(), out var address))
                return "";
            var facts = await _client.GetStringAsync($"{countryByAddress}{address}/json/").ConfigureAwait(false);
            return IpApiData.CreateFromJSON(facts).country_name ?? "";
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or JsonException or InvalidOperationException)
        {
            Log.Warning($"The country can't be looked up: {failure.Message}");
            return "";
        }
    }

    /// <summary>Plain http is for a server on this very machine.</summary>
    static bool IsTrusted(string endpoint) =>
        Uri.TryCreate(endpoint, UriKind.Absolute, out var uri) && (uri.Scheme == "https" || (uri.Scheme == "http" && uri.IsLoopback));
}
