using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Finds whoever is near the unit, the unit itself among them. The last that was found becomes the current target.</summary>
public sealed class ACTION_TARGETS_FindTargetSphereRaycast : InstantAction
{
    /// <summary>How near.</summary>
    StatsGetter _statsGetter = new();

    /// <summary>How many at most.</summary>
    int _cahedUnitCount = 10;
    LayerMask _layers;
    TriggerMode _queryTriggerInteraction;
    ModeType _modeType;
    float _debug_duration = 1;
    Color _debug_color = Color.White;

    [NonSerialized] Collider[] _found = [];

    public override string Title => "Find target sphere raycast";

    protected override void Act()
    {
        if (Unit?.Object is not { } self)
            return;
        if (_found.Length != _cahedUnitCount)
            _found = new Collider[_cahedUnitCount];
        var radius = _statsGetter.GetValue(Unit);
        var count = GamePhysics.CheckOverlapSphereCast(self.Position, radius, _layers, _found, _queryTriggerInteraction);
        Targets.Clear();
        if (_modeType == ModeType.DEBUG)
        {
            GameLog.DrawSphere(self.Position, radius, _debug_color, _debug_duration);
            GameLog.Log($"Target found: {count} for {self.Name}");
        }
        for (var i = 0; i < count; i++)
        {
            if (_found[i].Object.Get<WorldTarget>() is not { } target)
                continue;
            Targets.Add(target);
            Targets.Current = target;
            if (_modeType == ModeType.DEBUG)
                GameLog.Log($" -- Target {target.Object.Name}");
        }
    }
}

/// <summary>Finds whatever has a tag.</summary>
public sealed class ACTION_TARGETS_FindTargetsByTag : InstantAction
{
    List<TagSO> _tagsSO = [];
    FindTargetType _targetType;

    public override string Title => $"Find targets ({_targetType}) by tags";

    protected override void Act() => TargetsSystem.FindByTags(_targetType, _tagsSO, Targets);
}

/// <summary>Finds whoever belongs to a team: to one of a list, or to one that the unit's own is hostile to.</summary>
public sealed class ACTION_TARGETS_FindTargetsByTeam : InstantAction
{
    public enum TeamGetType { SELF, LIST }

    TeamGetType _teamGetType;
    List<TeamSO> _teamsSO = [];
    FindTargetType _targetType;

    /// <summary>Where NORMAL looks.</summary>
    List<TagSO> _tagsSO = [];

    public override string Title => $"Find targets ({_targetType}) by team {_teamGetType}";

    protected override void Act() => TargetsSystem.FindByTeams(
        _targetType, _teamGetType == TeamGetType.SELF ? Unit?.Team?.GetEnemies() ?? [] : _teamsSO, _tagsSO, Targets);
}

/// <summary>Keeps some of the targets. The first that is left becomes the current one.</summary>
public sealed class ACTION_TARGETS_FilterTargets : InstantAction
{
    TargetFilterType _targetFilterType;
    List<UnitSO> _unitsSO = [];
    List<PropertySO> _propertysSO = [];

    /// <summary>For BY_MAX_TARGETS.</summary>
    StatsGetter _targetsAmountGetter = new();

    /// <summary>For ONLY_CLOSEST and ONLY_FAREST.</summary>
    StatsGetter _distanceGetter = new();
    ModeType _modeType;

    [NonSerialized] Structure? _settings;

    public override string Title => $"Filter targets by {_targetFilterType}";

    protected override void Act()
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"FIND TARGETS FOR {Unit?.Object.Name}");
        FillSettings();
        TargetsSystem.FilterTargets(_targetFilterType, Targets, Unit, _unitsSO, _settings);
        if (_modeType == ModeType.DEBUG)
            foreach (var target in Targets.Items)
                GameLog.Log($" - target: {target}");
    }

    void FillSettings()
    {
        switch (_targetFilterType)
        {
            case TargetFilterType.ONLY_CLOSEST or TargetFilterType.ONLY_FAREST:
                Note(StructureKey.DISTANCE, _distanceGetter.GetValue(Unit));
                break;
            case TargetFilterType.BY_MAX_TARGETS:
                Note(StructureKey.MAX_TARGETS, Maths.ToInt(_targetsAmountGetter.GetValue(Unit)));
                break;
            case TargetFilterType.ONLY_ENEMYS_BY_PROPERTY:
                (_settings ??= new()).Set(StructureKey.PROPERTYS, _propertysSO);
                break;
        }
    }

    /// <summary>It is mostly the same number as before.</summary>
    void Note(string key, float number)
    {
        _settings ??= new();
        if (_settings.Get<float>(key) != number)
            _settings.Set(key, number);
    }
}

/// <summary>Orders the targets. The first becomes the current one.</summary>
public sealed class ACTION_TARGETS_SortTargets : InstantAction
{
    TargetSortingType _targetSortingType;
    List<UnitSO> _unitsSO = [];
    List<PropertySO> _propertiesSO = [];

    public override string Title => $"Sort targets by {_targetSortingType}";
    protected override void Act() => TargetsSystem.SortTargets(_targetSortingType, Targets, Unit, _unitsSO, _propertiesSO);
}

/// <summary>Lets the unit be found by tag and team, or no longer.</summary>
public sealed class ACTION_TARGETS_CacheTarget : InstantAction
{
    public enum CacheTargetType { ADD, REMOVE, CLEAR }

    /// <summary>CLEAR forgets everybody.</summary>
    CacheTargetType _cacheTargetType;

    public override string Title => $"Cache target: {_cacheTargetType}";

    protected override void Act()
    {
        if (_cacheTargetType == CacheTargetType.CLEAR)
            TargetsCache.Clear();
        else if (_cacheTargetType == CacheTargetType.ADD)
            TargetsCache.Add(Unit?.Object.Get<WorldTarget>());
        else
            TargetsCache.Remove(Unit?.Object.Get<WorldTarget>());
    }
}

/// <summary>Forgets the targets.</summary>
public sealed class ACTION_TARGETS_ClearTarget : InstantAction
{
    public override string Title => "Clear target";
    protected override void Act() => Targets.Clear();
}

/// <summary>Asks whether there is a current target.</summary>
public sealed class ACTION_TARGETS_HasTarget : TestAction
{
    bool _reverseResult;

    public override string Title => $"{(_reverseResult ? "Dont have" : "Has")}  target";
    protected override bool Test() => Targets.Current is not null != _reverseResult;
}

/// <summary>Asks whether the current target is alive. Without a target it fails either way.</summary>
public sealed class ACTION_TARGETS_IsAlive : TestAction
{
    bool _reverseResult;

    public override string Title => $"Is target {(_reverseResult ? "not" : "")} alive";
    protected override bool Test() => Targets.Current is { } target && target.isAlive != _reverseResult;
}

/// <summary>Asks whether the unit's team is hostile to the current target's. Without a target it fails either way.</summary>
public sealed class ACTION_TARGETS_IsTargetAttackable : TestAction
{
    bool _reverseResult;

    public override string Title => $"Is target {(_reverseResult ? "not" : "")} attackable";

    protected override bool Test() =>
        Targets.Current is { } target && TargetsSystem.IsEnemy(target, Unit?.Team) != _reverseResult;
}

/// <summary>Asks whether something stands between the unit and the current target, so that no stroke would land.</summary>
public sealed class ACTION_TARGETS_IsCovered : TestAction
{
    /// <summary>What gives cover.</summary>
    LayerMask _layers;

    public override string Title => "Is target covered";

    protected override bool Test() => Targets.Current is { } target && Unit?.Object is { } self
        && TargetsSystem.IsCovered(target, self.Position + Vector3.UnitY, self, _layers);
}

/// <summary>Asks whether the current target lies before the unit. Without a target it fails either way.</summary>
public sealed class ACTION_TARGETS_InSight : TestAction
{
    /// <summary>1 is straight ahead, 0 beside.</summary>
    float _dotCompare = 0.5f;
    bool _reverseResult;

    public override string Title => "Is target in sight";

    protected override bool Test() => Targets.Current is { } target && Unit is { } unit
        && (_dotCompare < Vector3.Dot(unit.Object.Forward, Maths.Normalize(target.Object.Position - unit.Object.Position))) != _reverseResult;
}

/// <summary>Asks in every tick whether the current target was as far as wanted when the action began.</summary>
public sealed class ACTION_TARGETS_DistanceToTarget : BehaviourActionSO
{
    ComparsionType _comparsionType;
    StatsGetter _statsGetterMin = new();
    StatsGetter _statsGetterMax = new();
    bool _reverseResult;

    [NonSerialized] float _distance;

    public override string Title => $"Distance to target {(_reverseResult ? "not" : "")} in condition";

    public override void OnStart() =>
        _distance = Targets.Current is { } target && Unit is { } unit ? Vector3.Distance(unit.Object.Position, target.Object.Position) : 0;

    public override BehaviourState OnUpdate() =>
        Result(_reverseResult != MathUtils.CompareValues(_comparsionType, _distance, _statsGetterMin.GetValue(Unit), _statsGetterMax.GetValue(Unit)));
}
