using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The days of a calendar. Whoever chooses one that has come gets what it brings.</summary>
public sealed class CalendarPanel : SceneComponent
{
    public SceneEvent OnCollectEvent = new();

    /// <summary>Each second: how long until the next day.</summary>
    public SceneEvent<TimeSpan> OnNextDayEvent = new();
    CalendarSO _calendarSO = null!;
    ScrollView _scrollView = null!;

    [NonSerialized] int _seconds;

    public void UpdateInfo() => _scrollView.CreateNodes(_calendarSO.Get().Items, day => Collect((CalendarData)day!));

    protected override void OnUpdate()
    {
        var left = _calendarSO.TimedValueSO.TimedValue.TimeLeft;
        if (left >= TimeSpan.Zero)
            UpdateInfo();
        if ((int)left.TotalSeconds == _seconds)
            return;
        _seconds = (int)left.TotalSeconds;
        OnNextDayEvent.Invoke(left);
    }

    void Collect(CalendarData day)
    {
        if (_calendarSO.Get().Collect(day) is not [_, ..] given)
            return;
        OnCollectEvent.Invoke();
        GameEventsSystem.Trigger(new EVENT_OnRewardData(given));
        UpdateInfo();
    }
}

/// <summary>One of them.</summary>
public sealed class CalendarDayNode : SceneComponent
{
    // Each tells whether that is so.
    public SceneEvent<bool> OnHiddenEvent = new();
    public SceneEvent<bool> OnShowedEvent = new();
    public SceneEvent<bool> OnCollectedEvent = new();
    Image _image_Icon = null!;
    LocalizationText _text_Day = null!;

    public void Init(object? data)
    {
        if (data is not CalendarData day)
            return;
        _image_Icon.Sprite = day.bonusStruct?.icon;
        _text_Day.Set(0, $"{day.day + 1}", false);
        OnHiddenEvent.Invoke(day.state == CalendarData.State.HIDDEN);
        OnShowedEvent.Invoke(day.state == CalendarData.State.SHOWED);
        OnCollectedEvent.Invoke(day.state == CalendarData.State.COLLECTED);
    }
}
