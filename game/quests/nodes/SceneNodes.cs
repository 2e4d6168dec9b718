using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Takes the first branch in a scene, the second in any other.</summary>
public sealed class Q_Node_SCENE_IsScene : QuestNodeSO
{
    SceneSO _sceneSO = null!;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => $"Is current scene {_sceneSO?.ID} (left <-- is true, right --> is false)";
    public override void Execute() => ExecuteChild(_sceneSO.IsCurrent ? 0 : 1);
}

/// <summary>Leads the player to the next level. The quest goes on there at its last save point.</summary>
public sealed class Q_Node_SCENE_LoadNextScene : QuestNodeSO
{
    public override NodeFlow Flow => NodeFlow.END;
    public override string Title => "Load next scene";

    public override void Execute()
    {
        if (SceneManager.instance is not { } manager)
            GameLog.LogError("Q_Node_SCENE_LoadNextScene: SceneManager is not exist!");
        else if (Levels.Instance.Next is not { } level)
            GameLog.LogError("Q_Node_SCENE_LoadNextScene: Next scene is not set!");
        else
            manager.LoadScene(level.LevelSO?.SceneSO);
    }
}
