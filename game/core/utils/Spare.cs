using ENGINE;

namespace GAME.UTILS;

/// <summary>
/// Things that are needed for a moment, all the time, like the events of a fight. Whoever takes one fills it anew and
/// gives it back; nobody else keeps it.
/// </summary>
public static class Spare<T> where T : class, new()
{
    static readonly Stack<T> _idle = [];

    static Spare() => World.Resetting += _idle.Clear;

    public static T Take() => _idle.TryPop(out var known) ? known : new();
    public static void GiveBack(T used) => _idle.Push(used);
}
