using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.MOVEMENT;

public enum MovementPhysicsType { TRANSFORM, RIGIDBODY }

/// <summary>
/// Moves an object by its place or, for what flies and floats, by its body's velocity. Who walks is steered on the
/// ground only.
/// </summary>
public sealed class LocomotionController3D : LocomotionControllerBase
{
    MovementPhysicsType _movementPhysicsType;

    /// <summary>Units a second.</summary>
    float _moveSpeed = 5;
    Space _space;
    LayerMask _groundLayers;

    /// <summary>By itself, the component's own object.</summary>
    SceneObject? _self;
    RigidBody? _selfRB;

    [NonSerialized] Vector3 _currentDirection;
    [NonSerialized] bool _isTowardsPoint;

    public override SceneObject Self => _self ?? Object;
    public RigidBody? SelfRB => _selfRB;
    public LayerMask GroundLayers => _groundLayers;

    public override void SetSpace(Space space) => _space = space;
    public override void SetSpeed(float value) => _moveSpeed = value;

    public override void MoveTo(Vector3 position) =>
        (_currentDirection, _isTowardsPoint) = (Maths.Normalize(Steered(position - Self.Position)), true);

    public override void MoveDirection(Vector3 direction) => (_currentDirection, _isTowardsPoint) = (direction, false);

    public override void MoveConstant(Vector3 position)
    {
        if (_space == Space.SELF)
            Self.LocalPosition = position;
        else
            Self.Position = position;
    }

    /// <summary>A body that comes back as somebody else doesn't go on where the last one went. Whoever only stands still for a moment does.</summary>
    protected override void OnDisable()
    {
        if (!Object.IsActive)
            _currentDirection = default;
    }

    protected override void OnUpdate()
    {
        if (_movementPhysicsType == MovementPhysicsType.RIGIDBODY)
            _selfRB?.Velocity = _currentDirection * _moveSpeed;
        else if (_currentDirection != Vector3.Zero)
        {
            var isOwn = _space == Space.SELF && !_isTowardsPoint;
            var direction = isOwn ? Vector3.Transform(_currentDirection, Self.Rotation) : _currentDirection;
            Self.Position += Steered(direction) * (_moveSpeed * Time.SmoothDelta);
        }
    }

    Vector3 Steered(Vector3 way) => Self.Get<RigidBody>() is { Walks: true } ? way with { Y = 0 } : way;
}
