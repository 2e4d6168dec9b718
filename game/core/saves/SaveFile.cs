using System.Collections.Concurrent;
using SERIALIZATION;

namespace GAME.CORE.SAVES;

/// <summary>Where the content of a file came from.</summary>
public enum SaveSource
{
    /// <summary>There is nothing yet.</summary>
    NONE,
    FILE,

    /// <summary>The file, without what the game no longer knows. As it was, it is kept beside.</summary>
    PART,

    /// <summary>The file is missing or damaged, and the backup is older.</summary>
    BACKUP,

    /// <summary>The file is damaged, and there is no backup.</summary>
    LOST,

    /// <summary>Somebody else has the file, or it may not be read. It is whole for all that is known.</summary>
    LOCKED,
}

/// <summary>
/// One file that is kept between runs, with a backup: the file as it was last read whole. Nothing is ever written
/// over what was neither read nor set aside.
/// </summary>
sealed class SaveFile(string path, string backup)
{
    /// <summary>Fails where the content is damaged or no T. It may be a T of which the game no longer knows all.</summary>
    public delegate T Reading<T>(byte[] content, out bool isComplete);

    enum Found { NOTHING, WHOLE, PART, DAMAGED, LOCKED }

    /// <summary>Virus scanners and the like soon let go of a file.</summary>
    static readonly TimeSpan _patience = TimeSpan.FromSeconds(1.5), _pause = TimeSpan.FromMilliseconds(50);

    static readonly ConcurrentDictionary<string, bool> _unread = new();

    /// <summary>What this run has written last, and when.</summary>
    static readonly ConcurrentDictionary<string, (byte[] Content, DateTime Time)> _written = new();

    /// <summary>Files are only looked at: nothing is written, copied or set aside.</summary>
    public static bool IsReadOnly { get; set; }

    /// <summary>What lies there already isn't written again.</summary>
    public void Write(byte[] content)
    {
        if (IsReadOnly || _unread.ContainsKey(path))
            throw new IOException($"\"{path}\" holds what this run of the game has not read, so it stays as it is.");
        if (_written.TryGetValue(path, out var known) && known.Time == File.GetLastWriteTimeUtc(path) && known.Content.AsSpan().SequenceEqual(content))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        SafeFile.Write(path, Checksum.Add(content));
        _written[path] = (content, File.GetLastWriteTimeUtc(path));
    }

    public T? Read<T>(Reading<T> read, out SaveSource source) where T : class
    {
        _unread.TryRemove(path, out _);
        var main = Look(path, read, out var saved, out var content);
        if (main is Found.WHOLE or Found.PART)
        {
            Try(() => SafeFile.Write(backup, content));
            source = main == Found.WHOLE ? SaveSource.FILE : SaveSource.PART;
            return saved;
        }
        var older = main == Found.LOCKED ? Found.LOCKED : Look(backup, read, out saved, out _);
        source = older switch
        {
            Found.WHOLE or Found.PART => SaveSource.BACKUP,
            Found.LOCKED => SaveSource.LOCKED,
            _ => main == Found.DAMAGED || older == Found.DAMAGED ? SaveSource.LOST : SaveSource.NONE,
        };
        // A new file would take the backup's place at the next start.
        if (older == Found.LOCKED || main == Found.DAMAGED && !SetAside(path) || older == Found.DAMAGED && !SetAside(backup))
            _unread[path] = true;
        return saved;
    }

    /// <summary>Whoever held the file at the start has let go of it.</summary>
    public bool IsFreeAgain()
    {
        try
        {
            File.OpenRead(path).Dispose();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return failure is FileNotFoundException or DirectoryNotFoundException;
        }
    }

    public void Clear()
    {
        if (IsReadOnly)
            return;
        if (File.Exists(path))
            File.Delete(path);
        _unread.TryRemove(path, out _);
    }

    static Found Look<T>(string file, Reading<T> read, out T? saved, out byte[] content) where T : class
    {
        (saved, content) = (null, []);
        try
        {
            content = ReadPatiently(file);
        }
        catch (Exception nothing) when (nothing is FileNotFoundException or DirectoryNotFoundException)
        {
            return Found.NOTHING;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            GameLog.LogWarning($"LoadFileStream: \"{file}\" can't be opened, so nothing is written over it: {failure.Message}");
            return Found.LOCKED;
        }
        try
        {
            saved = read(Checksum.Remove(content), out var isComplete);
            if (!isComplete)
                Try(() => GameLog.LogWarning($"As it was, the file is kept as \"{SafeFile.KeepCopy(file)}\""));
            return isComplete ? Found.WHOLE : Found.PART;
        }
        catch (Exception failure)
        {
            GameLog.LogError($"LoadFileStream: Failed to load file! {failure.Message}");
            return Found.DAMAGED;
        }
    }

    static byte[] ReadPatiently(string file)
    {
        for (var end = DateTime.UtcNow + _patience; ;)
            try
            {
                return File.ReadAllBytes(file);
            }
            catch (Exception failure) when (failure is IOException and not (FileNotFoundException or DirectoryNotFoundException) or UnauthorizedAccessException && DateTime.UtcNow < end)
            {
                Thread.Sleep(_pause);
            }
    }

    static bool SetAside(string file) => Try(() => GameLog.LogWarning($"The damaged file is kept as \"{SafeFile.SetAside(file)}\""));

    static bool Try(Action write)
    {
        if (IsReadOnly)
            return false;
        try
        {
            write();
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            GameLog.LogError($"LoadFileStream: copy backup files exception {failure.Message}");
            return false;
        }
    }
}
