using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

/// <summary>
/// A body of the simulation beside the object it stands for. What the object was moved since the last step
/// becomes the body's velocity for one step, and where that leads is written back.
/// </summary>
sealed class Body
{
    /// <summary>In one step, what gives way to nothing is taken to have been put elsewhere rather than moved.</summary>
    const float Leap = 1;

    /// <summary>From this speed upwards, a walker leaves the ground.</summary>
    const float Jump = 1;

    /// <summary>The friction that holds a walker on any slope that it can climb.</summary>
    const float FirmStand = 1.2f;

    readonly Jitter2.Dynamics.RigidBody _inner;
    readonly List<Collider> _colliders = [];
    readonly Action _stir;

    /// <summary>The centre of mass, from the object's middle, in its axes.</summary>
    Vector3 _center;
    Vector3 _scale;

    /// <summary>The object's place when the last step ended.</summary>
    Vector3 _position;
    Quaternion _rotation;

    Vector3 _move, _velocity, _spin;
    bool _hasArrived = true, _isWriting;

    /// <summary>For bodies that never tip over; its place is where the walking has led so far.</summary>
    Walker? _walker;
    Vector3 _walked;

    /// <summary>A step down is taken at the end, since the edge would hold who goes down slantwise.</summary>
    float _drop;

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
    public RigidBody? Component { get; }
    public bool IsGhost { get; }
    public bool IsEmpty => _colliders.Count == 0;
    public bool IsGone { get; private set; }
    public bool IsUnseen { get; set; }
    public bool IsMoved { get; private set; }
    public bool NeedsBuild { get; set; }
    public IReadOnlyList<Collider> Colliders => _colliders;
    public Vector3 Velocity => IsDynamic || _inner.MotionType == MotionType.Kinematic ? _inner.Velocity : Vector3.Zero;
    public Vector3 Spin => IsDynamic || _inner.MotionType == MotionType.Kinematic ? _inner.AngularVelocity : Vector3.Zero;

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
        _walker = kind == MotionType.Dynamic && component.Locks.HasFlag(MotionLocks.TURN_X | MotionLocks.TURN_Z) ? _walker ?? new Walker(this) : null;
        _inner.Friction = _walker is null ? 0.5f : FirmStand;
        // What flies about would pass through thin ground; whoever walks never does.
        _inner.EnableCcd = _walker is null;
        Measure();
        _inner.Damping = (Part(component.Drag), Part(component.AngularDrag));
        _inner.SetActivationState(true);
        if (!NeedsBuild && component.Mass != _inner.Mass)
            _inner.SetMassInertia(MathF.Max(component.Mass, 1e-4f));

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
        collider.Object.Moved -= collider.Shift;
        if (IsGhost)
            Zones.Remove(collider);
        foreach (var shape in collider.Shapes)
            _inner.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
        collider.Shapes.Clear();
        collider.Body = null;
        _colliders.Remove(collider);
    }

    public void Leave()
    {
        IsGone = true;
        Object.Moved -= _stir;
        while (_colliders.Count > 0)
        {
            var collider = _colliders[^1];
            Drop(collider);
            Simulation.Change(collider);
        }
        Simulation.Destroy(_inner);
    }

    /// <summary>Makes all shapes anew, about the centre of mass.</summary>
    public void Rebuild()
    {
        NeedsBuild = false;
        _scale = Object.WorldScale;
        foreach (var collider in _colliders)
        {
            foreach (var shape in collider.Shapes)
                _inner.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
            collider.Shapes.Clear();
            Guard.Run(collider, static c => c.Build(c.Shapes, c.Object.WorldScale, filled: c.IsGhost || c.Body!.Component is not null));
        }
        _center = CenterOfMass();
        foreach (var collider in _colliders)
        {
            var (offset, turn) = PlaceOf(collider);
            offset -= _center;
            for (var i = 0; i < collider.Shapes.Count; i++)
            {
                if (!Maths.Same(offset, Vector3.Zero) || MathF.Abs(turn.W) < 0.999999f)
                    collider.Shapes[i] = new OwnedOffset(collider, collider.Shapes[i], offset, JMatrix.CreateFromQuaternion(turn));
                _inner.AddShape(collider.Shapes[i], MassInertiaUpdateMode.Preserve);
            }
        }
        if (Component is not null)
            _inner.SetMassInertia(MathF.Max(Component.Mass, 1e-4f));
        Measure();
        if (!_hasArrived)
            Pose(_position, _rotation);
        Stir();
    }

    /// <summary>Looks at a collider anew if its object, another than the body's own, has moved against it.</summary>
    public void Shift(Collider collider)
    {
        if (!_isWriting && !collider.IsQueued && HasShifted(collider))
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

    /// <summary>The object was put elsewhere: it does not travel there.</summary>
    public void Arrive()
    {
        _hasArrived = true;
        Stir();
    }

    /// <summary>Lets queries see where the object is now.</summary>
    public void Show()
    {
        if (_scale != Object.WorldScale)
            Rebuild();
        var (position, rotation) = Place;
        if (IsGhost)
        {
            Pose(position, rotation);
            return;
        }
        if (_hasArrived)
        {
            _hasArrived = false;
            (_position, _rotation, _walked) = (position, rotation, position);
            _inner.Position = position + Vector3.Transform(_center, rotation);
            _inner.Orientation = rotation;
            Component?.TakeWaiting(this);
            return;
        }
        Pose(position, rotation);
        if (IsMoved)
            return;
        IsMoved = true;
        Simulation.Moved.Add(this);
    }

    /// <summary>Holds a walker to where its way can lead, before anybody sees where it was moved.</summary>
    public void Walk()
    {
        if (_walker is null || _hasArrived)
            return;
        var (position, rotation) = Place;
        if (position == _walked)
            return;
        _walked = _walker.Walk(_walked, position, rotation, falls: Component!.UseGravity && _inner.Velocity.Y < Jump);
        if (Maths.Same(_walked, position))
            _walked = position;
        else
            Object.Position = _walked;
    }

    /// <summary>Sets out, from where the last step ended, for where the object has been moved.</summary>
    public void Begin()
    {
        var (position, rotation) = Place;
        _move = (position - _position) / Time.FixedStep;
        if (!IsDynamic && _move.Length() * Time.FixedStep > Leap)
        {
            _inner.Position = _inner.Position;
            (_position, _rotation, IsMoved) = (position, rotation, false);
            return;
        }
        if (_inner.MotionType == MotionType.Static)
            _inner.MotionType = MotionType.Kinematic;
        (_velocity, _spin) = (_inner.Velocity, _inner.AngularVelocity);
        var turn = Turn(_rotation, rotation) / Time.FixedStep;
        if (Component?.Locks.HasFlag(MotionLocks.TURN) ?? false)
            (_rotation, turn) = (rotation, Vector3.Zero);
        var start = _position;
        if (_walker is { IsGrounded: true } && _velocity.Y < Jump)
        {
            start.Y = MathF.Max(start.Y, position.Y);
            _drop = start.Y - position.Y;
            _move.Y = 0;
            _inner.AffectedByGravity = false;
            var speed = (_velocity with { Y = 0 }).Length();
            _velocity = Maths.Normalize(_velocity with { Y = 0 }) * MathF.Max(speed - FirmStand * Simulation.Gravity.Length() * Time.FixedStep, 0);
        }
        _inner.Velocity = _velocity + _move;
        _inner.AngularVelocity = _spin + turn;
        Pose(start, _rotation, Time.FixedStep);
    }

    /// <summary>Gives the object the place that the step has led to.</summary>
    public void End()
    {
        if (IsMoved && !_inner.IsActive)
        {
            SetOutLater();
            return;
        }
        if (IsMoved)
        {
            IsMoved = false;
            if (!IsDynamic)
            {
                (_position, _rotation) = Place;
                Pose(_position, _rotation);
                (_inner.Velocity, _inner.AngularVelocity) = (_velocity, _spin);
                return;
            }
            _inner.Velocity = Rest(_inner.Velocity);
            _inner.AngularVelocity = _spin;
            _inner.AffectedByGravity = Component!.UseGravity;
        }
        else if (!_inner.IsActive)
            return;
        ref var data = ref _inner.Data;
        data.Position.Y -= _drop;
        _drop = 0;
        Quaternion rotation = data.Orientation;
        var position = data.Position - Vector3.Transform(_center, rotation);
        _isWriting = true;
        Object.Position = position;
        Object.Rotation = rotation;
        _isWriting = false;
        (_position, _rotation) = Place;
        _walked = _position;
    }

    /// <summary>It fell asleep in the very step that it was to set out in, and makes up for it in the next.</summary>
    void SetOutLater()
    {
        (_inner.Velocity, _inner.AngularVelocity) = (_velocity, _spin);
        _inner.SetActivationState(true);
        var (position, rotation) = Place;
        Pose(position, rotation);
    }

    public void Take(Push push)
    {
        var time = push.Mode is ForceMode.FORCE or ForceMode.ACCELERATION ? Time.FixedStep : 1;
        var mass = push.Mode is ForceMode.FORCE or ForceMode.IMPULSE ? 1 : _inner.Mass;
        var impulse = push.Vector * time * mass;
        switch (push.Kind)
        {
            case PushKind.SET_VELOCITY:
                _inner.Velocity = push.Vector;
                break;
            case PushKind.SET_SPIN:
                _inner.AngularVelocity = push.Vector;
                break;
            case PushKind.FORCE:
                _inner.ApplyImpulse(impulse);
                break;
            case PushKind.FORCE_AT:
                _inner.ApplyImpulse(impulse, push.Point);
                break;
            case PushKind.TORQUE when IsDynamic:
                _inner.AngularVelocity += push.Mode is ForceMode.FORCE or ForceMode.IMPULSE
                    ? JVector.Transform(impulse, _inner.Data.InverseInertiaWorld)
                    : (JVector)(push.Vector * time);
                break;
            case PushKind.EXPLOSION:
                var (force, radius, lift) = (push.Vector.X, push.Vector.Y, push.Vector.Z);
                var distance = Vector3.Distance(_inner.Position, push.Point);
                var share = radius <= 0 ? 1 : 1 - distance / radius;
                if (share <= 0)
                    break;
                var away = Maths.Normalize(_inner.Position - (push.Point - new Vector3(0, lift, 0)));
                _inner.ApplyImpulse((away == Vector3.Zero ? Vector3.UnitY : away) * force * share * time * mass);
                break;
        }
    }

    (Vector3 Position, Quaternion Rotation) Place =>
        Object.Parent is null ? (Object.LocalPosition, Object.LocalRotation) : (Object.Position, Object.Rotation);

    void Stir()
    {
        if (IsUnseen || _isWriting)
            return;
        IsUnseen = true;
        Simulation.Unseen.Add(this);
    }

    /// <summary>Places the body without waking anything or losing its contacts.</summary>
    void Pose(Vector3 position, Quaternion rotation, float ahead = 0)
    {
        ref var data = ref _inner.Data;
        data.Position = position + Vector3.Transform(_center, rotation);
        data.Orientation = rotation;
        foreach (var collider in _colliders)
            foreach (var shape in collider.Shapes)
                Simulation.Tree.Update(shape, ahead);
    }

    /// <summary>
    /// What a body keeps of its velocity once the move of this step is taken out. A wall takes away from the move,
    /// which must not come back as a bounce.
    /// </summary>
    Vector3 Rest(Vector3 reached)
    {
        var rest = reached - _move;
        var kept = new Vector3(_velocity.X, 0, _velocity.Z);
        var along = Maths.Normalize(kept);
        var across = along * Math.Clamp(Vector3.Dot(rest, along), 0, kept.Length());
        return across with { Y = MathF.Abs(_move.Y) < 1e-3f ? reached.Y : 0 };
    }

    void Measure()
    {
        if (_walker is null)
            return;
        var bounds = JBoundingBox.SmallBox;
        foreach (var collider in _colliders)
            foreach (var shape in collider.Shapes)
            {
                shape.CalculateBoundingBox(JQuaternion.Identity, _center, out var box);
                JBoundingBox.CreateMerged(bounds, box, out bounds);
            }
        if (bounds.Min.X <= bounds.Max.X)
            _walker.Measure(bounds);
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

    /// <summary>The way from one rotation to another, in radians about an axis.</summary>
    static Vector3 Turn(Quaternion from, Quaternion to)
    {
        var way = to * Quaternion.Conjugate(from);
        if (way.W < 0)
            way = -way;
        var axis = new Vector3(way.X, way.Y, way.Z);
        var sine = axis.Length();
        return sine < 1e-6f ? Vector3.Zero : axis / sine * 2 * MathF.Atan2(sine, way.W);
    }
}
