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

    /// <summary>All nodes below and with the root, each once: in the content, several may lead to the same.</summary>
    public static List<TNode> ListOf<TNode>(TNode? root) where TNode : GraphNode
    {
        var nodes = new HashSet<TNode>(ReferenceEqualityComparer.Instance);
        Visit<TNode>(root, node => nodes.Add(node));
        return [.. nodes];
    }
}
