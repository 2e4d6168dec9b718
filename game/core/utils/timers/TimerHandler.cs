using ENGINE;

namespace GAME.UTILS;

/// <summary>A countdown that the scene starts and that tells every frame how far it has come.</summary>
public sealed class TimerHandler : SceneComponent
{
    public SceneEvent<float> OnTimeStartEvent = new();
    public SceneEvent<float> OnTimeEvent = new();
    public SceneEvent<float> OnTimePercentEvent = new();
    public SceneEvent<float> OnTimeStopEvent = new();
    float _time;

    /// <summary>Stretches the countdown, not the time that the percentage is reckoned from.</summary>
    float _timeMod = 1;

    /// <summary>Lets the percentage rise instead of fall.</summary>
    bool _reversePercentValue;

    [NonSerialized] bool _isStarted;
    [NonSerialized] float _duration, _currentDuration, _percentValue;
    [NonSerialized] double _currentTime;

    public void Init(float time) => _time = time;
    public void Init(int time) => _time = time;
    public void StartTimer() => StartTimer(_time);

    public void StartTimer(float time)
    {
        _duration = _currentDuration = _timeMod * time;
        _currentTime = Time.Now;
        _isStarted = true;
        OnTimeStartEvent.Invoke(_currentDuration);
    }

    public void ResetTimer() => _duration = _currentDuration = _time;

    public void StopTimer(bool withNotify)
    {
        _isStarted = false;
        _duration = _currentDuration = 0;
        if (withNotify)
            OnTimeStopEvent.Invoke(0);
    }

    protected override void OnUpdate()
    {
        if (!_isStarted)
            return;
        _currentDuration -= Time.Delta;
        OnTimeEvent.Invoke(_currentDuration);
        _percentValue = _currentDuration / _time;
        OnTimePercentEvent.Invoke(_reversePercentValue ? 1 - _percentValue : _percentValue);
        if (_isStarted && _duration <= Time.Now - _currentTime)
            StopTimer(true);
    }
}
