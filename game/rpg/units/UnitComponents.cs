using ENGINE;
using GAME.BEHAVIOUR.TREE;

namespace GAME.RPG.UNIT;

/// <summary>Lets a body do what its unit's behaviour tree says, from its first frame on.</summary>
public sealed class WorldUnitBehaviourAI : SceneComponent
{
    BehaviourTree? _tree;

    /// <summary>Its own part's, where none is given. A body in the scene may ask for it before all that hangs on it is there.</summary>
    public BehaviourTree? Tree => _tree ??= Object.Get<BehaviourTree>();

    public void Init(WorldUnit? worldUnit)
    {
        if (worldUnit?.UnitSO?.AI is not { } treeSO)
            return;
        var data = new Structure();
        data.Set(StructureKey.WORLDUNIT, worldUnit);
        data.Set(StructureKey.TARGETS, new Targets<WorldTarget>());
        Tree?.Init(treeSO, data);
    }
}

/// <summary>Gives a body's unit its level, once in the unit's life: its own, or that of the place.</summary>
public sealed class WorldUnitSettings : SceneComponent
{
    bool _setLevel;
    RangeIntValue _level = new();

    /// <summary>A body begins again whenever something about its unit changes; the unit grows only the first time.</summary>
    public void Init(WorldUnit? worldUnit)
    {
        if (worldUnit?.Unit is not { IsNew: true } unit)
            return;
        unit.IsNew = false;
        if (_setLevel)
            SetLevel(worldUnit);
        else
            PlaceLevel.Grow(unit);
    }

    public void SetLevel(WorldUnit worldUnit) => ProgressionSystem.SetLevel(worldUnit, _level.Value);
}

/// <summary>Tells one number of somebody.</summary>
public sealed class WorldUnitBaseParameterValue : SceneComponent
{
    public SceneEvent<float> OnInitEvent = new();
    BaseParameterSO _baseParameterSO = null!;
    BaseParameterValueType _valueType;

    public void Init(ICalculationSource? source)
    {
        if (source?.Stats?.Get(_baseParameterSO, _valueType) is { } parameter)
            OnInitEvent.Invoke(parameter.Value);
    }
}

/// <summary>Hands the player's character to parts of the interface.</summary>
public sealed class UI_UnitInitializeHandler : SceneComponent
{
    public SceneEvent<ICalculationSource?> OnInitEvent = new();

    public void Init() => OnInitEvent.Invoke(Units.Instance.CurrentUnit);
}
