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

    async Work Fade(float to, Action? action)
    {
        Cover.BlocksPointer = true;
        Cover.Alpha = 1 - to;
        if (_delayTime >= 1)
            await WhileExists.Seconds(Maths.ToInt(_delayTime));
        Tweens.Kill(Object);
        // A game that is paused meanwhile would stay covered.
        if (await Tweens.Value(Object, () => Cover.Alpha, alpha => Cover.Alpha = alpha, to, _fadeDuration, inRealTime: true))
            End(to, action);
    }

    void Jump(float to, Action? action)
    {
        Tweens.Kill(Object);
        Cover.Alpha = to;
        End(to, action);
    }

    void End(float to, Action? action)
    {
        Cover.BlocksPointer = to == 1;
        action?.Invoke();
        (to == 1 ? OnTransitInEvent : OnTransitOutEvent).Invoke();
    }
}
