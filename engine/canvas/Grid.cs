namespace ENGINE.CANVAS;

/// <summary>Children in cells of one size, row by row from the upper left.</summary>
public sealed class Grid : Container
{
    /// <summary>A width of 0 shares the room among the columns.</summary>
    public Vector2 cell = new(100, 100);
    public Vector2 gap;

    /// <summary>0 means as many as there is room for.</summary>
    public int columns;

    /// <summary>Where the rows go when there is room to spare beside them.</summary>
    public Align align = Align.START;

    int Count
    {
        get
        {
            var count = 0;
            foreach (var child in Object.ChildList)
                if (child.ActiveSelf)
                    count++;
            return count;
        }
    }

    public override float MeasureWidth() => PaddingSize.X + Length(columns > 0 ? columns : Count, cell.X, gap.X);

    public override float MeasureHeight(float width)
    {
        var perRow = ColumnsIn(width - PaddingSize.X);
        return PaddingSize.Y + Length((Count + perRow - 1) / perRow, cell.Y, gap.Y);
    }

    internal override void Arrange(Rect rect)
    {
        var room = rect.Laid.X - PaddingSize.X;
        var perRow = ColumnsIn(room);
        var size = cell.X > 0 ? cell : new Vector2(Math.Max(0, (room - gap.X * (perRow - 1)) / perRow), cell.Y);
        var left = padding.X + Shift(align, Math.Max(0, room - Length(perRow, size.X, gap.X)));
        var index = 0;
        foreach (var child in Object.ChildList)
        {
            if (!child.ActiveSelf)
                continue;
            Put(rect, child.Rect, new Vector2(left, padding.Y) + new Vector2(index % perRow, index / perRow) * (size + gap), size);
            index++;
        }
    }

    int ColumnsIn(float room) =>
        columns > 0 ? columns : cell.X <= 0 ? 1 : Math.Max(1, Maths.ToInt((room + gap.X + 0.01f) / (cell.X + gap.X)));

    static float Length(int count, float each, float gap) => count * each + Math.Max(0, count - 1) * gap;
}
