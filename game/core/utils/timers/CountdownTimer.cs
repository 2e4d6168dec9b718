using ENGINE;

namespace GAME.UTILS;

/// <summary>A timer that counts down, by an amount that its kind decides, and begins again at the end.</summary>
[Serializable]
public abstract class CountdownTimer : TimerBase
{
    protected float _maxTime;
    protected bool _globalUpdate;
    protected float _currentTime;
    protected bool _isStop;

    /// <summary>In whole seconds.</summary>
    public override TimeSpan CurrentTime => TimeSpan.FromSeconds(Maths.ToInt(_currentTime));

    /// <summary>From 1 at the start to 0.</summary>
    public override float CurrentProgress => _currentTime / _maxTime;

    protected abstract float Step { get; }

    public override void Init(Action? callbackAction, float maxTime, bool globalUpdate)
    {
        _callbackAction = callbackAction;
        _globalUpdate = globalUpdate;
        SetTime(maxTime);
    }

    public override void Start() => _isStop = false;
    public override void Stop() => _isStop = true;

    public override void SetTime(float maxTime)
    {
        _maxTime = maxTime;
        Reset();
    }

    public override void Reset() => _currentTime = _maxTime;

    public override void Tick()
    {
        if (_isStop || (_currentTime -= Step) > 0)
            return;
        _currentTime += _maxTime;
        _callbackAction?.Invoke();
    }
}
