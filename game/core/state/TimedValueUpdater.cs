using ENGINE;
using ENGINE.DRAWING;

namespace GAME.CORE.STATE;

/// <summary>Shows a refilling number, and how long until the next step.</summary>
public sealed class TimedValueUpdater : SavedValueFollower
{
    public SceneEvent<TimedValueSO> OnInitEvent = new();
    public SceneEvent<float> OnMinValueEvent = new();
    public SceneEvent<float> OnMaxValueEvent = new();
    public SceneEvent<Sprite?> OnInitSpriteEvent = new();
    public SceneEvent<float> OnValueEvent = new();
    public SceneEvent OnValueIsZeroEvent = new();
    public SceneEvent<float> OnPercentEvent = new();
    public SceneEvent<TimeSpan> OnTimeLeftEvent = new();
    TimedValueSO _timedValueSO = null!;

    [NonSerialized] TimedValue? _timedValue;

    public void Init(TimedValueSO timedValueSO)
    {
        _timedValueSO = timedValueSO;
        Init();
    }

    public override void Init()
    {
        if (IsBound)
            Follow(false);
        _timedValue = TimedValue.Get(_timedValueSO);
        OnInitSpriteEvent.Invoke(_timedValueSO.Icon);
        OnMinValueEvent.Invoke(_timedValue.Min);
        OnMaxValueEvent.Invoke(_timedValue.Max);
        UpdateInfo();
        Follow(IsLive);
        OnInitEvent.Invoke(_timedValueSO);
    }

    protected override bool IsBound => _timedValue is not null;

    public override void UpdateInfo()
    {
        if (_timedValue is not { } timed)
            return;
        var value = timed.Value;
        if (value != 0)
            OnValueEvent.Invoke(value);
        else
            OnValueIsZeroEvent.Invoke();
        if (!timed.IsMaxed)
            return;
        OnTimeLeftEvent.Invoke(TimeSpan.FromSeconds(timed.TimeToNext));
        OnPercentEvent.Invoke(1);
    }

    protected override void OnUpdate()
    {
        if (_timedValue is not { IsMaxed: false } timed)
            return;
        timed.Update();
        OnTimeLeftEvent.Invoke(timed.TimeLeft);
        OnPercentEvent.Invoke(timed.TimePercent);
    }

    protected override void Follow(bool follow)
    {
        _timedValue!.OnChangeEvent -= UpdateInfo;
        if (follow)
            _timedValue.OnChangeEvent += UpdateInfo;
    }
}
