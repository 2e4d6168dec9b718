using ENGINE.CONTENT;
using ENGINE.GRAPHS;
using GAME.CORE.GRAPHS;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>
/// A node of a behaviour tree. Whoever stands above it ticks it: it begins, is asked in every tick until it has failed or
/// succeeded, and begins again with the next one.
/// </summary>
[Family("BT_Node_"), Nested]
public abstract class BehaviourNodeSO : FlowNode<BehaviourNodeSO, BehaviourTreeSO>
{
    [NonSerialized] bool _isBound;

    /// <summary>The result of the last tick.</summary>
    [field: NonSerialized] public BehaviourState state { get; protected set; }

    /// <summary>Has begun and not finished.</summary>
    [field: NonSerialized] public bool started { get; private set; }

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        (_isBound, started, state) = (true, false, BehaviourState.Running);
    }

    /// <summary>Comes at the end of each life, once.</summary>
    public virtual void Uninit() => started = false;

    /// <summary>Lets the node begin anew, but not those below it.</summary>
    public override void Reset() => started = false;

    public virtual void OnStart() { }
    public virtual void OnStop() { }
    public abstract BehaviourState OnUpdate();

    /// <summary>Ticks the node from the one above it.</summary>
    public BehaviourState Update()
    {
        Run();
        return state;
    }

    public sealed override void Execute()
    {
        var tree = _parent.Top;
        if (tree.IsInterrupted)
            return;
        if (!started)
        {
            OnStart();
            if (tree.IsInterrupted)
                return;
            started = true;
        }
        var result = OnUpdate();
        if (tree.IsInterrupted)
            return;
        state = result;
        if (result == BehaviourState.Running)
            return;
        OnStop();
        started = false;
    }

    public sealed override void OnDispose()
    {
        base.OnDispose();
        if (!_isBound)
            return;
        _isBound = false;
        Uninit();
    }

    /// <summary>The node's own copy of an action, bound to this life.</summary>
    protected BehaviourActionSO? Bound(BehaviourActionSO? action)
    {
        action?.Bind(Data, this);
        return action;
    }

    protected static BehaviourActionSO? CopyOf(BehaviourActionSO? actionSO) => actionSO is null ? null : Copier.Copy(actionSO);
}

/// <summary>A node that does an action, or asks it.</summary>
public interface IActionNode
{
    BehaviourActionSO? ActionSO { get; }
}

/// <summary>A node with nothing below it.</summary>
public abstract class ActionNode : BehaviourNodeSO
{
    public override bool TryAdd(GraphNode child) => false;
}

/// <summary>A node with any number of others below it.</summary>
public abstract class CompositeNode : BehaviourNodeSO
{
    /// <summary>Ticks one of them; where there is none, that has failed.</summary>
    protected BehaviourState Update(int index) => index >= 0 && index < childrens.Count ? childrens[index].Update() : BehaviourState.Failure;
}

/// <summary>A node with one other below it.</summary>
public abstract class DecoratorNode : BehaviourNodeSO
{
    public BehaviourNodeSO? child => childrens.Count > 0 ? childrens[0] : null;

    public override bool TryAdd(GraphNode child) => childrens.Count == 0 && base.TryAdd(child);

    protected BehaviourState UpdateChild() => child?.Update() ?? BehaviourState.Failure;
}

/// <summary>Where a tree begins.</summary>
[Root]
public sealed class RootNode : DecoratorNode
{
    public override string Title => "Root node";
    public override BehaviourState OnUpdate() => UpdateChild();

    /// <summary>Also wakes a tree that has finished.</summary>
    public override void Reset()
    {
        base.Reset();
        state = BehaviourState.Running;
    }
}
