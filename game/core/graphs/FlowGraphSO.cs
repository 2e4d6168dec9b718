using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.CORE.GRAPHS;

/// <summary>
/// A graph as the content writes it, and the copy of it that runs. The authored asset is never bound or
/// executed; a copy owns its nodes, its waits and its listeners.
/// </summary>
public abstract class FlowGraphSO<TNode, TGraph> : LocalizationSO, IChecked
    where TNode : FlowNode<TNode, TGraph>
    where TGraph : FlowGraphSO<TNode, TGraph>
{
    public TNode? rootNode;

    [NonSerialized] List<TNode>? _nodes;
    [NonSerialized] Structure? _data;
    [NonSerialized] Lifetime _life = Lifetime.Over;

    /// <summary>Every node, each before its children.</summary>
    public List<TNode> nodes => _nodes ??= Graph.ListOf(rootNode);

    /// <summary>What the nodes of one run share.</summary>
    public Structure Data => _data!;

    /// <summary>Lasts from binding to disposal, and ends with the graph that embeds this one.</summary>
    public Lifetime Life => _life;

    /// <summary>What stands before the name in the message about a missing root.</summary>
    protected abstract string Kind { get; }

    /// <summary>A copy to run; none without a root.</summary>
    public TGraph? Clone()
    {
        if (rootNode is null)
        {
            Log.Error($"{Kind} {Name} dont have root node!", this);
            return null;
        }
        var clone = (TGraph)MemberwiseClone();
        clone.rootNode = Copier.Copy(rootNode);
        (clone._nodes, clone._data, clone._life) = (null, null, Lifetime.Over);
        return clone;
    }

    /// <summary>Binds a copy to its data, at most until the life around it ends: its runner's, or that of the node that holds it.</summary>
    protected void Bind(Structure data, Lifetime? parentLife = null)
    {
        Dispose();
        _data = data;
        _life = parentLife is null ? new Lifetime(this) : parentLife.Child();
        _life.OnEnd(() => Graph.Visit<TNode>(rootNode, static node => node.OnDispose()));
        Graph.Visit<TNode>(rootNode, node => node.Init((TGraph)this));
    }

    /// <summary>Ends the run: no listener, wait or sub-graph of it does anything any more.</summary>
    public void Dispose() => _life.End();

    /// <summary>Runs the graph from its root.</summary>
    public void Execute()
    {
        if (rootNode is { } root)
            Execution.Enter(root, this, _life, static node => node.Execute());
    }

    public List<TNode> GetChildren(TNode parent) => parent.childrens;

    /// <summary>The first node of that name, entering sub-graphs where they stand.</summary>
    public TNode? GetNodeByGUID(string guid)
    {
        foreach (var node in nodes)
        {
            if (node.guid == guid)
                return node;
            if (node.Within?.GetNodeByGUID(guid) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All nodes of exactly that class, those of sub-graphs in their place; works on authored graphs too.</summary>
    public List<T> GetNodeByType<T>() where T : TNode
    {
        var found = new List<T>();
        foreach (var node in nodes)
            if (node.Within is { } graph)
                found.AddRange(graph.GetNodeByType<T>());
            else if (node.GetType() == typeof(T))
                found.Add((T)node);
        return found;
    }

    public void Check(Problems problems)
    {
        if (Embeds(this, []))
            problems.Add("the graph contains itself through its sub-graphs");
    }

    bool Embeds(FlowGraphSO<TNode, TGraph> wanted, HashSet<TGraph> seen) =>
        nodes.Any(node => node.Within is { } graph && (graph == wanted || (seen.Add(graph) && graph.Embeds(wanted, seen))));
}
