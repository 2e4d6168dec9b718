using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

/// <summary>A body of the simulation beside the object that it stands for, with the shapes of its colliders.</summary>
sealed partial class Body
{
    /// <summary>The friction that holds a walker on any slope that it can climb.</summary>
    public const float FirmStand = 1.2f;

    readonly Jitter2.Dynamics.RigidBody _inner;
    readonly List<Collider> _colliders = [];
    readonly Action _stir;

    /// <summary>The centre of mass, from the object's middle, in its axes.</summary>
    Vector3 _center;
    Vector3 _scale;

    /// <summary>Half of its least extent; nothing without colliders.</summary>
    float _girth;

    /// <summary>Leads bodies that never tip over.</summary>
    Walker? _walker;

    public Body(SceneObject part, RigidBody? component, bool isGhost)
    {
        (Object, Component, IsGhost) = (part, component, isGhost);
        _inner = Simulation.Create();
        _inner.MotionType = MotionType.Static;
        _inner.Friction = 0;
        _stir = Stir;
        part.Moved += _stir;
        Configure();
        Stir();
    }

    public SceneObject Object { get; }

    /// <summary>None for colliders that stand by themselves.</summary>
    public RigidBody? Component { get; }

    /// <summary>A zone: seen by queries, touched by nothing.</summary>
    public bool IsGhost { get; }

    public IReadOnlyList<Collider> Colliders => _colliders;
    public bool NeedsBuild { get; set; }
    public bool IsGone { get; private set; }

    /// <summary>It is led by its feet, and nobody stands on its head.</summary>
    public bool Walks => _walker is not null;

    /// <summary>What it is to others who walk.</summary>
    public Post Post => _walker!.Post(_walked, Place.Rotation);

    public float Mass => MathF.Max(Component!.Mass, 1e-4f);

    bool IsDynamic => _inner.MotionType == MotionType.Dynamic;

    /// <summary>Brings over what the component says about its body.</summary>
    public void Configure()
    {
        if (Component is not { } component)
            return;
        var kind = component.Kinematic ? MotionType.Kinematic : MotionType.Dynamic;
        if (_inner.MotionType != kind)
        {
            _inner.MotionType = kind;
            _inner.Velocity = _inner.AngularVelocity = JVector.Zero;
        }
        _inner.AllowedMotion = component.Locks.Free();
        _inner.AffectedByGravity = component.UseGravity;
        _inner.Damping = (Part(component.Drag), Part(component.AngularDrag));
        var walks = kind == MotionType.Dynamic && component.Locks.Hold(MotionLocks.TURN_X | MotionLocks.TURN_Z);
        _walker = walks ? _walker ?? new Walker(this) : null;
        _inner.Friction = walks ? FirmStand : 0.5f;
        if (!NeedsBuild)
            Weigh();
        _inner.SetActivationState(true);

        static float Part(float perSecond) => Math.Clamp(perSecond * Time.FixedStep, 0, 1);
    }

    public void Adopt(Collider collider)
    {
        collider.Body = this;
        collider.IsGhost = IsGhost;
        _colliders.Add(collider);
        if (IsGhost)
            Zones.Add(collider);
        if (collider.Object != Object)
            collider.Object.Moved += collider.Shift;
    }

    public void Drop(Collider collider)
    {
        Strip(collider);
        Release(collider);
        _colliders.Remove(collider);
    }

    public void Leave()
    {
        IsGone = true;
        Object.Moved -= _stir;
        Simulation.Destroy(_inner);
        foreach (var collider in _colliders)
        {
            collider.Shapes.Clear();
            Release(collider);
            Simulation.Change(collider);
        }
    }

    /// <summary>Makes all shapes anew, about the centre of mass.</summary>
    public void Rebuild()
    {
        NeedsBuild = false;
        _scale = Object.WorldScale;
        foreach (var collider in _colliders)
        {
            Strip(collider);
            Guard.Run(collider, static c => c.Build(c.Shapes, c.Object.WorldScale, filled: c.IsGhost || c.Body!.Component is not null));
        }
        _center = CenterOfMass();
        if (_hasArrived)
            Land();
        foreach (var collider in _colliders)
        {
            var (offset, turn) = PlaceOf(collider);
            offset -= _center;
            var isOff = !Maths.Same(offset, Vector3.Zero) || MathF.Abs(turn.W) < 0.999999f;
            for (var i = 0; i < collider.Shapes.Count; i++)
            {
                if (isOff)
                    collider.Shapes[i] = new OwnedOffset(collider, collider.Shapes[i], offset, JMatrix.CreateFromQuaternion(turn));
                _inner.AddShape(collider.Shapes[i], MassInertiaUpdateMode.Preserve);
            }
        }
        Weigh();
        if (!_hasArrived)
            Pose(_position, _rotation);
        Stir();
    }

    /// <summary>Looks at a collider anew if its object, another than the body's own, has moved against it or left it.</summary>
    public void Shift(Collider collider)
    {
        if (!_isWriting && !collider.IsQueued && (HasShifted(collider) || Simulation.BodyAbove(collider.Object) != this))
            Simulation.Change(collider);
    }

    bool HasShifted(Collider collider)
    {
        if (collider.Shapes.Count == 0)
            return false;
        var (offset, turn) = PlaceOf(collider);
        var (now, turned) = collider.Shapes[0] is OwnedOffset shape
            ? ((Vector3)shape.Translation, (Quaternion)JQuaternion.CreateFromMatrix(shape.Transformation))
            : (Vector3.Zero, Quaternion.Identity);
        return (offset - _center - now).LengthSquared() > 1e-6f || MathF.Abs(Quaternion.Dot(turn, turned)) < 0.9999f;
    }

    void Strip(Collider collider)
    {
        if (_colliders.Count == 1)
            _inner.ClearShapes(MassInertiaUpdateMode.Preserve);
        else
            _inner.RemoveShapes(collider.Shapes, MassInertiaUpdateMode.Preserve);
        collider.Shapes.Clear();
    }

    void Release(Collider collider)
    {
        collider.Object.Moved -= collider.Shift;
        if (IsGhost)
            Zones.Remove(collider);
        collider.Body = null;
    }

    /// <summary>Where a collider lies from the object's middle, in its axes.</summary>
    (Vector3 Offset, Quaternion Turn) PlaceOf(Collider collider)
    {
        var middle = collider.Middle * collider.Object.WorldScale;
        if (collider.Object == Object)
            return (middle, Quaternion.Identity);
        var back = Quaternion.Conjugate(Object.Rotation);
        var away = collider.Object.Position - Object.Position + Vector3.Transform(middle, collider.Object.Rotation);
        return (Vector3.Transform(away, back), back * collider.Object.Rotation);
    }

    Vector3 CenterOfMass()
    {
        if (Component is null)
            return _colliders is [var only] ? PlaceOf(only).Offset : Vector3.Zero;
        var (sum, weight) = (Vector3.Zero, 0f);
        foreach (var collider in _colliders)
        {
            var (offset, turn) = PlaceOf(collider);
            foreach (var shape in collider.Shapes)
            {
                shape.CalculateMassInertia(out _, out var middle, out var mass);
                sum += (offset + Vector3.Transform(middle, turn)) * mass;
                weight += mass;
            }
        }
        return weight > 0 ? sum / weight : Vector3.Zero;
    }

    /// <summary>Takes the mass and the measures that follow from the shapes.</summary>
    void Weigh()
    {
        if (Component is null)
            return;
        _inner.SetMassInertia(Mass);
        var bounds = JBoundingBox.SmallBox;
        foreach (var collider in _colliders)
            foreach (var shape in collider.Shapes)
            {
                shape.CalculateBoundingBox(JQuaternion.Identity, _center, out var box);
                JBoundingBox.CreateMerged(bounds, box, out bounds);
            }
        _girth = 0;
        if (bounds.Min.X > bounds.Max.X)
            return;
        var size = (Vector3)(bounds.Max - bounds.Min);
        _girth = MathF.Min(size.X, MathF.Min(size.Y, size.Z)) / 2;
        _walker?.Measure(bounds);
    }
}
