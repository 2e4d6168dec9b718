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
    [NonSerialized] Lifetime? _life;

    /// <summary>What the node says of itself in messages.</summary>
    public abstract string Title { get; }

    /// <summary>The graph that the node runs within its own, if it is of that kind. Look-ups enter it.</summary>
    public virtual TGraph? Within => null;

    public abstract void Execute();

    /// <summary>Binds the node to its graph, after its parent and before its children.</summary>
    public virtual void Init(TGraph parent) => (_parent, _life) = (parent, null);

    /// <summary>Ends what the node waits for and listens to. Comes with the end of its graph, or for this node alone.</summary>
    public virtual void OnDispose() => _life?.End();

    protected Structure Data => _parent.Data;

    /// <summary>Owns the node's waits and listeners. After a disposal of the node alone it begins anew.</summary>
    protected Lifetime Life => _life is { IsOver: false } ? _life : _life = _parent.Life.Child();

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
    protected void Enter(Action<TNode> action) => Execution.Enter((TNode)this, _parent, _life ?? _parent.Life, action);

    /// <summary>Hears an event of the bus until the node is disposed.</summary>
    protected void Listen<TEvent>(Action<TEvent> handler) where TEvent : GameEvent =>
        GameEventsSystem.Listen<TEvent>(Life, gameEvent => Enter(_ => handler(gameEvent)));

    /// <summary>Hears something of the loaded save until the node is disposed, and moves over when another save takes its place.</summary>
    protected void Follow<T>(Func<T> find, Action<T> listen, Action<T> leave)
    {
        var followed = find();
        listen(followed);
        PlayerData.OnSaveReplaced += MoveOver;
        Life.OnEnd(() =>
        {
            PlayerData.OnSaveReplaced -= MoveOver;
            leave(followed);
        });

        void MoveOver()
        {
            leave(followed);
            followed = find();
            listen(followed);
        }
    }
}
