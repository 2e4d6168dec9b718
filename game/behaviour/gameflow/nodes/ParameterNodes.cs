/*
 * Tests or writes one blackboard key as a step of a graph. The check runs its children from
 * Execute only if the test passes, while the two setters merely override Write and leave the rest
 * to WritingNode.
 */
namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Goes on when the blackboard holds a key, or when it doesn't.</summary>
public sealed class GB_Node_PARAMETERS_IsParameterExist : GameBehaviourNodeSO
{
    string _parameterID = "PARAMETER_1";
    bool _reverse;

    public override string Title => $"Is {_parameterID} {(_reverse ? "NOT" : "")} exist?";

    public override void Execute()
    {
        // With _reverse off, a present key gives true != false and goes on; with it on, only a
        // missing key does.
        if (Data.Contain(_parameterID) != _reverse)
            ExecuteNext();
    }
}

public sealed class GB_Node_PARAMETERS_SetBoolParameter : WritingNode
{
    string _saveID = "BOOL_PARAMETER_1";
    bool _value;

    public override string Title => "Set bool parameter";

    protected override void Write() => Data.Set(_saveID, _value);
}

public sealed class GB_Node_PARAMETERS_SetValueParameter : WritingNode
{
    public enum ValueType { FLOAT, INT }

    ValueType _valueType;
    string _saveID = "VALUE_PARAMETER_1";
    float _valueFloat;
    int _valueInt;

    /// <summary>
    /// Without the cast to object both arms would become float, and 16777217 would lose its last
    /// digit.
    /// </summary>
    public override string Title => $"Set value {(_valueType == ValueType.INT ? (object)_valueInt : _valueFloat)} parameter";

    protected override void Write()
    {
        if (_valueType == ValueType.INT)
            Data.Set(_saveID, _valueInt);
        else if (_valueType == ValueType.FLOAT)
            Data.Set(_saveID, _valueFloat);
    }
}
