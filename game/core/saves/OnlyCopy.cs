using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>
/// A file that the running game keeps open, so that a second copy knows of it. The system closes it however the
/// game ends.
/// </summary>
static class OnlyCopy
{
    const string Name = "open";
    const int Taken = 32, TakenOnLinux = 11, TakenOnMac = 35;

    static FileStream? _file;

    static OnlyCopy() => World.Resetting += Leave;

    /// <summary>False only where another copy plays with the same saves.</summary>
    public static bool TryBe(string folder)
    {
        var path = Path.Combine(folder, Name);
        if (_file?.Name == path)
            return true;
        Leave();
        try
        {
            Directory.CreateDirectory(folder);
            _file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException failure) when ((failure.HResult & 0xffff) is Taken or TakenOnLinux or TakenOnMac)
        {
            return false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            GameLog.LogWarning($"No other copy of the game can be told of this one: {failure.Message}");
        }
        return true;
    }

    static void Leave()
    {
        _file?.Dispose();
        _file = null;
    }
}
