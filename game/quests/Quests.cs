using System.Collections;
using ENGINE.DRAWING;
using SERIALIZATION;

namespace GAME.RPG.QUEST;

/// <summary>A list of quests: a log, a notice board.</summary>
public sealed class QuestsSO : LocalizationSO
{
    /// <summary>What makes two quests the same: their own ID and giver, or the asset and the kind of giver.</summary>
    public enum CheckIDType { QUEST_ID, QUEST_SO_ID }

    Sprite? _icon;
    CheckIDType _checkIDType;

    public Sprite? Icon => _icon;
    public CheckIDType CheckID => _checkIDType;

    /// <summary>Drops all that the player has of it.</summary>
    public void Clear() => Quests.Get(this).Clear();
}

/// <summary>The quests of one list, in the order in which they came.</summary>
[Serializable]
public sealed class Quests : IEnumerable<Quest>, IAfterLoad
{
    [field: NonSerialized] public event Action<Quest>? OnQuestAdded;
    [field: NonSerialized] public event Action<Quest>? OnQuestRemoved;

    /// <summary>The state of one of them was set.</summary>
    [field: NonSerialized] public event Action<Quest>? OnQuestChanged;

    public string ID;
    [NonSerialized] QuestsSO? _questListSO;
    readonly List<Quest> _questList = [];

    // Belongs to the saved form.
#pragma warning disable CS0414
    int index = -1;
#pragma warning restore CS0414

    /// <summary>Belongs to the loaded save at once, unless that has the list already.</summary>
    public Quests(QuestsSO questListSO)
    {
        (ID, _questListSO) = (questListSO.ID, questListSO);
        Register();
    }

    public QuestsSO? QuestListSO => _questListSO ??= GameResources.GetData<QuestsSO>(ID);
    public List<Quest> QuestList => _questList;

    /// <summary>Without those whose asset the game no longer has: nobody can play them, hand them in or drop them.</summary>
    public List<Quest> Playable => _questList.FindAll(static quest => quest.QuestSO is not null);

    /// <summary>The loaded save's list.</summary>
    public static Quests Get(QuestsSO questsSO) => GameServices.Get<Quests>(questsSO.ID) ?? new Quests(questsSO);

    public void Register() => GameServices.Register(this, ID);

    /// <summary>False when the list has the same already.</summary>
    public bool Add(Quest quest)
    {
        if (HasQuest(quest))
            return false;
        _questList.Add(quest);
        quest.OnInternalStateChangeEvent += OnInternalStateChange;
        PlayerData.IsWorthSaving = true;
        OnQuestAdded?.Invoke(quest);
        return true;
    }

    /// <summary>Removes this very quest; false when the list has none, or another that is the same.</summary>
    public bool Remove(Quest? quest)
    {
        if (quest is null || !_questList.Remove(quest))
            return false;
        PlayerData.IsWorthSaving = true;
        LetGo(quest);
        return true;
    }

    public void Clear()
    {
        Quest[] removed = [.. _questList];
        _questList.Clear();
        foreach (var quest in removed)
            LetGo(quest);
    }

    /// <summary>The listed quest that is the same by the list's own rule.</summary>
    public Quest? GetQuest(Quest quest) => QuestListSO?.CheckID switch
    {
        QuestsSO.CheckIDType.QUEST_ID => GetQuest(quest.ID, quest.QuestGiver),
        QuestsSO.CheckIDType.QUEST_SO_ID => _questList.Find(listed => listed.SOID == quest.SOID && IsOfKind(listed, quest.QuestGiver)),
        _ => null,
    };

    public Quest? GetQuest(string ID, QuestGiver? questGiver) => _questList.Find(quest => quest.ID == ID && quest.QuestGiver?.Equals(questGiver) == true);

    /// <summary>One from such a giver, whichever of them it was.</summary>
    public Quest? GetQuest(QuestSO? questSO, QuestGiver? questGiver) => _questList.Find(quest => quest.SOID == questSO?.ID && IsOfKind(quest, questGiver));

    public bool HasQuest(Quest quest) => GetQuest(quest) is not null;
    public bool HasQuest(QuestSO questSO, QuestGiver? questGiver) => GetQuest(questSO, questGiver) is not null;

    /// <summary>Whoever gave it.</summary>
    public bool HasQuest(QuestSO questSO) => _questList.Exists(quest => quest.SOID == questSO.ID);

    public List<Quest> GetFilteredQuestsList(Predicate<Quest> predicate) => _questList.FindAll(predicate);

    /// <summary>Also visits what is added on the way.</summary>
    public IEnumerator<Quest> GetEnumerator()
    {
        for (var i = 0; i < _questList.Count; i++)
            yield return _questList[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void IAfterLoad.OnAfterLoad()
    {
        _questList.RemoveAll(quest => quest is null);
        foreach (var quest in _questList)
            quest.OnInternalStateChangeEvent += OnInternalStateChange;
    }

    void LetGo(Quest quest)
    {
        quest.OnInternalStateChangeEvent -= OnInternalStateChange;
        quest.Remove();
        OnQuestRemoved?.Invoke(quest);
    }

    void OnInternalStateChange(Quest quest) => OnQuestChanged?.Invoke(quest);

    static bool IsOfKind(Quest quest, QuestGiver? giver) => giver is not null && quest.QuestGiver?.SOID == giver.SOID;
}
