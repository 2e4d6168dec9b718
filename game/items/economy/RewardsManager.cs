using ENGINE.DRAWING;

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

    public static void AddReward(RewardSO? rewardSO, List<RewardData> rewardsDatas, bool invoke, float amountMod)
    {
        switch (rewardSO?.RewardType)
        {
            case RewardSO.RewardBonusType.ITEM when rewardSO.IsRandomOne:
                if (rewardSO.GeneratedItems.Count > 0)
                    AddGeneratedItem(rewardSO.GeneratedItems[GameRandom.GetInt(0, rewardSO.GeneratedItems.Count)], rewardsDatas, invoke, amountMod);
                break;
            case RewardSO.RewardBonusType.ITEM:
                foreach (var item in rewardSO.GeneratedItems)
                    AddGeneratedItem(item, rewardsDatas, invoke, amountMod);
                break;
            case RewardSO.RewardBonusType.UNIT:
                foreach (var unit in rewardSO.Units)
                    Add(unit, unit.Icon, 1, _ => MetaGameManager.MetaData.AddRewardUnit(unit), new Stats(unit.BasicParameters));
                break;
            case RewardSO.RewardBonusType.SAVED_VALUE:
                foreach (var counter in rewardSO.SavedValues)
                    Add(counter, counter.Icon, rewardSO.Amount.Value * amountMod, value => counter.SavedValue.Value += value);
                break;
            case RewardSO.RewardBonusType.LEVEL:
                foreach (var level in rewardSO.Levels)
                    Add(level, level.Icon, 1, _ => MetaGameManager.MetaData.AddLevel(level));
                break;
            case RewardSO.RewardBonusType.PARAMETER:
                foreach (var generated in rewardSO.Parameters)
                {
                    var parameter = generated.Generate();
                    parameter.Value *= amountMod;
                    if (invoke)
                        MetaGameManager.MetaData.AddStatsParameter(parameter);
                    rewardsDatas.Add(new(parameter.BaseParameterSO, parameter.BaseParameterSO?.Icon, parameter.Value, parameter));
                }
                break;
            case RewardSO.RewardBonusType.KEY_POINT:
                foreach (var keyPoint in rewardSO.KeyPoints)
                    Add(keyPoint, keyPoint.Icon, 1, _ => keyPoint.SaveKeyPoint());
                break;
            case RewardSO.RewardBonusType.STATISTICS:
                foreach (var statistic in rewardSO.Statistics)
                    Add(statistic, statistic.Icon, 1, statistic.AddValue);
                break;
            case RewardSO.RewardBonusType.TIMED_VALUE:
                foreach (var counter in rewardSO.TimedValues)
                    Add(counter, counter.Icon, rewardSO.Amount.Value * amountMod, value => counter.TimedValue.Value += value);
                break;
        }

        void Add(LocalizationSO asset, Sprite? icon, float amount, Action<float> give, Stats? stats = null)
        {
            if (invoke)
                give(amount);
            rewardsDatas.Add(new(asset, icon, amount, asset, stats));
        }
    }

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
