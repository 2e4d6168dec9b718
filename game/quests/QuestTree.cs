using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>Runs a quest in the scene, on a copy of its graph.</summary>
public sealed class QuestTree : SceneComponent
{
    /// <summary>All is bound, and nothing has run yet.</summary>
    public SceneEvent<QuestTree> OnInitEvent = new();
    public SceneEvent<Quest> OnQuestCompletedEvent = new();
    public SceneEvent<Quest> OnQuestFailedEvent = new();

    [NonSerialized] Quest? _quest;
    [NonSerialized] QuestSO? _tree;

    public Quest? Quest => _quest;
    public QuestSO? Tree => _tree;

    public void Init(Quest quest, bool autoStart)
    {
        Leave();
        _quest = quest;
        Object.Name = $"Quest_{quest.SOID}_({quest.ID})";
        var data = new Structure();
        data.Set(StructureKey.QUEST, quest);
        data.Set(StructureKey.QUEST_OBJECT, Object);
        data.AddFrom(quest.Data);
        InitTree(quest.QuestSO, data);
        quest.OnCompletedEvent += OnCompleted;
        quest.OnFailedEvent += OnFailed;
        OnInitEvent.Invoke(this);
        if (autoStart)
            StartQuest();
    }

    public void InitTree(QuestSO? treeSO, Structure data)
    {
        _tree?.Dispose();
        _tree = null;
        if (treeSO is null)
        {
            Log.Error($"Trying init quest tree with null TreeSO reference! {Utils.GetObjectFullPath(Object)}", this);
            return;
        }
        _tree = treeSO.Clone();
        data.Set(StructureKey.QUESTTREE, this);
        _tree?.Init(data, WhileExists);
    }

    /// <summary>Goes on at the last save point, or begins.</summary>
    public void StartQuest() => _tree?.Execute(_tree.GetNodeByGUID(_quest!.LastSavePointGUID));

    public void RemoveQuest()
    {
        if (_quest is not null)
            QuestSO.RemoveQuest(_quest, null);
    }

    /// <summary>Calls back after some seconds of game time, unless the runner is gone or switched off by then.</summary>
    public void WaitForSeconds(float seconds, Action? callback) => _ = Wait(seconds, callback);

    /// <summary>Ends all that the quest still waits for, when somebody drops it or its save is no longer played.</summary>
    internal void Drop()
    {
        _quest?.Waits.End();
        _tree?.Dispose();
    }

    protected override void OnDestroy()
    {
        if (_quest is { IsComplete: false })
            Drop();
        Leave();
    }

    async Work Wait(float seconds, Action? callback)
    {
        await WhileActive.Seconds(seconds);
        callback?.Invoke();
    }

    void Leave()
    {
        if (_quest is null)
            return;
        _quest.OnCompletedEvent -= OnCompleted;
        _quest.OnFailedEvent -= OnFailed;
        _quest = null;
    }

    void OnCompleted(Quest quest)
    {
        OnQuestCompletedEvent.Invoke(quest);
        RemoveQuest();
    }

    void OnFailed(Quest quest)
    {
        OnQuestFailedEvent.Invoke(quest);
        RemoveQuest();
    }
}
