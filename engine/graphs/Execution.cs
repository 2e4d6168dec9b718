namespace ENGINE.GRAPHS;

/// <summary>
/// Runs nodes inside one another up to a limit, so that a graph that jumps into its own path ends that
/// branch and not the program.
/// </summary>
public static class Execution
{
    public const int Deepest = 1000;

    static readonly GraphNode?[] _path = new GraphNode?[Deepest];
    static int _depth;

    /// <summary>How long the path may get: short while a branch that has run into itself ends.</summary>
    static int _longest = Deepest;

    /// <summary>A node is at work at this moment.</summary>
    public static bool IsRunning => _depth > 0;

    /// <summary>Runs a node's action unless too many already stand on the way to it.</summary>
    public static void Run<TNode>(TNode node, object? graph, Action<TNode> action) where TNode : GraphNode
    {
        if (_depth >= _longest)
        {
            if (_longest == Deepest)
                EndCircle(node, graph);
            return;
        }
        _path[_depth++] = node;
        try
        {
            action(node);
        }
        finally
        {
            _path[--_depth] = null;
            if (_depth < _longest)
                _longest = Deepest;
        }
    }

    /// <summary>Lets nothing more run below the first node that comes again: each further branch there would go round as often.</summary>
    static void EndCircle(GraphNode node, object? graph)
    {
        Log.Error($"{node} runs into itself {Deepest} times; this branch ends here", graph);
        var first = Array.FindIndex(_path, known => Array.IndexOf(_path, known) != Array.LastIndexOf(_path, known));
        if (first >= 0)
            _longest = first + 1;
    }

    /// <summary>Enters a graph from outside (an event, a wait, the scene): a failure is logged and ends here.</summary>
    public static void Enter<TNode>(TNode node, object? graph, Lifetime run, Action<TNode> action) where TNode : GraphNode
    {
        if (!run.IsOver)
            Enter(node, graph, action);
    }

    /// <summary>The same for a run that is known to go on. Says whether it went well.</summary>
    public static bool Enter<TNode>(TNode node, object? graph, Action<TNode> action) where TNode : GraphNode
    {
        try
        {
            Run(node, graph, action);
        }
        catch (LifeEnded)
        {
        }
        // Asked before the path is taken back: its last node is the one that failed.
        catch (Exception failure) when (_path[_depth - 1] is { } failing)
        {
            Log.Failure(failure, failing);
            return false;
        }
        return true;
    }
}
