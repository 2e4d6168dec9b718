namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Runs its children each time the player has been given something. The blackboard then tells what.</summary>
public sealed class GB_Node_REWARDS_OnRewardsEvent : GameBehaviourNodeSO
{
    string _saveID = StructureKey.REWARD_DATA;

    public override string Title => "On rewards event";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        Listen<EVENT_OnRewardData>(gameEvent =>
        {
            Data.Set(_saveID, gameEvent.rewardData);
            ExecuteNext();
        });
    }

    public override void Execute() { }
}
