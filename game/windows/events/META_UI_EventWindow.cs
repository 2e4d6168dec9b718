using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>One festival: how far the player is in it.</summary>
public sealed class META_UI_EventWindow : SceneComponent
{
    public SceneEvent<GameQuestEvent> OnInitEvent = new();
    LocalizationText? _text_Header;

    /// <summary>What it is about, and what there is to do.</summary>
    LocalizationText? _text_Description;
    Image? _icon_Banner;

    [NonSerialized] GameQuestEventSO? _gameQuestEventSO;
    [NonSerialized] GameQuestEvent? _gameQuestEvent;

    public void Init(Structure? data)
    {
        _gameQuestEventSO = data?.Get(StructureKey.GAME_QUEST_EVENT) as GameQuestEventSO;
        if (_gameQuestEventSO is null)
            return;
        _gameQuestEvent = GameQuestsEvents.Instance.Get(_gameQuestEventSO);
        OnInitEvent.Invoke(_gameQuestEvent);
    }

    public void UpdateInfo()
    {
        _text_Header?.Set(0, _gameQuestEventSO?.Title, false);
        _text_Description?.Set(0, _gameQuestEventSO?.ShortDescription, false);
        _icon_Banner?.Sprite = _gameQuestEventSO?.Icon;
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
}

/// <summary>Its stages. One of them is always chosen, the furthest that is open to begin with.</summary>
public sealed class META_UI_PANEL_EventStages : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<GameQuestEventStage> OnStageSelectedEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] GameQuestEvent? _gameQuestEvent;

    public void Init(GameQuestEvent gameQuestEvent)
    {
        _gameQuestEvent = gameQuestEvent;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        var stages = _gameQuestEvent?.Stages ?? [];
        _scrollView.CreateNodes(stages, OnStageSelected);
        _scrollView.Nodes.FindLast(row => row.GetData<GameQuestEventStage>() is { state: GameQuestEventStage.StageState.OPENED } stage && stages.Contains(stage))?.OnAction();
    }

    public void OnStageSelected(object? data)
    {
        if (data is GameQuestEventStage stage)
            OnStageSelectedEvent.Invoke(stage);
    }
}

/// <summary>One of them.</summary>
public sealed class META_UI_NODE_EventStageButton : SceneComponent
{
    public SceneEvent OnClosedEvent = new();
    public SceneEvent OnOpenedEvent = new();
    LocalizationText? _text_Header;

    public void Init(object? data)
    {
        if (data is not GameQuestEventStage stage)
            return;
        _text_Header?.Set(0, $"{stage.index}", false);
        (stage.state == GameQuestEventStage.StageState.OPENED ? OnOpenedEvent : OnClosedEvent).Invoke();
    }
}

/// <summary>What the chosen stage pays.</summary>
public sealed class META_UI_PANEL_EventRewards : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    LocalizationText? _text;
    ScrollView _scrollView = null!;

    [NonSerialized] GameQuestEventStage? _currentStage;

    public void Init(GameQuestEventStage stage)
    {
        _currentStage = stage;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _text?.Set(0, $"{_currentStage?.index}", false);
        _scrollView.CreateNodes(_currentStage?.gameQuestEventStageSO?.Rewards ?? [], null);
    }
}

/// <summary>One thing of it.</summary>
public sealed class META_UI_NODE_EventStageRewardNode : SceneComponent
{
    Image? _icon;
    LocalizationText? _text;

    public void Init(object? data)
    {
        if ((data as GeneratedSerializedReward)?.ToGeneratedReward() is not { } reward || RewardsManager.GetRewardsInfo(reward) is not { } shown)
            return;
        _icon?.Sprite = shown.icon;
        _text?.Set(0, ItemData.TextOf(shown.amount), false);
    }
}
