using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

/// <remarks>
/// What the object was moved since the last step becomes the body's velocity for one step, and where that leads is
/// written back. Setting the place each time instead makes bodies sink into walls and pass thin ones.
/// </remarks>
sealed partial class Body
{
    /// <summary>In one step, what gives way to nothing is taken to have been put elsewhere rather than moved.</summary>
    const float Leap = 1;

    /// <summary>From this speed upwards, a walker leaves the ground.</summary>
    const float Jump = 1;

    static readonly DynamicTree.SweepCastFilterPre _isWall = static proxy =>
        ((IOwned)proxy).Owner is { IsGhost: false, IsLive: true } owner && owner.Body != _self && !owner.Body!.IsDynamic;
    static readonly DynamicTree.SweepCastFilterPost _isAhead = static hit => hit.Normal != JVector.Zero;
    static Body? _self;

    /// <summary>The object's place when the last step ended, and where a walker has been led since.</summary>
    Vector3 _position, _walked;
    Quaternion _rotation;

    /// <summary>The velocity that is owed to the object's move, and the body's own.</summary>
    Vector3 _move, _velocity, _spin;

    /// <summary>A step down is taken at the end, since the edge would hold who goes down slantwise.</summary>
    float _drop;
    bool _hasArrived = true, _isWriting;

    /// <summary>Moved since queries last looked.</summary>
    public bool IsUnseen { get; set; }

    /// <summary>Moved since the last step.</summary>
    public bool IsMoved { get; private set; }

    (Vector3 Position, Quaternion Rotation) Place =>
        Object.Parent is null ? (Object.LocalPosition, Object.LocalRotation) : (Object.Position, Object.Rotation);

    /// <summary>The object was put elsewhere: until the next step it does not travel, wherever it is moved.</summary>
    public void Arrive()
    {
        _hasArrived = true;
        Stir();
    }

    /// <summary>The object was turned at once, and does not turn there.</summary>
    public void Face() => _rotation = Place.Rotation;

    /// <summary>Lets queries see where the object is now.</summary>
    public void Show()
    {
        if (_scale != Object.WorldScale)
            Rebuild();
        if (_hasArrived && !IsGhost)
        {
            Land();
            Component?.TakeWaiting(this);
        }
        else
        {
            var (position, rotation) = Place;
            Pose(position, rotation);
        }
        if (IsMoved || IsGhost)
            return;
        IsMoved = true;
        Simulation.Moved.Add(this);
    }

    void Land()
    {
        (_position, _rotation) = Place;
        _walked = _position;
        var middle = _position + Vector3.Transform(_center, _rotation);
        // Each of these looks at every shape anew, and a piece of land has tens of thousands.
        if ((Vector3)_inner.Position != middle)
            _inner.Position = middle;
        if ((Quaternion)_inner.Orientation != _rotation)
            _inner.Orientation = _rotation;
    }

    /// <summary>Holds a walker upright and to where its way can lead, before anybody sees where it was moved.</summary>
    public void Walk()
    {
        if (_walker is null || IsGone)
            return;
        var (position, rotation) = Place;
        if (rotation.X != 0 || rotation.Z != 0)
            Object.Rotation = rotation = Upright(rotation);
        if (_girth <= 0 || _hasArrived)
            return;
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
        if (_hasArrived || (!IsDynamic && _move.Length() * Time.FixedStep > Leap))
        {
            Land();
            _hasArrived = IsMoved = false;
            return;
        }
        if (_inner.MotionType == MotionType.Static)
            _inner.MotionType = MotionType.Kinematic;
        if (IsDynamic && _walker is null)
            _move = Held(_move);
        (_velocity, _spin) = (_inner.Velocity, _inner.AngularVelocity);
        var turn = Turn(_rotation, rotation) / Time.FixedStep;
        if (Component?.Locks.Hold(MotionLocks.TURN) ?? false)
            (_rotation, turn) = (rotation, Vector3.Zero);
        var start = _position;
        // Who only turns may have lost the ground since their last step.
        if (_walker is { IsGrounded: true } && _velocity.Y < Jump && _move != Vector3.Zero)
        {
            start.Y = MathF.Max(start.Y, position.Y);
            _drop = start.Y - position.Y;
            _move.Y = 0;
            _inner.AffectedByGravity = false;
            _velocity = Slowed(_velocity with { Y = 0 });
        }
        _inner.Velocity = _velocity + _move;
        _inner.AngularVelocity = _spin + turn;
        if (_walker is not null)
            Hold(0);
        Watch();
        Pose(start, _rotation, Time.FixedStep);
    }

    /// <summary>Gives the object the place that the step has led to.</summary>
    public void End()
    {
        if (!_inner.IsActive)
        {
            if (IsMoved)
                SetOutLater();
            return;
        }
        if (IsMoved)
        {
            IsMoved = false;
            if (!IsDynamic)
            {
                (_inner.Velocity, _inner.AngularVelocity) = (_velocity, _spin);
                (_position, _rotation) = Place;
                Pose(_position, _rotation);
                return;
            }
            (_inner.Velocity, _inner.AngularVelocity) = (Rest(_inner.Velocity), _spin);
            if (_walker is not null)
                Hold(FirmStand);
            _inner.AffectedByGravity = Component!.UseGravity;
        }
        Watch();
        Write();
    }

    /// <summary>Whoever stands holds on to what they touch. On the way, it would keep them in any gap that is too narrow.</summary>
    void Hold(float friction)
    {
        _inner.Friction = friction;
        foreach (var touch in _inner.Contacts)
            touch.Handle.Data.Friction = friction;
    }

    void Write()
    {
        ref var data = ref _inner.Data;
        data.Position.Y -= _drop;
        _drop = 0;
        Quaternion rotation = data.Orientation;
        _isWriting = true;
        Object.Position = data.Position - Vector3.Transform(_center, rotation);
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

    /// <summary>Notes that the object was moved by anybody but the simulation.</summary>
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

    /// <summary>A move that is longer than the body is thick ends at the first wall, or it could pass it.</summary>
    Vector3 Held(Vector3 move)
    {
        if (_girth <= 0 || move.Length() * Time.FixedStep <= _girth)
            return move;
        _self = this;
        var start = _position + Vector3.Transform(_center, _rotation);
        var direction = Maths.Normalize(move);
        return Simulation.Tree.SweepCastSphere(_girth / 2, start, direction, move.Length() * Time.FixedStep + _girth / 2, _isWall, _isAhead, out _, out _, out _, out _, out var free)
            ? direction * MathF.Max(free - _girth / 2, 0) / Time.FixedStep
            : move;
    }

    /// <summary>Has what moves further than its own girth in a step looked after all along its way.</summary>
    void Watch()
    {
        var isFast = IsDynamic && _inner.Velocity.LengthSquared() * Time.FixedStep * Time.FixedStep > _girth * _girth;
        if (_inner.EnableCcd != isFast)
            _inner.EnableCcd = isFast;
    }

    /// <summary>
    /// What a body keeps of its velocity once the move of this step is taken out. A wall takes away from the move,
    /// which must not come back as a bounce, and the edge of a step would throw a walker up.
    /// </summary>
    Vector3 Rest(Vector3 reached)
    {
        var kept = _velocity with { Y = 0 };
        var along = Maths.Normalize(kept);
        var rest = along * Math.Clamp(Vector3.Dot(reached - _move, along), 0, kept.Length());
        var rise = MathF.Abs(_move.Y) < 1e-3f ? reached.Y : 0;
        return rest with { Y = _walker is null ? rise : MathF.Min(rise, MathF.Max(_velocity.Y, 0)) };
    }

    /// <summary>What the ground leaves of a blow, since a walker's feet bear no weight on it.</summary>
    static Vector3 Slowed(Vector3 velocity) =>
        Maths.Normalize(velocity) * MathF.Max(velocity.Length() - FirmStand * Simulation.Gravity.Length() * Time.FixedStep, 0);

    /// <summary>What is left of a rotation about the up axis alone.</summary>
    static Quaternion Upright(Quaternion rotation) =>
        rotation is { Y: 0, W: 0 } ? Quaternion.Identity : Quaternion.Normalize(new Quaternion(0, rotation.Y, 0, rotation.W));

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
