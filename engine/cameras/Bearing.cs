namespace ENGINE.CAMERAS;

/// <summary>
/// Where a camera stands, as told from what it shows: how far off, the angles of its look there, and how far aside of
/// that it is turned. Between two such places a camera goes around what it shows and keeps it in the picture.
/// </summary>
readonly record struct Bearing(float Distance, Vector3 Way, Vector3 Aside)
{
    public static Bearing Of(Vector3 shown, Vector3 position, Quaternion rotation)
    {
        var way = Maths.Angles(Maths.Look(shown - position));
        return new(Vector3.Distance(shown, position), way, Between(way, Maths.Angles(rotation)));
    }

    public Bearing Towards(Bearing other, float share) => new(
        Maths.Blend(Distance, other.Distance, share), Way + Between(Way, other.Way) * share, Aside + Between(Aside, other.Aside) * share);

    public (Vector3 Position, Quaternion Rotation) From(Vector3 shown) =>
        (shown - Vector3.Transform(Vector3.UnitZ * Distance, Maths.Euler(Way)), Maths.Euler(Way + Aside));

    static Vector3 Between(Vector3 from, Vector3 to) =>
        new(Maths.AngleBetween(from.X, to.X), Maths.AngleBetween(from.Y, to.Y), Maths.AngleBetween(from.Z, to.Z));
}
