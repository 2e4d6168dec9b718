namespace ENGINE;

/// <summary>Ends a method that waited for something whose owner is no more; its caller gets false or null.</summary>
public sealed class LifeEnded : OperationCanceledException;

/// <summary>
/// Owns waits and whatever else must end with it: a component, a run of a graph, a scene, a loaded save.
/// When it ends, each method that waits on it ends too, running its finally blocks.
/// </summary>
public sealed class Lifetime(object? owner = null)
{
    List<Wait>? _waits;

    /// <summary>The life that this is a part of, its own newest part, and its neighbours among the parts.</summary>
    Lifetime? _whole, _part, _older, _newer;
    bool _isUnborn;
    Action? _ending;

    /// <summary>A life that has already ended.</summary>
    public static Lifetime Over { get; } = new() { IsOver = true };

    /// <summary>The life of something that is switched off. Whoever begins a wait in it is told so in the log.</summary>
    internal static Lifetime Unborn(object owner) => new(owner) { IsOver = true, _isUnborn = true };

    public bool IsOver { get; private set; }

    /// <summary>Named in the log when something that waits here fails.</summary>
    public object? Owner => owner;

    /// <summary>A part of this life that can end earlier.</summary>
    public Lifetime Child()
    {
        if (IsOver)
            return this;
        var child = new Lifetime(owner) { _whole = this, _older = _part };
        if (_part is not null)
            _part._newer = child;
        return _part = child;
    }

    /// <summary>Called once when the life ends, at once if it has.</summary>
    public void OnEnd(Action action)
    {
        if (IsOver)
            action();
        else
            _ending += action;
    }

    /// <summary>Its waits end first, then what was to end with it, then its parts.</summary>
    public void End()
    {
        if (IsOver)
            return;
        IsOver = true;
        LeaveWhole();
        while (_waits is { Count: > 0 })
        {
            var wait = _waits[^1];
            _waits.RemoveAt(_waits.Count - 1);
            wait.Cancel();
        }
        var ending = _ending;
        _ending = null;
        if (ending is not null)
            foreach (var action in Delegate.EnumerateInvocationList(ending))
                Guard.Run(action, owner);
        while (_part is { } part)
            part.End();
    }

    /// <summary>Waits for game time, at least until the next frame.</summary>
    public Wait Seconds(double seconds) => Begin(WaitKind.GAME_TIME, Time.Now + seconds);
    public Wait Milliseconds(int milliseconds) => Seconds(milliseconds / 1000.0);
    public Wait RealSeconds(double seconds) => Begin(WaitKind.REAL_TIME, Time.RealNow + seconds);
    public Wait NextFrame() => Frames(1);
    public Wait Frames(int count) => Begin(WaitKind.FRAME, Time.Frame + Math.Max(1, count));

    /// <summary>Waits until everything of this frame has moved and the cameras stand.</summary>
    public Wait EndOfFrame() => Begin(WaitKind.END_OF_FRAME, 0);

    /// <summary>Asks once a frame.</summary>
    public Wait Until(Func<bool> condition) => Begin(WaitKind.CONDITION, 0, condition);

    /// <summary>Waits for work done elsewhere; a result that comes after this life is dropped.</summary>
    public async Work<T> For<T>(Task<T> task)
    {
        await Until(() => task.IsCompleted);
        return await task;
    }

    void LeaveWhole()
    {
        if (_newer is not null)
            _newer._older = _older;
        else if (_whole is not null)
            _whole._part = _older;
        if (_older is not null)
            _older._newer = _newer;
        _whole = _older = _newer = null;
    }

    Wait Begin(WaitKind kind, double due, Func<bool>? condition = null)
    {
        var wait = new Wait(this, kind, due, condition);
        if (_isUnborn)
            Log.Warning("Nothing can wait here while this is switched off", owner);
        if (IsOver)
            wait.Cancel();
        else
        {
            (_waits ??= []).Add(wait);
            Waits.Add(wait);
        }
        return wait;
    }

    internal void Forget(Wait wait) => _waits?.Remove(wait);
}
