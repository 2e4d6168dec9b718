using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>What a player has to know of their saved game.</summary>
public enum SaveTrouble
{
    NONE,

    /// <summary>Another copy of the game is running; this one keeps nothing.</summary>
    OPEN_ALREADY,

    /// <summary>The saved game can't be opened; this run keeps nothing.</summary>
    LOCKED,

    /// <summary>The saved game was damaged or missing, and the one before it is played.</summary>
    OLDER,

    /// <summary>The saved game was damaged, and there was no other.</summary>
    LOST,

    /// <summary>The game no longer knows a part of the saved game.</summary>
    PART,

    /// <summary>The letters were damaged: those of the start before are there, or none.</summary>
    LETTERS,
    DISK_FULL,
    NOT_ALLOWED,
    FAILED,
}

/// <summary>What stands between the player and their saved game, for whoever tells them.</summary>
public static class SaveTroubles
{
    const int FullOnUnix = 28, ReadOnlyOnUnix = 30, FullOnWindows = 112;

    static SaveTrouble _reason;

    /// <summary>Told when the one before it has been read.</summary>
    static SaveTrouble _next;

    static SaveTroubles() => World.Resetting += static () => (Current, _reason, _next, OnChangeEvent) = (default, default, default, null);

    public static event Action? OnChangeEvent;

    public static SaveTrouble Current { get; private set; }

    /// <summary>It has happened and doesn't last: once the player has read of it, it is over.</summary>
    public static bool IsPast => Current is >= SaveTrouble.OLDER and < SaveTrouble.DISK_FULL;

    public static void Forget(SaveTrouble trouble)
    {
        if (trouble != Current)
            return;
        (var next, _next) = (_next, SaveTrouble.NONE);
        Set(next);
    }

    /// <summary>Remembers why a file couldn't be written, until the save as a whole is done.</summary>
    public static void Note(Exception failure) => _reason = failure switch
    {
        IOException when (failure.HResult & 0xffff) is FullOnUnix or FullOnWindows => SaveTrouble.DISK_FULL,
        IOException when (failure.HResult & 0xffff) is ReadOnlyOnUnix => SaveTrouble.NOT_ALLOWED,
        UnauthorizedAccessException => SaveTrouble.NOT_ALLOWED,
        _ => SaveTrouble.FAILED,
    };

    /// <summary>Only the game itself counts: what fails beside it is tried again by itself.</summary>
    public static void OnSave(bool isSaved)
    {
        if (!isSaved)
            Set(_reason);
        else if (Current >= SaveTrouble.DISK_FULL)
            Set(SaveTrouble.NONE);
    }

    public static void OnLoad(bool isOnlyCopy, SaveSource source, SaveSource letters)
    {
        _next = letters is SaveSource.BACKUP or SaveSource.LOST ? SaveTrouble.LETTERS : SaveTrouble.NONE;
        Set(source switch
        {
            _ when !isOnlyCopy => SaveTrouble.OPEN_ALREADY,
            SaveSource.LOCKED => SaveTrouble.LOCKED,
            SaveSource.BACKUP => SaveTrouble.OLDER,
            SaveSource.LOST => SaveTrouble.LOST,
            SaveSource.PART => SaveTrouble.PART,
            _ => _next,
        });
        if (Current == _next)
            _next = SaveTrouble.NONE;
    }

    static void Set(SaveTrouble trouble)
    {
        if (trouble == Current)
            return;
        Current = trouble;
        OnChangeEvent?.Invoke();
    }
}
