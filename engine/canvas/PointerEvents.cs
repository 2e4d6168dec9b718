namespace ENGINE.CANVAS;

/// <summary>A component that hears of the pointer. Events go to the nearest object above the point that handles them.</summary>
public interface IPointerTarget;

/// <summary>Hears whether the pointer is on the part.</summary>
public interface IPointerHover : IPointerTarget;

/// <summary>The pointer has come onto the part or onto something in it.</summary>
public interface IPointerEnter : IPointerHover { void OnPointerEnter(PointerEvent pointer); }

/// <summary>The pointer has left the part and all that is in it.</summary>
public interface IPointerExit : IPointerHover { void OnPointerExit(PointerEvent pointer); }
public interface IPointerMove : IPointerTarget { void OnPointerMove(PointerEvent pointer); }
public interface IPointerPress : IPointerTarget { void OnPointerPress(PointerEvent pointer); }

/// <summary>The button came up, or a drag began that the component has no part in.</summary>
public interface IPointerRelease : IPointerTarget { void OnPointerRelease(PointerEvent pointer); }

/// <summary>Pressed and released on the same part, with no drag between.</summary>
public interface IPointerClick : IPointerTarget { void OnPointerClick(PointerEvent pointer); }
public interface IPointerWheel : IPointerTarget { void OnPointerWheel(PointerEvent pointer); }

/// <summary>Drags are made with the left button.</summary>
public interface IDragBegin : IPointerTarget { void OnDragBegin(PointerEvent pointer); }
public interface IDrag : IPointerTarget { void OnDrag(PointerEvent pointer); }
public interface IDragEnd : IPointerTarget { void OnDragEnd(PointerEvent pointer); }

/// <summary>Something was dragged here and let go.</summary>
public interface IDrop : IPointerTarget { void OnDrop(PointerEvent pointer); }

/// <summary>
/// Can be taken elsewhere, with the pointer or with keys: picked up, carried along with the focus and put down. The
/// keys make the same events as the pointer.
/// </summary>
public interface ICarried : IDragBegin, IDrag, IDragEnd
{
    bool CanBeCarried { get; }

    /// <summary>Whether what lies under the pointer takes it.</summary>
    bool FitsThere(PointerEvent pointer);
}
