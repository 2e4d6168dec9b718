using ENGINE;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Keeps some of the targets. The first that is left becomes the current one.</summary>
public sealed class SkillNode_TARGETS_FilterTargets : SkillNodeSO
{
    TargetFilterType _targetFilterType;
    List<UnitSO> _unitsSO = [];

    /// <summary>For BY_MAX_TARGETS.</summary>
    StatsGetter _targetsAmountGetter = new();

    /// <summary>For ONLY_CLOSEST and ONLY_FAREST.</summary>
    StatsGetter _distanceGetter = new();

    [NonSerialized] Structure? _settings;

    public override string Title => $"Filter targets by {_targetFilterType}";

    public override void Execute()
    {
        FillSettings();
        TargetsSystem.FilterTargets(_targetFilterType, Targets, Source, _unitsSO, _settings);
        ExecuteNext();
    }

    void FillSettings()
    {
        if (_targetFilterType is TargetFilterType.ONLY_CLOSEST or TargetFilterType.ONLY_FAREST)
            (_settings ??= new()).Set(StructureKey.DISTANCE, Value(_distanceGetter));
        else if (_targetFilterType == TargetFilterType.BY_MAX_TARGETS)
            (_settings ??= new()).Set(StructureKey.MAX_TARGETS, Maths.ToInt(Value(_targetsAmountGetter)));
    }
}

/// <summary>Keeps the targets that nothing stands before, as the skill sees them. The first that is left becomes the current one.</summary>
public sealed class SkillNode_TARGETS_FilterCovered : SkillNodeSO
{
    /// <summary>What gives cover.</summary>
    LayerMask _layers;

    public override string Title => "Filter covered targets";

    public override void Execute()
    {
        for (var i = Targets.Items.Count - 1; i >= 0; i--)
            if (TargetsSystem.IsCovered(Targets.Items[i], WorldSkill.Object.Position, Source?.SceneObject, _layers))
                Targets.Remove(Targets.Items[i]);
        Targets.ChooseFirst();
        ExecuteNext();
    }
}

/// <summary>Orders the targets. The first becomes the current one.</summary>
public sealed class SkillNode_TARGETS_SortTargets : SkillNodeSO
{
    TargetSortingType _sortingType;
    List<UnitSO> _unitsSO = [];
    List<PropertySO> _propertysSO = [];

    public override string Title => $"Sort targets by {_sortingType}";

    public override void Execute()
    {
        TargetsSystem.SortTargets(_sortingType, Targets, Source, _unitsSO, _propertysSO);
        ExecuteNext();
    }
}

/// <summary>Goes on if the current target, all of them or a saved place are as far as wanted.</summary>
public sealed class SkillNode_TARGETS_DistanceToTarget : SkillNodeSO
{
    public enum DistanceTargetType { TARGET, TARGETS, SAVED_POSITION }

    DistanceTargetType _distanceTargetType;
    string _saveID = StructureKey.POSITION_1;
    StatsGetter _statsGetter = new();
    ComparsionType _comparsionType;
    StatsGetter _statsGetterMax = new();

    public override string Title => "Distance to target";

    public override void Execute()
    {
        if (Holds())
            ExecuteNext();
    }

    bool Holds()
    {
        switch (_distanceTargetType)
        {
            case DistanceTargetType.TARGET:
                return Targets.Current is { } current && Compare(current.Object.Position);
            case DistanceTargetType.SAVED_POSITION:
                return Data.Get(_saveID) is Vector3 saved && Compare(saved);
            default:
                foreach (var target in Targets.Items)
                    if (!Compare(target.Object.Position))
                        return false;
                return true;
        }
    }

    bool Compare(Vector3 place) =>
        MathUtils.CompareValues(_comparsionType, Vector3.Distance(WorldSkill.Object.Position, place), Measure(_statsGetter), Measure(_statsGetterMax));
}

/// <summary>Goes on if there is a current target, or if there is none.</summary>
public sealed class SkillNode_TARGETS_HasCurrentTarget : SkillNodeSO
{
    bool _reverseResult;

    public override string Title => $"{(_reverseResult ? "Hasn't" : "Has")} current target";

    public override void Execute()
    {
        if (Targets.Current is not null != _reverseResult)
            ExecuteNext();
    }
}

/// <summary>Goes on if the current target or all of them have every property of a list.</summary>
public sealed class SkillNode_TARGETS_HasPropertys : SkillNodeSO
{
    public enum TargetTypes { CURRENT, ALL }

    List<PropertySO> _propertysSO = [];
    TargetTypes _targetTypes;

    public override string Title => $"Target {_targetTypes} has propertys";

    public override void Execute()
    {
        if (_targetTypes == TargetTypes.CURRENT ? Has(Targets.Current) : Targets.Items.TrueForAll(Has))
            ExecuteNext();
    }

    bool Has(WorldTarget? target) => target?.Object.Get<ICalculationSource>() is { } source && _propertysSO.TrueForAll(property => source.Propertys?.Has(property) == true);
}

/// <summary>Goes on if the current target is alive, or if it isn't or there is none.</summary>
public sealed class SkillNode_TARGETS_IsTargetAlive : SkillNodeSO
{
    bool _reverseResult;

    public override string Title => $"{(_reverseResult ? "Isn't" : "Is")} current target alive";

    public override void Execute()
    {
        if (Targets.Current is { isAlive: true } != _reverseResult)
            ExecuteNext();
    }
}

/// <summary>Goes on if the current target belongs to a team.</summary>
public sealed class SkillNode_TARGETS_IsTargetTeam : SkillNodeSO
{
    TeamSO _teamSO = null!;

    public override string Title => $"Is target team {_teamSO?.ID}";

    public override void Execute()
    {
        if (BaseSO.IsEqual(TargetSource?.Team?.TeamSO, _teamSO))
            ExecuteNext();
    }
}

/// <summary>Begins with the targets that somebody handed over: whoever used the skill, or the skill that started it.</summary>
public sealed class SkillNode_TARGETS_TargetFromSource : SkillNodeSO
{
    public enum TargetFromType { SOURCE, PARENT_SKILL, PARENT_TARGET }

    TargetFromType _targetFromType;

    /// <summary>Under which name the starting skill left it.</summary>
    string _targetID = StructureKey.PARENT_TARGET;

    public override string Title => $"Target from {_targetFromType}";

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        if (_targetFromType != TargetFromType.PARENT_SKILL)
            Take(Data.Get(_targetFromType == TargetFromType.SOURCE ? StructureKey.MAINTARGET : _targetID) as WorldTarget);
        else if (Data.Get(StructureKey.PARENT_TARGETS) is Targets<WorldTarget> targets)
        {
            Targets.Add(targets);
            Targets.Current = targets.Current;
        }
    }

    public override void Execute() => ExecuteNext();

    void Take(WorldTarget? target)
    {
        if (target is null)
            return;
        Targets.Add(target);
        Targets.Current = target;
    }
}

/// <summary>Goes on if there are as many targets as wanted.</summary>
public sealed class SkillNode_TARGETS_TargetsCountComparsion : SkillNodeSO
{
    StatsGetter _countParameterGetter = new();
    ComparsionType _comparsionType;
    StatsGetter _countMaxParameterGetter = new();

    public override string Title => "Targets count comparsion";

    public override void Execute()
    {
        if (MathUtils.CompareValues(
            _comparsionType, Targets.Items.Count, MathF.Truncate(Value(_countParameterGetter)), MathF.Truncate(Value(_countMaxParameterGetter))))
            ExecuteNext();
    }
}
