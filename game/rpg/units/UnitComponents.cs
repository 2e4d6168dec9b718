using ENGINE;

namespace GAME.RPG.UNIT;

/// <summary>Gives a body's unit its level, once in the unit's life.</summary>
public sealed class WorldUnitSettings : SceneComponent
{
    bool _setLevel;
    RangeIntValue _level = new();

    [NonSerialized] Unit? _settled;

    /// <summary>A body begins again whenever something about its unit changes; the unit grows only the first time.</summary>
    public void Init(WorldUnit? worldUnit)
    {
        if (worldUnit is null || !_setLevel || worldUnit.Unit == _settled)
            return;
        _settled = worldUnit.Unit;
        SetLevel(worldUnit);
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
