using Jitter2.Collision.Shapes;

namespace ENGINE.PHYSICS;

/// <summary>
/// The solid outline of an object, or of the nearest <see cref="RigidBody"/> above it. One without a body stands
/// still, and may be moved. As a trigger it is a zone: felt by queries and by what listens on its object, but not solid.
/// </summary>
public abstract class Collider : SceneComponent
{
    /// <summary>What has no thickness gets this much.</summary>
    internal const float Thinnest = 0.001f;

    static int _lastNumber;

    bool _trigger;

    /// <summary>Orders what queries find equally near.</summary>
    [NonSerialized] internal readonly int Number = ++_lastNumber;

    [NonSerialized] internal readonly List<RigidBodyShape> Shapes = [];
    [NonSerialized] internal Body? Body;
    [NonSerialized] internal bool IsQueued, IsGhost;

    /// <summary>Called when the collider's object moves, where that is not its body's own.</summary>
    [NonSerialized] internal readonly Action Shift;

    protected Collider() => Shift = () => Body?.Shift(this);

    public bool Trigger { get => _trigger; set => Set(ref _trigger, value); }

    /// <summary>The point of the collider nearest to another; a point inside is its own nearest.</summary>
    public Vector3 ClosestPoint(Vector3 point) => Physics.ClosestPoint(this, point);

    protected override void OnEnable() => Change();
    protected override void OnDisable() => Change();

    /// <summary>Has the simulation look at the collider anew before it is next asked or stepped.</summary>
    protected void Change() => Simulation.Change(this);

    protected void Set<T>(ref T field, T value)
    {
        field = value;
        Change();
    }

    /// <summary>The middle, from the object's own.</summary>
    internal virtual Vector3 Middle => Vector3.Zero;

    /// <summary>The shapes at a scale, about the middle. What moves or is a zone needs its inside too.</summary>
    internal abstract void Build(List<RigidBodyShape> shapes, Vector3 scale, bool filled);
}
