using ENGINE.PHYSICS;

namespace ENGINE.CAMERAS;

/// <summary>Holds a camera off its target: over whatever stands between them, or else before it.</summary>
struct Boom
{
    const float CameraSize = 0.25f, LongerAgain = 4;

    /// <summary>Degrees, and how quickly it takes them.</summary>
    const float Steepest = 42, Step = 6, Rising = 8, Sinking = 2;

    static readonly PhysicsHit[] _nearest = new PhysicsHit[1];

    float? _length;
    float _up;

    public bool IsInWall { get; private set; }

    /// <summary>How much steeper than asked for it stands, to look over a ledge.</summary>
    public readonly Quaternion Up => Turn(_up);

    /// <summary>Goes up where the way is shut and a steeper one is free.</summary>
    public void Rise(Vector3 from, Vector3 away, Quaternion rotation, LayerMask walls, float delta)
    {
        if (walls == default || away.Length() < CameraSize)
            return;
        var up = 0f;
        while (up <= Steepest && !IsFree(from, Vector3.Transform(away, rotation * Turn(up)), walls))
            up += Step;
        if (up > Steepest)
            up = 0;
        _up = up + (_up - up) * MathF.Exp(-(up > _up ? Rising : Sinking) * delta);
    }

    static bool IsFree(Vector3 from, Vector3 away, LayerMask walls) =>
        Physics.SweepSphere(from, CameraSize, away, away.Length(), _nearest, walls, TriggerMode.IGNORE) == 0;

    static Quaternion Turn(float up) => Maths.Euler(new Vector3(up, 0, 0));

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
