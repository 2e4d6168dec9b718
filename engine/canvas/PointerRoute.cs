using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>Turns the pointer of this frame into events of what lies under it.</summary>
static class PointerRoute
{
    /// <summary>Interface units that the pointer has to move before a press becomes a drag.</summary>
    const float DragThreshold = 8;

    static readonly PointerEvent _event = new();
    static Link<SceneObject> _hovered, _pressed, _clicked, _dragged, _draggedAbove;
    static bool _isHeld, _hasMoved;

    static PointerRoute() => World.Resetting += () =>
    {
        (_hovered, _pressed, _clicked, _dragged, _draggedAbove, _isHeld) = (default, default, default, default, default, false);
        _event.UnderList.Clear();
    };

    /// <summary>Whether a part of the interface lies under the pointer, so that the world below it isn't meant.</summary>
    public static bool IsOverInterface { get; private set; }

    public static void Step()
    {
        (_event.Position, _event.Delta, _event.Wheel) = (Input.PointerPosition, Input.PointerDelta, Input.Wheel);
        FindUnder(_event.Position);
        if (_isHeld && Input.PointerDelta != Vector2.Zero)
            Drag();
        Hover();
        if (_event.Delta != Vector2.Zero)
            Tell<IPointerMove>(Above<IPointerMove>(Top), static (part, pointer) => part.OnPointerMove(pointer));
        for (var button = PointerButton.LEFT; button <= PointerButton.MIDDLE; button++)
            if (Input.WasPressed(button) && !_isHeld)
                Press(button);
        if (_isHeld && !Input.IsDown(_event.Button))
            Release();
        if (_event.Wheel != Vector2.Zero)
            Tell<IPointerWheel>(Above<IPointerWheel>(Top), static (part, pointer) => part.OnPointerWheel(pointer));
    }

    static SceneObject? Top => _event.Under.Count > 0 ? _event.Under[0] : null;

    static void FindUnder(Vector2 point)
    {
        var under = _event.UnderList;
        under.Clear();
        for (var i = Picture.Parts.Count - 1; i >= 0; i--)
        {
            var shown = Picture.Parts[i];
            if (shown.BlocksPointer && shown.Part.IsActive && IsTarget(shown.Part) && shown.IsUnder(point))
                under.Add(shown.Part);
        }
        IsOverInterface = under.Count > 0;
        if (!IsOverInterface)
            _event.Place = WorldPointer.FindUnder(point, under);
    }

    static bool IsTarget(SceneObject part)
    {
        foreach (var component in part.ComponentList)
            if (component is IPointerTarget { } or Graphic { BlocksPointer: true } && component.IsLive)
                return true;
        return false;
    }

    static void Hover()
    {
        var now = Above<IPointerEnter>(Top) ?? Above<IPointerExit>(Top);
        var before = _hovered.Value;
        if (now == before)
            return;
        _hovered = now;
        Tell<IPointerExit>(before, static (part, pointer) => part.OnPointerExit(pointer));
        Tell<IPointerEnter>(now, static (part, pointer) => part.OnPointerEnter(pointer));
    }

    static void Press(PointerButton button)
    {
        (_isHeld, _hasMoved, _event.Button, _event.PressPosition, _event.Dragged) = (true, false, button, _event.Position, null);
        Focus.PointerPressed(Top);
        _clicked = Above<IPointerClick>(Top);
        _pressed = Above<IPointerPress>(Top) ?? _clicked;
        _dragged = Above<IDragBegin>(Top) ?? Above<IDrag>(Top);
        Tell<IPointerPress>(_pressed, static (part, pointer) => part.OnPointerPress(pointer));
    }

    static void Drag()
    {
        if (!_hasMoved)
        {
            var way = _event.Position - _event.PressPosition;
            if (way.Length() < DragThreshold * Canvas.Scale)
                return;
            _hasMoved = true;
            if (_dragged.Value is null)
                return;
            _event.Dragged = _dragged;
            if (_pressed.Value != _dragged.Value)
                LetGo();
            _draggedAbove = Begin(_dragged) ? Above<IDragBegin>(_dragged.Value?.Parent) : null;
            Begin(_draggedAbove);
        }
        if (_event.Dragged is null)
            return;
        Tell<IDrag>(_dragged, static (part, pointer) => part.OnDrag(pointer));
        Tell<IDrag>(_draggedAbove, static (part, pointer) => part.OnDrag(pointer));
    }

    /// <summary>Whether the part lets the next one above move too.</summary>
    static bool Begin(SceneObject? part)
    {
        _event.IsPassedOn = false;
        Tell<IDragBegin>(part, static (part, pointer) => part.OnDragBegin(pointer));
        return _event.IsPassedOn;
    }

    static void Release()
    {
        _isHeld = false;
        LetGo();
        if (_event.Dragged is null)
        {
            var isCancelled = Input.FirstTouch is { Phase: TouchPhase.CANCELLED };
            if (!isCancelled && _clicked.Value is { } clicked && Above<IPointerClick>(Top) == clicked)
                Tell<IPointerClick>(clicked, static (part, pointer) => part.OnPointerClick(pointer));
            return;
        }
        Tell<IDrop>(Above<IDrop>(Top), static (part, pointer) => part.OnDrop(pointer));
        Tell<IDragEnd>(_dragged, static (part, pointer) => part.OnDragEnd(pointer));
        Tell<IDragEnd>(_draggedAbove, static (part, pointer) => part.OnDragEnd(pointer));
        _event.Dragged = null;
    }

    /// <summary>Once for each press: when the button comes up, or when something else begins to move with the pointer.</summary>
    static void LetGo()
    {
        Tell<IPointerRelease>(_pressed, static (part, pointer) => part.OnPointerRelease(pointer));
        _pressed = default;
    }

    static SceneObject? Above<T>(SceneObject? part) where T : class
    {
        for (; part is not null; part = part.Parent)
            foreach (var component in part.ComponentList)
                if (component is T && component.IsLive)
                    return part;
        return null;
    }

    /// <summary>All components of the object that handle the event hear of it, each under its own guard.</summary>
    static void Tell<T>(SceneObject? part, Action<T, PointerEvent> call) where T : class
    {
        if (part is null)
            return;
        for (var i = 0; i < part.ComponentList.Count; i++)
            if (part.ComponentList[i] is { IsLive: true } and T target)
                Guard.Run(target, _event, call);
    }
}
