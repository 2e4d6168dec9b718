/*
 * Passes pointer enter, exit and click on to scene events, each behind its own switch, and adds a
 * stay event raised by a countdown. Entering starts the countdown, or pressing does if the pointer
 * has to be held down. OnUpdate runs it down, while exit, release, click or enabling the component
 * again calls it off.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

public enum UIPointerEventsType { ON_CLICK, ON_ENTER, ON_EXIT, ON_STAY }

/// <summary>Tells the scene what the pointer does on a part, also when it stays there for a while.</summary>
public sealed class UIPointerEvents : SceneComponent, IPointerEnter, IPointerExit, IPointerClick, IPointerPress, IPointerRelease
{
    bool _useEnterEvent;
    public SceneEvent<UIPointerEventsType> OnPointerEnterEvent = new();
    bool _useExitEvent;
    public SceneEvent<UIPointerEventsType> OnPointerExitEvent = new();
    bool _useClickEvent;
    public SceneEvent<UIPointerEventsType> OnPointerClickEvent = new();
    bool _useStayEvent;

    /// <summary>The pointer has to be held down to stay.</summary>
    bool _OnStayConditionByClick;
    public SceneEvent<UIPointerEventsType> OnPointerStayEvent = new();

    /// <summary>Seconds of game time.</summary>
    float _timeToStayEvent = 1;
    bool _debug;

    [NonSerialized] bool _inStayCondition;
    /// <summary>
    /// Seconds left until the stay event; it means something only while _inStayCondition is set.
    /// </summary>
    [NonSerialized] float _timeToStay;

    /// <summary>Whoever drags something across doesn't ask what lies here.</summary>
    public void OnPointerEnter(PointerEvent pointer)
    {
        // A drag raises no enter event and starts no countdown here, but leaving still raises the
        // exit event.
        if (pointer.Dragged is not null)
            return;
        InvokeEvent(UIPointerEventsType.ON_ENTER);
        if (!_OnStayConditionByClick)
            BeginStay();
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        _inStayCondition = false;
        InvokeEvent(UIPointerEventsType.ON_EXIT);
    }

    public void OnPointerPress(PointerEvent pointer)
    {
        if (_OnStayConditionByClick)
            BeginStay();
    }

    public void OnPointerRelease(PointerEvent pointer) => _inStayCondition = false;

    public void OnPointerClick(PointerEvent pointer)
    {
        InvokeEvent(UIPointerEventsType.ON_CLICK);
        // A click ends the wait too, so a stay event won't follow it until the pointer enters or
        // presses again.
        _inStayCondition = false;
    }

    public void InvokeEvent(UIPointerEventsType type)
    {
        // Logged before the switch is checked, so events that are turned off show up here as well.
        if (_debug)
            Log.Info("Click on text link!", this);
        var (isUsed, told) = type switch
        {
            UIPointerEventsType.ON_CLICK => (_useClickEvent, OnPointerClickEvent),
            UIPointerEventsType.ON_ENTER => (_useEnterEvent, OnPointerEnterEvent),
            UIPointerEventsType.ON_EXIT => (_useExitEvent, OnPointerExitEvent),
            _ => (_useStayEvent, OnPointerStayEvent),
        };
        if (isUsed)
            told.Invoke(type);
    }

    /// <summary>
    /// A countdown cut short by disabling doesn't resume.
    /// </summary>
    protected override void OnEnable() => _inStayCondition = false;

    protected override void OnUpdate()
    {
        if (!_inStayCondition)
            return;
        // With 1 second to wait and frames of 0.25, the time left goes 0.75, 0.5, 0.25, 0, and the
        // event comes in the fourth frame.
        _timeToStay -= Time.Delta;
        if (_timeToStay > 0)
            return;
        // Cleared before the event is raised, so one wait tells once and a listener that starts a
        // new wait isn't undone.
        _inStayCondition = false;
        InvokeEvent(UIPointerEventsType.ON_STAY);
    }

    /// <summary>
    /// The wait begins only if the stay event is in use; each call starts again from the full time.
    /// </summary>
    void BeginStay() => (_inStayCondition, _timeToStay) = (_useStayEvent, _timeToStayEvent);
}
