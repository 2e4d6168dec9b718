using ENGINE.DRAWING;

namespace GAME.CORE.STATE;

/// <summary>Declares a number of the save that grows by a step each time a period ends.</summary>
public sealed class TimedValueSO : LocalizationSO
{
    Sprite? _icon;

    /// <summary>0 means no upper bound.</summary>
    float _maxValue;

    /// <summary>0 means no lower bound.</summary>
    float _minValue;
    float _addValue;
    float _initValue;
    float _secondsToNext;

    /// <summary>Renews at midnight; the seconds then tell how many days.</summary>
    bool _resetOnNextDay;
    bool _useServerTime;

    public Sprite? Icon => _icon;
    public float Max => _maxValue;
    public float Min => _minValue;
    public float AddValue => _addValue;
    public float InitValue => _initValue;
    public float SecondToNext => _secondsToNext;
    public bool ResetOnNextDay => _resetOnNextDay;
    public bool UseServerTime => _useServerTime;

    public TimedValue TimedValue => TimedValue.Get(this);

    public static TimedValueSO? Get(string ID) => GameResources.GetData<TimedValueSO>(ID);

    public override string ToString()
    {
        var value = TimedValue;
        return $"Next time: {value.TimeLeft} Time to next: {value.TimeToNext} Value: {value.Value}";
    }
}
