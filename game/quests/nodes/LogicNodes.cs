using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Counts how often it is passed, in this run.</summary>
public sealed class Q_Node_LOGIC_Counter : QuestNodeSO
{
    int _step = 1;
    string _parameterID = "COUNTER";

    public override string Title => "Counter";

    public override void Execute()
    {
        Data.Set(_parameterID, Data.Get<int>(_parameterID) + _step);
        ExecuteNext();
    }
}

/// <summary>Goes on when a count is as it should be.</summary>
public sealed class Q_Node_LOGIC_IsCounter : QuestNodeSO
{
    /// <summary>A count of this run, or one that the quest keeps.</summary>
    public enum QuestDataType { DYNAMIC, SAVED }

    QuestDataType _questDataType;
    ComparsionType _comparsionType;
    int _value;

    /// <summary>The upper end, for BETWEEN.</summary>
    int _valueMax;
    string _saveID = "COUNTER";

    public override string Title => $"Is {_value} {_comparsionType} than saved";

    public override void Execute()
    {
        var count = (_questDataType == QuestDataType.SAVED ? Quest.Data : Data).Get<int>(_saveID);
        if (MathUtils.CompareValues(_comparsionType, count, _value, _valueMax))
            ExecuteNext();
    }
}

/// <summary>Goes on when two values of the run compare as they should. There is no other branch.</summary>
public sealed class Q_Node_LOGIC_IF : QuestNodeSO, IChecked
{
    /// <summary>Whether the second value is one of the run, or stands here.</summary>
    public enum ParameterFromType { SAVE_ID, VALUE }

    SimpleParameterType _simpleParameterType_1;
    string _saveID_1 = "SIMPLE_PARAMETER_1";
    ComparsionType _comparsionType;
    ParameterFromType _parameterFromType;
    string _saveID_2 = "SIMPLE_PARAMETER_2";
    int _valueInt;
    float _valueFloat;
    bool _valueBool;
    string? _valueString;

    public override string Title => $"If {_saveID_1} {_comparsionType} {_saveID_2} (left <- true, right -> false)";

    public override void Execute()
    {
        if (Value.Compare(Data, _saveID_1, _comparsionType, _parameterFromType == ParameterFromType.SAVE_ID ? _saveID_2 : null))
            ExecuteNext();
    }

    public void Check(Problems problems) => Value.Check(problems, _comparsionType);

    SimpleValue Value => new(_simpleParameterType_1, _valueInt, _valueFloat, _valueBool, _valueString);
}

/// <summary>Notes a value for this run.</summary>
public sealed class Q_Node_LOGIC_SetSimpleParameterValue : QuestNodeSO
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
        Data.Set(_saveID, new SimpleValue(_simpleParameterType, _valueInt, _valueFloat, _valueBool, _valueString).Value);
        ExecuteNext();
    }
}

/// <summary>Goes on at another step of its graph.</summary>
public sealed class Q_Node_LOGIC_GoTo : QuestNodeSO
{
    [NodeName] string _nodeID = null!;

    public override NodeFlow Flow => NodeFlow.END;
    public override string Title => $"Go to {_nodeID}";
    public override void Execute() => _parent.GetNodeByGUID(_nodeID)?.Run();
}

/// <summary>Does something to another step of its graph.</summary>
public abstract class NodeChangingNode : QuestNodeSO
{
    [NodeName] string _nodeID = null!;

    protected string NodeID => _nodeID;

    protected abstract void Change(QuestNodeSO node);

    public override void Execute()
    {
        if (_parent.GetNodeByGUID(_nodeID) is { } node)
            Change(node);
        ExecuteNext();
    }
}

/// <summary>Ends what another step waits for.</summary>
public sealed class Q_Node_LOGIC_DisposeNode : NodeChangingNode
{
    public override string Title => $"Dispose node {NodeID}";
    protected override void Change(QuestNodeSO node) => node.OnDispose();
}

/// <summary>Lets a step that has waited once wait and go on again.</summary>
public sealed class Q_Node_LOGIC_ResetNode : NodeChangingNode
{
    public override string Title => $"Reset node {NodeID}";
    protected override void Change(QuestNodeSO node) => node.Reset();
}
