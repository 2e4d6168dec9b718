namespace ENGINE.PHYSICS;

/// <summary>
/// Lets an object fall, be pushed and push. Moving the object by its place moves the body through the world:
/// it pushes what is in the way and is held by walls. Only <see cref="Teleport"/> puts it elsewhere.
/// </summary>
public sealed class RigidBody : SceneComponent
{
    float _mass = 1;

    /// <summary>The part of its speed that it loses each second.</summary>
    float _drag;
    float _angularDrag = 0.05f;
    bool _useGravity = true;

    /// <summary>Moves only by its place or its set velocity, and gives way to nothing.</summary>
    bool _kinematic;
    MotionLocks _locks;

    [NonSerialized] Body? _body;
    [NonSerialized] List<Push>? _waiting;

    public float Mass { get => _mass; set => Set(ref _mass, MathF.Max(value, 1e-4f)); }
    public float Drag { get => _drag; set => Set(ref _drag, value); }
    public float AngularDrag { get => _angularDrag; set => Set(ref _angularDrag, value); }
    public bool UseGravity { get => _useGravity; set => Set(ref _useGravity, value); }
    public bool Kinematic { get => _kinematic; set => Set(ref _kinematic, value); }
    public MotionLocks Locks { get => _locks; set => Set(ref _locks, value); }

    /// <summary>It stands on the ground and never tips over: it is led by its feet, and only gravity or a push lifts it.</summary>
    public bool Walks => !_kinematic && _useGravity && _locks.Hold(MotionLocks.TURN_X | MotionLocks.TURN_Z);

    /// <summary>What it moves by itself, apart from what its object is moved.</summary>
    public Vector3 Velocity
    {
        get => Ready?.Velocity ?? Vector3.Zero;
        set => Take(new Push(PushKind.SET_VELOCITY, value));
    }

    /// <summary>Radians a second, about the world's axes.</summary>
    public Vector3 AngularVelocity
    {
        get => Ready?.Spin ?? Vector3.Zero;
        set => Take(new Push(PushKind.SET_SPIN, value));
    }

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.FORCE) => Take(new Push(PushKind.FORCE, force, mode));

    /// <summary>In the body's own axes.</summary>
    public void AddRelativeForce(Vector3 force, ForceMode mode = ForceMode.FORCE) =>
        AddForce(Vector3.Transform(force, Object.Rotation), mode);

    public void AddForceAtPosition(Vector3 force, Vector3 point, ForceMode mode = ForceMode.FORCE) =>
        Take(new Push(PushKind.FORCE_AT, force, mode, point));

    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.FORCE) => Take(new Push(PushKind.TORQUE, torque, mode));

    /// <summary>Away from the centre, full there and nothing at the radius. The lift lowers the centre for the direction alone.</summary>
    public void AddExplosionForce(float force, Vector3 center, float radius, float lift = 0, ForceMode mode = ForceMode.FORCE) =>
        Take(new Push(PushKind.EXPLOSION, new Vector3(force, radius, lift), mode, center));

    /// <summary>Pushes whoever walks so far away over level ground, and tells how many seconds that takes.</summary>
    public float Slide(Vector3 way)
    {
        var braking = Body.FirmStand * Simulation.Gravity.Length();
        AddForce(Maths.Normalize(way) * MathF.Sqrt(2 * braking * way.Length()), ForceMode.VELOCITY_CHANGE);
        return MathF.Sqrt(2 * way.Length() / braking);
    }

    /// <summary>Works out the centre of mass and the inertia anew from the colliders.</summary>
    public void ResetMass() => _body?.Rebuild();

    /// <summary>Puts the object elsewhere at once, whatever lies between.</summary>
    public void Teleport(Vector3 position, Quaternion? rotation = null)
    {
        Object.Position = position;
        if (rotation is { } turned)
            Object.Rotation = turned;
        _body?.Arrive();
    }

    /// <summary>Turns through the world, pushing what is in the way.</summary>
    public void MoveRotation(Quaternion rotation) => Object.Rotation = rotation;

    /// <summary>Turns at once, whatever is in the way.</summary>
    public void SetRotation(Quaternion rotation)
    {
        Object.Rotation = rotation;
        _body?.Face();
    }

    protected override void OnEnable() => _body = Simulation.Add(this);

    protected override void OnDisable()
    {
        if (_body is { } body)
            Simulation.Remove(body);
        _body = null;
    }

    internal Body? Body => _body;

    /// <summary>Gives what came while there was no body yet.</summary>
    internal void TakeWaiting(Body body)
    {
        if (_waiting is not { } pushes)
            return;
        _waiting = null;
        foreach (var push in pushes)
            body.Take(push);
    }

    Body? Ready
    {
        get
        {
            Simulation.Refresh();
            return _body;
        }
    }

    void Take(Push push)
    {
        if (Ready is { } body)
            body.Take(push);
        else
            (_waiting ??= []).Add(push);
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        _body?.Configure();
    }
}
