using ENGINE;
using GAME.CORE.GRAPHS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>A graph that scripts a piece of the game's flow: start-up, a level, the way between scenes.</summary>
public sealed class GameBehaviourSO : FlowGraphSO<GameBehaviourNodeSO, GameBehaviourSO>
{
    protected override string Kind => "Game behaviour tree";

    /// <summary>Binds a copy to its blackboard until the life around it ends. A sub-graph shares its parent's blackboard.</summary>
    public void Init(Structure data, bool isSubTree, Lifetime? runner = null)
    {
        if (!isSubTree)
            data.Set(StructureKey.PARENT, this);
        Bind(data, runner);
    }

    protected override void InitWithin(GameBehaviourSO around) => Init(around.Data, isSubTree: true);
}
