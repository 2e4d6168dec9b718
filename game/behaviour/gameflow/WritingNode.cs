namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Writes to the blackboard when executed, or once when the graph is bound.</summary>
public abstract class WritingNode : GameBehaviourNodeSO
{
    bool _executeOnInit;

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        if (_executeOnInit)
            Write();
    }

    public override void Execute()
    {
        if (!_executeOnInit)
            Write();
        ExecuteNext();
    }

    protected abstract void Write();
}
