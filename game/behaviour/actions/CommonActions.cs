using ENGINE;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>How an action comes by a number.</summary>
public enum ValueType { SINGLE, MULTI, SAVED }

/// <summary>
/// Measures time: once, so many times, always, while it lasts or from then on. As a condition it is asked in every tick
/// without a new beginning.
/// </summary>
public sealed class ACTION_COMMON_TimeDuration : BehaviourActionSO
{
    TimeConditionType _timeConditionType;
    float _duration;
    int _repeatCount;
    bool _resetConditionOnStart;

    /// <summary>The first time is over at once.</summary>
    bool _startIsReady = true;
    bool _isRandom;
    float _minDuration;
    float _maxDuration;

    [NonSerialized] float _currentDuration;
    [NonSerialized] int _currentRepeatCount;
    [NonSerialized] bool _isEnded, _readyAtStart;
    [NonSerialized] BehaviourState _state;
    [NonSerialized] double _currentTime;

    public override string Title => "Time duration";

    public override void Init(Structure data)
    {
        base.Init(data);
        (_isEnded, _currentRepeatCount, _readyAtStart) = (false, _repeatCount, _startIsReady);
    }

    public override void OnStart()
    {
        _state = BehaviourState.Running;
        _currentDuration = _isRandom ? GameRandom.GetFloat(_minDuration, _maxDuration) : _duration;
        if (_resetConditionOnStart)
            (_isEnded, _currentRepeatCount) = (false, _repeatCount);
        if (_readyAtStart)
            (_currentDuration, _readyAtStart) = (0, false);
        _currentTime = Time.Now;
    }

    public override BehaviourState OnUpdate()
    {
        if (_isEnded)
            return _state = BehaviourState.Failure;
        var isOver = Time.Now - _currentTime >= _currentDuration - 1e-5;
        switch (_timeConditionType)
        {
            case TimeConditionType.SINGLE_TIME when (_currentDuration -= Time.Delta) <= 0:
                (_state, _isEnded) = (BehaviourState.Success, true);
                break;
            case TimeConditionType.REPEAT_TIME when isOver:
                (_state, _currentDuration, _isEnded) = (BehaviourState.Success, _duration, --_currentRepeatCount <= 0);
                break;
            case TimeConditionType.REPEAT_ALWAYS when isOver:
                (_state, _currentDuration) = (BehaviourState.Success, _duration);
                break;
            case TimeConditionType.WHILE_DO when isOver:
                _isEnded = true;
                break;
            case TimeConditionType.WHILE_DO:
                _state = BehaviourState.Success;
                break;
            case TimeConditionType.DO_AFTER when isOver:
                _state = BehaviourState.Success;
                break;
        }
        return _state;
    }
}

/// <summary>Waits as long as a number says.</summary>
public sealed class ACTION_COMMON_WaitFromParameter : BehaviourActionSO
{
    ValueType _valueType;
    StatsGetter _statsGetter = new();
    MultiStatsGetter _multiStatsGetter = new();
    string _saveID = "DURATION_1";

    /// <summary>The first wait is over at once.</summary>
    bool _startIsReady = true;
    bool _useMin;
    float _minValue;
    bool _useMax;
    float _maxValue;
    ModeType _modeType;
    string _DebugID = "";

    [NonSerialized] float _duration;
    [NonSerialized] bool _readyAtStart;
    [NonSerialized] double _currentTime;

    public override string Title => $"Wait from parameter {_statsGetter.BaseParameterSO?.ID}";

    public override void Init(Structure data)
    {
        base.Init(data);
        _readyAtStart = _startIsReady;
    }

    public override void OnStart()
    {
        _duration = _valueType switch
        {
            ValueType.SINGLE => _statsGetter.GetValue(Unit),
            ValueType.MULTI => _multiStatsGetter.GetValue(Unit),
            _ => _data.Get<float>(_saveID),
        };
        if (_readyAtStart)
            (_duration, _readyAtStart) = (0, false);
        _currentTime = Time.Now;
        if (_modeType == ModeType.DEBUG)
            Log.Info($"START TIME ({_DebugID}) : cur {_currentTime} / dur {_duration}");
        if (_useMin)
            _duration = Math.Max(_duration, _minValue);
        if (_useMax)
            _duration = Math.Min(_duration, _maxValue);
    }

    public override BehaviourState OnUpdate()
    {
        if (Time.Now - _currentTime < _duration - 1e-5)
            return BehaviourState.Running;
        if (_modeType == ModeType.DEBUG)
            Log.Info($"END TIME ({_DebugID}): time {Time.Now} pass: {Time.Now - _currentTime} / cur: {_currentTime}");
        return BehaviourState.Success;
    }

    public override void Reset()
    {
        if (_modeType == ModeType.DEBUG)
            Log.Info($"RESET TIME ({_DebugID}): old {_currentTime} / new {Time.Now} (dur {_duration})");
        _currentTime = Time.Now;
    }
}

/// <summary>Succeeds so many times, then fails.</summary>
public sealed class ACTION_COMMON_DoCountFromParameter : BehaviourActionSO
{
    StatsGetter _counterGetter = new();

    [NonSerialized] int _counter;

    public override string Title => "Do count from parameter";
    public override void OnStart() => _counter = Maths.ToInt(_counterGetter.GetValue(Unit));
    public override BehaviourState OnUpdate() => Result(--_counter > 0);
}

/// <summary>Compares a number with another.</summary>
public sealed class ACTION_COMMON_ParameterComparsion : TestAction
{
    StatsGetter _statsGetter = new();
    ComparsionType _comparsionType;
    StatsGetter _statsGetterComparer = new();
    StatsGetter _statsGetterComparerMax = new();
    bool _reverseResult;

    public override string Title => $"{_comparsionType} of {_statsGetter.BaseParameterSO?.ID}";

    protected override bool Test() => _reverseResult != MathUtils.CompareValues(
        _comparsionType, _statsGetter.GetValue(Unit), _statsGetterComparer.GetValue(Unit), _statsGetterComparerMax.GetValue(Unit));
}

/// <summary>Remembers a number on the blackboard.</summary>
public sealed class ACTION_COMMON_ValueFromStatsToData : InstantAction
{
    string _saveID = "VALUE_PARAMETER_1";
    ValueType _valueType;
    StatsGetter _statsGetter = new();
    MultiStatsGetter _multiStatsGetter = new();

    public override string Title => $"Value from stats to data {_saveID}";

    protected override void Act() => _data.Set(_saveID, _valueType switch
    {
        ValueType.SINGLE => _statsGetter.GetValue(Unit),
        ValueType.MULTI => _multiStatsGetter.GetValue(Unit),
        _ => 0,
    });
}

/// <summary>Gives a number back to the unit, never more than its most.</summary>
public sealed class ACTION_STATS_RestoreParameter : InstantAction
{
    StatsGetter _parameterStatsGetter = new();
    StatsGetter _paremeterRestoreValueGetter = new();
    StatsGetter _parameterMaxStatsGetter = new();

    /// <summary>The value above is so many per cent of the one below.</summary>
    bool _restoreByPercent;
    StatsGetter _percentRestoreStatsGetter = new();

    public override string Title => "Parameter restore value";

    protected override void Act()
    {
        if (_parameterStatsGetter.BaseParameterSO is not { } parameterSO || _parameterStatsGetter.GetStats(Unit) is not { } stats)
            return;
        var (value, most) = (_parameterStatsGetter.GetValue(Unit), _parameterMaxStatsGetter.GetValue(Unit));
        var restored = _paremeterRestoreValueGetter.GetValue(Unit);
        if (_restoreByPercent)
            restored = restored / 100 * _percentRestoreStatsGetter.GetValue(Unit);
        restored = Math.Min(Utils.Round(restored, 2), most - value);
        if (restored != 0 && value != most)
            stats.Add(new BaseParameter(parameterSO, restored), _parameterStatsGetter.ValueType);
    }
}

/// <summary>Counts something of the player's life.</summary>
public sealed class ACTION_STATISTICS_SetStatistic : InstantAction
{
    public enum StatisticType { STANDART, UNIT_CONNECTED }

    /// <summary>UNIT_CONNECTED takes the one that the unit's kind names.</summary>
    StatisticType _statisticType;
    StatisticsSO? _statisticsSO;
    float _value = 1;

    public override string Title => $"Set statistic {_statisticsSO?.ID}";

    public override void Init(Structure data)
    {
        base.Init(data);
        if (_statisticType != StatisticType.UNIT_CONNECTED)
            return;
        _statisticsSO = Unit?.UnitSO?.StatisticsSO;
        if (_statisticsSO is null)
            GameLog.Log($"ACTION_STATISTICS_SetStatistic: cant find statistic in UnitSO {Unit?.UnitSO?.ID}");
    }

    protected override void Act() => _statisticsSO?.AddValue(_value);
}

/// <summary>Gives the player what the unit's defeat is worth.</summary>
public sealed class ACTION_REWARDS_AddRewardFromUnit : InstantAction
{
    public override string Title => "Add reward from unit";
    protected override void Act() => RewardsManager.AddRewards(Unit?.UnitSO?.Rewards ?? [], 1);
}

/// <summary>Tells the quests that the unit was killed.</summary>
public sealed class ACTION_QUESTS_KillEnemyEvent : InstantAction
{
    public override string Title => "Kill enemy event";

    protected override void Act()
    {
        if (Unit?.Unit is { } killed)
            GameEventsSystem.Trigger(new EVENT_Quest_KillEnemy(killed));
    }
}

/// <summary>Empties the unit's bag.</summary>
public sealed class ACTION_STORAGE_ClearStorage : InstantAction
{
    public override string Title => "Clear unit storage";
    protected override void Act() => Unit?.Storage?.Clear();
}

/// <summary>Compares a setting of the player.</summary>
public sealed class ACTION_SETTINGS_SettingValueCompare : TestAction
{
    string _settingID = "CURRENT_WEAPON_TYPE";
    PrimitiveValueType _primitiveValueType;
    ComparsionType _comparsionType;
    bool _boolValue;
    float _floatValue;
    int _intValue;
    string _stringlValue = "";

    public override string Title => $"Setting {_settingID} compare {_comparsionType}";

    protected override bool Test()
    {
        var settings = PlayerData.Settings;
        return _primitiveValueType switch
        {
            PrimitiveValueType.BOOL => settings.GetValue<bool>(_settingID) == _boolValue,
            PrimitiveValueType.FLOAT => MathUtils.CompareValues(_comparsionType, settings.GetValue<float>(_settingID), _floatValue),
            PrimitiveValueType.INT => MathUtils.CompareValues(_comparsionType, settings.GetValue<int>(_settingID), _intValue),
            _ => settings.GetValue<string>(_settingID) == _stringlValue,
        };
    }
}

/// <summary>Remembers one of the unit's thoughts on the blackboard.</summary>
public sealed class ACTION_THOUGHTS_GetRandomThoughts : InstantAction
{
    RPG.UNIT_THOUGHT_SYSTEM.ThoughtSO _thoughtSO = null!;
    string _saveID = "THOUGHT_TEXT";

    public override string Title => "Get random thughts";
    protected override void Act() => _data.Set(_saveID, _thoughtSO.GetThought());
}
