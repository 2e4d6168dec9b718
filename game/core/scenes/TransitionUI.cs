using ENGINE;
using ENGINE.CANVAS;
using ENGINE.TWEENS;

namespace GAME.CORE.SCENES;

/// <summary>Asks for a fade. The duration is what it waits before; 0 leaves that to the cover.</summary>
public sealed class EVENT_TransitionUI : GameEvent
{
    public TransitionUI.TransitType transitType;
    public float duration;
    public Action? callbackAction;
}

/// <summary>Covers the whole screen and uncovers it. Nothing below can be clicked until it is uncovered.</summary>
public sealed class TransitionUI : SceneComponent
{
    /// <summary>IN covers the screen, OUT uncovers it.</summary>
    public enum TransitType { IN, OUT }

    public SceneEvent OnTransitOutEvent = new();
    public SceneEvent OnTransitInEvent = new();

    /// <summary>By default the one on this object.</summary>
    CanvasGroup? _canvasGroup;
    bool _transitOutOnAwake = true;
    bool _transitInOnAwake;

    /// <summary>Whole seconds before a fade.</summary>
    float _maxDelayTime;
    float _fadeDuration = 2;

    [NonSerialized] float _delayTime;
    [NonSerialized] Lifetime _fade = Lifetime.Over;
    [NonSerialized] Action? _callbackAction;

    CanvasGroup Cover => _canvasGroup ??= Object.GetOrAdd<CanvasGroup>();

    public void TransitIn() => TransitIn(null);
    public void TransitIn(Action? action) => _ = Fade(1, action);
    public void TransitOut() => TransitOut(null);
    public void TransitOut(Action? action) => _ = Fade(0, action);
    public void InstantTransitIn() => InstantTransitIn(null);
    public void InstantTransitIn(Action? action) => Jump(1, action);
    public void InstantTransitOut() => InstantTransitOut(null);
    public void InstantTransitOut(Action? action) => Jump(0, action);

    protected override void OnCreate()
    {
        _delayTime = _maxDelayTime;
        if (_transitOutOnAwake)
            TransitOut();
        if (_transitInOnAwake)
            TransitIn();
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_TransitionUI>(WhileActive, Obey);

    void Obey(EVENT_TransitionUI e)
    {
        _delayTime = e.duration > 0 ? e.duration : _maxDelayTime;
        if (e.transitType == TransitType.OUT)
            TransitOut(e.callbackAction);
        else if (e.transitType == TransitType.IN)
            TransitIn(e.callbackAction);
    }

    /// <summary>Runs in real time: a game that is paused meanwhile would stay covered.</summary>
    async Work Fade(float to, Action? action)
    {
        var (fade, delay) = (Replace(action), Maths.ToInt(_delayTime));
        if (fade.IsOver)
            return;
        Cover.BlocksPointer = true;
        Cover.Alpha = 1 - to;
        if (delay > 0)
            await fade.RealSeconds(delay);
        if (await Tweens.Value(Object, () => Cover.Alpha, alpha => Cover.Alpha = alpha, to, _fadeDuration, inRealTime: true))
            End(to);
    }

    void Jump(float to, Action? action)
    {
        if (Replace(action).IsOver)
            return;
        Cover.Alpha = to;
        End(to);
    }

    /// <summary>Ends the running fade early, and calls whoever waits for it: that may have begun yet another.</summary>
    Lifetime Replace(Action? action)
    {
        Tweens.Kill(Object);
        _fade.End();
        var fade = _fade = WhileExists.Child();
        (var waiting, _callbackAction) = (_callbackAction, action);
        if (waiting is not null)
            Guard.Run(waiting, this);
        return fade;
    }

    void End(float to)
    {
        Cover.BlocksPointer = to == 1;
        (var waiting, _callbackAction) = (_callbackAction, null);
        waiting?.Invoke();
        (to == 1 ? OnTransitInEvent : OnTransitOutEvent).Invoke();
    }
}
