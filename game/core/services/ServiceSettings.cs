using System.Text.Json;
using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>
/// Keys of outside services and how their local stand-ins behave: the file "services.json" in the data folder,
/// which needn't exist. Nothing of it is logged.
/// </summary>
public sealed class ServiceSettings
{
    static readonly JsonSerializerOptions _format = new() { PropertyNameCaseInsensitive = true };
    static ServiceSettings? _current;

    static ServiceSettings() => World.Resetting += () => _current = null;

    public string AdvertUnit { get; set; } = "";
    public string AnalyticsKey { get; set; } = "";

    /// <summary>Where the players' chat lets newcomers in.</summary>
    public string ChatInvite { get; set; } = "";

    /// <summary>Answers with the address that a request came from.</summary>
    public string AddressEcho { get; set; } = "";

    /// <summary>Followed by an address and "/json/", tells where in the world that is.</summary>
    public string CountryByAddress { get; set; } = "";

    public float AdvertLoadSeconds { get; set; } = 1.5f;
    public bool AdvertLoadFails { get; set; }
    public bool AdvertShowFails { get; set; }
    public string AnalyticsStatus { get; set; } = "Available";
    public bool AnalyticsFails { get; set; }

    public static ServiceSettings Current { get => _current ??= Read(); set => _current = value; }

    static ServiceSettings Read()
    {
        var file = Path.Combine(App.DataFolder, "services.json");
        try
        {
            if (File.Exists(file))
                return JsonSerializer.Deserialize<ServiceSettings>(File.ReadAllText(file), _format) ?? new();
        }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            GameLog.LogError($"ServiceSettings: \"{file}\" can't be read");
        }
        return new();
    }
}
