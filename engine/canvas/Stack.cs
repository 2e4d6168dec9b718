namespace ENGINE.CANVAS;

public enum Direction { VERTICAL, HORIZONTAL }

/// <summary>
/// Children one below or beside the other, each as long as its content or its size says; those anchored to
/// fill share what is left.
/// </summary>
public sealed class Stack : Container
{
    public Direction direction;
    public float gap;

    /// <summary>Across the direction; a child with a size of its own keeps it.</summary>
    public Align align;

    /// <summary>Along the direction.</summary>
    public Align pack = Align.START;

    int Along => direction == Direction.HORIZONTAL ? 0 : 1;

    public override float MeasureWidth()
    {
        var (sum, most, count) = (0f, 0f, 0);
        foreach (var child in Object.ChildList)
        {
            if (!child.ActiveSelf)
                continue;
            var width = child.Rect.WantedWidth + child.Rect.MarginSize.X;
            (sum, most, count) = (sum + width, Math.Max(most, width), count + 1);
        }
        return PaddingSize.X + (Along == 0 ? sum + gap * Math.Max(0, count - 1) : most);
    }

    public override float MeasureHeight(float width)
    {
        var room = width - PaddingSize.X;
        var (sum, most, count) = (0f, 0f, 0);
        var share = Along == 0 ? ShareOf(0, room, room) : 0;
        foreach (var child in Object.ChildList)
        {
            if (!child.ActiveSelf)
                continue;
            var own = Along == 0 ? LengthOf(child.Rect, 0, 0, share) : AcrossOf(child.Rect, 0, room, 0);
            var height = child.Rect.WantedHeight(own) + child.Rect.MarginSize.Y;
            (sum, most, count) = (sum + height, Math.Max(most, height), count + 1);
        }
        return PaddingSize.Y + (Along == 1 ? sum + gap * Math.Max(0, count - 1) : most);
    }

    internal override void Arrange(Rect rect)
    {
        var room = Vector2.Max(Vector2.Zero, rect.Laid - PaddingSize);
        var (along, across) = (Along, 1 - Along);
        var share = ShareOf(along, room[along], room.X);
        var place = new Vector2(padding.X, padding.Y);
        if (share < 0)
            place[along] += Shift(pack, -share);
        foreach (var child in Object.ChildList)
        {
            if (!child.ActiveSelf)
                continue;
            var (part, margin) = (child.Rect, child.Rect.Margin);
            var size = Vector2.Zero;
            if (along == 0)
            {
                size.X = LengthOf(part, 0, 0, share);
                size.Y = AcrossOf(part, 1, room.Y, size.X);
            }
            else
            {
                size.X = AcrossOf(part, 0, room.X, 0);
                size.Y = LengthOf(part, 1, size.X, share);
            }
            var from = place + new Vector2(margin.X, margin.Y);
            from[across] += Shift(align, room[across] - part.MarginSize[across] - size[across]);
            Put(rect, part, from, size);
            place[along] += size[along] + part.MarginSize[along] + gap;
        }
    }

    /// <summary>What each growing child gets beyond its own length; where none grows, the room left over as a negative number.</summary>
    float ShareOf(int along, float room, float width)
    {
        var (left, growing, count) = (room, 0, 0);
        foreach (var child in Object.ChildList)
        {
            if (!child.ActiveSelf)
                continue;
            count++;
            left -= child.Rect.MarginSize[along];
            if (child.Rect.Grows(along))
                growing++;
            else
                left -= LengthOf(child.Rect, along, along == 1 ? AcrossOf(child.Rect, 0, width, 0) : 0, 0);
        }
        left = Math.Max(0, left - gap * Math.Max(0, count - 1));
        return growing > 0 ? left / growing : -left;
    }

    static float LengthOf(Rect child, int axis, float width, float share) =>
        child.Grows(axis) && share >= 0 ? share : axis == 0 ? child.WantedWidth : child.WantedHeight(width);

    float AcrossOf(Rect child, int axis, float room, float width)
    {
        room -= child.MarginSize[axis];
        if (child.Grows(axis) || (align == Align.STRETCH && child.OwnSize[axis] <= 0))
            return Math.Max(0, room);
        return axis == 0 ? Math.Min(room, child.WantedWidth) : child.WantedHeight(width);
    }
}
