using ENGINE.PHYSICS;

namespace ENGINE.CAMERAS;

/// <summary>Holds a camera off what it follows, and lifts it over whatever stands between them.</summary>
struct Boom
{
    const float CameraSize = 0.25f;

    /// <summary>Degrees, from the level, and how quickly it takes them.</summary>
    const float Steepest = 80, Step = 6, Rising = 8, Sinking = 2;

    static readonly PhysicsHit[] _nearest = new PhysicsHit[1];

    float _up;

    /// <summary>How much steeper than asked for it stands, to look over a ledge.</summary>
    public readonly Quaternion Up => Turn(_up);

    /// <summary>
    /// Goes up where the way is shut and a steeper one is free: so far that it sees the whole figure, whose waist is that
    /// deep below the point it turns about, or else the head.
    /// </summary>
    public void Rise(Vector3 from, float waist, Vector3 away, Quaternion rotation, LayerMask walls, float delta)
    {
        if (walls == default || away.Length() < CameraSize)
            return;
        var (highest, up, head) = (Steepest - Maths.AngleBetween(0, Maths.Angles(rotation).X), 0f, -1f);
        for (; up <= highest; up += Step)
        {
            var arm = Vector3.Transform(away, rotation * Turn(up));
            if (!IsFree(from, arm, walls))
                continue;
            if (head < 0)
                head = up;
            if (Physics.Raycast(from - waist * Vector3.UnitY, arm + waist * Vector3.UnitY, arm.Length(), _nearest, walls, TriggerMode.IGNORE) == 0)
                break;
        }
        if (up > highest)
            up = MathF.Max(head, 0);
        _up = up + (_up - up) * MathF.Exp(-(up > _up ? Rising : Sinking) * delta);
    }

    static bool IsFree(Vector3 from, Vector3 away, LayerMask walls) =>
        Physics.SweepSphere(from, CameraSize, away, away.Length(), _nearest, walls, TriggerMode.IGNORE) == 0;

    static Quaternion Turn(float up) => Maths.Euler(new Vector3(up, 0, 0));
}
