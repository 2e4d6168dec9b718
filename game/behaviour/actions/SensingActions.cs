using ENGINE;
using ENGINE.DRAWING;
using ENGINE.PHYSICS;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Base of the actions that take what lies near the unit.</summary>
public abstract class TakeAction<T> : InstantAction where T : SceneComponent
{
    /// <summary>How near.</summary>
    StatsGetter _statsGetter = new();
    TriggerMode _queryTrigger;
    LayerMask _layerMask;
    protected ModeType _modeType;

    [NonSerialized] readonly Collider[] _found = new Collider[10];

    protected abstract void Take(T thing, WorldUnit unit);

    protected override void Act()
    {
        if (Unit is not { } unit)
            return;
        var count = GamePhysics.CheckOverlapSphereCast(unit.Object.Position, _statsGetter.GetValue(unit), _layerMask, _found, _queryTrigger);
        for (var i = 0; i < count; i++)
            if (_found[i].Object.Get<T>() is { } thing)
                Take(thing, unit);
    }
}

/// <summary>Takes things that lie near. What the bag doesn't hold waits in the ground storage; what that doesn't hold either lies down again.</summary>
public sealed class ACTION_INTERACTION_WotldItemInteraction : TakeAction<WorldItem>
{
    /// <summary>The ground storage; without one the player's.</summary>
    StorageSO? _storageSO;

    public override string Title => "World item interaction";

    protected override void Take(WorldItem thing, WorldUnit unit)
    {
        // Whoever wanted it may have fallen before it arrives.
        if (thing is not { IsOut: true, ItemContainer: { } carried } || unit.Storage is not { } bag)
            return;
        var taken = carried.Copy();
        thing.Interact(unit.Object, arrived => Keep(bag, taken, arrived.Object.Position));
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"ITEM: {taken.SOID} - {taken.Amount}");
    }

    void Keep(Storage bag, ItemContainer taken, Vector3 place)
    {
        var left = bag.Add(taken);
        if (left > 0)
            left = GroundOf(bag)?.Add(taken, left) ?? left;
        if (left <= 0)
            return;
        GameLog.Log($"No room for {left} of {taken.SOID}");
        GameEventsSystem.Trigger(new EVENT_SpawnWorldItem(new(taken, left), place));
    }

    Storage? GroundOf(Storage bag) =>
        _storageSO?.GetStorage() ?? (bag == Units.Instance.CurrentUnit?.Storage ? MetaGameManager.MetaData.GroundStorage : null);
}

/// <summary>Takes pickups that lie near.</summary>
public sealed class ACTION_INTERACTION_WorldBonusInteraction : TakeAction<WorldBonus>
{
    public override string Title => "World bonus interaction";

    protected override void Take(WorldBonus thing, WorldUnit unit)
    {
        if (!thing.IsOut)
            return;
        thing.Interact(unit);
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"ITEM: {thing.WorldBonusSO?.ID}");
    }
}

/// <summary>Asks whether a camera sees the unit. Without a camera, or with nothing to see, it fails either way.</summary>
public sealed class ACTION_CAMERA_IsSeenByCamera : TestAction
{
    TagSO _cameraTagSO = null!;
    TagSO _rendererTagSO = null!;
    bool _reverse;

    public override string Title => $"Is {(_reverse ? "cant" : "")} see by camera {_cameraTagSO?.ID}";

    protected override bool Test() => _cameraTagSO.FindFirstOneOfType<Camera>() is { } camera
        && _rendererTagSO.GetComponent<SceneRenderer>(Unit?.Object) is { } renderer && CameraExtensions.IsObjectVisible(camera, renderer) != _reverse;
}

/// <summary>Takes a body out of the hands of physics, or gives it back.</summary>
public sealed class ACTION_PHYSICS_EnableDisableKinematic : InstantAction
{
    TagSO _tagSO = null!;
    EnableDisableType _enableDisableType;

    [NonSerialized] Link<RigidBody> _body;

    public override string Title => $"Kinematic {_enableDisableType}";
    public override TagSO? BodyTag => _tagSO;

    public override void Init(Structure data)
    {
        base.Init(data);
        _body = _tagSO.GetComponent<RigidBody>(Unit?.Object);
        if (_body.Value is null)
            GameLog.Log($"Cant find rigidbody on {Unit?.Object.Name} by tag {_tagSO.ID}");
    }

    protected override void Act()
    {
        if (_body.Value is not { } body)
            return;
        var isOn = _enableDisableType == EnableDisableType.ENABLE;
        if (isOn && !body.Kinematic)
            body.Velocity = Vector3.Zero;
        body.Kinematic = isOn;
    }
}

/// <summary>Asks whether something stands in a direction from the unit.</summary>
public sealed class ACTION_PHYSICS_Raycast3D : TestAction
{
    DirectionType _directionType;
    float _maxDistance = 1;
    LayerMask _layerMask;
    TriggerMode _queryTrigger;
    Vector3 _positionOffset = Vector3.UnitY;
    ModeType _modeType;

    [NonSerialized] readonly PhysicsHit[] _hits = new PhysicsHit[10];

    public override string Title => "Raycast 3D";

    protected override bool Test()
    {
        if (Unit?.Object is not { } self)
            return false;
        var (origin, direction) = (self.Position + _positionOffset, Maths.Normalize(Utils.GetTransformDirection(_directionType, self)));
        if (_modeType == ModeType.DEBUG)
            GameLog.DrawRay(origin, direction, _maxDistance, new(1, 0, 0, 1), 0.1f);
        var count = GamePhysics.Raycast(origin, direction, _hits, _maxDistance, _layerMask, _queryTrigger);
        for (var i = 0; i < count; i++)
        {
            if (_hits[i].Collider.Object == self)
                continue;
            if (_modeType == ModeType.DEBUG)
                GameLog.Log($" raycast object: {_hits[i].Collider.Object.Name}");
            return true;
        }
        return false;
    }
}

/// <summary>Remembers a place on the blackboard: near the current target, near the unit, where it began, or at a tagged thing.</summary>
public sealed class ACTION_POSITIONS_SetPosition : InstantAction
{
    public enum PositionType { FROM_CURRENT_TARGET, FROM_SELF, FROM_START_POSITION, FROM_WORLD_TAG_OBJECT }

    PositionType _positionType;
    Vector3 _offsetPosition;
    bool _isRandomOffset;
    Vector3 _minVector = new(-1, 0, -1);
    Vector3 _maxVector = new(1, 0, 1);

    /// <summary>How far from where it began.</summary>
    float _radius;
    TagSO? _tagSO;
    string _saveID = "WORLD_POSITION_1";
    DirectionType _directionType = DirectionType.CENTER;
    ModeType _modeType;

    [NonSerialized] Vector3 _startPosition;

    public override string Title => $"Set position {_positionType}";

    public override void Init(Structure data)
    {
        base.Init(data);
        _startPosition = Unit?.Object.Position ?? default;
    }

    protected override void Act()
    {
        var offset = _isRandomOffset ? _offsetPosition + GameRandom.GetRandomPointFromVectors(_minVector, _maxVector) : _offsetPosition;
        var position = _positionType switch
        {
            PositionType.FROM_CURRENT_TARGET => Beside(Targets.Current?.Object, offset),
            PositionType.FROM_SELF => Beside(Unit?.Object, offset),
            PositionType.FROM_START_POSITION => _startPosition + GameRandom.GetRandomDirectionOnSurface() * _radius + offset,
            _ => _tagSO?.FindFirstOneOfType<SceneObject>()?.Position + offset,
        };
        if (position is not { } found)
            return;
        _data.Set(_saveID, found);
        if (_modeType != ModeType.DEBUG)
            return;
        GameLog.Log($"Pos: {found}");
        GameLog.DrawRay(found, Vector3.UnitY, 5, new(1, 0, 0, 1), 5);
    }

    /// <summary>The direction and the offset are the object's own.</summary>
    Vector3? Beside(SceneObject? anchor, Vector3 offset) =>
        anchor is null ? null : anchor.Position + Utils.GetTransformDirection(_directionType, anchor) + Vector3.Transform(offset, anchor.Rotation);
}

/// <summary>Asks whether the unit is near a remembered place. Without one it fails either way.</summary>
public sealed class ACTION_POSITIONS_NearPosition : TestAction
{
    string _saveID = "WORLD_POSITION_1";

    /// <summary>How near.</summary>
    float _aproximationValue = 0.3f;
    bool _reverse;

    public override string Title => $"{(_reverse ? "Not n" : "N")}ear position {_saveID}";

    protected override bool Test() => _data.Get(_saveID) is Vector3 place && Unit is { } unit
        && Vector3.Distance(unit.Object.Position, place) <= _aproximationValue != _reverse;
}
