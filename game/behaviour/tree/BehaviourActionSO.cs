using ENGINE;
using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>A finished node begins again with its next tick.</summary>
public enum BehaviourState { Running, Failure, Success }

/// <summary>
/// What a leaf of a behaviour tree does. It begins with OnStart, is asked in every tick by OnUpdate until it has failed or
/// succeeded, and is bound anew at each life of its unit. Each node has a copy of its own.
/// </summary>
[Family("ACTION_")]
public abstract class BehaviourActionSO : Asset
{
    [NonSerialized] protected Structure _data = null!;
    [NonSerialized] BehaviourNodeSO? _node;
    [NonSerialized] WorldUnit? _worldUnit;
    [NonSerialized] Targets<WorldTarget>? _targets;

    /// <summary>What the action says of itself in messages.</summary>
    public abstract string Title { get; }

    /// <summary>The tag of the part of the body that it can't do without, for the check of each unit.</summary>
    public virtual TagSO? BodyTag => null;

    /// <summary>Whose tree it is.</summary>
    protected WorldUnit? Unit => _worldUnit;
    protected Targets<WorldTarget> Targets => _targets ??= new();

    /// <summary>The number of the present tick of the whole tree. An action that wasn't asked in the one before has been left.</summary>
    protected int Tick => _node?.Graph.Top.Tick ?? 0;

    /// <summary>Lasts as long as the node is bound, and owns whatever the action listens to.</summary>
    protected Lifetime Life => _node?.OwnLife ?? Lifetime.Over;

    public virtual void Init(Structure data)
    {
        _data = data;
        _worldUnit = data.Get(StructureKey.WORLDUNIT) as WorldUnit;
        _targets = data.Get(StructureKey.TARGETS) as Targets<WorldTarget>;
    }

    public virtual void Uninit() { }
    public virtual void Reset() { }
    public virtual void OnStart() { }
    public virtual void OnStop() { }
    public abstract BehaviourState OnUpdate();

    internal void Bind(Structure data, BehaviourNodeSO node)
    {
        _node = node;
        Init(data);
    }

    protected static BehaviourState Result(bool holds) => holds ? BehaviourState.Success : BehaviourState.Failure;
}

/// <summary>Base of the actions that are done as soon as they begin.</summary>
public abstract class InstantAction : BehaviourActionSO
{
    protected abstract void Act();

    public sealed override void OnStart() => Act();
    public override BehaviourState OnUpdate() => BehaviourState.Success;
}

/// <summary>Base of the actions that test something when they begin.</summary>
public abstract class TestAction : BehaviourActionSO
{
    [NonSerialized] BehaviourState _state;

    protected abstract bool Test();

    public sealed override void OnStart() => _state = Result(Test());
    public override BehaviourState OnUpdate() => _state;
}
