using ENGINE;

namespace GAME.SKILLS;

/// <summary>A place beside a thing in the world, taken once or read anew each time.</summary>
public sealed class ObjectPositionFinder
{
    public enum ObjectFinderType { BY_SELF, BY_TAG, BY_SAVED_POSITION }

    public enum ObjectPositionType { STATIC, DYNAMIC }

    ObjectFinderType _objectFinderType;
    ObjectPositionType _objectPositionType;

    /// <summary>A step of one metre from it.</summary>
    DirectionType _directionType = DirectionType.CENTER;
    Vector3 _offset;
    TagSO? _tagSO;

    [NonSerialized] Vector3 _position;
    [NonSerialized] Link<SceneObject> _transform;
    [NonSerialized] bool _isTaken;

    public Vector3 Position => _objectPositionType == ObjectPositionType.DYNAMIC && _transform.Value is { } found ? GetPosition(found) : _position;

    /// <summary>There was something to take a place from.</summary>
    public bool IsTaken => _isTaken;

    /// <summary>A place that was taken once stays until it is cleared.</summary>
    public void Init(ICalculationSource? source)
    {
        _transform = GetTransform(source);
        if ((_isTaken && _objectPositionType == ObjectPositionType.STATIC) || _transform.Value is not { } found)
            return;
        (_position, _isTaken) = (GetPosition(found), true);
    }

    /// <summary>Takes a place as it is.</summary>
    public void Set(Vector3 position) => (_position, _isTaken, _transform) = (position, true, default);

    public void Clear() => (_position, _isTaken, _transform) = (default, false, default);

    public SceneObject? GetTransform(ICalculationSource? source) =>
        _objectFinderType != ObjectFinderType.BY_TAG ? source?.SceneObject
        : _tagSO?.FindFirst(source?.SceneObject)?.Object;

    public Vector3 GetPosition(SceneObject transform) =>
        transform.Position + Utils.GetTransformDirection(_directionType, transform) + Vector3.Transform(_offset, transform.Rotation);
}

/// <summary>How a step of a skill says where.</summary>
public sealed class PositionFinder
{
    public enum PositionFinderType { SELF, TARGET, SAVED_POSITION, SKILL }

    public PositionFinderType type;
    public ObjectPositionFinder positionFinder = new();

    /// <summary>Under which name the place was saved.</summary>
    public string saveID = StructureKey.POSITION_1;

    /// <summary>None where there is nothing to find: no target, no such saved place.</summary>
    public Vector3? Find(ICalculationSource? self, ICalculationSource? target, SkillSO skillSO)
    {
        switch (type)
        {
            case PositionFinderType.SAVED_POSITION:
                if (skillSO.Data.Get(saveID) is not Vector3 saved)
                    return null;
                positionFinder.Set(saved);
                return saved;
            case PositionFinderType.SKILL:
                if (skillSO.WorldSkill is not { } worldSkill)
                    return null;
                positionFinder.Set(worldSkill.Object.Position);
                break;
            default:
                var source = type == PositionFinderType.TARGET ? target : self;
                if (source?.SceneObject is null)
                    return null;
                positionFinder.Init(source);
                break;
        }
        return positionFinder.IsTaken ? positionFinder.Position : null;
    }

    public Vector3 GetPosition(ICalculationSource? self, ICalculationSource? target, SkillSO skillSO) => Find(self, target, skillSO) ?? default;

    public void Clear() => positionFinder.Clear();
}
