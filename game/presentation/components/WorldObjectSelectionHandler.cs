using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>
/// Tells the scene what the pointer does to an object of the world, which needs a collider. Only the left button
/// means it: with the others one looks around. Nobody presses or clicks on what the player can't reach.
/// </summary>
public sealed class WorldObjectSelectionHandler : SceneComponent, IPointerPress, IPointerRelease, IPointerClick, IPointerEnter, IPointerMove, IPointerExit
{
    public SceneEvent OnPointerDownEvent = new();
    public SceneEvent OnPointerUpEvent = new();
    public SceneEvent OnPointerClickEvent = new();
    public SceneEvent OnPointerDoubleClickEvent = new();
    public SceneEvent OnPointerEnterEvent = new();
    public SceneEvent OnPointerMoveEvent = new();
    public SceneEvent OnPointerExitEvent = new();

    /// <summary>It was clicked on from too far away.</summary>
    public SceneEvent OnTooFarEvent = new();

    /// <summary>How near whoever the camera follows must be to the place, in units; at 0 the distance doesn't matter.</summary>
    float _reach;

    bool _useDoubleClick = true;

    /// <summary>The longest time between the two clicks, in seconds.</summary>
    float _doubleClickTime = 0.3f;

    static Link<WorldObjectSelectionHandler> _pointedAt;

    [NonSerialized] int _clickCount;
    [NonSerialized] double _timeLastClick;

    /// <summary>A click would mean one of these.</summary>
    public static bool IsOnePointedAt => _pointedAt.Value is { Enabled: true } thing && thing.IsInReach(thing.Object.Position);

    public void OnPointerPress(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.LEFT && IsInReach(pointer.Place))
            OnPointerDownEvent.Invoke();
    }

    public void OnPointerRelease(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.LEFT)
            OnPointerUpEvent.Invoke();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != PointerButton.LEFT)
            return;
        if (!IsInReach(pointer.Place))
        {
            OnTooFarEvent.Invoke();
            return;
        }
        var isQuick = Time.Now - _timeLastClick < _doubleClickTime;
        _clickCount = isQuick ? _clickCount + 1 : 1;
        _timeLastClick = Time.Now;
        if (_useDoubleClick && _clickCount == 2)
        {
            _clickCount = 0;
            OnPointerDoubleClickEvent.Invoke();
        }
        else
            OnPointerClickEvent.Invoke();
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        _pointedAt = this;
        OnPointerEnterEvent.Invoke();
    }

    public void OnPointerMove(PointerEvent pointer) => OnPointerMoveEvent.Invoke();

    public void OnPointerExit(PointerEvent pointer)
    {
        if (_pointedAt.Value == this)
            _pointedAt = default;
        OnPointerExitEvent.Invoke();
    }

    bool IsInReach(Vector3 place) =>
        _reach <= 0 || CameraController.CurrentFollow is not { } player || Vector3.Distance(player.Position, place with { Y = player.Position.Y }) <= _reach;
}
