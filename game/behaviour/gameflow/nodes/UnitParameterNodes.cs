/*
 * Reads, changes and compares the numbers of units as steps of a game flow. A StatsGetter picks
 * the number, the second operand comes from another getter on the same unit or from a float on the
 * blackboard, and MathUtils reckons or compares. The last node goes the other way and puts a
 * number on the blackboard, where the others can use it as their operand.
 */
namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Another number of the unit, or one of the blackboard.</summary>
public enum ValueGetType { STATS, SAVE }

/// <summary>Reckons with one of somebody's numbers.</summary>
public sealed class GB_Node_UNITS_WorldUnitParameterChange : WorldUnitNode
{
    StatsGetter _sourceParameterGetter = new();
    MathOperationType _mathOperationType;
    ValueGetType _valueGetType;
    StatsGetter _valueParameterGetter = new();
    string _valueSaveID = "VALUE_PARAMETER";

    public override string Title => $"World unit parameter {_sourceParameterGetter.BaseParameterSO?.ID} change {_mathOperationType}";

    protected override bool Act(WorldUnit worldUnit)
    {
        // A unit without this number is left unchanged, and true is returned all the same.
        if (_sourceParameterGetter.GetParameter(worldUnit) is not { BaseParameterSO: { } parameterSO } parameter)
            return true;
        var value = _valueGetType == ValueGetType.STATS ? _valueParameterGetter.GetValue(worldUnit) : Data.Get<float>(_valueSaveID);
        var result = MathUtils.MathOperation(_mathOperationType, parameter.Value, value);
        // The result already contains the old value, so it is written with SET. If 5 is added to
        // 10, the 15 replaces the 10; adding it here would make 25.
        _sourceParameterGetter.GetStats(worldUnit)!.Operation(parameterSO, result, StatsOperationType.SET, _sourceParameterGetter.ValueType);
        return true;
    }
}

/// <summary>Goes on when one of somebody's numbers compares as wanted.</summary>
public sealed class GB_Node_UNITS_WorldUnitParameterCompare : WorldUnitNode
{
    StatsGetter _sourceParameterGetter = new();
    ComparsionType _comparsionType;
    ValueGetType _valueGetType;
    StatsGetter _compareParameterGetter = new();

    /// <summary>For BETWEEN, as is the last one.</summary>
    StatsGetter _compareParameterMaxGetter = new();
    string _valueSaveID = "VALUE_PARAMETER";
    string _valueMaxSaveID = "VALUE_MAX_PARAMETER";

    public override string Title => $"World unit parameter {_sourceParameterGetter.BaseParameterSO?.ID} compare {_comparsionType}";

    protected override bool Act(WorldUnit worldUnit)
    {
        // Both bounds are read whatever the comparison is. One that needs a single value gets it
        // as least.
        var (least, most) = _valueGetType == ValueGetType.STATS
            ? (_compareParameterGetter.GetValue(worldUnit), _compareParameterMaxGetter.GetValue(worldUnit))
            : (Data.Get<float>(_valueSaveID), Data.Get<float>(_valueMaxSaveID));
        return MathUtils.CompareValues(_comparsionType, _sourceParameterGetter.GetValue(worldUnit), least, most);
    }
}

/// <summary>Reckons with what a unit has of something at most, and adds, takes off or sets the result: there, and in what is left.</summary>
public sealed class GB_Node_UNITS_WorldUnitParametersMath : UnitNode
{
    /// <summary>
    /// Hides the enum of the same name in the namespace, so inside this class the choices are
    /// GETTER and FROM_PARAMETER.
    /// </summary>
    public enum ValueGetType { GETTER, FROM_PARAMETER }

    StatsGetter _statsGetter = new();
    StatsOperationType _statsOperationType;
    MathOperationType _mathOperationType;
    ValueGetType _valueGetType;
    StatsGetter _valueGetter = new();
    string _valueParameterID = "VALUE_PARAMETER";

    public override string Title => "World unit parameters math";

    protected override void Act(Unit unit)
    {
        // Does nothing when the unit lacks the stats or this number in them.
        if (_statsGetter.GetStats(unit) is not { } stats || stats.GetBase(_statsGetter.BaseParameterSO) is not { BaseParameterSO: { } parameterSO } parameter)
            return;
        var value = _valueGetType == ValueGetType.GETTER ? _valueGetter.GetValue(unit) : Data.Get<float>(_valueParameterID);
        // Worked out once, before either write, so the base and the current value get the same
        // amount. With a base of 100, a current value of 60, a result of 20 and an operation that
        // adds, they go to 120 and 80.
        var result = MathUtils.MathOperation(_mathOperationType, parameter.Value, value);
        stats.Operation(parameterSO, result, _statsOperationType, BaseParameterValueType.BASE);
        stats.Operation(parameterSO, result, _statsOperationType, BaseParameterValueType.CURRENT);
    }
}

/// <summary>Puts one of a unit's numbers on the blackboard.</summary>
public sealed class GB_Node_UNITS_WorldUnitStatsToParameter : UnitNode
{
    StatsGetter statsGetter = new();
    /// <summary>
    /// The nodes above look under VALUE_PARAMETER by default, so one of the keys has to be changed
    /// before they can read this.
    /// </summary>
    string _parameterSaveID = "PARAMETER_1";

    /// <summary>
    /// Gives the inherited key another starting value.
    /// </summary>
    public GB_Node_UNITS_WorldUnitStatsToParameter() => _saveID = StructureKey.WORLD_UNIT;

    public override string Title => $"Unit {_saveID} stat to parameter {_parameterSaveID}";

    protected override void Act(Unit unit) => Data.Set(_parameterSaveID, statsGetter.GetValue(unit));
}
