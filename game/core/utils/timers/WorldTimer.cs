using ENGINE;

namespace GAME.UTILS;

/// <summary>A timer by the device's clock, which goes on while the game is closed.</summary>
[Serializable]
public sealed class WorldTimer : TimerBase
{
    bool _globalUpdate;
    float _timeSeconds;
    bool _isStop;

    public DateTime StartTime { get; private set; }
    public DateTime EndTime { get; private set; }

    /// <summary>Negative while it runs, 0 at the end.</summary>
    public override TimeSpan CurrentTime => Now - EndTime;

    /// <summary>From -1 at the start to 0.</summary>
    public override float CurrentProgress => (float)((Now - EndTime) / (EndTime - StartTime));

    static DateTime Now => Time.LocalNow;

    public override void Init(Action? callbackAction, float maxTime, bool globalUpdate)
    {
        _callbackAction = callbackAction;
        _globalUpdate = globalUpdate;
        SetTime(maxTime);
    }

    public override void Start()
    {
        _isStop = false;
        if (_globalUpdate)
            CommonAnimation.Add(this);
    }

    public override void Stop()
    {
        _isStop = true;
        CommonAnimation.Remove(this);
    }

    public override void SetTime(float maxTime)
    {
        _timeSeconds = maxTime;
        Reset();
    }

    public override void Reset()
    {
        StartTime = Now;
        EndTime = StartTime.AddSeconds(_timeSeconds);
    }

    /// <summary>Calls at every tick past the end, until it is stopped or reset.</summary>
    public override void Tick()
    {
        if (_isStop)
            return;
        // The clock was set back: at the worst the period begins anew.
        if (Now < StartTime)
            Reset();
        if (Now >= EndTime)
            _callbackAction?.Invoke();
    }
}
