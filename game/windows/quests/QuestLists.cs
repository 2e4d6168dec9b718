using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>What a quest wants, whom it is about and what it pays, as rows with a picture and a number.</summary>
static class QuestLists
{
    /// <summary>Fills the three lists from the values that the quest holds, and says which have rows.</summary>
    public static (bool Items, bool Enemies, bool Rewards) Show(Quest quest, ScrollView itemsView, ScrollView enemiesView, ScrollView rewardsView)
    {
        var (items, enemies, rewards) = Read(quest);
        itemsView.CreateNodes(items, null);
        enemiesView.CreateNodes(enemies, null);
        rewardsView.CreateNodes(rewards, null);
        return (items.Count > 0, enemies.Count > 0, rewards.Count > 0);
    }

    /// <summary>The same in words.</summary>
    public static (string Wanted, string Paid) Tell(Quest quest)
    {
        var (items, enemies, rewards) = Read(quest);
        return (List([.. items.Select(static item => (item.ItemSO?.Title, item.Amount)), .. enemies.Select(static unit => (unit.UnitSO?.Title, (float)unit.Value))]),
            List(RewardsManager.GetRewardsInfo(rewards).Select(static reward => ((string?)reward.title, reward.amount))));

        static string List(IEnumerable<(string? Title, float Amount)> things) =>
            string.Join(", ", things.Select(static thing => $"{thing.Title} × {ItemData.TextOf(thing.Amount)}"));
    }

    static (List<ItemContainer>, List<GeneratedUnit>, List<GeneratedSerializedReward>) Read(Quest quest)
    {
        List<ItemContainer> items = [];
        List<GeneratedUnit> enemies = [];
        List<GeneratedSerializedReward> rewards = [];
        foreach (var parameter in quest.QuestSO?.Parameters ?? [])
            switch (parameter.type, quest.Data.Get(parameter.ID))
            {
                case (QuestParameterType.ITEMS, List<ItemContainer> wanted): items = wanted; break;
                case (QuestParameterType.GENERATED_UNIT, GeneratedUnit unit): enemies.Add(unit); break;
                case (QuestParameterType.REWARDS, List<GeneratedSerializedReward> paid): rewards = paid; break;
            }
        return (items, enemies, rewards);
    }
}

/// <summary>Whom to find, and how many of them.</summary>
public sealed class META_UI_NODE_QuestEnemyInfoNode : SceneComponent
{
    Image _image_Icon = null!;
    LocalizationText _text_Amount = null!;

    public void Init(object? data)
    {
        if (data is not GeneratedUnit unit)
            return;
        _image_Icon.Sprite = unit.UnitSO?.Icon;
        _text_Amount.Set(0, ItemData.TextOf(unit.Value), false);
    }
}

/// <summary>What to bring, and how much of it.</summary>
public sealed class META_UI_NODE_QuestItemInfoNode : SceneComponent
{
    Image _image_Icon = null!;
    LocalizationText _text_Amount = null!;

    public void Init(ItemContainer data)
    {
        _image_Icon.Sprite = data.ItemSO?.Icon;
        _text_Amount.Set(0, ItemData.TextOf(data.Amount), false);
    }
}

/// <summary>What it pays, and how much of it.</summary>
public sealed class META_UI_NODE_QuestRewardInfoNode : SceneComponent
{
    Image _image_Icon = null!;
    LocalizationText _text_Amount = null!;

    public void Init(GeneratedSerializedReward data)
    {
        _image_Icon.Sprite = data.RewardSO?.Icon;
        _text_Amount.Set(0, ItemData.TextOf(data.Value), false);
    }
}
