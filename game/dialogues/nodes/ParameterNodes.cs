using System.Globalization;
using ENGINE.CONTENT;

namespace GAME.DIALOGUES;

/// <summary>Puts a value into the talk's bag, for windows that it opens.</summary>
public sealed class CS_Node_PARAMETERS_SetSimpleParameterSettings : DialogueNodeSO
{
    public enum SimpleParameterType { FLOAT, INT, BOOL, STRING }

    string _saveID = "PARAMETER_ID";
    SimpleParameterType _parameterType;
    int _valueInt;
    float _valueFloat;
    bool _valueBool;
    string _valueString = "";

    public override string Title => $"Set to {_saveID} value {Value} ({_parameterType})";
    public string Value => Convert.ToString(Chosen, CultureInfo.InvariantCulture) ?? "";

    object? Chosen => _parameterType switch
    {
        SimpleParameterType.FLOAT => _valueFloat,
        SimpleParameterType.INT => _valueInt,
        SimpleParameterType.BOOL => _valueBool,
        SimpleParameterType.STRING => _valueString,
        _ => null,
    };

    public override void Execute()
    {
        if (Chosen is { } value)
            Data.Set(_saveID, value);
        ExecuteNext();
    }
}

/// <summary>Puts a unit into the talk's bag: one that the save knows, else a new one of its kind.</summary>
public sealed class CS_Node_PARAMETERS_SetUnitSettings : DialogueNodeSO, IChecked
{
    public enum UnitGetType { BY_ID, CURRENT_UNIT }

    UnitGetType _unitGetType;
    string _saveID = StructureKey.UNIT;
    UnitSO? _unitSO;

    /// <summary>By itself that of its kind.</summary>
    string _unitID = "";

    /// <summary>A new one belongs to the save.</summary>
    bool _register;

    public override string Title => "Set unit settings";

    public override void Execute()
    {
        Data.Set(_saveID, _unitGetType == UnitGetType.CURRENT_UNIT ? Units.Instance.CurrentUnit : Unit.GetOrCreate(_unitSO, _unitID, _register));
        ExecuteNext();
    }

    public void Check(Problems problems)
    {
        if (_unitGetType == UnitGetType.BY_ID && _unitSO is null)
            problems.Add("it needs the unitSO that a new unit would be made of");
    }
}

/// <summary>Gives a trader new goods and puts them into the talk's bag.</summary>
public sealed class CS_Node_PARAMETERS_SetTradingSettings : DialogueNodeSO
{
    string _saveID = StructureKey.LEFT_UNIT;
    UnitSO _trader = null!;

    /// <summary>Whoever has no goods by themselves forgets what they were sold, too.</summary>
    bool _resetAlways;

    public override string Title => "Set trading settings";

    public override void Execute()
    {
        var trader = TradingGoodsSO.Visit(_trader);
        if (_resetAlways && TradingGoodsSO.Get(_trader) is null)
            trader.Storage.Clear();
        Data.Set(_saveID, trader);
        ExecuteNext();
    }
}
