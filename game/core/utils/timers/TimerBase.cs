namespace GAME.UTILS;

/// <summary>
/// A timer that calls back at the end of each period. It is saved with its owner, and so is whom it calls,
/// if that is a saved operation.
/// </summary>
[Serializable]
public abstract class TimerBase
{
    protected Action? _callbackAction;

    public abstract TimeSpan CurrentTime { get; }
    public abstract float CurrentProgress { get; }
    public abstract void Init(Action? callbackAction, float maxTime, bool globalUpdate);
    public abstract void Start();
    public abstract void Stop();
    public abstract void SetTime(float maxTime);
    public abstract void Reset();
    public abstract void Tick();
}
