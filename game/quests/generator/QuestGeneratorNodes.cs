/*
 * Steps that a quest generator runs one after another, passing values on through the shared Data
 * under keys chosen in the content. Some note a constant, a draw, a calculation, or a number of an
 * item or unit, and then call ExecuteNext. The two that ask a question call ExecuteChild instead,
 * with 0 for yes and 1 for no. A step that reads a key relies on another having noted it before,
 * under the same text.
 */
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Notes a value for the steps that follow.</summary>
public sealed class QG_Node_PARAMETERS_SetSimpleParameter : QuestGeneratorNodeSO
{
    SimpleParameterType _simpleParameterType;
    string _saveID = "SIMPLE_PARAMETER_1";
    int _valueInt;
    float _valueFloat;
    bool _valueBool;
    string _valueString = "";

    public override string Title => $"Set simple parameter {_simpleParameterType}";

    public override void Execute()
    {
        // Only the field that fits the kind is noted, in its own type: INT leaves an int, which a
        // later comparison has to read as INT too.
        Data.Set(_saveID, new SimpleValue(_simpleParameterType, _valueInt, _valueFloat, _valueBool, _valueString).Value);
        ExecuteNext();
    }
}

/// <summary>Draws a number for the steps that follow, both ends included.</summary>
public sealed class QG_Node_PARAMETERS_SetRandomFloatParameter : QuestGeneratorNodeSO
{
    string _saveID = "RANDOM_PARAMETER_1";
    float _minValue;
    float _maxValue;

    /// <summary>So many decimals are left of it.</summary>
    int roundDigit;

    public override string Title => $"Set random from ({_minValue} / {_maxValue}) parameter {_saveID}";

    public override void Execute()
    {
        // Rounding comes after the draw: with roundDigit 1, a drawn 2.34 is noted as 2.3.
        Data.Set(_saveID, Utils.Round(GameRandom.GetFloat(_minValue, _maxValue), roundDigit));
        ExecuteNext();
    }
}

/// <summary>Calculates with two numbers that were noted.</summary>
public sealed class QG_Node_MATH_MathOperation : QuestGeneratorNodeSO
{
    string _value1SaveID = "PARAMETER_1";
    MathOperationType _mathOperationType;
    string _value2SaveID = "PARAMETER_2";
    string _resultSaveID = "RESULT_PARAMETER";

    public override string Title => $"{_mathOperationType} value 1 {_value1SaveID} and value 2 {_value2SaveID}";

    public override void Execute()
    {
        // Both numbers are read before the result is set, so _resultSaveID may be the key of one
        // of them, as for a running total.
        Data.Set(_resultSaveID, MathUtils.MathOperation(_mathOperationType, Read("Value1", _value1SaveID), Read("Value2", _value2SaveID)));
        ExecuteNext();
    }

    /// <summary>
    /// Whole numbers are read as float as well. A missing key takes the same way without a log
    /// line, while a noted text or bool is logged and counts as 0.
    /// </summary>
    float Read(string which, string saveID)
    {
        if (!Data.Contain(saveID) || Data.Get(saveID) is int or float)
            return Data.Get<float>(saveID);
        GameLog.Log($"QG_Node_MATH_MathOperation: {which} ({saveID}) - can not get from parameter");
        return 0;
    }
}

/// <summary>Notes what a thing costs, or one of the numbers that its kind has.</summary>
public sealed class QG_Node_ITEMS_GetItemParameter : QuestGeneratorNodeSO, IChecked
{
    public enum ItemParameterType { STATS, PRICE }

    ItemParameterType _itemParameterType;
    ItemSO _itemSO = null!;

    // For STATS.
    BaseParameterValueType _baseParameterValueType;
    BaseParameterSO? _baseParameterSO;
    string _saveID = "PARAMETER_VALUE";

    /// <summary>Before the first step, and not when this one is reached.</summary>
    bool _executeOnInit;

    public override string Title => $"Get item {_itemParameterType}";

    public override void Init(QuestGeneratorSO parent)
    {
        // The base comes first, since Note already writes to Data. Noted here, the number is there
        // even for steps on a branch that never reaches this one.
        base.Init(parent);
        if (_executeOnInit)
            Note();
    }

    public override void Execute()
    {
        // Not noted a second time, so what another step has meanwhile put under _saveID stays.
        if (!_executeOnInit)
            Note();
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        // PRICE never looks at the parameter, so only STATS needs one.
        if (_itemParameterType == ItemParameterType.STATS && _baseParameterSO is null)
            problems.Add("baseParameterSO is missing: which of its numbers?");
    }

    /// <summary>
    /// For STATS the number is worked out from the item's base parameters alone, by a Stats made
    /// for this one question.
    /// </summary>
    void Note() => Data.Set(_saveID, _itemParameterType == ItemParameterType.PRICE
        ? _itemSO.PriceStruct.Price
        : new Stats(_itemSO.BaseParameters).GetResultValue(_baseParameterSO, _baseParameterValueType));
}

/// <summary>Notes a number of somebody, if they are there.</summary>
public sealed class QG_Node_UNITS_GetParameter : QuestGeneratorNodeSO
{
    UnitFinder _unitFinder = new();
    StatsGetter _parameterGetter = null!;
    string _saveID = "PARAMETER_1";

    public override string Title => $"Set unit parameter {_parameterGetter?.BaseParameterSO?.ID}";

    public override void Execute()
    {
        // Nobody is created for the question. Where no unit is found, _saveID is left untouched,
        // so later steps see whatever it held before.
        if (_unitFinder.GetUnit(create: false, register: false, Data) is { } unit)
            Data.Set(_saveID, _parameterGetter.GetValue(unit));
        ExecuteNext();
    }
}

/// <summary>Compares a value that was noted with another one, or with what stands here.</summary>
public sealed class QG_Node_LOGIC_IfCondition : QuestGeneratorNodeSO, IChecked
{
    public enum ParameterFromType { SAVE_ID, VALUE }

    SimpleParameterType _simpleParameterType_1;
    string _saveID_1 = "SIMPLE_PARAMETER_1";

    /// <summary>For numbers. All else can only be equal.</summary>
    ComparsionType _comparsionType;
    ParameterFromType _parameterFromType;
    string _saveID_2 = "SIMPLE_PARAMETER_2";
    int _valueInt;
    float _valueFloat;
    bool _valueBool;
    string? _valueString;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => "If (left <- true, right -> false)";

    /// <summary>
    /// Passing null as the second key makes Compare use the value that stands here. For INT, a
    /// noted 5 asked for MORE_OR_EQUAL against 3 goes to child 0, a noted 2 to child 1.
    /// </summary>
    public override void Execute() =>
        ExecuteChild(Value.Compare(Data, _saveID_1, _comparsionType, _parameterFromType == ParameterFromType.SAVE_ID ? _saveID_2 : null) ? 0 : 1);

    public void Check(Problems problems) => Value.Check(problems, _comparsionType);

    SimpleValue Value => new(_simpleParameterType_1, _valueInt, _valueFloat, _valueBool, _valueString);
}

/// <summary>Asks for a progress flag of the save.</summary>
public sealed class QG_Node_KEYPOINTS_HasKeyPoint : QuestGeneratorNodeSO, IChecked, IKeyPointUser
{
    KeyPointType _keyPointType;
    KeyPointSO? _keyPointSO;
    /// <summary>
    /// The flag's number, used unless _keyPointType is REFERENCE; then the index of _keyPointSO
    /// counts.
    /// </summary>
    int _value;
    bool _reverse;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => $"{(_reverse ? "NOT" : "")} Contain  key point {_keyPointSO?.ID ?? $"{_value}"}";

    /// <summary>
    /// The inequality turns the answer round when _reverse is set: a flag that the player has gives
    /// true != true, which is false, and so child 1. A REFERENCE needs its _keyPointSO here, which
    /// is why Check passes it on.
    /// </summary>
    public override void Execute() =>
        ExecuteChild(PlayerData.KeyPoints.Has(_keyPointType == KeyPointType.REFERENCE ? _keyPointSO!.Index : _value) != _reverse ? 0 : 1);

    public void Check(Problems problems) => Q_Node_KEYPOINTS_AddRemoveKeyPoint.Check(problems, _keyPointType, _keyPointSO);
    /// <summary>
    /// This step reads the flag without changing it, so its use is the same whichever key point is
    /// asked about.
    /// </summary>
    KeyPointUse IKeyPointUser.UseOf(KeyPointSO keyPointSO) => KeyPointUse.ASKED;
}
