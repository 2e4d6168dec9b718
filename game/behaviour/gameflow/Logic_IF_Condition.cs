/*
 * Answers yes or no to one condition set up in its fields, reading the blackboard afresh at each
 * call. The type decides which of the parameter names is used and how the comparison is done; the
 * second operand is a fixed value or another blackboard entry. Check reports settings that the
 * comparison can't honour.
 */
using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.GAMEFLOW;

public enum IF_TYPE { BOOL, INT, FLOAT, STRING }

public enum IF_SECOND_FROM_TYPE { VALUE, SAVE }

/// <summary>Compares a value of the blackboard with a given one or with another of the blackboard.</summary>
public sealed class Logic_IF_Condition : IChecked
{
    IF_TYPE _type;
    ComparsionType _compareType;
    IF_SECOND_FROM_TYPE _secondFromType;
    /// <summary>
    /// Read only with SAVE, and as the same type as the first operand.
    /// </summary>
    string _secondSaveID = "SECOND_PARAMETER";
    string _boolParamID = "BOOL_PARAMETER";
    string _intParamID = "INT_PARAMETER";
    int _intValue;
    string _floatParamID = "FLOAT_PARAMETER";
    float _floatValue;
    string _stringParamID = "STRING_PARAMETER";
    string _stringValue = "";

    /// <summary>
    /// A BOOL is its own answer, without a second operand. A text that is missing gives false, even
    /// if the second is missing too. Whole numbers go in as the sign of their order: 7 against 5
    /// becomes 1 against 0.
    /// </summary>
    public bool CompareParameters(Structure data)
    {
        var fromData = _secondFromType == IF_SECOND_FROM_TYPE.SAVE;
        return _type switch
        {
            IF_TYPE.BOOL => data.Get<bool>(_boolParamID),
            IF_TYPE.INT => Compare(data.Get<int>(_intParamID), fromData ? data.Get<int>(_secondSaveID) : _intValue),
            IF_TYPE.FLOAT => MathUtils.CompareValues(_compareType, data.Get<float>(_floatParamID), fromData ? data.Get<float>(_secondSaveID) : _floatValue, 0),
            IF_TYPE.STRING => data.Get<string>(_stringParamID) is { } text && text == (fromData ? data.Get<string>(_secondSaveID) : _stringValue),
            _ => false,
        };
    }

    /// <summary>Whole numbers are compared as such: as floats, large neighbours would be equal.</summary>
    bool Compare(int first, int second) => _compareType switch
    {
        ComparsionType.BETWEEN => second <= first && first <= 0,
        _ => MathUtils.CompareValues(_compareType, first.CompareTo(second), 0, 0),
    };

    public void Check(Problems problems)
    {
        // The default comparison passes too, as texts are tested for equality whatever is set.
        if (_type == IF_TYPE.STRING && _compareType is not (ComparsionType.EQUAL or default(ComparsionType)))
            problems.Add($"texts are only compared for being equal, not for {_compareType}");
        else if (_type is IF_TYPE.INT or IF_TYPE.FLOAT && _compareType == ComparsionType.BETWEEN)
            problems.Add("there is no second end for BETWEEN: ask for MORE_OR_EQUAL, and below it for LESS_OR_EQUAL");
    }
}
