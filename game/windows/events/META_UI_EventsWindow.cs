using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME.WINDOWS;

/// <summary>The festivals that run just now.</summary>
public sealed class META_UI_EventsWindow : OnlinePanel
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEventLoadCompleteEvent = new();

    // Whether the player may take part yet.
    public SceneEvent OnEventsEnableEvent = new();
    public SceneEvent OnEventsDisableEvent = new();
    LocalizationText? _text_Header;
    ScrollView _scrollView = null!;

    /// <summary>How many tries there are, and how many there can be.</summary>
    TimedValueSO? _currentEvents_timedValueSO;
    SavedValueSO? _maxEvents_savedValueSO;
    KeyPointSO _enableEvents_KeyPointSO = null!;

    [NonSerialized] List<GameQuestEventSO> _result = [];
    [NonSerialized] TimedValue? _tries;
    [NonSerialized] KeyPoints? _keyPoints;

    public void Init(Structure? data)
    {
        SubscribeEvents(false);
        SubscribeEvents(true);
        EnableDiasableEvents();
        OnInitEvent.Invoke();
    }

    public void SubscribeEvents(bool subscribe)
    {
        _tries?.OnChangeEvent -= TimedValue_OnChangeEvent;
        _keyPoints?.KeyPointChangedEvent -= KeyPoints_KeyPointChangedEvent;
        (_tries, _keyPoints) = subscribe && _currentEvents_timedValueSO is { } counter ? (counter.TimedValue, PlayerData.KeyPoints) : (null, null);
        _tries?.OnChangeEvent += TimedValue_OnChangeEvent;
        _keyPoints?.KeyPointChangedEvent += KeyPoints_KeyPointChangedEvent;
    }

    public void EnableDiasableEvents() => (_enableEvents_KeyPointSO.KeyPointExist() ? OnEventsEnableEvent : OnEventsDisableEvent).Invoke();

    /// <summary>What was there before stays until the server has answered.</summary>
    public async Work GetEventsList()
    {
        if (await Newest(GameQuestEventSO.Running()) is { } running)
            Take(running);
    }

    internal void Take(List<GameQuestEventSO> running)
    {
        _result = running;
        ShowRows(_result.Count > 0);
        OnEventLoadCompleteEvent.Invoke();
    }

    public void UpdateInfo()
    {
        UpdateTries();
        _scrollView.CreateNodes(_result, null);
    }

    public void TimedValue_OnChangeEvent() => UpdateTries();
    public void KeyPoints_KeyPointChangedEvent(KeyPoint keyPoint) => EnableDiasableEvents();

    protected override void Ask() => _ = GetEventsList();

    protected override void OnEnable()
    {
        SubscribeEvents(false);
        SubscribeEvents(true);
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }

    protected override void OnDisable() => SubscribeEvents(false);

    void UpdateTries() => _text_Header?.Set(1, string.Create(CultureInfo.InvariantCulture, $"{_currentEvents_timedValueSO?.TimedValue.Value:N0} / {_maxEvents_savedValueSO?.Value:N0}"), false);
}

/// <summary>One of them.</summary>
public sealed class META_UI_NODE_EventNode : SceneComponent
{
    /// <summary>For the window that shows it.</summary>
    public SceneEvent<Structure> OnEventSelectedEvent = new();
    Image? _icon_Banner;
    LocalizationText? _text_Banner;
    SpanText? _text_Left;

    [NonSerialized] GameQuestEventSO? _gameQuestsEventSO;

    public void Init(object? data)
    {
        if (data is not GameQuestEventSO festival)
            return;
        _gameQuestsEventSO = festival;
        _icon_Banner?.Sprite = festival.Icon;
        _text_Banner?.Set(0, festival.Title, false);
        _text_Left?.Show(TimeSpan.FromDays(festival.LeftDays));
    }

    public void OnEventButtonClick()
    {
        var data = new Structure();
        data.Set(StructureKey.GAME_QUEST_EVENT, _gameQuestsEventSO);
        OnEventSelectedEvent.Invoke(data);
    }
}
