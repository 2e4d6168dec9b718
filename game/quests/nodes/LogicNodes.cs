using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>A value of the run: its kind is the content's choice.</summary>
public enum SimpleParameterType { INT, FLOAT, BOOL, STRING }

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
        var holds = _simpleParameterType_1 switch
        {
            SimpleParameterType.INT => MathUtils.CompareValues(_comparsionType, First<int>(), Second(_valueInt)),
            SimpleParameterType.FLOAT => MathUtils.CompareValues(_comparsionType, First<float>(), Second(_valueFloat)),
            SimpleParameterType.BOOL => First<bool>() == Second(_valueBool),
            SimpleParameterType.STRING => First<string>() == Second(_valueString),
            _ => false,
        };
        if (holds)
            ExecuteNext();
    }

    T? First<T>() => Data.Get<T>(_saveID_1);
    T? Second<T>(T? value) => _parameterFromType == ParameterFromType.VALUE ? value : Data.Get<T>(_saveID_2);

    public void Check(Problems problems)
    {
        if (_simpleParameterType_1 is SimpleParameterType.INT or SimpleParameterType.FLOAT && _comparsionType == ComparsionType.BETWEEN)
            problems.Add("there is no second end for BETWEEN: ask for MORE_OR_EQUAL, and below it for LESS_OR_EQUAL");
    }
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
        Data.Set(_saveID, _simpleParameterType switch
        {
            SimpleParameterType.INT => _valueInt,
            SimpleParameterType.FLOAT => _valueFloat,
            SimpleParameterType.BOOL => _valueBool,
            _ => _valueString,
        });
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
