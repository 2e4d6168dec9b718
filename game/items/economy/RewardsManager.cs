namespace GAME.ITEMS.ECONOMY;

/// <summary>Turns rewards into what they give.</summary>
public static class RewardsManager
{
    public static void AddRewards(List<RewardSO> rewards, float modifier) { if (rewards.Count > 0) throw new NotImplementedException(); }
}
