using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Begins the chosen stage, for a try or for a thing that stands for one.</summary>
public sealed class META_UI_PANEL_EventStart : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>Whoever hears it makes the quest, and has it filled by <see cref="OnQuestAdded"/> before it runs.</summary>
    public SceneEvent<QuestSO> OnCreateQuestEvent = new();

    /// <summary>The quest knows all that it needs.</summary>
    public SceneEvent OnStartEventBeginEvent = new();

    /// <summary>There is no try left, but a thing that brings one.</summary>
    public SceneEvent OnStartQuestUseItemEvent = new();
    public SceneEvent OnStartQuestFailEvent = new();

    /// <summary>A stage of it runs already; another would be lost on the way.</summary>
    public SceneEvent OnStageRunsEvent = new();

    /// <summary>The festival has ended meanwhile.</summary>
    public SceneEvent OnOverEvent = new();
    TimedValueSO _timerValueSO = null!;
    ItemSO? _specialItemSO;

    /// <summary>Where the quests of stages are.</summary>
    QuestsSO? _questsSO;

    [NonSerialized] GameQuestEventStage? _currentStage;
    [NonSerialized] List<Storage> _storages = [];
    [NonSerialized] ItemContainer? _specialItemContainer;
    [NonSerialized] Storage? _from;

    bool IsOver => _currentStage?.gameQuestEventSO is { IsOver: true };

    public void Init(GameQuestEventStage stage)
    {
        _currentStage = stage;
        FillStorages();
        OnInitEvent.Invoke();
    }

    public void FillStorages() => _storages = MetaGameManager.MetaData.GetPlayerConnectedStorages();
    public void OnStartEventButtonClick() => StartEvent();

    public void StartEvent()
    {
        if (_currentStage is not { state: GameQuestEventStage.StageState.OPENED, gameQuestEventStageSO.QuestSO: var questSO })
            return;
        if (IsOver)
            OnOverEvent.Invoke();
        else if (_questsSO is not null && Quests.Get(_questsSO).HasQuest(questSO))
            OnStageRunsEvent.Invoke();
        else if (_timerValueSO.TimedValue.Value > 0)
            OnCreateQuestEvent.Invoke(questSO);
        else
            (FindSpecialItem() ? OnStartQuestUseItemEvent : OnStartQuestFailEvent).Invoke();
    }

    /// <summary>One of them for one try. It may have gone while the player was asked.</summary>
    public void UseSpecialItem()
    {
        if (!IsOver && FindSpecialItem() && _from!.Subtract(_specialItemContainer!, 1) == 0)
            _timerValueSO.TimedValue.Value++;
    }

    /// <summary>Puts into the quest what its steps pay and post.</summary>
    public void OnQuestAdded(Quest quest)
    {
        if (_currentStage is not { gameQuestEventStageSO: { } stageSO } stage)
            return;
        quest.Data.Set(StructureKey.EVENT_STAGE_INDEX, stage.index);
        quest.Data.Set(StructureKey.GAME_QUEST_EVENT, stage.gameQuestEvent);
        quest.Data.Set(StructureKey.LEADERBOARD_ID, stage.gameQuestEventSO?.LeaderboardSO?.ID);
        quest.Data.Set(StructureKey.EVENT_VALUE, stage.index);
        quest.Data.Set(StructureKey.REWARDS_LIST_1, stageSO.Rewards);
        OnStartEventBeginEvent.Invoke();
    }

    bool FindSpecialItem()
    {
        _from = _storages.Find(storage => storage.GetFirstByFilter(IsSpecial) is not null);
        _specialItemContainer = _from?.GetFirstByFilter(IsSpecial);
        return _from is not null;

        bool IsSpecial(ItemContainer stack) => BaseSO.IsEqual(stack.ItemSO, _specialItemSO);
    }
}
