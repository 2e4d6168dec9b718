using ENGINE;
using ENGINE.CONTENT;

using GAME.CORE.GRAPHS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>A graph that scripts a piece of the game's flow: start-up, a level, the way between scenes.</summary>
public sealed class GameBehaviourSO : FlowGraphSO<GameBehaviourNodeSO, GameBehaviourSO>, IChecked
{
    protected override string Kind => "Game behaviour tree";

    /// <summary>Binds a copy to its blackboard; a sub-graph shares its parent's and ends with it.</summary>
    public void Init(Structure data, bool isSubTree, Lifetime? parentLife = null)
    {
        if (!isSubTree)
            data.Set(StructureKey.PARENT, this);
        Bind(data, parentLife);
    }

    /// <summary>The first node of that name, entering sub-graphs where they stand.</summary>
    public GameBehaviourNodeSO? GetNodeByGUID(string guid)
    {
        foreach (var node in nodes)
        {
            if (node.guid == guid)
                return node;
            if (node is GB_Node_COMMON_SubTree { Tree: { } tree } && tree.GetNodeByGUID(guid) is { } found)
                return found;
        }
        return null;
    }

    public void Check(Problems problems)
    {
        if (Embeds(this, []))
            problems.Add("the graph contains itself through its sub-graphs");
    }

    bool Embeds(GameBehaviourSO wanted, HashSet<GameBehaviourSO> seen) => nodes.OfType<GB_Node_COMMON_SubTree>()
        .Any(node => node.Tree is { } tree && (tree == wanted || (seen.Add(tree) && tree.Embeds(wanted, seen))));

    /// <summary>All nodes of exactly that class, those of sub-graphs in their place; works on authored graphs too.</summary>
    public List<T> GetNodeByType<T>() where T : GameBehaviourNodeSO
    {
        var found = new List<T>();
        foreach (var node in nodes)
            if (node is GB_Node_COMMON_SubTree subTree)
                found.AddRange(subTree.Tree?.GetNodeByType<T>() ?? []);
            else if (node.GetType() == typeof(T))
                found.Add((T)node);
        return found;
    }
}
