using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.BEHAVIOUR.TREE;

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

/// <summary>Remembers where to go next to get round what stands between the unit and the current target. Fails if nothing does, or if there is no way.</summary>
public sealed class ACTION_POSITIONS_WayRound : TestAction
{
    string _saveID = "WORLD_POSITION_1";

    /// <summary>No way is longer.</summary>
    float _longest = 26;
    LayerMask _layers;

    public override string Title => "Way round to target";

    protected override bool Test()
    {
        if (Targets.Current is not { } target || Unit?.Object is not { } self || self.Get<CapsuleCollider>() is not { } body
            || WayRound.Find(self.Position, target.Object.Position, body.Radius, _longest, _layers) is not { } next)
            return false;
        _data.Set(_saveID, next);
        return true;
    }
}
