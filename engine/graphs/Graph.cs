namespace ENGINE.GRAPHS;

/// <summary>Walks and look-ups that every family of graphs shares. All go depth first, a node before its children.</summary>
public static class Graph
{
    public static void Visit<TNode>(GraphNode? root, Action<TNode> visit) where TNode : GraphNode
    {
        if (root is null)
            return;
        visit((TNode)root);
        for (var i = 0; i < root.ChildCount; i++)
            Visit(root.ChildAt(i), visit);
    }

    /// <summary>All nodes below and with the root.</summary>
    public static List<TNode> ListOf<TNode>(TNode? root) where TNode : GraphNode
    {
        var nodes = new List<TNode>();
        Visit<TNode>(root, nodes.Add);
        return nodes;
    }
}
