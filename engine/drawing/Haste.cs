using System.Diagnostics;
using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>Notices a machine that draws slowly, for instance without a graphics card, and asks for a simpler light.</summary>
static class Haste
{
    const double SlowSeconds = 0.04;
    const int Patience = 10;
    const string Memory = "DRAWS SLOWLY";

    static long _last;
    static int _slow;

    public static bool IsNeeded { get; private set; }

    /// <summary>Whether the last run needed it.</summary>
    public static bool WasNeeded => Preferences.GetFloat(Memory) > 0;

    public static void Remember() => Preferences.SetFloat(Memory, IsNeeded ? 1 : 0);

    /// <summary>
    /// Called once a frame. A single long frame means nothing: something was loaded. Nor do those of a window in the
    /// background, which some systems show only now and then.
    /// </summary>
    public static void Watch()
    {
        var now = Stopwatch.GetTimestamp();
        _slow = _last != 0 && Raylib.IsWindowFocused() && Stopwatch.GetElapsedTime(_last, now).TotalSeconds > SlowSeconds ? _slow + 1 : 0;
        _last = now;
        IsNeeded |= _slow >= Patience;
    }
}
