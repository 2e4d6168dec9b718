/*
 * Takes a spawner or a unit off the blackboard and disposes of it. The key goes first in both, so
 * that a later step doesn't find a disposed object under it.
 */
namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Takes away what fires a skill by itself.</summary>
public sealed class GB_Node_DISPOSE_WorldSkillSpawner : GameBehaviourNodeSO
{
    string _saveID = "WORLD_SKILL_SPAWNER_1";

    public override string Title => "Dispose world skill spawner";

    public override void Execute()
    {
        // Without a spawner under the key the branch ends here, and the children don't run.
        if (Find<WorldSkillSpawner>(_saveID) is not { } spawner)
            return;
        Data.Remove(_saveID);
        spawner.Dispose();
        ExecuteNext();
    }
}

/// <summary>Ends the life of somebody's body.</summary>
public sealed class GB_Node_DISPOSE_WorldUnit : WorldUnitNode
{
    public override string Title => "Dispose world unit";

    protected override bool Act(WorldUnit worldUnit)
    {
        Data.Remove(_saveID);
        worldUnit.Dispose();
        return true;
    }
}
