namespace ENGINE.CANVAS;

/// <summary>Shows where a scroll area stands, and scrolls it when its handle is dragged. Unseen while all fits.</summary>
public sealed class ScrollBar : Graphic, IPointerPress, IDragBegin, IDrag
{
    public ScrollArea? area;
    public PanelStyle? panel;
    public bool horizontal;

    int Axis => horizontal ? 0 : 1;

    internal override void Draw(in Shown shown)
    {
        if (area is null || panel is null || area.InView[Axis] is not (> 0 and < 1))
            return;
        var (corner, size) = (shown.Rect.Corner, shown.Rect.Laid);
        var length = Math.Max(32, size[Axis] * area.InView[Axis]);
        var room = size[Axis] - length;
        corner[Axis] += room * (horizontal ? area.Value.X : 1 - area.Value.Y);
        size[Axis] = length;
        Surface.Draw(shown, corner, size, panel, Color.White);
    }

    void IPointerPress.OnPointerPress(PointerEvent pointer) => Follow(pointer);
    void IDragBegin.OnDragBegin(PointerEvent pointer) { }
    void IDrag.OnDrag(PointerEvent pointer) => Follow(pointer);

    void Follow(PointerEvent pointer)
    {
        if (area is null || !Canvas.TryToLocal(Object, pointer.Position, out var point))
            return;
        var (corner, size) = (Object.Rect.Corner, Object.Rect.Laid);
        var share = (point[Axis] - corner[Axis]) / Math.Max(1, size[Axis]);
        var half = area.InView[Axis] / 2;
        var value = area.Value;
        value[Axis] = Math.Clamp(((horizontal ? share : 1 - share) - half) / Math.Max(0.001f, 1 - 2 * half), 0, 1);
        area.Value = value;
    }
}
