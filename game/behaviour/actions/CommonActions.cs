namespace GAME.BEHAVIOUR.TREE;

/// <summary>How an action comes by a number.</summary>
public enum ValueType { SINGLE, MULTI, SAVED }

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
            stats.Operation(parameterSO, restored, StatsOperationType.ADD, _parameterStatsGetter.ValueType);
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
