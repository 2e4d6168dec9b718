using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Lists what comes back with time.</summary>
public sealed class META_UI_PANEL_Timers : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    List<TimedValueSO> _timersData = [];
    ScrollView _scrollView = null!;

    public void Init() => OnInitEvent.Invoke();
    public void UpdateInfo() => _scrollView.CreateNodes(_timersData, null);
}

/// <summary>One of them in a row: it is there, or it says how long it takes.</summary>
public sealed class META_UI_NODE_TimerNode : SceneComponent
{
    public SceneEvent<TimeSpan> OnTimerEvent = new();
    public SceneEvent OnSpawnedTrueEvent = new();
    public SceneEvent OnSpawnedFalseEvent = new();
    LocalizationText _text_Header = null!;
    LocalizationText _text_Location = null!;
    Image _icon = null!;

    [NonSerialized] TimedValueSO? _timerValueSO;

    public void Init(object? data)
    {
        if (data is not TimedValueSO timerValueSO)
            return;
        _timerValueSO = timerValueSO;
        _icon.Sprite = timerValueSO.Icon;
        _text_Header.Set(0, timerValueSO.Title, false);
        _text_Location.Set(0, timerValueSO.ShortDescription, false);
        OnSpawnedFalseEvent.Invoke();
        Refresh(timerValueSO.TimedValue);
    }

    protected override void OnUpdate()
    {
        if (_timerValueSO is not null)
            Refresh(_timerValueSO.TimedValue);
    }

    void Refresh(TimedValue value)
    {
        if (value.Value > 0)
            OnSpawnedTrueEvent.Invoke();
        else
            OnTimerEvent.Invoke(value.TimeLeft);
    }
}
