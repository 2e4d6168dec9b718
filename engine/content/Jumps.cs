using System.Collections.Concurrent;

namespace ENGINE.CONTENT;

/// <summary>The name of a node, said by a step of a graph.</summary>
sealed record Jump(Thing Graph, bool IsAround, Entry Wanted);

/// <summary>The names of nodes, and the steps that speak of them.</summary>
sealed class Jumps
{
    readonly ConcurrentDictionary<(Thing Graph, string Name), bool> _nodes = new();

    public ConcurrentBag<Jump> All { get; } = [];

    public void Add(Thing graph, string name) => _nodes[(graph, name)] = true;
    public void Want(Thing graph, bool isAround, Entry name) => All.Add(new Jump(graph, isAround, name));

    public void Check(Jump jump, Problems problems)
    {
        var wanted = jump.Wanted.Word;
        if (!Reaches(jump, wanted))
            problems.Add(jump.Wanted, $"there is no node {wanted}{Closest.Hint(wanted, _nodes.Keys.Select(node => node.Name).Where(name => Reaches(jump, name)))}");
    }

    bool Reaches(Jump jump, string name) =>
        jump.Graph.Asset is INodeNames graph ? graph.HasNode(name, jump.IsAround) : _nodes.ContainsKey((jump.Graph, name));
}
