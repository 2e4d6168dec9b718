namespace ENGINE;

/// <summary>A box along the world's axes: its centre, and how far it reaches to each side.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;
    public Vector3 Max => Center + Extents;
    public Vector3 Size => Extents * 2;

    public static Bounds Between(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// <summary>The least box that holds all the points, of which there is one at least.</summary>
    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        var (min, max) = (points[0], points[0]);
        foreach (var point in points)
            (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
        return Between(min, max);
    }

    /// <summary>The bounds of a box with a place of its own.</summary>
    public static Bounds Of(Vector3 center, Vector3 extents, Matrix4x4 place) => new(Vector3.Transform(center, place), new Vector3(
        MathF.Abs(place.M11) * extents.X + MathF.Abs(place.M21) * extents.Y + MathF.Abs(place.M31) * extents.Z,
        MathF.Abs(place.M12) * extents.X + MathF.Abs(place.M22) * extents.Y + MathF.Abs(place.M32) * extents.Z,
        MathF.Abs(place.M13) * extents.X + MathF.Abs(place.M23) * extents.Y + MathF.Abs(place.M33) * extents.Z));

    public bool Contains(Vector3 point) => Vector3.Clamp(point, Min, Max) == point;

    public bool Meets(Bounds other) => Vector3.Abs(Center - other.Center) is var way && Vector3.Min(way, Extents + other.Extents) == way;

    public Bounds With(Bounds other) => Between(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
}
