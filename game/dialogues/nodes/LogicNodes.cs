using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.DIALOGUES;

/// <summary>Does nothing but hold what hangs below it.</summary>
public sealed class CS_Node_LOGIC_PassNode : DialogueNodeSO
{
    public override string Title => "PASS NODE";
    public override void Execute() => ExecuteNext();
}

/// <summary>Goes on at another step, as to ask again.</summary>
public sealed class CS_Node_LOGIC_GoTo : DialogueNodeSO
{
    [NodeName] string _nodeID = null!;

    public override NodeFlow Flow => NodeFlow.END;
    public override string Title => $"Go To {_nodeID}";

    internal string NodeID => _nodeID;

    public override void Execute()
    {
        _parent.GetNodeByGUID(_nodeID)?.Run();
        ExecuteNext();
    }
}

/// <summary>Ends the talk. What follows still happens, before the window goes.</summary>
public sealed class CS_Node_LOGIC_Dispose : DialogueNodeSO
{
    public override string Title => "Dispose dialogue";

    public override void Execute()
    {
        _parent.Tree?.DisposeAsync();
        ExecuteNext();
    }
}

/// <summary>Asks the player, and goes on with the branch of the answer.</summary>
public sealed class CS_Node_LOGIC_DialogueOptions : DialogueNodeSO, IChecked
{
    DialogueOptions _options = new();

    public override NodeFlow Flow => NodeFlow.CHOICE;
    public override string Title => "Dialogue options";
    public DialogueOptions Options => _options;

    public override void Execute() => GameEventsSystem.Trigger(new EVENT_DialogueOptions(_options, Answer<int>(OnCallbackActionEvent)));

    public void OnCallbackActionEvent(int index) => ExecuteChild(index);

    public void Check(Problems problems)
    {
        var answers = _options.All;
        if (answers.Count == 0)
        {
            problems.Add("nobody can answer: give it options");
            return;
        }
        if (!answers.Exists(answer => !answer.HasCondition || answers.Exists(answer.IsOpposite)))
            problems.Add("it may be that there is nothing to answer: let one of the options be without a condition");
        for (var i = 0; i < childrens.Count; i++)
            if (!answers.Exists(answer => answer.Index == i))
                problems.Add($"no answer leads to its branch {i + 1}: give each option the index of its branch");
        if (!_options.Character.IsSomebody)
            problems.Add("nobody knows who asks: give character a unitSO or a name");
    }
}
