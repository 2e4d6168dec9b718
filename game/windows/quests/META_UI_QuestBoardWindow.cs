using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Work that hangs on a board: a few notes, each of another kind, until somebody asks for new ones.</summary>
public sealed class META_UI_QuestBoardWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>What counts how often one may still ask.</summary>
    public SceneEvent<TimedValueSO> OnInitTimedValueEvent = new();

    // Whether anything hangs there.
    public SceneEvent OnHasQuestsEvent = new();
    public SceneEvent OnDontHasQuestsEvent = new();
    ScrollView _scrollView = null!;
    int _maxQuestInPool = 4;

    [NonSerialized] QuestsSO? _questsSO;
    [NonSerialized] Quests? _quests;
    [NonSerialized] QuestsGeneratorsSO? _questsGeneratorSO;
    [NonSerialized] TimedValueSO? _timedValueSO;
    [NonSerialized] Quest? _chosen;

    public void Init(Structure? structure)
    {
        _questsSO = structure?.Get(StructureKey.QUESTS) as QuestsSO;
        _timedValueSO = structure?.Get(StructureKey.TIMEDVALUE) as TimedValueSO;
        _questsGeneratorSO = structure?.Get(StructureKey.GENERATORS) as QuestsGeneratorsSO;
        if (_questsSO is null || _timedValueSO is null)
            return;
        _quests = Quests.Get(_questsSO);
        OnInitEvent.Invoke();
        OnInitTimedValueEvent.Invoke(_timedValueSO);
    }

    /// <summary>Hangs up new notes in place of the old ones, for as long as one may.</summary>
    public void GenerateQuests()
    {
        if (_quests is null || _timedValueSO is null || _timedValueSO.TimedValue.Value < 1)
            return;
        if (_questsGeneratorSO?.Draw(_maxQuestInPool) is not { Count: > 0 } drawn)
            return;
        _quests.Clear();
        drawn.ForEach(quest => _quests.Add(quest));
        _timedValueSO.TimedValue.Value -= 1;
    }

    /// <summary>The same for a board on which nothing hangs.</summary>
    public void GenerateFirstQuests()
    {
        if (_quests?.Playable.Count == 0)
            GenerateQuests();
    }

    /// <summary>One of the notes is always chosen.</summary>
    public void UpdateInfo()
    {
        var quests = _quests?.Playable ?? [];
        _scrollView.CreateNodes(quests, offer => _chosen = offer as Quest);
        (quests.Count > 0 ? OnHasQuestsEvent : OnDontHasQuestsEvent).Invoke();
        _scrollView.Nodes.Find(row => row.GetData<Quest>() == (quests.Contains(_chosen!) ? _chosen : quests.FirstOrDefault()))?.OnAction();
    }

    /// <summary>Somebody takes it.</summary>
    public void RemoveQuestFromList(Quest quest)
    {
        _quests?.Remove(quest);
        UpdateInfo();
    }

    /// <summary>Nobody has taken it after all.</summary>
    public void ReturnQuestToList(Quest quest)
    {
        _quests?.Add(quest);
        UpdateInfo();
    }
}
