namespace GAME.ITEMS.ECONOMY;

/// <summary>Gives rewards, or tells what they would give. Both go the same way, so the number shown is the number given.</summary>
public static class RewardsManager
{
    public static List<RewardData> AddRewards(List<GeneratedReward> rewards) => Walk(rewards, reward => (reward.rewardSO, reward.amount), true);
    public static List<RewardData> AddReward(GeneratedReward reward) => AddRewards([reward]);
    public static List<RewardData> AddRewards(List<RewardSO> rewards, float amountMod) => Walk(rewards, reward => (reward, amountMod), true);
    public static List<RewardData> AddRewards(List<GeneratedSerializedReward> rewards, bool invoke) => Walk(rewards, reward => (reward.RewardSO, reward.Value), invoke);

    public static List<RewardData> GetRewardsInfo(RewardSO reward, float amountMod) => Walk([reward], each => (each, amountMod), false);
    public static List<RewardData> GetRewardsInfo(List<GeneratedSerializedReward> rewards) => AddRewards(rewards, false);
    public static List<RewardData> GetRewardsInfo(List<GeneratedReward> rewards) => Walk(rewards, reward => (reward.rewardSO, reward.amount), false);
    public static RewardData? GetRewardsInfo(GeneratedReward reward) => GetRewardsInfo([reward]).FirstOrDefault();

    public static void AddReward(RewardSO? rewardSO, List<RewardData> rewardsDatas, bool invoke, float amountMod) => rewardSO?.Give(rewardsDatas, invoke, amountMod);

    /// <summary>Nothing where chance decides against it.</summary>
    public static void AddGeneratedItem(GeneratedItemContainer generator, List<RewardData> rewardsDatas, bool invoke, float amountMod)
    {
        if (generator.Generate() is not { } stack)
            return;
        stack.Amount *= amountMod;
        if (invoke)
            MetaGameManager.MetaData.AddRewardToStorage(stack);
        rewardsDatas.Add(new(generator.ItemSO, generator.ItemSO.Icon, stack.Amount, stack, stack.Stats));
    }

    static List<RewardData> Walk<T>(List<T> rewards, Func<T, (RewardSO?, float)> read, bool invoke)
    {
        var given = new List<RewardData>();
        foreach (var reward in rewards)
        {
            var (rewardSO, amountMod) = read(reward);
            AddReward(rewardSO, given, invoke, amountMod);
        }
        return given;
    }
}
