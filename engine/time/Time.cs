namespace ENGINE;

/// <summary>The world's clock. Scaled time stands still at scale 0; real time never does.</summary>
public static class Time
{
    public const float FixedStep = 1 / 60f;

    static double _fixedDebt, _tickDebt;
    static int _ticks;
    static float _smoothReal;

    /// <summary>For tests: each frame is one tick, however long.</summary>
    internal static bool TicksAreFrames { get; set; }

    /// <summary>Seconds of game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Real seconds since the start.</summary>
    public static double RealNow { get; private set; }

    /// <summary>Game seconds of this frame.</summary>
    public static float Delta { get; private set; }
    public static float RealDelta { get; private set; }

    /// <summary>The frame's game seconds, evened out over the latest frames.</summary>
    public static float SmoothDelta { get; private set; }

    public static int Frame { get; private set; }

    /// <summary>How fast game time runs against real time; outlives scenes.</summary>
    public static float Scale { get; set => field = Math.Max(0, value); } = 1;

    /// <summary>The device's own clock; a test may set it.</summary>
    public static Func<DateTimeOffset> DeviceClock { get; set; } = () => DateTimeOffset.Now;
    public static DateTimeOffset DeviceNow => DeviceClock();

    /// <summary>The device's date and time where the player is.</summary>
    public static DateTime LocalNow => DateTime.SpecifyKind(DeviceNow.DateTime, DateTimeKind.Local);

    internal static void Advance(float realDelta)
    {
        Frame++;
        RealDelta = realDelta;
        Delta = realDelta * Scale;
        RealNow += RealDelta;
        Now += Delta;
        _smoothReal = Frame == 1 ? realDelta : _smoothReal + (realDelta - _smoothReal) * 0.2f;
        SmoothDelta = _smoothReal * Scale;
        _fixedDebt += Delta;
        _tickDebt += Delta;
        _ticks = (int)((_tickDebt + 1e-6) / FixedStep);
        _tickDebt -= _ticks * FixedStep;
    }

    /// <summary>Whether another fixed step is due in this frame.</summary>
    internal static bool TakeFixedStep()
    {
        if (_fixedDebt < FixedStep - 1e-6)
            return false;
        _fixedDebt -= FixedStep;
        return true;
    }

    /// <summary>
    /// Acts once for each 60th of a second that has passed since the last frame: not at all in some frames, several times in
    /// others. The clock shows the time of each tick meanwhile. Who decides in ticks does so alike on every display.
    /// </summary>
    public static void EachTick<T>(T actor, Action<T> act)
    {
        if (TicksAreFrames)
        {
            act(actor);
            return;
        }
        var (now, delta) = (Now, Delta);
        for (var left = _ticks - 1; left >= 0; left--)
        {
            (Now, Delta) = (now - _tickDebt - left * FixedStep, FixedStep);
            try
            {
                act(actor);
            }
            finally
            {
                (Now, Delta) = (now, delta);
            }
        }
    }

    internal static void Reset()
    {
        (Now, RealNow, Delta, RealDelta, SmoothDelta, Frame, Scale, _fixedDebt, _tickDebt, _ticks) = (0, 0, 0, 0, 0, 0, 1, 0, 0, 0);
        TicksAreFrames = false;
        DeviceClock = () => DateTimeOffset.Now;
    }
}
