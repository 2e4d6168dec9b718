using ENGINE;
using ENGINE.GRAPHS;

namespace GAME.CORE.GRAPHS;

/// <summary>
/// A step of a graph that is executed, not ticked: it acts, then runs its children in their order, at once
/// or when what it waits for arrives.
/// </summary>
public abstract class FlowNode<TNode, TGraph> : GraphNode<TNode>
    where TNode : FlowNode<TNode, TGraph>
    where TGraph : FlowGraphSO<TNode, TGraph>
{
    /// <summary>A note for whoever reads the graph.</summary>
    public string description = "";

    [NonSerialized] protected TGraph _parent = null!;

    /// <summary>What the node says of itself in messages.</summary>
    public abstract string Title { get; }

    public abstract void Execute();

    /// <summary>Binds the node to its graph, after its parent and before its children.</summary>
    public virtual void Init(TGraph parent) => _parent = parent;

    /// <summary>Undoes what binding did. Waits and listeners end by themselves with the graph.</summary>
    public virtual void OnDispose() { }

    protected Structure Data => _parent.Data;

    /// <summary>Runs the node as a step of the one before it.</summary>
    public void Run() => Execution.Run((TNode)this, _parent, static node => node.Execute());

    public void ExecuteNext()
    {
        for (var i = 0; i < childrens.Count; i++)
            childrens[i].Run();
    }

    /// <summary>Runs one branch; nothing where there is none.</summary>
    protected void ExecuteChild(int index)
    {
        if (index >= 0 && index < childrens.Count)
            childrens[index].Run();
    }

    /// <summary>Goes on from outside the graph's own run: after an event, a wait or a reply.</summary>
    protected void Enter(Action<TNode> action) => Execution.Enter((TNode)this, _parent, _parent.Life, action);

    /// <summary>Hears an event of the bus for as long as the graph is bound.</summary>
    protected void Listen<TEvent>(Action<TEvent> handler) where TEvent : GameEvent =>
        GameEventsSystem.Listen<TEvent>(_parent.Life, gameEvent => Enter(_ => handler(gameEvent)));
}
