using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>Lets the scene add, remove and ask for quests.</summary>
public sealed class QuestHandler : SceneComponent
{
    public SceneEvent<Quest?> OnHasQuestTrueEvent = new();
    public SceneEvent<Quest?> OnHasQuestFalseEvent = new();

    /// <summary>It is made and doesn't run yet: whoever has something to put into its data does so now.</summary>
    public SceneEvent<Quest> OnQuestCreatedEvent = new();

    /// <summary>Carries the quest that the list has now: the new one, or the same that was there before.</summary>
    public SceneEvent<Quest> OnQuestAddedEvent = new();
    public SceneEvent<Quest> OnQuestRemovedEvent = new();
    public SceneEvent<Quest> OnQuestMaxAmountExceedEvent = new();
    public SceneEvent<Quest> OnQuestMaxAmountNotExceedEvent = new();

    /// <summary>For the quests that it makes; without one, each gets its own.</summary>
    string _ID = "";
    QuestSO? _questSO;

    /// <summary>Whoever gives them.</summary>
    UnitSO? _questUnitSO;
    QuestsSO? _questsSO;

    /// <summary>Holds how many quests the list may have.</summary>
    SavedValueSO? _maxAmount_savedValueSO;

    public void AddQuest() => AddQuest(_questSO!);
    public void AddQuest(QuestSO questSO) => AddQuest(questSO, _questUnitSO!);
    public void AddQuest(QuestSO questSO, UnitSO questGiverSO) => AddQuest(questSO, questGiverSO, _questsSO);

    public void AddQuest(QuestSO questSO, UnitSO questGiverSO, QuestsSO? questsSO)
    {
        var quest = new Quest(questSO, _ID) { QuestGiver = new(questGiverSO) };
        OnQuestCreatedEvent.Invoke(quest);
        AddQuest(quest, questsSO);
    }

    public void AddQuest(Quest quest) => AddQuest(quest, _questsSO);

    public void AddQuest(Quest quest, QuestsSO? questsSO)
    {
        GameEventsSystem.Trigger(new EVENT_Quest_Add(quest, questsSO));
        if ((quest.IsComplete ? quest : FindSame(quest, questsSO)) is { } held)
            OnQuestAddedEvent.Invoke(held);
        else
            GameLog.LogError($"QuestHandler: no list took the quest {quest.SOID}");
    }

    public void RemoveQuest() => RemoveQuest(_questSO!);

    public void RemoveQuest(QuestSO questSO)
    {
        if (Find(questSO) is { } quest)
            RemoveQuest(quest, _questsSO);
    }

    public void RemoveQuest(Quest quest) => RemoveQuest(quest, _questsSO);

    public void RemoveQuest(Quest quest, QuestsSO? questsSO)
    {
        GameEventsSystem.Trigger(new EVENT_Quest_Remove(quest, questsSO));
        OnQuestRemovedEvent.Invoke(quest);
    }

    public void HasQuest()
    {
        if (Find(_questSO!) is { } quest)
            OnHasQuestTrueEvent.Invoke(quest);
        else
            OnHasQuestFalseEvent.Invoke(null);
    }

    public void HasQuest(Quest quest) => HasQuest(quest, _questsSO!);
    public void HasQuest(Quest quest, QuestsSO questsSO) => (Quests.Get(questsSO).HasQuest(quest) ? OnHasQuestTrueEvent : OnHasQuestFalseEvent).Invoke(quest);

    public void CheckMaxQuestAmount(Quest quest) =>
        (_maxAmount_savedValueSO!.Value <= Quests.Get(_questsSO!).Playable.Count ? OnQuestMaxAmountExceedEvent : OnQuestMaxAmountNotExceedEvent).Invoke(quest);

    Quest? Find(QuestSO questSO) => Quests.Get(_questsSO!).GetQuest(questSO, new(_questUnitSO!));

    /// <summary>In the list, or without one in any.</summary>
    static Quest? FindSame(Quest quest, QuestsSO? questsSO) =>
        questsSO is not null ? Quests.Get(questsSO).GetQuest(quest)
        : PlayerData.Data.ServiceLocator.GetList<Quests>()?.Select(quests => quests.GetQuest(quest)).FirstOrDefault(held => held is not null);
}
