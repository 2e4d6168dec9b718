using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.CORE.GRAPHS;

/// <summary>
/// A graph as the content writes it, and the copy of it that runs. The authored asset is never bound or
/// executed; a copy owns its nodes, its waits and its listeners.
/// </summary>
public abstract class FlowGraphSO<TNode, TGraph> : LocalizationSO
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

    /// <summary>Binds a copy to its data. A sub-graph lives inside the life of the graph that holds it.</summary>
    protected void Bind(Structure data, Lifetime? parentLife = null)
    {
        Dispose();
        _data = data;
        _life = parentLife is null ? new Lifetime(this) : parentLife.Child();
        Graph.Visit<TNode>(rootNode, node => node.Init((TGraph)this));
    }

    /// <summary>Ends the run: no listener, wait or sub-graph of it does anything any more.</summary>
    public void Dispose()
    {
        if (_life.IsOver)
            return;
        Graph.Visit<TNode>(rootNode, static node => node.OnDispose());
        _life.End();
    }

    /// <summary>Runs the graph from its root.</summary>
    public void Execute()
    {
        if (rootNode is { } root)
            Execution.Enter(root, this, _life, static node => node.Execute());
    }

    public List<TNode> GetChildren(TNode parent) => parent.childrens;
}
