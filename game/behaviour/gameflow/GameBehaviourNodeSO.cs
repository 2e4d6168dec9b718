using ENGINE.CONTENT;
using GAME.CORE.GRAPHS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>A step of the graphs that script the flow of the game.</summary>
[Family("GB_Node_")]
public abstract class GameBehaviourNodeSO : FlowNode<GameBehaviourNodeSO, GameBehaviourSO>
{
    /// <summary>What the blackboard holds under a name. If there is nothing any more, the log says so.</summary>
    protected T? Find<T>(string key, bool isError = false) where T : class
    {
        if (Data.Get(key) is T found)
            return found;
        var text = $"{GetType().Name}: {(Data.Contain(key) ? "No data in parameter" : "Data dont contain parameter")}: {key}";
        if (isError)
            GameLog.LogError(text);
        else
            GameLog.Log(text);
        return null;
    }
}

/// <summary>Where a graph begins.</summary>
[Root]
public sealed class GameBehaviourRootNode : GameBehaviourNodeSO
{
    public override string Title => "Root node";
    public override void Execute() => ExecuteNext();
}
