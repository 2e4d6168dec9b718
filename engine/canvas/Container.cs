namespace ENGINE.CANVAS;

/// <summary>The axes on which a container takes the size of what is in it.</summary>
public enum Fit { NONE, WIDTH, HEIGHT, BOTH }

/// <summary>Where parts go on an axis that has room to spare.</summary>
public enum Align { STRETCH, START, CENTER, END }

/// <summary>Lays out its active children in their order.</summary>
public abstract class Container : SceneComponent, IMeasured
{
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 padding;
    public Fit fit;

    internal bool Fits(Fit axis) => fit == axis || fit == Fit.BOTH;

    internal abstract void Arrange(Rect rect);
    public abstract float MeasureWidth();
    public abstract float MeasureHeight(float width);

    protected Vector2 PaddingSize => new(padding.X + padding.Z, padding.Y + padding.W);

    /// <summary>Puts a child where it belongs, counted from the upper left corner of the container.</summary>
    protected void Put(Rect rect, Rect child, Vector2 from, Vector2 size) =>
        child.Settle(rect.Corner + new Vector2(from.X, rect.Laid.Y - from.Y - size.Y), size);

    protected static float Shift(Align align, float room) => align switch
    {
        Align.CENTER => room / 2,
        Align.END => room,
        _ => 0,
    };
}
