namespace ENGINE.GRAPHS;

/// <summary>
/// Runs nodes inside one another up to a limit, so that a graph that jumps into its own path ends that
/// branch and not the program.
/// </summary>
public static class Execution
{
    public const int Deepest = 1000;

    static int _depth;

    /// <summary>Runs a node's action unless too many already stand on the way to it.</summary>
    public static void Run<TNode>(TNode node, object? graph, Action<TNode> action) where TNode : GraphNode
    {
        if (_depth >= Deepest)
        {
            Log.Error($"{node.GetType().Name} \"{node.guid}\" runs into itself {Deepest} times; this branch ends here", graph);
            return;
        }
        _depth++;
        try
        {
            action(node);
        }
        finally
        {
            _depth--;
        }
    }

    /// <summary>Enters a graph from outside (an event, a wait, the scene): a failure is logged and ends here.</summary>
    public static void Enter<TNode>(TNode node, object? graph, Lifetime run, Action<TNode> action) where TNode : GraphNode
    {
        if (run.IsOver)
            return;
        try
        {
            Run(node, graph, action);
        }
        catch (LifeEnded)
        {
        }
        catch (Exception failure)
        {
            Log.Error($"{node.GetType().Name} \"{node.guid}\": {failure}", graph);
        }
    }
}
