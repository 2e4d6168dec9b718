using ENGINE.PHYSICS;

namespace ENGINE.CAMERAS;

/// <summary>Holds a camera off its target, shorter where something stands between them.</summary>
struct Boom
{
    const float CameraSize = 0.25f, LongerAgain = 4;

    static readonly PhysicsHit[] _nearest = new PhysicsHit[1];

    float? _length;

    public bool IsInWall { get; private set; }

    /// <summary>The way from the target that is free, or at least the shortest; it grows back gently.</summary>
    public Vector3 Shorten(Vector3 from, Vector3 away, float shortest, LayerMask walls, float delta)
    {
        var free = away.Length();
        if (walls == default || free < CameraSize)
            return away;
        var direction = away / free;
        shortest = MathF.Min(free, shortest);
        if (Physics.SweepSphere(from, CameraSize, direction, free, _nearest, walls, TriggerMode.IGNORE) > 0)
            free = _nearest[0].Distance;
        IsInWall = free < shortest;
        free = MathF.Max(free, shortest);
        var length = _length is { } before && before < free ? free + (before - free) * MathF.Exp(-LongerAgain * delta) : free;
        _length = length;
        return direction * length;
    }
}
