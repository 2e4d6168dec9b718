using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.MOVEMENT;

public enum MovementPhysicsType { TRANSFORM, RIGIDBODY }

/// <summary>Moves an object by its place or, for what flies and floats, by its body's velocity.</summary>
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

    public override SceneObject Self => _self ?? Object;
    public RigidBody? SelfRB => _selfRB;
    public LayerMask GroundLayers => _groundLayers;

    public override void SetSpace(Space space) => _space = space;
    public override void SetSpeed(float value) => _moveSpeed = value;
    public override void MoveTo(Vector3 position) => _currentDirection = Maths.Normalize(position - Self.Position);
    public override void MoveDirection(Vector3 direction) => _currentDirection = direction;

    public override void MoveConstant(Vector3 position)
    {
        if (_space == Space.SELF)
            Self.LocalPosition = position;
        else
            Self.Position = position;
    }

    protected override void OnUpdate()
    {
        if (_movementPhysicsType == MovementPhysicsType.RIGIDBODY)
            _selfRB?.Velocity = _currentDirection * _moveSpeed;
        else if (_currentDirection != Vector3.Zero)
            Self.Translate(_currentDirection * (_moveSpeed * Time.SmoothDelta), ownAxes: _space == Space.SELF);
    }
}
