/*
 * Shows a refilling number to the scene along two paths. Changes of the number arrive through
 * OnChangeEvent and run UpdateInfo, while OnUpdate drives the refill and reports the countdown as
 * long as the number isn't full. Init binds the save's entry and sends its bounds before the
 * number itself.
 */
using ENGINE;
using ENGINE.DRAWING;

namespace GAME.CORE.STATE;

/// <summary>Shows a refilling number, and how long until the next step.</summary>
public sealed class TimedValueUpdater : SavedValueFollower<TimedValue>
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

    public void Init(TimedValueSO timedValueSO)
    {
        _timedValueSO = timedValueSO;
        Init();
    }

    public override void Init()
    {
        var timed = TimedValue.Get(_timedValueSO);
        Follow(timed);
        OnInitSpriteEvent.Invoke(_timedValueSO.Icon);
        OnMinValueEvent.Invoke(timed.Min);
        OnMaxValueEvent.Invoke(timed.Max);
        UpdateInfo();
        OnInitEvent.Invoke(_timedValueSO);
    }

    public override void UpdateInfo()
    {
        if (Followed is not { } timed)
            return;
        // Reading Value first applies the periods that have ended, which can raise OnChangeEvent
        // and so enter this method again. IsMaxed doesn't do that, so it is asked only afterwards.
        var value = timed.Value;
        if (value != 0)
            OnValueEvent.Invoke(value);
        else
            OnValueIsZeroEvent.Invoke();
        // OnUpdate does nothing once the number is full, so the display is put here at a whole
        // period and 1.
        if (!timed.IsMaxed)
            return;
        OnTimeLeftEvent.Invoke(TimeSpan.FromSeconds(timed.TimeToNext));
        OnPercentEvent.Invoke(1);
    }

    protected override void OnUpdate()
    {
        if (Followed is not { IsMaxed: false } timed)
            return;
        timed.Update();
        // Negative while the period runs: 30 seconds to go arrive as -30. The percentage is
        // positive, 0.25 for 30 seconds left of 120.
        OnTimeLeftEvent.Invoke(timed.TimeLeft);
        OnPercentEvent.Invoke(timed.TimePercent);
    }

    protected override void Listen(TimedValue timed) => timed.OnChangeEvent += UpdateInfo;
    protected override void Leave(TimedValue timed) => timed.OnChangeEvent -= UpdateInfo;
}
