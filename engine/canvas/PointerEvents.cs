using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>What the pointer does, as the parts under it are told. One object serves all calls: copy what is to be kept.</summary>
public sealed class PointerEvent
{
    readonly List<SceneObject> _under = [];

    /// <summary>In pixels from the lower left of the picture.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Where in the world it points, while no interface is in between.</summary>
    public Vector3 Place { get; internal set; }

    /// <summary>The pointer's way in this frame, in pixels.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 Wheel { get; internal set; }
    public PointerButton Button { get; internal set; }

    /// <summary>The part whose drag is going on, or none.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>Everything under the pointer, topmost first; the world's objects come after the interface.</summary>
    public IReadOnlyList<SceneObject> Under => _under;

    /// <summary>Called when a drag begins: the next part above that can be dragged moves too, as a list behind an empty slot does.</summary>
    public void PassOn() => IsPassedOn = true;

    internal bool IsPassedOn { get; set; }
    internal List<SceneObject> UnderList => _under;
}

/// <summary>A component that hears of the pointer. Events go to the nearest object above the point that handles them.</summary>
public interface IPointerTarget;

public interface IPointerEnter : IPointerTarget { void OnPointerEnter(PointerEvent pointer); }
public interface IPointerExit : IPointerTarget { void OnPointerExit(PointerEvent pointer); }
public interface IPointerMove : IPointerTarget { void OnPointerMove(PointerEvent pointer); }
public interface IPointerPress : IPointerTarget { void OnPointerPress(PointerEvent pointer); }
public interface IPointerRelease : IPointerTarget { void OnPointerRelease(PointerEvent pointer); }

/// <summary>Pressed and released on the same part, with no drag between.</summary>
public interface IPointerClick : IPointerTarget { void OnPointerClick(PointerEvent pointer); }
public interface IPointerWheel : IPointerTarget { void OnPointerWheel(PointerEvent pointer); }

public interface IDragBegin : IPointerTarget { void OnDragBegin(PointerEvent pointer); }
public interface IDrag : IPointerTarget { void OnDrag(PointerEvent pointer); }
public interface IDragEnd : IPointerTarget { void OnDragEnd(PointerEvent pointer); }

/// <summary>Something was dragged here and let go.</summary>
public interface IDrop : IPointerTarget { void OnDrop(PointerEvent pointer); }
