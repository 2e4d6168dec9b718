using ENGINE;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>A condition. It takes a branch at once, or waits until it holds; then all that is below it runs.</summary>
public abstract class AwaitingNode : QuestNodeSO
{
    [NonSerialized] Lifetime? _watching;
    [NonSerialized] bool _wentOn;

    /// <summary>What the content says: wait, or choose.</summary>
    protected abstract bool Waits { get; }

    /// <summary>After it has waited once, it doesn't go on again until it is reset.</summary>
    protected virtual bool OnlyOnce => false;

    public override NodeFlow Flow => Waits ? NodeFlow.ALL : NodeFlow.YES_NO;
    public override bool WaitsForNews => Waits;

    /// <summary>Looks up whatever the condition is about; false, and a line in the log, where it isn't there. Then nothing happens.</summary>
    protected virtual bool Find() => true;

    protected abstract bool Holds();

    /// <summary>Listens, until that life ends, to all that could make the condition true, and says so.</summary>
    protected abstract void Watch(Lifetime until, Action changed);

    protected virtual void Choose(bool holds) => ExecuteChild(holds ? 0 : 1);

    public override void Execute()
    {
        _watching?.End();
        if (!Find())
            return;
        var holds = Holds();
        if (!Waits)
            Choose(holds);
        else if (!holds)
            Wait(_watching = Life.Child());
        else if (!OnlyOnce || !_wentOn)
        {
            _wentOn = true;
            ExecuteNext();
        }
    }

    public override void Reset() => _wentOn = false;

    void Wait(Lifetime watching) => Watch(watching, () => Execution.Enter(this, _parent, watching, static node => node.Execute()));
}
