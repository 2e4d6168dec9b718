using ENGINE;

namespace GAME.CORE.STATE;

/// <summary>Lets the scene add to a refilling number, or spend of it with a negative one.</summary>
public sealed class TimedValueHandler : SceneComponent
{
    public SceneEvent OnCompleteEvent = new();
    TimedValueSO _timedValueSO = null!;
    float _value = 1;

    public void Add() => _Add(_value);
    public void Add(float value) => _Add(value);

    public void _Add(float value)
    {
        _timedValueSO.TimedValue.Value += value;
        OnCompleteEvent.Invoke();
    }
}
