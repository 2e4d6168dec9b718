using System.Collections.Concurrent;
using ENGINE;
using SERIALIZATION;

namespace GAME.CORE.SAVES;

/// <summary>Writes and reads graphs of the game's objects: the files that are kept between runs, and what travels as text.</summary>
public static class BinarySerializator
{
    const string Backup = "backup";

    static readonly AdmittedTypes _saved = AdmittedTypes.In(typeof(BinarySerializator).Assembly, nameof(GAME));
    static readonly Forms _forms = new Forms(_saved).Add(new Vector3SerializationSurrogate()).Add(new QuaternionSerializationSurrogate());
    static readonly ConcurrentDictionary<Type, AdmittedTypes> _payloads = new();

    /// <summary>With the custom binder, classes are looked up by their simple names, as the server's have to be.</summary>
    public static GraphFormatter GetBinaryFormatter(bool customBinder)
    {
        var formatter = new GraphFormatter(_forms) { Binder = customBinder ? new CustomBinder() : null };
        formatter.LeftOut += (key, reason) => GameLog.LogError($"\"{key}\" is left out of the save: {reason}");
        return formatter;
    }

    public static string GetApplicationDirectoryPath() => App.DataFolder;

    public static void CheckDirectory(string fullPath) => Directory.CreateDirectory(fullPath);

    public static string GetFullPath(string filepath, string extension) => $"{filepath}.{extension}";

    /// <summary>True when the data lies on the disk; otherwise the earlier file is untouched.</summary>
    public static bool Save(string saveName, string SaveExtension, object saveData)
    {
        try
        {
            var file = GetFullPath(saveName, SaveExtension);
            CheckDirectory(Path.GetDirectoryName(file)!);
            SafeFile.Write(file, Checksum.Add(GetBinaryFormatter(false).Serialize(saveData)));
            return true;
        }
        catch (Exception failure)
        {
            GameLog.LogError($"SaveFileStream: {failure.Message}");
            return false;
        }
    }

    /// <summary>
    /// What the file holds; none when it is missing. The backup is what was last read whole. It takes the place
    /// of a damaged file, which is kept beside it.
    /// </summary>
    public static object? Load(string saveName, string SaveExtension)
    {
        var (file, backup) = (GetFullPath(saveName, SaveExtension), GetFullPath(saveName, SaveExtension + Backup));
        if (!File.Exists(file))
            return null;
        if (Read(file) is { } saved)
        {
            Copy(file, backup);
            return saved;
        }
        return Recover(file, backup);
    }

    public static void Clear(string saveName, string saveExtension)
    {
        if (GetFullPath(saveName, saveExtension) is var file && File.Exists(file))
            File.Delete(file);
    }

    public static string SerializeData(object data) => Convert.ToBase64String(GetBinaryFormatter(false).Serialize(data));

    /// <summary>
    /// The graph that the text holds, or none when it is damaged or not a T. Only classes that a T can hold are
    /// read. Data from the server names them its own way.
    /// </summary>
    public static T? DeserializeData<T>(string data, bool externalData = false)
    {
        try
        {
            var admitted = _payloads.GetOrAdd(typeof(T), type => AdmittedTypes.ReachableFrom(type));
            return GetBinaryFormatter(externalData).Deserialize(Convert.FromBase64String(data), admitted) is T root ? root : default;
        }
        catch (Exception failure)
        {
            Log.Error($"Deserialization error: {failure.Message}");
            return default;
        }
    }

    static object? Read(string file)
    {
        try
        {
            var formatter = new GraphFormatter(_forms) { Missed = what => GameLog.LogWarning($"The save has what the game no longer knows: {what}") };
            return formatter.Deserialize(Checksum.Remove(File.ReadAllBytes(file)), _saved);
        }
        catch (Exception failure)
        {
            GameLog.LogError($"LoadFileStream: Failed to load file! {failure.Message}");
            return null;
        }
    }

    static object? Recover(string file, string backup)
    {
        var saved = File.Exists(backup) ? Read(backup) : null;
        try
        {
            GameLog.LogWarning($"The damaged file is kept as \"{SafeFile.KeepDamaged(file)}\"");
            if (saved is null)
                File.Delete(file);
            else
                Copy(backup, file);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            GameLog.LogError($"The damaged file can't be kept: {failure.Message}");
        }
        return saved;
    }

    static void Copy(string from, string to)
    {
        try
        {
            SafeFile.Write(to, File.ReadAllBytes(from));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            GameLog.LogError($"LoadFileStream: copy backup files exception {failure.Message}");
        }
    }
}
