using System.Text.Json;
using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>Keeps events as lines of JSON in the data folder, with one older file beside the present one.</summary>
public sealed class EventFile(string name)
{
    const long Longest = 1_000_000;

    bool _hasFailed;

    string FileName => Path.Combine(App.DataFolder, "analytics", name + ".jsonl");

    public void Write(string kind, string eventName, IReadOnlyDictionary<string, object?> parameters)
    {
        var line = JsonSerializer.Serialize(new { time = Time.DeviceNow, kind, name = eventName, parameters });
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(FileName)!);
            if (File.Exists(FileName) && new FileInfo(FileName).Length > Longest)
                File.Move(FileName, Path.ChangeExtension(FileName, ".old.jsonl"), overwrite: true);
            File.AppendAllText(FileName, line + "\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed)
                GameLog.LogWarning($"EventFile: {failure.Message}");
            _hasFailed = true;
        }
    }
}
