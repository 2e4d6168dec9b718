using System.Collections.Concurrent;

namespace ENGINE.CONTENT;

/// <summary>The names of nodes, and the fields that speak of them. Graphs of one class may jump into each other.</summary>
sealed class Jumps
{
    readonly ConcurrentDictionary<(Type Graph, string Name), bool> _nodes = new();
    readonly ConcurrentBag<(Type Graph, Entry Wanted)> _wanted = [];

    public void Add(Type graph, string name) => _nodes[(graph, name)] = true;
    public void Want(Type graph, Entry name) => _wanted.Add((graph, name));

    public void Check(Problems problems)
    {
        foreach (var (graph, wanted) in _wanted)
            if (!_nodes.ContainsKey((graph, wanted.Word)))
                problems.Add(wanted, $"there is no node {wanted.Word}{Closest.Hint(wanted.Word, _nodes.Keys.Where(node => node.Graph == graph).Select(node => node.Name))}");
    }
}
