using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Base of the steps that look for targets with the means of physics. A search finds ten at most.</summary>
public abstract class SearchingNode : SkillNodeSO
{
    const int Most = 10;

    /// <summary>Emptied after each search, or they would keep scenes that are gone.</summary>
    protected static readonly Collider[] _colliders = new Collider[Most];
    protected static readonly PhysicsHit[] _hits = new PhysicsHit[Most];
    static readonly Color _drawn = new(1, 0, 0, 1);

    protected LayerMask _layers;
    protected TriggerMode _queryTriggerInteraction;
    protected ModeType _modeType;

    protected SceneObject Self => WorldSkill.Object;

    /// <summary>The hits come nearest first, and the nearest becomes the current target.</summary>
    protected void TakeHits(int count)
    {
        Targets.Clear();
        for (var i = 0; i < count; i++)
            if (_hits[i].Collider.Object.Get<WorldTarget>() is { } target)
                Take(target);
        Array.Clear(_hits);
        Targets.ChooseFirst();
    }

    protected void Take(WorldTarget target)
    {
        Targets.Add(target);
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Target: {target.Object.Name}");
    }

    protected void Draw(float radius)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.DrawSphere(Self.Position, radius, _drawn, 0.1f);
    }

    protected void DrawRay(Vector3 origin, Vector3 direction, float length)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.DrawRay(origin, direction, length, _drawn, 0.2f);
    }

    /// <summary>None without a place to measure to.</summary>
    protected float? WayTo(Vector3? place) => place is { } there ? Vector3.Distance(Self.Position, there) : null;

    protected Vector3? Saved(string key) => Data.Get(key) as Vector3?;
}

/// <summary>Finds whoever is near the skill, and goes on if there is a current target then.</summary>
public sealed class SkillNode_TARGETS_FindTargetSphereRaycast : SearchingNode
{
    /// <summary>How near.</summary>
    StatsGetter _statsGetter = new();

    /// <summary>Forgets who was found before.</summary>
    bool _clearAll;
    bool _setCurrent = true;

    [NonSerialized] float _radius;

    public override string Title => "Find target sphere raycast";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _radius = Value(_statsGetter);
    }

    public override void Execute()
    {
        var count = GamePhysics.CheckOverlapSphereCast(Self.Position, _radius, _layers, _colliders, _queryTriggerInteraction);
        Draw(_radius);
        if (_clearAll)
            Targets.Clear();
        for (var i = 0; i < count; i++)
            if (_colliders[i].Object.Get<WorldTarget>() is { } target)
                Take(target);
        Array.Clear(_colliders);
        if (_setCurrent && Targets.Items is [var first, ..])
            Targets.Current = first;
        if (Targets.Current is not null)
            ExecuteNext();
    }
}

/// <summary>Finds whoever a box meets that is pushed forward from the skill. Its size is written, or comes from distances.</summary>
public sealed class SkillNode_TARGETS_FindTargetBoxRaycast : SearchingNode
{
    public enum CenterType { SELF, SOURCE }

    public enum DimensionType { FROM_PARAMETER, FROM_TARGET_POSITION, FROM_SAVED_POSITION, FROM_SELF }

    /// <summary>How far it is pushed.</summary>
    StatsGetter _statsGetter = new();

    /// <summary>Where it begins: at the skill, or at a tagged part of its user.</summary>
    CenterType _centerType;
    TagSO? _sourceTagSO;

    /// <summary>The size of each axis comes from the settings below and not from halfExtent.</summary>
    bool _useSettingsForExtent;
    DimensionType _dimension_X_Type;
    string _saveID_X = StructureKey.POSITION_1;
    StatsGetter _statsGetter_X = new();

    /// <summary>The box lies off its beginning by its half size divided by this.</summary>
    float _halfExtenX_div = 2;
    DimensionType _dimension_Y_Type;
    string _saveID_Y = StructureKey.POSITION_1;
    StatsGetter _statsGetter_Y = new();
    float _halfExtenY_div = 2;
    DimensionType _dimension_Z_Type;
    string _saveID_Z = StructureKey.POSITION_1;
    StatsGetter _statsGetter_Z = new();
    float _halfExtenZ_div = 2;
    Vector3 _halfExtent;
    Vector3 _positionOffset;

    [NonSerialized] Link<SceneObject> _sourceTransform;

    public override string Title => "Find target box raycast";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _sourceTransform = _sourceTagSO?.FindFirst(Source?.SceneObject)?.Object;
    }

    public override void Execute()
    {
        if ((_centerType == CenterType.SELF ? Self : _sourceTransform.Value) is { } center && GetExtents() is { } extents)
            Search(center, extents);
        else
            Targets.Clear();
        ExecuteNext();
    }

    void Search(SceneObject center, Vector3 extents)
    {
        var origin = center.Position + Vector3.Transform(GetOffset(extents), center.Rotation);
        var count = GamePhysics.CheckBoxCast(
            origin, extents, center.Forward, center.Rotation, _hits, _layers, Value(_statsGetter), _queryTriggerInteraction);
        if (_modeType == ModeType.DEBUG)
            GameLog.DrawBox(origin, extents, center.Rotation, new(1, 0, 0, 1), 0.2f);
        DrawRay(center.Position, Vector3.UnitY, 10);
        DrawRay(origin, Vector3.UnitY, 10);
        TakeHits(count);
    }

    /// <summary>None where it depends on a target or a place that there isn't.</summary>
    Vector3? GetExtents()
    {
        if (!_useSettingsForExtent)
            return _halfExtent;
        return GetByDimension(_dimension_X_Type, _statsGetter_X, _saveID_X) is { } x
            && GetByDimension(_dimension_Y_Type, _statsGetter_Y, _saveID_Y) is { } y
            && GetByDimension(_dimension_Z_Type, _statsGetter_Z, _saveID_Z) is { } z ? new Vector3(x, y, z) : null;
    }

    float? GetByDimension(DimensionType type, StatsGetter getter, string saveID) => type switch
    {
        DimensionType.FROM_PARAMETER => Value(getter),
        DimensionType.FROM_TARGET_POSITION => WayTo(Targets.Current?.Object.Position) / 2,
        DimensionType.FROM_SAVED_POSITION => WayTo(Saved(saveID)) / 2,
        _ => WayTo(Source?.SceneObject?.Position) / 2,
    };

    Vector3 GetOffset(Vector3 extents)
    {
        return !_useSettingsForExtent ? _positionOffset : _positionOffset + new Vector3(
            Part(extents.X, _halfExtenX_div), Part(extents.Y, _halfExtenY_div), Part(extents.Z, _halfExtenZ_div));

        static float Part(float extent, float divisor) => divisor == 0 ? 0 : extent / divisor;
    }
}

/// <summary>Finds whoever stands in a straight line before the skill.</summary>
public sealed class SkillNode_TARGETS_FindTargetDirectRaycast : SearchingNode
{
    public enum DistanceType { FROM_PARAMETER, FROM_TARGET_POSITION, FROM_SAVED_POSITION }

    StatsGetter _statsGetter = new();

    /// <summary>How far it looks: a number, to the current target or to a saved place.</summary>
    DistanceType _distanceType;
    string _saveID = StructureKey.POSITION_1;
    Vector3 _positionOffset;

    public override string Title => "Find target direct raycast";

    public override void Execute()
    {
        var length = _distanceType switch
        {
            DistanceType.FROM_TARGET_POSITION => WayTo(Targets.Current?.Object.Position) ?? 0,
            DistanceType.FROM_SAVED_POSITION => WayTo(Saved(_saveID)) ?? 0,
            _ => Value(_statsGetter),
        };
        var origin = Self.Position + Vector3.Transform(_positionOffset, Self.Rotation);
        DrawRay(origin, Self.Forward, length);
        TakeHits(length <= 0 ? 0 : GamePhysics.Raycast(origin, Self.Forward, _hits, length, _layers, _queryTriggerInteraction));
        ExecuteNext();
    }
}

/// <summary>Leaps from one target to the next near it, and never to the same twice.</summary>
public sealed class SkillNode_TARGETS_FindTargetsByChainSphereRaycast : SearchingNode
{
    /// <summary>How far the first leap goes, from the skill.</summary>
    StatsGetter _firstRadiusGetter = new();
    StatsGetter _radiusGetter = new();
    StatsGetter _chainAmountGetter = new();
    TargetFilterType _targetFilterType;

    [NonSerialized] float _firstRadius, _radius;
    [NonSerialized] int _chainAmount;

    public override string Title => "Find target by chain sphere raycast";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        (_firstRadius, _radius) = (Value(_firstRadiusGetter), Value(_radiusGetter));
        _chainAmount = Maths.ToInt(Value(_chainAmountGetter));
    }

    public override void Execute()
    {
        Targets.Clear();
        Draw(_radius);
        var (position, radius) = (Self.Position, _firstRadius);
        for (var i = 0; i < _chainAmount && GetTargetByPosition(position, radius) is { } next; i++)
        {
            Take(next);
            (position, radius) = (next.Object.Position, _radius);
        }
        Targets.ChooseFirst();
        ExecuteNext();
    }

    WorldTarget? GetTargetByPosition(Vector3 position, float radius)
    {
        var count = GamePhysics.CheckOverlapSphereCast(position, radius, _layers, _colliders, _queryTriggerInteraction);
        WorldTarget? next = null;
        for (var i = 0; i < count && next is null; i++)
            if (_colliders[i].Object.Get<WorldTarget>() is { } target && Targets.Get(target) is null
                && TargetsSystem.FilterTarget(_targetFilterType, target, Source))
                next = target;
        Array.Clear(_colliders);
        return next;
    }
}

/// <summary>Finds whatever has a tag, and goes on if there is anything.</summary>
public sealed class SkillNode_TARGETS_FindTargetByTag : SkillNodeSO
{
    List<TagSO> _tagsSO = [];
    FindTargetType _targetType;
    ModeType _modeType;

    public override string Title => $"Find targtes ({_targetType}) by tags";

    public override void Execute()
    {
        TargetsSystem.FindByTags(_targetType, _tagsSO, Targets);
        if (Targets.Current is not { } first)
            return;
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Target: {first.Object.Name}");
        ExecuteNext();
    }
}

/// <summary>Finds whoever belongs to a team, and goes on if there is anybody.</summary>
public sealed class SkillNode_TARGETS_FindTargetByTeam : SkillNodeSO
{
    List<TeamSO> _teamsSO = [];
    FindTargetType _targetType;

    /// <summary>Where NORMAL looks.</summary>
    List<TagSO> _tagsSO = [];

    public override string Title => $"Find targtes ({_targetType}) by team";

    public override void Execute()
    {
        TargetsSystem.FindByTeams(_targetType, _teamsSO, _tagsSO, Targets);
        if (Targets.Current is not null)
            ExecuteNext();
    }
}
