using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Says which of the player's quests want such a thing, and how many, before it is sold or used up.</summary>
public sealed class ItemWanted : SceneComponent
{
    /// <summary>Tells whether one does.</summary>
    public SceneEvent<bool> OnWantedEvent = new();
    List<QuestsSO> _questsSO = [];
    LocalizationText _text = null!;

    public void Init(ItemContainer? stack)
    {
        List<string> quests = [];
        foreach (var quest in _questsSO.SelectMany(static list => Quests.Get(list).Playable))
            if (!quest.IsComplete && Find(quest, stack) is { } wanted)
                quests.Add(wanted.Amount > 1 ? $"{quest.QuestSO!.Title} ({ItemData.TextOf(wanted.Amount)})" : quest.QuestSO!.Title);
        _text.Set(0, string.Join(", ", quests), false);
        OnWantedEvent.Invoke(quests.Count > 0);
    }

    static ItemContainer? Find(Quest quest, ItemContainer? stack) =>
        quest.Data.Select(static value => value.Value).OfType<List<ItemContainer>>().SelectMany(static wanted => wanted).FirstOrDefault(wanted => wanted.SOID == stack?.SOID);
}
