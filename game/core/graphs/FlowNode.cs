using System.Reflection;
using ENGINE;
using ENGINE.GRAPHS;

namespace GAME.CORE.GRAPHS;

/// <summary>
/// A step of a graph: it acts, then runs its children in their order, at once or when what it waits for
/// arrives.
/// </summary>
public abstract class FlowNode<TNode, TGraph> : GraphNode<TNode>
    where TNode : FlowNode<TNode, TGraph>
    where TGraph : FlowGraphSO<TNode, TGraph>
{
    [NonSerialized] protected TGraph _parent = null!;
    [NonSerialized] TGraph? _inner;
    [NonSerialized] Lifetime? _life, _awaiting;

    /// <summary>What the node says of itself in messages.</summary>
    public abstract string Title { get; }

    /// <summary>The graph that the content gives the node to run within its own. Its copy is bound again with the node.</summary>
    protected virtual TGraph? Embedded => null;

    /// <summary>The running copy of the embedded graph.</summary>
    protected TGraph? Inner => _inner;

    /// <summary>The embedded graph: its running copy, or before there is one the authored graph.</summary>
    public TGraph? Within => _inner ?? Embedded;

    public abstract void Execute();

    /// <summary>Binds the node to its graph, after its parent and before its children: at each life of the graph anew.</summary>
    public virtual void Init(TGraph parent)
    {
        (_parent, _life, _awaiting) = (parent, null, null);
        if (Embedded is not { } embedded)
            return;
        _inner ??= embedded.Clone();
        _inner?.BindWithin(parent, (TNode)this);
    }

    /// <summary>Back to the state after binding, for nodes that count or are armed.</summary>
    public virtual void Reset() { }

    /// <summary>Ends what the node waits for and listens to. Comes with the end of its graph, or for this node alone.</summary>
    public virtual void OnDispose()
    {
        _life?.End();
        _inner?.Dispose();
    }

    /// <summary>Takes over what the other node's own class says, under a new name and without its children.</summary>
    public void CopyFrom(TNode currentNode)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var field in currentNode.GetType().GetFields(Own))
            if (field.FieldType != typeof(LocalizationTextData) && !field.IsInitOnly)
                field.SetValue(this, field.GetValue(currentNode));
        guid = Guid.NewGuid().ToString();
        childrens = [];
    }

    protected Structure Data => _parent.Data;

    /// <summary>Owns the node's waits and listeners. After a disposal of the node alone it begins anew.</summary>
    protected Lifetime Life => _life is { IsOver: false } ? _life : _life = _parent.Life.Child();

    /// <summary>For what the node holds and lives as long: its action, the graph within it.</summary>
    internal Lifetime OwnLife => Life;
    internal TGraph Graph => _parent;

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

    /// <summary>Runs the embedded graph from its root.</summary>
    protected void ExecuteWithin() => _inner?.rootNode?.Run();

    /// <summary>Goes on from outside the graph's own run, when something happens that the node listens to.</summary>
    protected void Enter(Action<TNode> action) => Enter(_life ?? _parent.Life, action);

    void Enter(Lifetime life, Action<TNode> action) => Execution.Enter((TNode)this, _parent, life, action);

    /// <summary>For somebody who answers later: an answer that comes after the life in which it was asked for is dropped.</summary>
    protected Action<T> Answer<T>(Action<T> handler)
    {
        var life = Life;
        return answer => Enter(life, _ => handler(answer));
    }

    /// <summary>Runs the children after some seconds of game time.</summary>
    protected void After(double seconds) => After(seconds, static node => node.ExecuteNext());

    protected void After(double seconds, Action<TNode> action) => _ = Wait(Life, seconds, action);

    async Work Wait(Lifetime life, double seconds, Action<TNode> action)
    {
        await life.Seconds(seconds);
        Enter(life, action);
    }

    /// <summary>Hears an event of the bus until the node is disposed.</summary>
    protected void Listen<TEvent>(Action<TEvent> handler) where TEvent : GameEvent =>
        GameEventsSystem.Listen<TEvent>(Life, new GameEventDelegate<TEvent>(Answer(handler)));

    /// <summary>Runs the children at the first event that fits, then hears no more. Asked again meanwhile, it goes on waiting.</summary>
    protected void Await<TEvent>(Func<TEvent, bool> fits) where TEvent : GameEvent
    {
        if (_awaiting is { IsOver: false })
            return;
        var waiting = _awaiting = Life.Child();
        GameEventsSystem.Listen<TEvent>(waiting, gameEvent => Enter(waiting, node =>
        {
            if (!fits(gameEvent))
                return;
            waiting.End();
            node.ExecuteNext();
        }));
    }

    /// <summary>
    /// Hears something of the loaded save until the node is disposed, or a shorter life ends, and moves over when another save
    /// takes its place.
    /// </summary>
    protected void Follow<T>(Func<T> find, Action<T> listen, Action<T> leave, Lifetime? life = null)
    {
        var followed = find();
        listen(followed);
        PlayerData.OnSaveReplaced += MoveOver;
        (life ?? Life).OnEnd(() =>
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
