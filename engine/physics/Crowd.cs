namespace ENGINE.PHYSICS;

/// <summary>
/// Those who walk, among each other. Nobody pushes another by walking or stands on another's head; two who came to
/// stand in each other are gently led apart.
/// </summary>
static class Crowd
{
    /// <summary>Units a second.</summary>
    const float Parting = 1;

    static readonly List<(Body One, Body Other)> _close = [];

    /// <summary>Notes that two may touch.</summary>
    public static void Meet(Body one, Body other) => _close.Add((one, other));

    public static void Part()
    {
        // Whoever has died meanwhile may no longer walk.
        foreach (var (one, other) in _close)
            if (one is { IsGone: false, Walks: true } && other is { IsGone: false, Walks: true })
                Part(one, other);
        _close.Clear();
    }

    /// <summary>The lighter one goes further.</summary>
    static void Part(Body one, Body other)
    {
        var (post, from) = (one.Post, other.Post);
        var way = (from.Feet - post.Feet) with { Y = 0 };
        var inside = post.Radius + from.Radius - way.Length();
        if (inside <= 0 || !post.IsBeside(from))
            return;
        var direction = Maths.Normalize(way);
        var apart = (direction == Vector3.Zero ? Vector3.UnitX : direction) * MathF.Min(inside, Parting * Time.FixedStep);
        var share = one.Mass / (one.Mass + other.Mass);
        one.Object.Position -= apart * (1 - share);
        other.Object.Position += apart * share;
    }
}

/// <summary>What somebody who walks is to others who do.</summary>
readonly record struct Post(Vector3 Feet, float Radius, float Height)
{
    /// <summary>The part of a walker's height up to which it steps over others.</summary>
    const float KneeHigh = 0.25f;

    /// <summary>So low that the other walks over it.</summary>
    public bool IsUnderfoot(Post other) => Height < other.Height * KneeHigh;

    public bool IsBeside(Post other) => Feet.Y < other.Feet.Y + other.Height && other.Feet.Y < Feet.Y + Height;

    /// <summary>Whether another meets it on the way. Who stands in it may leave, but get no further in.</summary>
    public bool IsInWay(Post other, Vector3 direction, ref float length, out Vector3 wall)
    {
        wall = Vector3.Zero;
        if (!IsBeside(other))
            return false;
        var away = (other.Feet - Feet) with { Y = 0 };
        var flat = direction with { Y = 0 };
        var (speed, approach) = (flat.LengthSquared(), -Vector3.Dot(away, flat));
        var outside = away.LengthSquared() - (Radius + other.Radius) * (Radius + other.Radius);
        var root = approach * approach - speed * outside;
        if (approach <= 0 || root < 0)
            return false;
        var distance = MathF.Max((approach - MathF.Sqrt(root)) / speed, 0);
        if (distance >= length)
            return false;
        (length, wall) = (distance, Maths.Normalize(away + flat * distance));
        return true;
    }
}
