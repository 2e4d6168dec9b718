using ENGINE;
using GAME.NET;
using SERIALIZATION;

namespace GAME.CORE.STATE;

/// <summary>
/// A number of the save that refills by itself. No timer runs behind it: whoever reads it first brings it up
/// to date with the periods that have ended since.
/// </summary>
[Serializable]
public sealed class TimedValue : IAfterLoad
{
    const int SecondsOfDay = 24 * 60 * 60;
    const int MostSeconds = 366 * SecondsOfDay;
    const float LeastSeconds = 0.001f;

    [field: NonSerialized] public event Action? OnChangeEvent;

    public readonly string ID;
    [NonSerialized] TimedValueSO? _timedValueSO;
    float _value;
    DateTime _nextTime;
    float _timeToNext;
    float _min;
    float _max;
    float _addValue;

    public TimedValue(string ID)
    {
        this.ID = ID;
        if (TimedValueSO is { } asset)
            (_timeToNext, _addValue, _min, _max) = (asset.SecondToNext, asset.AddValue, asset.Min, asset.Max);
        if (!HasPeriod)
            Log.Error($"The timed value {ID} has no period: it never refills");
        ResetTime();
        Value = TimedValueSO?.InitValue ?? 0;
        Register();
    }

    public TimedValue(TimedValue other) => (ID, _nextTime, _timeToNext, _min, _max, _addValue, _value) =
        (other.ID, other._nextTime, other._timeToNext, other._min, other._max, other._addValue, other._value);

    public TimedValueSO? TimedValueSO => _timedValueSO ??= TimedValueSO.Get(ID);

    public float Value
    {
        get
        {
            CalculateNextTime();
            return _value;
        }
        set
        {
            var wasFull = IsMaxed;
            _value = value;
            if (wasFull)
                ResetTime();
            OnChangeEvent?.Invoke();
        }
    }

    public bool IsMaxed => _value >= _max;
    public DateTime NextTime => _nextTime;
    public float TimeToNext => _timeToNext;
    public float Min => _min;
    public float Max => _max;

    /// <summary>Below zero while the period runs.</summary>
    public TimeSpan TimeLeft => Now - _nextTime;

    /// <summary>1 when a period has just begun, 0 at its end.</summary>
    public float TimePercent => _timeToNext > 0 ? MathF.Abs((float)TimeLeft.TotalSeconds / _timeToNext) : 0;

    DateTime Now => IsOnServerTime ? NetworkSystem.ServerTime : Time.LocalNow;
    bool IsOnServerTime => TimedValueSO?.UseServerTime ?? false;
    bool IsDaily => TimedValueSO?.ResetOnNextDay ?? false;
    bool HasPeriod => _timeToNext > 0 || IsDaily;

    public static TimedValue Get(TimedValueSO timedValueSO) => Get(timedValueSO.ID) ?? new TimedValue(timedValueSO.ID);
    public static TimedValue? Get(string ID) => GameServices.Get<TimedValue>(ID);

    public void Register() => GameServices.Register(this, ID);
    public TimedValue Copy() => new(this);
    public void Update() => CalculateNextTime();

    /// <summary>Applies every period that has ended.</summary>
    public void CalculateNextTime()
    {
        if (!HasPeriod)
            return;
        // The clock was set back, or the player has travelled west.
        if (_nextTime > NextTimeAfter(Now))
            ResetTime();
        SkipLongAbsence();
        var steps = 0;
        for (; Now >= _nextTime; steps++)
        {
            _nextTime = NextTimeAfter(_nextTime);
            CalculateValue();
        }
        for (; steps > 0; steps--)
            OnChangeEvent?.Invoke();
    }

    /// <summary>Begins a new period now.</summary>
    public void ResetTime() => _nextTime = HasPeriod ? NextTimeAfter(Now) : Now;

    DateTime NextTimeAfter(DateTime time) => IsDaily
        ? Now.Date.AddDays(Math.Max(1, Maths.ToInt(_timeToNext / SecondsOfDay)))
        : time.AddSeconds(_timeToNext);

    void CalculateValue() => Value = Bounded(_value + _addValue);

    float Bounded(float value)
    {
        if (_min != 0 && value < _min)
            value = _min;
        return _max != 0 && value > _max ? _max : value;
    }

    /// <summary>Takes the many short periods of a long absence in one go, all but those around the point where it is full.</summary>
    void SkipLongAbsence()
    {
        const int Few = 100;
        if (IsDaily || IsMaxed)
            return;
        var steps = Math.Floor((Now - _nextTime).TotalSeconds / _timeToNext);
        if (_addValue > 0)
            steps = Math.Min(steps, Math.Floor((_max - _value) / _addValue));
        steps -= 2;
        if (steps < Few)
            return;
        _value = Bounded((float)(_value + _addValue * steps));
        _nextTime = _nextTime.AddSeconds(_timeToNext * steps);
    }

    /// <summary>A period that no calendar holds or no clock counts, or a number that is none, would stop it for good.</summary>
    void IAfterLoad.OnAfterLoad()
    {
        if (_timeToNext is not (0 or >= LeastSeconds and <= MostSeconds))
            _timeToNext = TimedValueSO?.SecondToNext ?? 0;
        _value = float.IsFinite(_value) ? _value : 0;
        if (!float.IsFinite(_min + _max + _addValue) && TimedValueSO is { } asset)
            (_min, _max, _addValue) = (asset.Min, asset.Max, asset.AddValue);
    }
}
