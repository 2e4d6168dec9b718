namespace GAME.BEHAVIOUR.TREE;

/// <summary>Gives the player what the unit's defeat is worth.</summary>
public sealed class ACTION_REWARDS_AddRewardFromUnit : InstantAction
{
    public override string Title => "Add reward from unit";
    protected override void Act() => RewardsManager.AddRewards(Unit?.UnitSO?.Rewards ?? [], 1);
}
