using System.Collections.Concurrent;
using ENGINE;
using SERIALIZATION;

namespace GAME.CORE.SAVES;

/// <summary>Writes and reads graphs of the game's objects: the files that are kept between runs, and what travels as text.</summary>
public static class BinarySerializator
{
    const string Backup = "backup";

    /// <summary>What other players send is small. An answer of the server may carry a whole save as text.</summary>
    const int MostOfPlayers = 1 << 20, MostOfServer = 16 << 20;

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
    public static bool Save(string saveName, string SaveExtension, object saveData) => Prepare(saveName, SaveExtension, saveData)();

    /// <summary>Takes the data as it is now. What it gives writes them, on any thread, and says whether they lie on the disk.</summary>
    public static Func<bool> Prepare(string saveName, string SaveExtension, object saveData)
    {
        byte[] content = [];
        return Try(() => content = GetBinaryFormatter(false).Serialize(saveData))
            ? () => Try(() => FileOf(saveName, SaveExtension).Write(content))
            : () => false;
    }

    /// <summary>
    /// What the file holds, or its backup where the file is missing or damaged. None where there is neither, or
    /// no T in them.
    /// </summary>
    public static T? Load<T>(string saveName, string SaveExtension, out SaveSource source) where T : class =>
        FileOf(saveName, SaveExtension).Read(Read<T>, out source);

    public static T? Load<T>(string saveName, string SaveExtension) where T : class => Load<T>(saveName, SaveExtension, out _);

    public static bool IsFreeAgain(string saveName, string SaveExtension) => FileOf(saveName, SaveExtension).IsFreeAgain();

    public static void Clear(string saveName, string saveExtension) => FileOf(saveName, saveExtension).Clear();

    public static string SerializeData(object data) => Convert.ToBase64String(GetBinaryFormatter(false).Serialize(data));

    /// <summary>
    /// The graph that the text holds, or none when it is damaged or not a T. Only classes that a T can hold are
    /// read, or those of a set. Data from the server names them its own way. A save may come from another version of the game.
    /// </summary>
    public static T? DeserializeData<T>(string data, bool externalData = false, AdmittedTypes? admitted = null)
    {
        try
        {
            admitted ??= _payloads.GetOrAdd(typeof(T), type => AdmittedTypes.ReachableFrom(type));
            var stream = Convert.FromBase64String(data);
            if (typeof(T).IsAssignableTo(typeof(SaveDataBase)))
                return (T)Open(stream, admitted, typeof(T), out _);
            var formatter = new GraphFormatter(_forms) { Binder = externalData ? new CustomBinder() : null, MaxBytes = externalData ? MostOfServer : MostOfPlayers };
            return (T)formatter.Deserialize(stream, admitted, typeof(T));
        }
        catch (Exception failure)
        {
            Log.Error($"Deserialization error: {failure.Message}");
            return default;
        }
    }

    static bool Try(Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception failure)
        {
            GameLog.LogError($"SaveFileStream: {failure.Message}");
            SaveTroubles.Note(failure);
            return false;
        }
    }

    static T Read<T>(byte[] content, out bool isComplete) => (T)Open(content, _saved, typeof(T), out isComplete);

    /// <summary>A whole save, of which a part may belong to another version of the game.</summary>
    static object Open(byte[] content, AdmittedTypes admitted, Type wanted, out bool isComplete)
    {
        var missed = 0;
        var formatter = new GraphFormatter(_forms)
        {
            Missed = what =>
            {
                missed++;
                GameLog.LogWarning($"The save has what the game no longer knows: {what}");
            },
        };
        var saved = formatter.Deserialize(content, admitted, wanted);
        isComplete = missed == 0;
        return saved;
    }

    static SaveFile FileOf(string name, string extension) => new(GetFullPath(name, extension), GetFullPath(name, extension + Backup));
}
