using ENGINE.DRAWING;

namespace GAME.ITEMS.ECONOMY;

/// <summary>One thing that was given or would be, for windows and effects that show it.</summary>
public sealed class RewardData(Sprite? icon, string title, string description, float amount, object? data, Stats? stats = null)
{
    public readonly Sprite? icon = icon;
    public readonly string title = title;
    public readonly string description = description;
    public readonly float amount = amount;
    public readonly Stats? stats = stats;

    /// <summary>What it is about.</summary>
    public readonly object? data = data;

    public RewardData(Sprite? icon, string title, string description, float amount, object? data, List<GeneratedBaseParameter> parameters)
        : this(icon, title, description, amount, data, new Stats(parameters)) { }

    /// <summary>Called and described as an asset is.</summary>
    public RewardData(LocalizationSO? asset, Sprite? icon, float amount, object? data, Stats? stats = null)
        : this(icon, asset?.Title ?? "", asset?.FullDescription ?? "", amount, data, stats) { }
}

/// <summary>Something was given.</summary>
public sealed class EVENT_OnRewardData(List<RewardData> rewardData) : GameEvent
{
    public readonly List<RewardData> rewardData = rewardData;
}

/// <summary>Gathers what several rewards give, or would give.</summary>
public sealed class RewardsInfo(RewardsInfo.RewardAddType rewardAddType)
{
    public enum RewardAddType { NONE, ADD }

    readonly List<RewardData> _items = [];
    List<GeneratedReward> _generatedRewards = [];

    public List<RewardData> Items => _items;
    public List<GeneratedReward> GeneratedRewards => _generatedRewards;

    public void Add(List<GeneratedReward> rewards)
    {
        _generatedRewards = rewards;
        foreach (var reward in rewards)
            Add(reward.rewardSO, reward.amount);
    }

    public void Add(RewardSO rewardSO, float amount) => RewardsManager.AddReward(rewardSO, _items, rewardAddType == RewardAddType.ADD, amount);
}
