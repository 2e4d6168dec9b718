using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.MOVEMENT;

public enum RotationPhysicsType { TRANSFORM, RIGIDBODY }

public enum RotationAngleType { BY_Y, BY_Z }

/// <summary>Turns an object smoothly by its place or by its body. Who walks faces on the level what lies higher or lower.</summary>
public sealed class RotationController3D : RotationControllerBase
{
    RotationPhysicsType _rotationPhysicsType;

    /// <summary>By itself, the component's own object.</summary>
    SceneObject? _self;
    RigidBody? _selfRB;
    RotationControllerType _rotationControllerType;
    RotationAngleType _rotationAngleType;
    RotationWorldLocalType _worldLocalType;

    /// <summary>Up for whoever looks along a direction, and the axis for whoever turns by an angle.</summary>
    Vector3 _rotationUpwards = Vector3.UnitY;

    /// <summary>The part of the way that is turned in a second, while most of it is left.</summary>
    float _rotateSpeed = 1;

    [NonSerialized] Vector3 _currentDirection;
    [NonSerialized] float _angle;

    public override SceneObject Self => _self ?? Object;
    public RigidBody? SelfRB => _selfRB;

    public override void SetSpeed(float value) => _rotateSpeed = value;
    public override void SetRotationType(RotationControllerType rotationControllerType) => _rotationControllerType = rotationControllerType;
    public override void SetWorldLocalType(RotationWorldLocalType worldLocalType) => _worldLocalType = worldLocalType;

    public override void SetVectorElement(VectorElementType vectorElementType)
    {
        if (vectorElementType == VectorElementType.Y)
            _rotationAngleType = RotationAngleType.BY_Y;
        else if (vectorElementType == VectorElementType.Z)
            _rotationAngleType = RotationAngleType.BY_Z;
    }

    public override void RotateTo(Vector3 position) => _currentDirection = Maths.Normalize(position - Object.Position);
    public override void RotateByAngle(Vector3 direction) => _currentDirection = direction;

    public override void RotateConstant(Quaternion rotation)
    {
        if (_rotationPhysicsType == RotationPhysicsType.RIGIDBODY)
            _selfRB?.SetRotation(rotation);
        else
            Rotation = rotation;
    }

    public override void ResetRotation()
    {
        if (_rotationPhysicsType == RotationPhysicsType.RIGIDBODY)
            _selfRB?.SetRotation(Quaternion.Identity);
        else
            Self.LocalRotation = Quaternion.Identity;
    }

    /// <summary>As with where it goes: that ends with the body's use, not with a standstill.</summary>
    protected override void OnDisable()
    {
        if (!Object.IsActive)
            _currentDirection = default;
    }

    protected override void OnUpdate()
    {
        var looks = _rotationControllerType == RotationControllerType.BY_LOOKROTATION;
        var direction = looks && Self.Get<RigidBody>() is { Walks: true } ? _currentDirection with { Y = 0 } : _currentDirection;
        if (Maths.Same(direction, Vector3.Zero))
            return;
        if (looks)
            Turn(Maths.Blend(Rotation, Maths.Look(direction, _rotationUpwards), _rotateSpeed * Time.SmoothDelta));
        else
        {
            var ahead = _rotationAngleType == RotationAngleType.BY_Y ? _currentDirection.Y : _currentDirection.Z;
            _angle = MathUtils.GetAngleRad(_currentDirection.X, ahead);
            Turn(Quaternion.Lerp(Rotation, Maths.Euler(_rotationUpwards * _angle), Math.Clamp(_rotateSpeed * Time.Delta, 0, 1)));
        }
    }

    Quaternion Rotation
    {
        get => _worldLocalType == RotationWorldLocalType.LOCAL ? Self.LocalRotation : Self.Rotation;
        set
        {
            if (_worldLocalType == RotationWorldLocalType.LOCAL)
                Self.LocalRotation = value;
            else
                Self.Rotation = value;
        }
    }

    void Turn(Quaternion rotation)
    {
        if (_rotationPhysicsType == RotationPhysicsType.RIGIDBODY)
            _selfRB?.MoveRotation(rotation);
        else
            Rotation = rotation;
    }
}
