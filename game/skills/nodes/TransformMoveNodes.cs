using ENGINE;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Base of the steps that steer the skill through the controllers on a tagged part of it. Nothing stops by itself.</summary>
public abstract class MovingNode : SkillNodeSO
{
    protected TagSO _tagSO = null!;

    [NonSerialized] LocomotionControllerBase? _locomotion;
    [NonSerialized] RotationControllerBase? _rotation;
    [NonSerialized] Space? _wantedSpace;
    [NonSerialized] TurnSettings _turning;
    [NonSerialized] float _speed;

    /// <summary>Several steps may steer one controller, each in its own way.</summary>
    protected LocomotionControllerBase? Locomotion
    {
        get
        {
            if (_wantedSpace is { } space)
                _locomotion?.SetSpace(space);
            return _locomotion;
        }
    }

    /// <summary>How long it goes on until it is told anew: a frame, or a tick where frames are shorter.</summary>
    static float Pause => MathF.Max(Time.SmoothDelta, Time.FixedStep);

    protected void FindLocomotion(Space? space = null)
    {
        (_locomotion, _wantedSpace) = (_tagSO.GetComponent<LocomotionControllerBase>(WorldSkill.Object), space);
        if (_locomotion is null)
            GameLog.LogError($" - Skill node '{Title}' - cant find locomotion script!");
    }

    protected void FindRotation(TurnSettings settings) => (_turning, _rotation) = (settings, settings.Find(_tagSO, WorldSkill.Object, Title));

    protected void SetOut(Vector3 place, float speed)
    {
        _speed = speed;
        Locomotion?.SetSpeed(speed);
        _locomotion?.MoveTo(place);
    }

    /// <summary>For whoever is told so again and again: it comes to rest there, and doesn't tremble about the place.</summary>
    protected void GoTo(Vector3 place, float speed)
    {
        SetOut(place, speed);
        if (_locomotion is not null && Vector3.Distance(_locomotion.Self.Position, place) is var way && way < speed * Pause)
            _locomotion.SetSpeed(way / Pause);
    }

    /// <summary>Sets out for a place, facing it.</summary>
    protected void Head(Vector3 place, StatsGetter speed, StatsGetter turning)
    {
        GoTo(place, Value(speed));
        if (_rotation is null)
            return;
        _turning.Apply(_rotation);
        _rotation.SetSpeed(Value(turning));
        _rotation.RotateTo(place);
    }

    /// <summary>Also when it would be past the place: it would turn back and forth there.</summary>
    protected bool IsNear(Vector3 place, float distance) =>
        _locomotion is not null && Vector3.Distance(_locomotion.Self.Position, place) <= Math.Max(distance, _speed * Pause);
}

/// <summary>Moves the skill in a direction of its own.</summary>
public sealed class SkillNode_TRANSFORM_MoveByDirection : MovingNode
{
    StatsGetter _statsGetter = new();
    DirectionType _directionType;

    /// <summary>The direction is the skill's own only in its own space.</summary>
    Space _space;

    public override string Title => "Move by direction";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        FindLocomotion(_space);
    }

    public override void Execute()
    {
        if (Locomotion is { } controller)
        {
            controller.SetSpeed(Measure(_statsGetter));
            controller.MoveDirection(controller.Self.ToLocalDirection(Utils.GetTransformDirection(_directionType, controller.Self)));
        }
        ExecuteNext();
    }
}

/// <summary>Moves the skill to and fro. The clock of the game decides where it is, so several swing together.</summary>
public sealed class SkillNode_TRANSFORM_MoveByOscilator : MovingNode
{
    /// <summary>How far.</summary>
    StatsGetter _statsGetter = new();
    Vector3 _moveVector = Vector3.UnitX;

    /// <summary>The larger, the slower.</summary>
    float _oscilationSpeed = 10;
    Space _space;

    [NonSerialized] Vector3 _startPosition;
    [NonSerialized] float _value;
    [NonSerialized] bool _initStartPosition;

    public override string Title => "Move by oscilator";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        FindLocomotion(_space);
        (_value, _initStartPosition) = (Value(_statsGetter), false);
    }

    public override void Execute()
    {
        var self = WorldSkill.Object;
        if (!_initStartPosition)
            (_startPosition, _initStartPosition) = (_space == Space.SELF ? self.LocalPosition : self.Position, true);
        Glide();
        WorldSkill.GoOn(this);
        ExecuteNext();
    }

    public override void Glide()
    {
        if (_value <= 0 || _oscilationSpeed <= 0)
            return;
        var way = (float)(Time.Now / _oscilationSpeed % (2 * _value));
        Locomotion?.MoveConstant(_startPosition - _moveVector * (_value - MathF.Abs(way - _value)));
    }
}

/// <summary>Moves the skill from place to place, and runs its children at the last.</summary>
public sealed class SkillNode_TRANSFORM_MoveByPoints : MovingNode
{
    StatsGetter _statsGetter = new();
    Space _space;
    StatsGetter _statsGetterRotation = new();
    VectorElementType _rotationAngleType;
    RotationControllerType _rotationType;
    RotationWorldLocalType _worldLocalType;

    /// <summary>How near is there.</summary>
    float _aproximationCheck = 0.3f;
    List<ObjectPositionFinder> _objectPositions = [];
    ModeType _modeType;

    [NonSerialized] int _index;
    [NonSerialized] bool _isDone;

    public override string Title => "Move by points";
    public override bool IsRare => true;

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        FindLocomotion(_space);
        FindRotation(new(_rotationType, _rotationAngleType, _worldLocalType));
        (_index, _isDone) = (0, false);
        for (var i = 0; i < _objectPositions.Count; i++)
        {
            _objectPositions[i].Clear();
            _objectPositions[i].Init(Source);
            Draw(_objectPositions[i].Position, new(0, 1, 0, 1), 10);
            if (_modeType == ModeType.DEBUG)
                GameLog.Log($" {i}: {_objectPositions[i].Position}");
        }
    }

    public override void Execute()
    {
        if (_objectPositions.Count > 0)
        {
            if (!_objectPositions[_index].IsTaken)
                return;
            var place = _objectPositions[_index].Position;
            Draw(place, new(1, 0, 0, 1), 0.1f);
            Head(place, _statsGetter, _statsGetterRotation);
            if (!IsNear(place, _aproximationCheck))
                return;
        }
        if (_index < _objectPositions.Count - 1)
            _index++;
        else if (!_isDone)
        {
            _isDone = true;
            ExecuteNext();
        }
    }

    void Draw(Vector3 place, Color color, float duration)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.DrawRay(place, Vector3.UnitY, 5, color, duration);
    }
}

/// <summary>Throws the skill from its user to the current target or a saved place. A wide throw misses by the same bit all the way.</summary>
public sealed class SkillNode_TRANSFORM_MoveToPointByArc : MovingNode
{
    public enum PositionType { FROM_TARGET_CURRENT, FROM_SAVED }

    const int Points = 5;

    PositionType _positionType;
    string _saveID = StructureKey.POSITION_1;
    float _height;
    StatsGetter _statsGetterLocomotion = new();
    Space _space;
    StatsGetter _statsGetterRotation = new();
    VectorElementType _rotationAngleType;
    RotationControllerType _rotationType;
    RotationWorldLocalType _worldLocalType;
    Vector3 _positionOffsetMin = new(-1, 0, -1);
    Vector3 _positionOffsetMax = new(1, 0, 1);

    /// <summary>How near is there.</summary>
    float _aproximation = 0.5f;

    [NonSerialized] List<Vector3>? _points;
    [NonSerialized] int _next;
    [NonSerialized] Vector3 _currentPoint, _offsetPosition;

    public override string Title => "Move to point by arc";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        FindLocomotion(_space);
        FindRotation(new(_rotationType, _rotationAngleType, _worldLocalType));
        (_points, _offsetPosition) = (null, GameRandom.GetRandomPointFromVectors(_positionOffsetMin, _positionOffsetMax));
    }

    public override void Execute()
    {
        var end = _positionType == PositionType.FROM_SAVED ? Data.Get(_saveID) as Vector3? : Targets.Current?.Object.Position;
        if (end is null && _positionType == PositionType.FROM_TARGET_CURRENT)
            _points = null;
        if (_points is null)
        {
            if (end is not { } there || there == Vector3.Zero)
            {
                ExecuteNext();
                return;
            }
            (_points, _next) = (Utils.GetParabolaPoints(Source?.SceneObject?.Position ?? WorldSkill.Object.Position, there, _height, Points), 0);
            Advance();
        }
        Head(_currentPoint, _statsGetterLocomotion, _statsGetterRotation);
        if (IsNear(_currentPoint, _aproximation))
            Advance();
    }

    void Advance()
    {
        if (_next < _points!.Count)
            _currentPoint = _points[_next++] + _offsetPosition;
        else
            ExecuteNext();
    }
}

/// <summary>Moves the skill to a saved place, and goes on once it is there.</summary>
public sealed class SkillNode_TRANSFORM_MoveToSavedPosition : MovingNode
{
    StatsGetter _statsGetter = new();
    string _saveID = StructureKey.POSITION_1;
    Space _space;

    /// <summary>How near is there.</summary>
    float _aproximation = 0.5f;

    [NonSerialized] bool _isReachedDistanation;

    public override string Title => $"Move to saved position ({_saveID})";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        FindLocomotion(_space);
        _isReachedDistanation = false;
    }

    public override void Execute()
    {
        if (!_isReachedDistanation && Data.Get(_saveID) is Vector3 position)
        {
            SetOut(position, Value(_statsGetter));
            _isReachedDistanation = IsNear(position, _aproximation);
        }
        if (_isReachedDistanation)
            ExecuteNext();
    }
}

/// <summary>Moves the skill after the current target.</summary>
public sealed class SkillNode_TRANSFORM_MoveToTarget : MovingNode
{
    StatsGetter _statsGetter = new();
    Space _space;

    public override string Title => "Move to target";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        FindLocomotion(_space);
    }

    public override void Execute()
    {
        if (Targets.Current is not { } target)
            return;
        GoTo(target.Object.Position, Measure(_statsGetter));
        ExecuteNext();
    }
}

/// <summary>Stops the skill.</summary>
public sealed class SkillNode_TRANSFORM_StopMoving : MovingNode
{
    [NonSerialized] bool _isLookedFor;

    public override string Title => "Stop moving";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _isLookedFor = false;
    }

    public override void Execute()
    {
        if (!_isLookedFor)
            FindLocomotion();
        _isLookedFor = true;
        Locomotion?.SetSpeed(0);
        ExecuteNext();
    }
}
