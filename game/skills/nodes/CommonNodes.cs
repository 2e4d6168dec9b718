using ENGINE;
using ENGINE.GRAPHS;
using ENGINE.PHYSICS;
using GAME.RPG.VISUAL;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Does nothing but hold what stands below it together.</summary>
public sealed class SkillNode_COMMON_Empty : SkillNodeSO
{
    public override string Title => "EMPTY";
    public override void Execute() => ExecuteNext();
}

/// <summary>Goes on if whoever uses the skill has a property.</summary>
public sealed class SkillNode_COMMON_ContainProperty : SkillNodeSO
{
    PropertySO _propertySO = null!;

    public override string Title => "Contain property";

    public override void Execute()
    {
        if (Source?.Propertys?.Has(_propertySO) == true)
            ExecuteNext();
    }
}

/// <summary>Goes on once in each use of the skill.</summary>
public sealed class SkillNode_COMMON_OneTimeExecute : SkillNodeSO
{
    [NonSerialized] bool _isExecuted;

    public override string Title => "One time execute";
    public override bool IsRare => true;

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _isExecuted = false;
    }

    public override void Execute()
    {
        if (_isExecuted)
            return;
        _isExecuted = true;
        ExecuteNext();
    }
}

/// <summary>Goes on when its time comes: once, so many times, always, while it lasts or from then on.</summary>
public sealed class SkillNode_COMMON_TimeCondition : SkillNodeSO
{
    /// <summary>In seconds.</summary>
    StatsGetter _statsGetter = new();
    TimeConditionType _timeConditionType;
    StatsGetter _statsGetterRepetCount = new();

    [NonSerialized] int _currentRepeatCount;
    [NonSerialized] bool _isEnded;
    [NonSerialized] float _duration, _currentDuration;

    public override string Title => $"Time condition {_timeConditionType}";
    public override bool IsRare => _timeConditionType is not (TimeConditionType.WHILE_DO or TimeConditionType.DO_AFTER);

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _duration = _currentDuration = Measure(_statsGetter);
        (_currentRepeatCount, _isEnded) = (Maths.ToInt(Measure(_statsGetterRepetCount)), false);
    }

    public override void Execute()
    {
        if (_isEnded || WorldSkill.IsDisposed)
            return;
        if (_timeConditionType == TimeConditionType.DO_AFTER && _currentDuration <= 0)
        {
            ExecuteNext();
            return;
        }
        _currentDuration -= Time.Delta;
        switch (_timeConditionType)
        {
            case TimeConditionType.SINGLE_TIME when _currentDuration <= 0:
                _isEnded = true;
                ExecuteNext();
                break;
            case TimeConditionType.REPEAT_TIME or TimeConditionType.REPEAT_ALWAYS when _currentDuration <= 0:
                _currentDuration = _duration;
                _isEnded = _timeConditionType == TimeConditionType.REPEAT_TIME && --_currentRepeatCount <= 0;
                ExecuteNext();
                break;
            case TimeConditionType.WHILE_DO when _currentDuration >= 0:
                ExecuteNext();
                break;
            case TimeConditionType.WHILE_DO:
                _isEnded = true;
                break;
        }
    }
}

/// <summary>Takes one branch at random, the same all through a use of the skill.</summary>
public sealed class SkillNode_COMMON_Random : SkillNodeSO
{
    [NonSerialized] int _index;

    public override NodeFlow Flow => NodeFlow.CHOICE;
    public override string Title => "Random";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _index = GameRandom.GetInt(0, childrens.Count);
    }

    public override void Execute() => ExecuteChild(_index);
}

/// <summary>Runs the steps of another skill as if they stood here.</summary>
public sealed class SkillNode_COMMON_SubTree : SkillNodeSO
{
    SkillSO _skillSO = null!;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => $"Sub tree {_skillSO?.ID}";
    protected override SkillSO? Embedded => _skillSO;
    public SkillSO? Tree => Inner;
    public override void Execute() => ExecuteWithin();
}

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

/// <summary>Dresses tagged parts of the skill, in looks of its own or of the thing that it was used with. Without those it doesn't go on.</summary>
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
        var looks = _logicType == SetUnsetType.SET ? Looks() : null;
        if (looks is null && _logicType == SetUnsetType.SET)
            return;
        foreach (var tagged in _visualTagSO.FindObjects(WorldSkill.Object))
        {
            if (tagged.Object.GetBelow<Visual>(alsoInactive: true) is not { } visual)
                continue;
            if (looks is null)
                visual.Unset();
            else
                visual.Set(looks);
        }
        ExecuteNext();
    }

    VisualObjectSO? Looks() => _prefabFromType == PrefabFromType.SKILL_SO
        ? WorldSkill.Skill?.SkillSO?.Prefabs.ElementAtOrDefault(_prefabIndex)
        : (Data.Get(_saveID) as ItemContainer)?.ItemSO?.GetPrefab(_prefabIndex);
}
