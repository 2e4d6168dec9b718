using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>What the pointer does, as the parts under it are told. One object serves all calls: copy what is to be kept.</summary>
public sealed class PointerEvent
{
    readonly List<SceneObject> _under = [];
    Link<SceneObject> _dragged;

    /// <summary>In pixels from the lower left of the picture.</summary>
    public Vector2 Position { get; private set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>Where in the world it points, while no interface is in between.</summary>
    public Vector3 Place { get; private set; }

    /// <summary>The pointer's way in this frame, in pixels.</summary>
    public Vector2 Delta { get; internal set; }
    public Vector2 Wheel { get; internal set; }
    public PointerButton Button { get; internal set; }

    /// <summary>The part whose drag is going on, or none.</summary>
    public SceneObject? Dragged { get => _dragged.Value; internal set => _dragged = value; }

    /// <summary>At the end of a drag: the player thought better of it, or was interrupted.</summary>
    public bool IsCancelled { get; internal set; }

    /// <summary>Everything under the pointer, topmost first; the world's objects where there is no interface, and no window has the keys.</summary>
    public IReadOnlyList<SceneObject> Under => _under;

    internal SceneObject? Top => _under.Count > 0 ? _under[0] : null;
    internal bool IsOverInterface { get; private set; }
    internal bool IsPassedOn { get; set; }

    /// <summary>The topmost component of a kind under the pointer, on the topmost canvas there: what lies behind a window isn't meant.</summary>
    public T? Find<T>() where T : class
    {
        var canvas = Canvas.LayerOf(Top);
        foreach (var part in _under)
            if (Canvas.LayerOf(part) != canvas)
                break;
            else if (part.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Called when a drag begins or the wheel turns: the next part above that can do something with it does so too,
    /// as a list behind an empty slot.
    /// </summary>
    public void PassOn() => IsPassedOn = true;

    internal void MoveTo(Vector2 point)
    {
        Position = point;
        _under.Clear();
        for (var i = Picture.Parts.Count - 1; i >= 0; i--)
        {
            var shown = Picture.Parts[i];
            if (shown is { BlocksPointer: true, Alpha: > 0 } && shown.Part.IsActive && IsTarget(shown.Part) && shown.IsUnder(point))
                _under.Add(shown.Part);
        }
        IsOverInterface = _under.Count > 0 || Canvas.HasKeys;
        if (!IsOverInterface)
            Place = WorldPointer.FindUnder(point, _under);
    }

    internal void Reset()
    {
        (_dragged, IsOverInterface) = (default, false);
        _under.Clear();
    }

    /// <summary>All components of the object that handle the event hear of it, each under its own guard.</summary>
    internal void Tell<T>(SceneObject? part, Action<T, PointerEvent> call) where T : class
    {
        if (part is null)
            return;
        for (var i = 0; i < part.ComponentList.Count; i++)
            if (part.ComponentList[i] is { IsLive: true } and T target)
                Guard.Run(target, this, call);
    }

    /// <summary>The nearest part upwards that handles an event.</summary>
    internal static SceneObject? Above<T>(SceneObject? part) where T : class
    {
        for (; part is not null; part = part.Parent)
            foreach (var component in part.ComponentList)
                if (component is T && component.IsLive)
                    return part;
        return null;
    }

    static bool IsTarget(SceneObject part)
    {
        foreach (var component in part.ComponentList)
            if (component is IPointerTarget or Graphic { BlocksPointer: true } && component.IsLive)
                return true;
        return false;
    }
}
