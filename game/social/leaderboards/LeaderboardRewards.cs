using ENGINE.CONTENT;

namespace GAME.NET;

/// <summary>What the places of a board bring.</summary>
[Serializable]
public sealed class LeaderboardRewards
{
    List<LeaderboardReward> _items = [];

    public List<LeaderboardReward> Items => _items;

    /// <summary>Places further down may have none.</summary>
    public LeaderboardReward? Get(int index) => _items.Find(reward => reward.index == index);
}

/// <summary>What one place brings. The first is 1.</summary>
[Serializable, Row("index", "rewards")]
public sealed class LeaderboardReward
{
    public int index;
    public List<GeneratedSerializedReward> rewards = [];
}
