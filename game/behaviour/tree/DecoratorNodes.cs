namespace GAME.BEHAVIOUR.TREE;

/// <summary>Again and again, without an end.</summary>
public sealed class BT_Node_Repeat : DecoratorNode
{
    public override string Title => "Repeat node";

    public override BehaviourState OnUpdate()
    {
        UpdateChild();
        return BehaviourState.Running;
    }
}

/// <summary>So many ticks within one.</summary>
public sealed class BT_Node_RepeatCount : DecoratorNode
{
    int _repeatCount = 1;

    public override string Title => "Repeat count node";

    public override BehaviourState OnUpdate()
    {
        for (var i = 0; i < _repeatCount; i++)
            UpdateChild();
        return BehaviourState.Success;
    }
}

/// <summary>Again and again, until it fails; and that is a failure too.</summary>
public sealed class BT_Node_RepeatUntilFail : DecoratorNode
{
    public override string Title => "Repeat until fail node";
    public override BehaviourState OnUpdate() => UpdateChild() == BehaviourState.Failure ? BehaviourState.Failure : BehaviourState.Running;
}

/// <summary>Succeeds where the node below fails, and the other way round.</summary>
public sealed class BT_Node_Invert : DecoratorNode
{
    public override string Title => "Invert";

    public override BehaviourState OnUpdate() => UpdateChild() switch
    {
        BehaviourState.Failure => BehaviourState.Success,
        BehaviourState.Success => BehaviourState.Failure,
        var running => running,
    };
}

/// <summary>Is over at once, and has succeeded whatever the node below says.</summary>
public sealed class BT_Node_Success : DecoratorNode
{
    /// <summary>Has failed.</summary>
    bool _reverse;

    public override string Title => $"{(_reverse ? "Fail" : "Success")} node";

    public override BehaviourState OnUpdate()
    {
        UpdateChild();
        return _reverse ? BehaviourState.Failure : BehaviourState.Success;
    }
}
