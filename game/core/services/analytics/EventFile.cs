using System.Text.Json;
using ENGINE;

namespace GAME.CORE.SERVICES;

/// <summary>Keeps events as lines of JSON in the data folder, with one older file beside the present one. No frame waits for that.</summary>
public sealed class EventFile(string name)
{
    const long Longest = 1_000_000;

    static Task _writing = Task.CompletedTask;

    bool _hasFailed;

    static EventFile() => World.Resetting += Finish;

    /// <summary>Waits until all is written.</summary>
    public static void Finish() => _writing.Wait();

    public void Write(string kind, string eventName, IReadOnlyDictionary<string, object?> parameters)
    {
        var (file, content) = (Path.Combine(App.DataFolder, "analytics", name + ".jsonl"), new { time = Time.DeviceNow, kind, name = eventName, parameters });
        _writing = _writing.ContinueWith(_ => Append(file, content), TaskScheduler.Default);
    }

    void Append(string file, object content)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            if (File.Exists(file) && new FileInfo(file).Length > Longest)
                File.Move(file, Path.ChangeExtension(file, ".old.jsonl"), overwrite: true);
            File.AppendAllText(file, JsonSerializer.Serialize(content) + "\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!_hasFailed)
                GameLog.LogWarning($"EventFile: {failure.Message}");
            _hasFailed = true;
        }
    }
}
