namespace ENGINE.CANVAS;

/// <summary>Shows where a scroll area stands, and scrolls it when its handle is dragged. Unseen while all fits.</summary>
public sealed class ScrollBar : Graphic, IPointerPress, IDragBegin, IDrag
{
    public ScrollArea? area;
    public PanelStyle? panel;
    public bool horizontal;

    /// <summary>From the middle of the handle to where it is held.</summary>
    [NonSerialized] float _grip;

    int Axis => horizontal ? 0 : 1;
    float Length => Math.Max(32, Object.Rect.Laid[Axis] * area!.InView[Axis]);
    float Room => Math.Max(0.001f, Object.Rect.Laid[Axis] - Length);

    /// <summary>Where the handle begins, from the left or from below.</summary>
    float Begin => Room * (horizontal ? area!.Value.X : 1 - area!.Value.Y);

    internal override void Draw(in Shown shown)
    {
        if (area is null || panel is null || area.InView[Axis] is not (> 0 and < 1))
            return;
        var (corner, size) = (shown.Rect.Corner, shown.Rect.Laid);
        corner[Axis] += Begin;
        size[Axis] = Length;
        Surface.Draw(shown, corner, size, panel, Color.White);
    }

    /// <summary>The handle is taken where it is held; beside it, it comes to the pointer.</summary>
    void IPointerPress.OnPointerPress(PointerEvent pointer)
    {
        if (area is null || !TryFind(pointer, out var place))
            return;
        _grip = place - Begin - Length / 2;
        if (MathF.Abs(_grip) > Length / 2)
            _grip = 0;
        Follow(pointer);
    }

    void IDragBegin.OnDragBegin(PointerEvent pointer) { }
    void IDrag.OnDrag(PointerEvent pointer) => Follow(pointer);

    void Follow(PointerEvent pointer)
    {
        if (area is null || !TryFind(pointer, out var place))
            return;
        var share = Math.Clamp((place - _grip - Length / 2) / Room, 0, 1);
        var value = area.Value;
        value[Axis] = horizontal ? share : 1 - share;
        area.Value = value;
    }

    bool TryFind(PointerEvent pointer, out float place)
    {
        var isFound = Canvas.TryToLocal(Object, pointer.Position, out var point);
        place = point[Axis] - Object.Rect.Corner[Axis];
        return isFound;
    }
}
