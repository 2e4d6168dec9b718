namespace ENGINE.CANVAS;

/// <summary>An upright rectangle of the picture, in pixels from the lower left.</summary>
readonly record struct Area(Vector2 Min, Vector2 Max)
{
    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;
    public bool Contains(Vector2 point) => point.X >= Min.X && point.Y >= Min.Y && point.X < Max.X && point.Y < Max.Y;
    public Area Cut(Area other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public static Area Of(Vector2 corner, Vector2 size, in Matrix3x2 toScreen)
    {
        var a = Vector2.Transform(corner, toScreen);
        var b = Vector2.Transform(corner + size, toScreen);
        if (toScreen is { M12: 0, M21: 0 })
            return new Area(Vector2.Min(a, b), Vector2.Max(a, b));
        var c = Vector2.Transform(corner + new Vector2(size.X, 0), toScreen);
        var d = Vector2.Transform(corner + new Vector2(0, size.Y), toScreen);
        return new Area(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
