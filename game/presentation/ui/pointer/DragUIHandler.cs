using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// Lets the player drag a likeness of its object onto a <see cref="DropUIHandler"/>. The target decides whether it
/// takes what is dragged, and answers through the callback.
/// </summary>
public sealed class DragUIHandler : SceneComponent, IDragBegin, IDrag, IDragEnd
{
    public SceneEvent OnDragBeginTrueEvent = new();
    public SceneEvent OnDragBeginFalseEvent = new();
    public SceneEvent OnDropTrueEvent = new();
    public SceneEvent OnDropFalseEvent = new();

    [NonSerialized] SceneObject? _shadowCopy;
    [NonSerialized] bool _canDrag, _canDrop;
    [NonSerialized] Structure? _data;
    [NonSerialized] Action<bool>? _callbackAction;

    /// <summary>From the pointer to the middle of the likeness.</summary>
    [NonSerialized] Vector2 _grip;

    public void Init(Structure? data, Action<bool>? callbackAction, bool canDrag) =>
        (_data, _callbackAction, _canDrag) = (data, callbackAction, canDrag);

    /// <summary>Whether what lies under the pointer takes the object; gives it if so.</summary>
    public DropUIHandler? CanDrop(PointerEvent pointer)
    {
        _canDrop = false;
        if (!_canDrag || TargetUnder(pointer) is not { } target)
            return null;
        target.CanDrop(_data, answer => _canDrop = answer);
        return _canDrop ? target : null;
    }

    public void OnDragBegin(PointerEvent pointer)
    {
        _canDrop = false;
        if (!_canDrag)
        {
            OnDragBeginFalseEvent.Invoke();
            // What can't be dragged leaves the list behind it movable.
            pointer.PassOn();
            return;
        }
        _grip = Canvas.ScreenPointOf(Object) - pointer.PressPosition;
        MakeShadowCopy();
        OnDragBeginTrueEvent.Invoke();
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (_shadowCopy is null)
            return;
        var place = CanDrop(pointer) is { } target ? Canvas.ScreenPointOf(target.Object) : pointer.Position + _grip;
        _shadowCopy.Position = new Vector3(place, 0);
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        DropShadowCopy();
        if (CanDrop(pointer) is not { } target)
        {
            OnDropFalseEvent.Invoke();
            return;
        }
        target.Init(_data, _callbackAction);
        OnDropTrueEvent.Invoke();
    }

    protected override void OnDisable() => DropShadowCopy();

    void MakeShadowCopy()
    {
        DropShadowCopy();
        var (rect, canvas) = (Object.Rect, Object.GetAbove<Canvas>()!);
        _shadowCopy = Object.Copy(canvas.Object);
        _shadowCopy.Get<DragAndDropShadowCopy>()?.Init();
        var copy = _shadowCopy.Rect;
        (copy.Anchor, copy.Pivot, copy.Margin, copy.OwnSize) = (Anchor.Center, new Vector2(0.5f), default, rect.Size);
        (_shadowCopy.Position, _shadowCopy.LocalScale) = (new Vector3(Canvas.ScreenPointOf(Object), 0), Vector3.One);
        var group = _shadowCopy.GetOrAdd<CanvasGroup>();
        (group.Interactable, group.Alpha, group.BlocksPointer) = (false, 0.5f, false);
    }

    void DropShadowCopy()
    {
        _shadowCopy?.Destroy();
        _shadowCopy = null;
    }

    static DropUIHandler? TargetUnder(PointerEvent pointer)
    {
        foreach (var part in pointer.Under)
            if (part.Get<DropUIHandler>() is { } target)
                return target;
        return null;
    }
}
