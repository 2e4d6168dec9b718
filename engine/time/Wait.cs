using System.Runtime.CompilerServices;

namespace ENGINE;

enum WaitKind { GAME_TIME, REAL_TIME, FRAME, END_OF_FRAME, CONDITION }

/// <summary>Something to await; it resumes on the main thread, in the update step of the frame in which it is due.</summary>
public sealed class Wait : INotifyCompletion
{
    readonly Lifetime _life;
    readonly double _due;
    readonly Func<bool>? _condition;
    readonly int _begun = Time.Frame;
    Action? _continuation;
    bool _cancelled, _done;

    internal Wait(Lifetime life, WaitKind kind, double due, Func<bool>? condition) =>
        (_life, Kind, _due, _condition) = (life, kind, due, condition);

    internal WaitKind Kind { get; }
    internal object? Owner => _life.Owner;
    internal bool IsOver => _cancelled || _done;

    public Wait GetAwaiter() => this;
    public bool IsCompleted => IsOver;

    public void GetResult()
    {
        if (_cancelled)
            throw new LifeEnded();
    }

    public void OnCompleted(Action continuation) => _continuation = continuation;

    /// <summary>What was destroyed in this frame never goes on.</summary>
    bool IsDue() => Owner is not SceneComponent { IsGone: true } && Kind switch
    {
        WaitKind.END_OF_FRAME => true,
        _ when Time.Frame <= _begun => false,
        WaitKind.GAME_TIME => Time.Now >= _due - 1e-5,
        WaitKind.REAL_TIME => Time.RealNow >= _due - 1e-5,
        WaitKind.FRAME => Time.Frame >= _due,
        _ => _condition!(),
    };

    /// <summary>Goes on if it is time. What waited for a condition that fails ends.</summary>
    internal void Look()
    {
        try
        {
            if (!IsDue() || IsOver)
                return;
        }
        catch
        {
            _life.Forget(this);
            Cancel();
            throw;
        }
        _done = true;
        _life.Forget(this);
        Continue();
    }

    internal void Cancel()
    {
        if (IsOver)
            return;
        _cancelled = true;
        Continue();
    }

    void Continue()
    {
        if (_continuation is { } next)
            Guard.Run(next, Owner);
    }
}

/// <summary>All that is waited for, looked through once a frame.</summary>
static class Waits
{
    static readonly List<Wait> _waits = [];
    static readonly List<Wait> _endOfFrame = [];

    public static void Add(Wait wait) => (wait.Kind == WaitKind.END_OF_FRAME ? _endOfFrame : _waits).Add(wait);

    public static void RunDue() => Run(_waits);
    public static void RunEndOfFrame() => Run(_endOfFrame);

    public static void Clear()
    {
        _waits.Clear();
        _endOfFrame.Clear();
    }

    static void Run(List<Wait> waits)
    {
        var count = waits.Count;
        for (var i = 0; i < count && i < waits.Count; i++)
        {
            var wait = waits[i];
            if (wait.IsOver)
                continue;
            Guard.Run(wait.Owner, wait, static (_, w) => w.Look());
        }
        waits.RemoveAll(static wait => wait.IsOver);
    }
}
