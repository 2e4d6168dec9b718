using ENGINE;
using ENGINE.PHYSICS;
using GAME.RPG.VISUAL;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Puts the skill in its place: on its user, on a tagged part of them, on a target, on the ground. Goes on only if that is there.</summary>
public sealed class SkillNode_COMMON_InitPositionRotation : SkillNodeSO
{
    public enum PositionAndRotationType { PARENT, TARGET, NONE = 99 }

    const float Deepest = 1000;

    static readonly PhysicsHit[] _ground = new PhysicsHit[1];

    TagSO? _tagSO;
    PositionAndRotationType _positionAndRotationType;
    bool _setPosition = true;
    bool _setRotation = true;

    /// <summary>Hangs the skill on it, so that it goes along. The place is then as seen from there: choose NONE.</summary>
    bool _setParent = true;
    ParentingType _parentingType;
    Vector3 _offsetVector;
    bool _addRandomVectors;
    Vector3 randomVectorMin = new(-1, 0, -1);
    Vector3 randomVectorMax = new(1, 0, 1);
    bool _setGround;
    LayerMask _groundLayer;

    public override string Title => "Init position and rotation";

    public override void Execute()
    {
        var (self, parent) = (WorldSkill.Object, Parent);
        if ((parent is null && _parentingType != ParentingType.NONE) || (Targets.Current is null && _positionAndRotationType == PositionAndRotationType.TARGET))
            return;
        if (_setParent)
        {
            self.SetParent(parent);
            (self.LocalPosition, self.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        }
        var at = _positionAndRotationType switch
        {
            PositionAndRotationType.PARENT => parent,
            PositionAndRotationType.TARGET => Targets.Current?.Object,
            _ => null,
        };
        var (position, rotation) = at is null ? (Vector3.Zero, Quaternion.Identity) : (at.Position, at.Rotation);
        var offset = _addRandomVectors ? _offsetVector + GameRandom.GetRandomPointFromVectors(randomVectorMin, randomVectorMax) : _offsetVector;
        position += Vector3.Transform(offset, rotation);
        if (_setGround && GamePhysics.Raycast(position, -Vector3.UnitY, _ground, Deepest, _groundLayer, TriggerMode.SETTING) > 0)
            position = _ground[0].Point;
        Array.Clear(_ground);
        if (_setPosition && _setParent)
            self.LocalPosition = position;
        else if (_setPosition)
            self.Position = position;
        if (_setRotation && _setParent)
            self.LocalRotation = rotation;
        else if (_setRotation)
            self.Rotation = rotation;
        ExecuteNext();
    }

    SceneObject? Parent => _parentingType switch
    {
        ParentingType.SELF => WorldSkill.Object,
        ParentingType.OTHER => (Data.Get(StructureKey.PARENT_SKILL) as WorldSkill)?.Object,
        ParentingType.SOURCE => Source?.SceneObject,
        ParentingType.SOURCE_TAG => _tagSO?.FindFirst(Source?.SceneObject)?.Object,
        _ => null,
    };
}

/// <summary>Dresses tagged parts of the skill, in looks of its own or of the thing that it was used with.</summary>
public sealed class SkillNode_COMMON_SetVisual : SkillNodeSO
{
    public enum PrefabFromType { SKILL_SO, ITEM_CONTAINER }

    PrefabFromType _prefabFromType;
    SetUnsetType _logicType;
    TagSO _visualTagSO = null!;
    int _prefabIndex;
    string _saveID = StructureKey.ITEM_CONTAINER;

    public override string Title => $"{_logicType} visual from {_prefabFromType}";

    public override void Execute()
    {
        foreach (var tagged in _visualTagSO.FindObjects(WorldSkill.Object))
        {
            if (tagged.Object.GetBelow<Visual>(alsoInactive: true) is not { } visual)
                continue;
            if (_logicType == SetUnsetType.UNSET)
                visual.Unset();
            else if (Looks() is { } looks)
                visual.Set(looks);
        }
        ExecuteNext();
    }

    VisualObjectSO? Looks() => _prefabFromType == PrefabFromType.SKILL_SO
        ? WorldSkill.Skill?.SkillSO?.Prefabs.ElementAtOrDefault(_prefabIndex)
        : (Data.Get(_saveID) as ItemContainer)?.ItemSO?.GetPrefab(_prefabIndex);
}

/// <summary>Puts the skill somewhere, in every frame in which it is reached.</summary>
public sealed class SkillNode_TRANSFORM_SetPosition : SkillNodeSO
{
    public enum PositionSetType { SET, OFFSET, BY_ELEMENT, BY_SOURCE }

    PositionSetType _positionSetType;

    /// <summary>The part of the user that BY_SOURCE means.</summary>
    TagSO? _tagSO;
    Vector3 _position;
    VectorElementType _vectorElement;

    /// <summary>The position is as seen from the skill.</summary>
    bool _rotationCheck;

    [NonSerialized] Link<SceneObject> _sourceTransform;

    public override string Title => $"{_positionSetType} position {_position}";
    public override bool PilesUp => _positionSetType == PositionSetType.OFFSET;

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _sourceTransform = _tagSO?.GetComponent<SceneObject>(Source?.SceneObject);
    }

    public override void Execute()
    {
        var self = WorldSkill.Object;
        var value = _rotationCheck ? Vector3.Transform(_position, self.Rotation) : _position;
        self.Position = _positionSetType switch
        {
            PositionSetType.SET => value,
            PositionSetType.OFFSET => self.Position + value,
            PositionSetType.BY_SOURCE => _sourceTransform.Value?.Position ?? self.Position,
            _ => self.Position.WithElement(_vectorElement, value.GetElement(_vectorElement)),
        };
        ExecuteNext();
    }
}

/// <summary>Turns the skill at once, in every frame in which it is reached.</summary>
public sealed class SkillNode_TRANSFORM_SetRotation : SkillNodeSO
{
    Vector3 _rotation;
    Space _spaceSet;

    /// <summary>On top of how it is turned.</summary>
    bool _addCurrentRotation;
    Space _spaceCurrent;

    public override string Title => $"Set rotation {_rotation}";
    public override bool PilesUp => _addCurrentRotation;

    public override void Execute()
    {
        var self = WorldSkill.Object;
        var angles = !_addCurrentRotation ? _rotation : _rotation + (_spaceCurrent == Space.SELF ? self.LocalAngles : self.Angles);
        if (_spaceSet == Space.SELF)
            self.LocalAngles = angles;
        else
            self.Angles = angles;
        ExecuteNext();
    }
}
