using ENGINE.CONTENT;

namespace ENGINE.GRAPHS;

/// <summary>What a node does with the steps that are written after it.</summary>
public enum NodeFlow
{
    /// <summary>Runs all its children: branches first, then the next step.</summary>
    ALL,

    /// <summary>Runs its first child or its second.</summary>
    YES_NO,

    /// <summary>Runs one of its children.</summary>
    CHOICE,

    /// <summary>Never runs children: the next step hangs beside it.</summary>
    PASSED_OVER,

    /// <summary>A jump or an end: no step can follow.</summary>
    END,
}

/// <summary>
/// A node of any graph: what the content writes as a step. Graph assets hold authored nodes that are never run;
/// a run works on a copy in which every node has one parent only.
/// </summary>
public abstract class GraphNode
{
    static int _lastNumber;

    /// <summary>Its name in the content, kept by every copy.</summary>
    [Unwritten] public string guid = "";

    /// <summary>Unique to each copy.</summary>
    [field: NonSerialized] public int Number { get; } = Interlocked.Increment(ref _lastNumber);

    /// <summary>How the content's steps hang together here; it may depend on what the node is filled with.</summary>
    public virtual NodeFlow Flow => NodeFlow.ALL;

    public virtual int ChildCount => 0;
    public virtual GraphNode ChildAt(int index) => throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>Hangs a node below this one, after those that are there; false where there is no place for it.</summary>
    public virtual bool TryAdd(GraphNode child) => false;

    public override string ToString() => $"{GetType().Name} \"{guid}\"";
}

/// <summary>A node with any number of children of its own family.</summary>
public abstract class GraphNode<TNode> : GraphNode where TNode : GraphNode
{
    [Unwritten] public List<TNode> childrens = [];

    public override int ChildCount => childrens.Count;
    public override GraphNode ChildAt(int index) => childrens[index];

    public override bool TryAdd(GraphNode child)
    {
        if (child is TNode node)
            childrens.Add(node);
        return child is TNode;
    }
}
