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
        _locomotionController?.SetSpace(_moveControllerSpace);
        _rotationController?.SetRotationType(_rotatationType);
        _rotationController?.SetVectorElement(_rotatationVectorElement);
        _rotationController?.SetWorldLocalType(_rotationSpace);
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
                _rotationController?.RotateByAngle(stick);
                Say(_isRotatingID, !IsZero(stick));
                break;
            case RotateControllerType.BY_CAMERA_VIEW:
                var isTurning = Vector3.Dot(Forward, CameraController.CamForward) < 1;
                if (isTurning)
                    _rotationController?.RotateByAngle(CameraController.CamForward with { Y = 0 });
                Say(_isRotatingID, isTurning);
                break;
            case RotateControllerType.BY_MOVING_DIRECTION:
                if (!IsZero(_movingDirection))
                    _rotationController?.RotateByAngle(_movingDirection);
                Say(_isRotatingID, !IsZero(_movingDirection));
                break;
        }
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

/// <summary>Gives experience to the unit, the current target, the player's character or a saved number.</summary>
public sealed class ACTION_PLAYER_AddExpirience : InstantAction
{
    public enum AddExpirienceType { TO_UNIT, TO_TARGET, TO_SAVEDVALUE, TO_CURRENT_UNIT }

    public enum GetSourceType { SELF, TARGET, CURRENT_UNIT }

    AddExpirienceType _addExpirienceType;
    SavedValueSO? _savedValueSO;
    StatsGetter _expPointGetter = new();
    MathOperationType _mathOperationType;

    /// <summary>Whose numbers change the amount.</summary>
    GetSourceType _sourceType;

    /// <summary>0 neither multiplies nor divides.</summary>
    MultiStatsGetter _expAdditionGetter = new();

    public override string Title => $"Add expirience to {_addExpirienceType}";

    protected override void Act()
    {
        var current = Units.Instance.CurrentUnit;
        var target = Targets.Current?.Object;
        var addition = _sourceType switch
        {
            GetSourceType.SELF => _expAdditionGetter.GetValue(Unit),
            GetSourceType.TARGET => _expAdditionGetter.GetValue(target?.Get<ICalculationSource>()),
            _ => _expAdditionGetter.GetValue(current),
        };
        if (addition == 0 && _mathOperationType is MathOperationType.MULTIPLICATE or MathOperationType.DIVIDE)
            addition = 1;
        var expirience = MathUtils.MathOperation(_mathOperationType, _expPointGetter.GetValue(Unit), addition);
        if (_addExpirienceType == AddExpirienceType.TO_SAVEDVALUE)
        {
            if (_savedValueSO is not null)
                _savedValueSO.SavedValue.Value += expirience;
            return;
        }
        ProgressionSystem.AddExpirience(_addExpirienceType switch
        {
            AddExpirienceType.TO_UNIT => Unit?.Unit,
            AddExpirienceType.TO_TARGET => target?.Get<WorldUnit>()?.Unit,
            _ => current,
        }, expirience, withBonuses: true, withMulti: true);
    }
}

/// <summary>Lets the camera follow the unit, look at it, or neither; and chooses another camera.</summary>
public sealed class ACTION_PLAYER_CameraController : InstantAction
{
    bool _setAsFollow;
    bool _setAsLook;
    bool _changeCamera;
    int _index;

    public override string Title => "Camera controller";

    protected override void Act()
    {
        CameraController.SetFollowTarget(_setAsFollow ? Unit?.Object : null);
        CameraController.SetLookAtTarget(_setAsLook ? Unit?.Object : null);
        if (_changeCamera)
            CameraController.ChangeCamera(_index);
    }
}

/// <summary>Asks whether the player walks.</summary>
public sealed class ACTION_PLAYER_IsPlayerMoving : TestAction
{
    string _variableID = "PLAYER_IS_MOVING";
    bool _reverse;

    public override string Title => $"Is player {(_reverse ? "NOT" : "")} moving";
    protected override bool Test() => _data.Get<bool>(_variableID) != _reverse;
}

/// <summary>Asks whether the player turns.</summary>
public sealed class ACTION_PLAYER_IsPlayerRotating : TestAction
{
    string _variableID = "PLAYER_IS_ROTATING";
    bool _reverse;

    public override string Title => $"Is player {(_reverse ? "NOT" : "")} rotating";
    protected override bool Test() => _data.Get<bool>(_variableID) != _reverse;
}

/// <summary>Asks whether the unit itself is alive.</summary>
public sealed class ACTION_PLAYER_IsSelfAlive : TestAction
{
    bool _reverseResult;

    public override string Title => $"Is self {(_reverseResult ? "not" : "")} alive";
    protected override bool Test() => Unit?.Object.GetBelow<WorldTarget>() is { } self && self.isAlive != _reverseResult;
}

/// <summary>Asks whether the unit belongs to a team.</summary>
public sealed class ACTION_PLAYER_IsSelfTeam : TestAction
{
    TeamSO _teamSO = null!;

    public override string Title => $"Is self team = {_teamSO?.ID}";
    protected override bool Test() => BaseSO.IsEqual(Unit?.Team?.TeamSO, _teamSO);
}

/// <summary>Puts a tagged part of the unit into a layer.</summary>
public sealed class ACTION_PLAYER_SetLayer : InstantAction
{
    TagSO _tagSO = null!;
    LayerMask _layerMask;

    public override string Title => $"Set unit layer to {_layerMask.Layer}";
    public override TagSO? BodyTag => _tagSO;

    protected override void Act()
    {
        if (_tagSO.GetComponent<SceneObject>(Unit?.Object) is { } part)
            part.Layer = _layerMask.Layer;
    }
}

/// <summary>Changes a number of the unit, by a value or by another of its numbers.</summary>
public sealed class ACTION_PLAYER_SetParameterValue : InstantAction
{
    public enum SetValueType { FROM_VALUE, FROM_SOURCE_PARAMETER }

    StatsGetter _sourceStatsGetter = new();
    StatsGetter _recieverStatsGetter = new();
    StatsOperationType _statsOperationType;
    SetValueType _setValueType;
    float _value;

    public override string Title => $"Set {_recieverStatsGetter.BaseParameterSO?.ID} "
        + (_setValueType == SetValueType.FROM_VALUE ? $"value {_sourceStatsGetter.Value} " : $" from {_sourceStatsGetter.BaseParameterSO?.ID} ");

    protected override void Act()
    {
        var value = _setValueType == SetValueType.FROM_VALUE ? _value : _sourceStatsGetter.GetParameter(Unit)?.Value;
        if (value is { } given && _recieverStatsGetter.BaseParameterSO is { } parameterSO)
            _recieverStatsGetter.GetStats(Unit)?.Operation(new(parameterSO, given), _statsOperationType, _recieverStatsGetter.ValueType);
    }
}

/// <summary>Marks the unit as alive or dead.</summary>
public sealed class ACTION_PLAYER_SetIsAlive : InstantAction
{
    bool _value;

    public override string Title => $"Set self IsAlive to {_value}";

    protected override void Act()
    {
        if (Unit?.Object.Get<WorldTarget>() is not { } self)
            return;
        if (_value)
            self.IsAliveTrue();
        else
            self.IsAliveFalse();
    }
}
