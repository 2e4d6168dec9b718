namespace GAME.RPG.QUEST;

/// <summary>Ends what another step waits for.</summary>
public sealed class Q_Node_UTILS_UninitNode : NodeChangingNode
{
    public override string Title => $"Uninit node {NodeID}";
    protected override void Change(QuestNodeSO node) => node.OnDispose();
}

/// <summary>Lets a step that has waited once wait and go on again.</summary>
public sealed class Q_Node_UTILS_ResetNode : NodeChangingNode
{
    public override string Title => $"Reset node {NodeID}";
    protected override void Change(QuestNodeSO node) => node.Reset();
}

/// <summary>Forgets values, of this run or of the quest: when the run begins, or when it comes here.</summary>
public sealed class Q_Node_UTILS_ClearParameters : QuestNodeSO
{
    public enum ExecuteType { INIT, EXECUTE }
    public enum QuestParameterType { TREE, QUEST }

    ExecuteType _executeType;
    QuestParameterType _questParameterType;
    List<string> _parametersID = [];

    public override string Title => $"Clear {_questParameterType} parameters";

    public override void Init(QuestSO parent)
    {
        base.Init(parent);
        if (_executeType == ExecuteType.INIT)
            Clear();
    }

    public override void Execute()
    {
        if (_executeType == ExecuteType.EXECUTE)
            Clear();
        ExecuteNext();
    }

    void Clear()
    {
        foreach (var key in _parametersID)
            (_questParameterType == QuestParameterType.QUEST ? Quest.Data : Data).Remove(key);
    }
}
