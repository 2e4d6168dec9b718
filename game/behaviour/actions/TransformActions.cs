namespace GAME.BEHAVIOUR.TREE;

/// <summary>
/// Base of the actions that steer the unit. Its controller goes on the way it was last told, also when the action is over.
/// Several share it, so each tells it all that it needs whenever it acts.
/// </summary>
public abstract class MoveAction : ControllerAction<LocomotionControllerBase>
{
    protected override string Missing => $" - {Unit?.UnitSO?.ID} in AI node {Title}: 'LocomotionController' scripts are not found!";
}

/// <summary>Moves the unit in a direction of its own, until the tree leaves.</summary>
public sealed class ACTION_TRANSFORM_MoveObjectByDirection : MoveAction
{
    StatsGetter _statsGetter = new();
    DirectionType _directionType;
    Space _space;

    public override string Title => $"Move by direction: {_directionType}";

    public override BehaviourState OnUpdate()
    {
        if (Unit is not { } unit || Controller is not { } legs)
            return BehaviourState.Failure;
        legs.SetSpace(_space);
        legs.SetSpeed(_statsGetter.GetValue(unit));
        legs.MoveDirection(Utils.GetTransformDirection(_directionType, unit.Object));
        return BehaviourState.Running;
    }
}

/// <summary>Moves the unit after the current target, as long as there is one.</summary>
public sealed class ACTION_TRANSFORM_MoveToCurrentTarget : MoveAction
{
    StatsGetter _moveSpeedGetter = new();

    public override string Title => "Move to current target";

    public override BehaviourState OnUpdate()
    {
        if (Targets.Current is not { } target)
            return BehaviourState.Success;
        if (Controller is not { } legs)
            return BehaviourState.Failure;
        legs.SetSpeed(_moveSpeedGetter.GetValue(Unit));
        legs.MoveTo(target.Object.Position);
        return BehaviourState.Running;
    }
}

/// <summary>Moves the unit to a remembered place, and is over once it is there. Without such a place it fails.</summary>
public sealed class ACTION_TRANSFORM_MoveToPosition : MoveAction
{
    StatsGetter _statsGetter = new();

    /// <summary>How near is there.</summary>
    float _aproximationDistance = 0.5f;
    string _savedID = "WORLD_POSITION_1";
    Space _space = Space.SELF;

    [NonSerialized] Vector3 _position;
    [NonSerialized] BehaviourState _state;

    public override string Title => "Move to position";

    public override void OnStart()
    {
        _state = BehaviourState.Failure;
        if (_data.Get(_savedID) is Vector3 position)
            (_state, _position) = (BehaviourState.Running, position);
    }

    public override BehaviourState OnUpdate()
    {
        if (_state != BehaviourState.Running)
            return _state;
        if (Unit is not { } unit || Controller is not { } legs)
            return _state = BehaviourState.Failure;
        legs.SetSpace(_space);
        legs.SetSpeed(_statsGetter.GetValue(unit));
        legs.MoveTo(_position);
        // Who walks is there when they stand below or above it.
        var way = _position - unit.Object.Position;
        if (way.Length() <= _aproximationDistance || (way with { Y = 0 }).Length() <= _aproximationDistance && MathF.Abs(way.Y) < 2)
            _state = BehaviourState.Success;
        return _state;
    }
}

/// <summary>Stops the unit where it is.</summary>
public sealed class ACTION_TRANSFORM_StopMoving : MoveAction
{
    public override string Title => "Stop moving";

    public override void OnStart() => Controller?.SetSpeed(0);
}

/// <summary>Base of the actions that turn the unit. Its controller goes on turning to where it was last told.</summary>
public abstract class TurnAction : ControllerAction<RotationControllerBase>
{
    protected override string Missing => $" - {Unit?.UnitSO?.ID} in AI node {Title}: 'RotationController' scripts are not found!";
}

/// <summary>Turns the unit to the current target, or, from afar, to where that is heading.</summary>
public sealed class ACTION_TRANSFORM_RotateObjectToCurrentTarget : TurnAction
{
    StatsGetter _statsGetter = new();
    VectorElementType _rotationAngleType;
    bool _withLeadingPoint;

    /// <summary>How far ahead of the target.</summary>
    float _predictOffset;

    /// <summary>Nearer ones are looked at themselves.</summary>
    float _predictMaxDistance = 5;

    public override string Title => "Rotate object to target";

    public override void OnStart()
    {
        if (Targets.Current?.Object is not { } target || Unit is not { } unit)
            return;
        var isAhead = _withLeadingPoint && Vector3.Distance(unit.Object.Position, target.Position) >= _predictMaxDistance;
        Controller?.SetVectorElement(_rotationAngleType);
        Controller?.SetSpeed(_statsGetter.GetValue(unit));
        Controller?.RotateTo(isAhead ? target.Position + target.Forward * _predictOffset : target.Position);
    }
}

/// <summary>Turns the unit to a remembered place.</summary>
public sealed class ACTION_TRANSFORM_RotateToPosition : TurnAction
{
    StatsGetter _statsGetter = new();
    string _saveID = "WORLD_POSITION_1";
    RotationControllerType _rotationControllerType;
    RotationWorldLocalType _rotationWorldLocalType;
    VectorElementType _rotationAngleType;

    public override string Title => "Rotate object to position";

    public override void OnStart()
    {
        if (_data.Get(_saveID) is not Vector3 position)
            return;
        Controller?.SetVectorElement(_rotationAngleType);
        Controller?.SetRotationType(_rotationControllerType);
        Controller?.SetWorldLocalType(_rotationWorldLocalType);
        Controller?.SetSpeed(_statsGetter.GetValue(Unit));
        Controller?.RotateTo(position);
    }
}

/// <summary>Lets the unit look where it looks.</summary>
public sealed class ACTION_TRANSFORM_StopRotation : TurnAction
{
    public override string Title => "Stop rotation";
    public override void OnStart() => Controller?.SetSpeed(0);
}

/// <summary>Puts the unit somewhere at once.</summary>
public sealed class ACTION_TRANSFORM_SetUnitPosition : InstantAction
{
    public enum SetPositionType { WORLD, OFFSET, ELEMENT, SAVED_POSITION }

    SetPositionType _setPositionType;
    VectorElementType _vectorElementType;
    string _savedID = "WORLD_POSITION_1";
    Vector3 _position;

    public override string Title => $"Set {_setPositionType} position: {_position}";

    protected override void Act()
    {
        if (Unit?.Object is not { } self)
            return;
        var position = _setPositionType switch
        {
            SetPositionType.WORLD => _position,
            SetPositionType.OFFSET => self.Position + _position,
            SetPositionType.SAVED_POSITION => _data.Get(_savedID) is Vector3 saved ? saved : self.Position,
            _ => self.Position.WithElement(_vectorElementType, _position.GetElement(_vectorElementType)),
        };
        if (self.Get<ENGINE.PHYSICS.RigidBody>() is { } body)
            body.Teleport(position);
        else
            self.Position = position;
    }
}

/// <summary>Turns the unit at once.</summary>
public sealed class ACTION_TRANSFORM_SetUnitRotation : InstantAction
{
    RotationWorldLocalType _worldLocalType;
    Vector3 _rotation;

    public override string Title => $"Set unit {_worldLocalType} rotation {_rotation}";

    protected override void Act()
    {
        if (Unit?.Object is not { } self)
            return;
        if (_worldLocalType == RotationWorldLocalType.LOCAL)
            self.LocalAngles = _rotation;
        else
            self.Angles = _rotation;
    }
}
