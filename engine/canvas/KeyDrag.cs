namespace ENGINE.CANVAS;

/// <summary>Drags with keys: what has the focus is picked up, goes wherever the focus goes, and is put down there.</summary>
static class KeyDrag
{
    /// <summary>Interface units that it is held aside where it doesn't fit.</summary>
    static readonly Vector2 _aside = new(18, 24);

    static readonly PointerEvent _event = new();
    static readonly Drag _drag = new(_event);

    static KeyDrag() => World.Resetting += () =>
    {
        _drag.Forget();
        _event.Reset();
    };

    public static bool IsOn => _drag.IsOn;

    /// <summary>What parts are told while the keys stand for the pointer.</summary>
    public static PointerEvent Event => _event;

    /// <summary>False where there is nothing to pick up.</summary>
    public static bool PickUp(Control control)
    {
        if (control.Object.Get<ICarried>() is not { CanBeCarried: true })
            return false;
        _event.MoveTo(Canvas.ScreenPointOf(control.Object));
        _event.PressPosition = _event.Position - _aside * Canvas.Scale;
        _drag.Begin(control.Object);
        return true;
    }

    /// <summary>It stays in the hand where nothing takes it, and goes back to where it came from.</summary>
    public static void PutDown(Control control)
    {
        var isBack = control.Object == _event.Dragged;
        if (isBack || _event.Dragged?.Get<ICarried>()?.FitsThere(_event) == true)
            _drag.End(isCancelled: isBack);
    }

    /// <summary>Once a frame: also a list that moves takes along what is held over it.</summary>
    public static void Follow(Control? focus)
    {
        if (!_drag.IsOn)
            return;
        if (focus is null || _event.Dragged is null)
        {
            Cancel();
            return;
        }
        _event.MoveTo(Canvas.ScreenPointOf(focus.Object));
        _drag.Move();
    }

    /// <summary>False where nothing is carried.</summary>
    public static bool Cancel()
    {
        if (!_drag.IsOn)
            return false;
        _drag.End(isCancelled: true);
        return true;
    }
}
