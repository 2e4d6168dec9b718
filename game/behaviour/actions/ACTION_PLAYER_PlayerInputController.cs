using ENGINE;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>
/// Steers the unit where the player steers, as long as the tree comes by. Its controllers do the moving, and go on the
/// way they were last told.
/// </summary>
public sealed class ACTION_PLAYER_PlayerInputController : BehaviourActionSO
{
    public enum MoveControllerType { NONE, BY_JOYSTICK, BY_CAMERA_VIEW, BY_TRANSFORM_FORWARD }

    public enum RotateControllerType { NONE, BY_JOYSTICK, BY_CAMERA_VIEW, BY_MOVING_DIRECTION }

    TagSO _tagSO = null!;

    /// <summary>UNIT takes the speeds from the unit's numbers, anything else those written here.</summary>
    StatsDataType _settingsType;
    BaseParameterSO? _moveSpeedParameterSO;
    BaseParameterSO? _rotateSpeedParameterSO;
    float _moveSpeed;
    float _rotateSpeed;
    MoveControllerType _moveControllerType;
    Space _moveControllerSpace = Space.SELF;

    /// <summary>The stick points over the ground, not over the screen.</summary>
    bool _joystickWorldSpace;
    RotateControllerType _rotateControllerType;
    RotationControllerType _rotatationType;
    VectorElementType _rotatationVectorElement;
    RotationWorldLocalType _rotationSpace;

    /// <summary>Under these names the blackboard says whether the player steers.</summary>
    string _isMovingID = "PLAYER_IS_MOVING";
    string _isRotatingID = "PLAYER_IS_ROTATING";

    [NonSerialized] LocomotionControllerBase? _locomotionController;
    [NonSerialized] RotationControllerBase? _rotationController;
    [NonSerialized] Vector3 _movingDirection;

    public override string Title => "Player input controller";
    public override TagSO? BodyTag => _tagSO;
    Vector3 Forward => Unit?.Object.Forward ?? default;

    public override void Init(Structure data)
    {
        base.Init(data);
        _locomotionController = _tagSO.GetComponent<LocomotionControllerBase>(Unit?.Object);
        _rotationController = _tagSO.GetComponent<RotationControllerBase>(Unit?.Object);
        if (_locomotionController is null && _moveControllerType != MoveControllerType.NONE)
            GameLog.LogError(" - World unit AI node 'Player input controller' - failed to find 'LocomotionController' script!", Unit?.Object);
        if (_rotationController is null && _rotateControllerType != RotateControllerType.NONE)
            GameLog.LogError(" - World unit AI node 'Player input controller' - failed to find 'RotationController' script!", Unit?.Object);
    }

    public override BehaviourState OnUpdate()
    {
        Move();
        Rotate();
        return BehaviourState.Success;
    }

    void Move()
    {
        _locomotionController?.SetSpeed(Speed(_moveSpeedParameterSO, _moveSpeed));
        var stick = InputController.JoystickDirection;
        switch (_moveControllerType)
        {
            case MoveControllerType.BY_JOYSTICK: Move(new(stick, 0)); break;
            case MoveControllerType.BY_CAMERA_VIEW: Move(_movingDirection = ByCameraView()); break;
            case MoveControllerType.BY_TRANSFORM_FORWARD: Move(IsZero(new(stick, 0)) ? Vector3.Zero : Forward); break;
        }
    }

    void Move(Vector3 direction)
    {
        _locomotionController?.SetSpace(_moveControllerSpace);
        _locomotionController?.MoveDirection(direction);
        Say(_isMovingID, !IsZero(direction));
    }

    /// <summary>However far the stick is tilted, and however steeply the camera looks down.</summary>
    static Vector3 ByCameraView()
    {
        var stick = Maths.Normalize(InputController.WorldDirection);
        return stick.Z * Maths.Normalize(CameraController.CamForward with { Y = 0 }) + stick.X * Maths.Normalize(CameraController.CamRight);
    }

    void Rotate()
    {
        _rotationController?.SetSpeed(Speed(_rotateSpeedParameterSO, _rotateSpeed));
        switch (_rotateControllerType)
        {
            case RotateControllerType.BY_JOYSTICK:
                var stick = _joystickWorldSpace ? Maths.Normalize(InputController.WorldDirection) : new(InputController.JoystickDirection, 0);
                Turn(stick);
                Say(_isRotatingID, !IsZero(stick));
                break;
            case RotateControllerType.BY_CAMERA_VIEW:
                var isTurning = Vector3.Dot(Forward, CameraController.CamForward) < 1;
                if (isTurning)
                    Turn(CameraController.CamForward with { Y = 0 });
                Say(_isRotatingID, isTurning);
                break;
            case RotateControllerType.BY_MOVING_DIRECTION:
                if (!IsZero(_movingDirection))
                    Turn(_movingDirection);
                Say(_isRotatingID, !IsZero(_movingDirection));
                break;
        }
    }

    /// <summary>Other steps turn the unit by the same controller, and may want it otherwise.</summary>
    void Turn(Vector3 direction)
    {
        _rotationController?.SetRotationType(_rotatationType);
        _rotationController?.SetVectorElement(_rotatationVectorElement);
        _rotationController?.SetWorldLocalType(_rotationSpace);
        _rotationController?.RotateByAngle(direction);
    }

    float Speed(BaseParameterSO? parameterSO, float constant) =>
        _settingsType == StatsDataType.UNIT ? Unit?.Stats?.GetCurrentResultValue(parameterSO) ?? 0 : constant;

    void Say(string key, bool value)
    {
        if (_data.Get(key) is not bool said || said != value)
            _data.Set(key, value);
    }

    static bool IsZero(Vector3 vector) => vector.LengthSquared() < 1e-10f;
}
