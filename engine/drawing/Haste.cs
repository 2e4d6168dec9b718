using System.Diagnostics;

namespace ENGINE.DRAWING;

/// <summary>Notices a machine that draws slowly, for instance without a graphics card, and asks for a simpler light.</summary>
static class Haste
{
    const int Skipped = 4, Frames = 12;
    const double SlowSeconds = 0.04;

    static long _start;
    static int _frames;

    public static bool IsNeeded { get; private set; }

    /// <summary>Called once a frame. The first frames, in which everything is prepared, don't count.</summary>
    public static void Watch()
    {
        if (IsNeeded || Light.Main is null)
            return;
        if (_frames++ == Skipped)
            _start = Stopwatch.GetTimestamp();
        if (_frames < Frames)
            return;
        IsNeeded = Stopwatch.GetElapsedTime(_start).TotalSeconds > SlowSeconds * (Frames - Skipped);
        _frames = 0;
    }
}
