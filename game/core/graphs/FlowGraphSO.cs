using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.CORE.GRAPHS;

/// <summary>
/// A graph as the content writes it, and the copy of it that runs. The authored asset is never bound or
/// executed; a copy owns its nodes, its waits and its listeners, and can be bound again for another life.
/// </summary>
public abstract class FlowGraphSO<TNode, TGraph> : LocalizationSO, IChecked, INodeNames
    where TNode : FlowNode<TNode, TGraph>
    where TGraph : FlowGraphSO<TNode, TGraph>
{
    public TNode? rootNode;

    [NonSerialized] List<TNode>? _nodes;
    [NonSerialized] Structure? _data;
    [NonSerialized] bool _isBound;

    /// <summary>Begins when somebody asks for it: most runs neither wait nor listen.</summary>
    [NonSerialized] Lifetime? _life;

    /// <summary>The node that this copy runs within.</summary>
    [NonSerialized] TNode? _holder;
    [NonSerialized] Action? _unbind;

    /// <summary>Every node, each before its children.</summary>
    public List<TNode> nodes => _nodes ??= Graph.ListOf(rootNode);

    /// <summary>What the nodes of one run share.</summary>
    public Structure Data => _data!;

    /// <summary>Lasts from binding to disposal, and ends with the graph that embeds this one.</summary>
    public Lifetime Life => _life ?? (_isBound ? Begin(_holder?.OwnLife.Child() ?? new Lifetime(this)) : Lifetime.Over);

    /// <summary>All nodes are bound. What one of them hears before that can't go on to the next.</summary>
    [field: NonSerialized] internal bool IsReady { get; private set; }

    /// <summary>What stands before the name in the message about a missing root.</summary>
    protected abstract string Kind { get; }

    /// <summary>Whether a look-up also finds what stands in the graphs that this one embeds.</summary>
    protected virtual bool LooksWithin => true;

    /// <summary>A copy to run, with state of its own; none without a root.</summary>
    public TGraph? Clone()
    {
        if (rootNode is not null)
            return Copier.Copy((TGraph)this);
        Log.Error($"{Kind} {Name} dont have root node!", this);
        return null;
    }

    /// <summary>Binds a copy to its data, at most until its runner's life ends.</summary>
    protected void Bind(Structure data, Lifetime? runner = null)
    {
        Dispose();
        (_data, _isBound) = (data, true);
        if (runner is not null)
            Begin(runner.Child());
        foreach (var node in nodes)
            node.Init((TGraph)this);
        IsReady = _isBound;
    }

    /// <summary>Binds a copy that stands within another one, to the same data.</summary>
    protected abstract void InitWithin(TGraph around);

    /// <summary>Lasts no longer than the node that holds it.</summary>
    internal void BindWithin(TGraph around, TNode holder)
    {
        _holder = holder;
        InitWithin(around);
    }

    /// <summary>Ends the run: no listener, wait or sub-graph of it does anything any more.</summary>
    public void Dispose()
    {
        if (_life is not null)
            _life.End();
        else if (_isBound)
            Unbind();
    }

    Lifetime Begin(Lifetime life)
    {
        _life = life;
        life.OnEnd(_unbind ??= Unbind);
        return life;
    }

    void Unbind()
    {
        (_isBound, IsReady, _life) = (false, false, null);
        foreach (var node in nodes)
            node.OnDispose();
    }

    /// <summary>Runs the graph from its root, or from another node of it. False if a node failed: it was logged, and nothing after it ran.</summary>
    public bool Execute(TNode? from = null) =>
        !_isBound || (from ?? rootNode) is not { } first || Execution.Enter(first, this, static node => node.Execute());

    public List<TNode> GetChildren(TNode parent) => parent.childrens;

    /// <summary>The first node of that name: of this graph, then of those within it.</summary>
    public TNode? GetNodeByGUID(string guid)
    {
        foreach (var node in nodes)
            if (node.guid == guid)
                return node;
        if (LooksWithin)
            foreach (var node in nodes)
                if (node.Within?.GetNodeByGUID(guid) is { } found)
                    return found;
        return null;
    }

    /// <summary>The node that a jump means: of this graph, else of the one around it, and so on outwards.</summary>
    public TNode? FindNode(string guid) => GetNodeByGUID(guid) ?? _holder?.Graph.FindNode(guid);

    /// <summary>All nodes of exactly that class, those of sub-graphs in their place; works on authored graphs too.</summary>
    public List<T> GetNodeByType<T>() where T : TNode
    {
        var found = new List<T>();
        foreach (var node in nodes)
            if (LooksWithin && node.Within is { } graph)
                found.AddRange(graph.GetNodeByType<T>());
            else if (node.GetType() == typeof(T))
                found.Add((T)node);
        return found;
    }

    bool INodeNames.HasNode(string name, bool isAround) =>
        Knows(name) || (isAround && Content.All<TGraph>().Exists(graph => graph.Knows(name) && graph.WithAllWithin().Contains(this)));

    public virtual void Check(Problems problems)
    {
        if (IsWithinItself)
            problems.Add("the graph contains itself through its sub-graphs");
        else if (!WithAllWithin().Exists(graph => graph.IsWithinItself))
            foreach (var name in SavedNames().CountBy(name => name).Where(name => name.Value > 1))
                problems.Add($"saves remember the node {name.Key}, but {name.Value} are called so in this graph and those within it");
    }

    bool IsWithinItself => WithAllWithin().Exists(graph => graph.nodes.Exists(node => node.Within == this));

    bool Knows(string name) => (LooksWithin ? WithAllWithin() : [(TGraph)this]).Exists(graph => graph.nodes.Exists(node => node.guid == name));

    /// <summary>This graph and all that it embeds, each once.</summary>
    public List<TGraph> WithAllWithin()
    {
        var found = new List<TGraph> { (TGraph)this };
        for (var i = 0; i < found.Count; i++)
            foreach (var node in found[i].nodes)
                if (node.Within is { } graph && !found.Contains(graph))
                    found.Add(graph);
        return found;
    }

    IEnumerable<string> SavedNames() =>
        nodes.SelectMany(node => node.Within?.SavedNames() ?? (node.GetType().IsDefined(typeof(NamedAttribute), true) ? [node.guid] : []));
}
