namespace ENGINE.GRAPHS;

/// <summary>
/// A node of any graph: what the content writes as a step. Graph assets hold authored nodes that are never run;
/// a run works on a copy in which every node has one parent only.
/// </summary>
public abstract class GraphNode
{
    /// <summary>Its name in the content, kept by every copy.</summary>
    public string guid = "";

    public virtual int ChildCount => 0;
    public virtual GraphNode ChildAt(int index) => throw new ArgumentOutOfRangeException(nameof(index));
}

/// <summary>A node with any number of children of its own family.</summary>
public abstract class GraphNode<TNode> : GraphNode where TNode : GraphNode
{
    public List<TNode> childrens = [];

    public override int ChildCount => childrens.Count;
    public override GraphNode ChildAt(int index) => childrens[index];
}
