using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>Turns the pointer of this frame into events of what lies under it.</summary>
static class PointerRoute
{
    /// <summary>Interface units that the pointer has to move before a press becomes a drag.</summary>
    const float DragThreshold = 8;

    /// <summary>Seconds within which nobody has seen yet that a click has changed what lies under the pointer.</summary>
    const double Surprise = 0.4;

    static readonly PointerEvent _event = new();
    static readonly Drag _drag = new(_event);

    /// <summary>Everything that the pointer has entered, from the inside out.</summary>
    static List<Link<SceneObject>> _hovered = [], _left = [];
    static Link<SceneObject> _pressed, _clicked, _draggable;
    static bool _isHeld, _hasMoved, _isOnFocus;

    /// <summary>The last click: when and where it was, and the window that it was for.</summary>
    static (double Time, Vector2 Place, Link<Canvas> Window)? _last;

    static PointerRoute() => World.Resetting += () =>
    {
        (_pressed, _clicked, _draggable, _isHeld, _isOnFocus, _last) = (default, default, default, false, false, null);
        _hovered.Clear();
        _drag.Forget();
        _event.Reset();
    };

    /// <summary>Whether the interface has the pointer, so that the world below it isn't meant.</summary>
    public static bool IsOverInterface => _event.IsOverInterface;

    public static void Step()
    {
        (_event.Delta, _event.Wheel) = (Input.PointerDelta, Input.Wheel);
        _event.MoveTo(Input.PointerPosition);
        _isOnFocus &= _event.Delta == Vector2.Zero;
        if (_isHeld && (_event.Delta != Vector2.Zero || IsCarrying))
            Drag();
        Hover();
        if (_event.Delta != Vector2.Zero)
            _event.Tell<IPointerMove>(PointerEvent.Above<IPointerMove>(_event.Top), static (part, pointer) => part.OnPointerMove(pointer));
        for (var button = PointerButton.LEFT; button <= PointerButton.MIDDLE; button++)
            if (Input.WasPressed(button) && !_isHeld)
                Press(button);
        if (_isHeld && !Input.IsDown(_event.Button))
            Release();
        if (_event.Wheel != Vector2.Zero)
            TurnWheel();
    }

    /// <summary>Until the pointer moves again, it counts as being where the keys are: what it would bring up, they do.</summary>
    public static void StayOnFocus() => _isOnFocus = true;

    /// <summary>Ends a drag without a drop; false where there is none.</summary>
    public static bool CancelDrag()
    {
        if (!_drag.IsOn)
            return false;
        LetGo(isOver: true);
        _drag.End(isCancelled: true);
        (_pressed, _clicked) = (default, default);
        return true;
    }

    /// <summary>Whoever is on a button in a row is on the row too.</summary>
    static void Hover()
    {
        var (pointer, top) = _isOnFocus && Focus.Current is { } focused ? (KeyDrag.Event, focused.Object) : (_event, _event.Top);
        (_hovered, _left) = (_left, _hovered);
        _hovered.Clear();
        for (var part = Entered(top); part is not null; part = Entered(part.Parent))
            _hovered.Add(part);
        foreach (var part in _left)
            if (!_hovered.Contains(part))
                pointer.Tell<IPointerExit>(part, static (part, pointer) => part.OnPointerExit(pointer));
        for (var i = _hovered.Count - 1; i >= 0; i--)
            if (!_left.Contains(_hovered[i]))
                pointer.Tell<IPointerEnter>(_hovered[i], static (part, pointer) => part.OnPointerEnter(pointer));

        static SceneObject? Entered(SceneObject? part) => PointerEvent.Above<IPointerHover>(part);
    }

    static void Press(PointerButton button)
    {
        (_isHeld, _hasMoved, _event.Button, _event.PressPosition) = (true, false, button, _event.Position);
        Focus.PointerPressed(_event.Top);
        _clicked = PointerEvent.Above<IPointerClick>(_event.Top);
        _pressed = PointerEvent.Above<IPointerPress>(_event.Top) ?? _clicked.Value;
        _draggable = button == PointerButton.LEFT ? PointerEvent.Above<IDragBegin>(_event.Top) ?? PointerEvent.Above<IDrag>(_event.Top) : null;
        _event.Tell<IPointerPress>(_pressed, static (part, pointer) => part.OnPointerPress(pointer));
    }

    /// <summary>Something is on its way to another place, not merely moved where it is.</summary>
    static bool IsCarrying => _event.Dragged?.Get<ICarried>() is not null;

    static void Drag()
    {
        if (!_hasMoved && (_event.Position - _event.PressPosition).Length() >= DragThreshold * Canvas.Scale)
        {
            _hasMoved = true;
            if (_draggable.Value is { } part)
            {
                _drag.Begin(part);
                LetGo(isOver: false);
            }
        }
        _drag.Move();
        if (IsCarrying)
            _event.Top?.GetAbove<ScrollArea>()?.ScrollAt(_event.Position);
    }

    static void Release()
    {
        _isHeld = false;
        var isCancelled = Input.FirstTouch is { Phase: TouchPhase.CANCELLED };
        LetGo(isOver: true);
        if (_drag.IsOn)
            _drag.End(isCancelled);
        else if (!isCancelled && _clicked.Value is { } clicked && IsMeant(clicked) && !IsSurprise(clicked))
            _event.Tell<IPointerClick>(clicked, static (part, pointer) => part.OnPointerClick(pointer));
    }

    /// <summary>The second of two quick clicks isn't for a window that came up under the pointer, or came to light, by the first.</summary>
    static bool IsSurprise(SceneObject clicked)
    {
        var window = Canvas.LayerOf(clicked);
        if (_last is { } last && Time.RealNow - last.Time < Surprise && (_event.Position - last.Place).Length() < DragThreshold * Canvas.Scale && last.Window.Value != window)
            return true;
        _last = (Time.RealNow, _event.Position, window);
        return false;
    }

    /// <summary>The hand has come back to what it pressed, or has never moved: then what is pressed may have, as a row does.</summary>
    static bool IsMeant(SceneObject clicked) =>
        PointerEvent.Above<IPointerClick>(_event.Top) == clicked || (!_hasMoved && Canvas.LayerOf(clicked) == Canvas.LayerOf(_event.Top));

    static void TurnWheel()
    {
        var part = PointerEvent.Above<IPointerWheel>(_event.Top);
        while (part is not null)
        {
            _event.IsPassedOn = false;
            _event.Tell<IPointerWheel>(part, static (part, pointer) => part.OnPointerWheel(pointer));
            part = _event.IsPassedOn ? PointerEvent.Above<IPointerWheel>(part.Parent) : null;
        }
    }

    /// <summary>
    /// Every component that was pressed hears of its end once: what is dragged itself when the button comes up, the
    /// rest as soon as a drag begins.
    /// </summary>
    static void LetGo(bool isOver) => _event.Tell<IPointerRelease>(_pressed, (part, pointer) =>
    {
        if (!_drag.IsOn || isOver == (part is IDrag && _pressed.Value == pointer.Dragged))
            part.OnPointerRelease(pointer);
    });
}
