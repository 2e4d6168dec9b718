using ENGINE;

namespace GAME.RPG.PARAMETERS;

/// <summary>Compares one of somebody's numbers when it is asked to, and says how it came out.</summary>
public sealed class WorldBaseParameterComparsionHandler : SceneComponent
{
    public SceneEvent OnComparsionTrueEvent = new();
    public SceneEvent OnComparsionFalseEvent = new();
    BaseParameterSO _baseParameterSO = null!;
    ComparsionType _comparsionType;
    BaseParameterValueType _valueType = BaseParameterValueType.CURRENT_RESULT;
    float _value;

    /// <summary>The upper end for BETWEEN.</summary>
    float _valueMax;

    [NonSerialized] Stats? _stats;

    public void Init(Stats? stats)
    {
        _stats = stats;
        Compare();
    }

    /// <summary>Compares what has just changed, if it is the right parameter.</summary>
    public void Init(BaseParameter parameter)
    {
        if (parameter.SOID == _baseParameterSO.ID)
            Compare(parameter.Value);
    }

    public void Compare()
    {
        if (_stats?.GetValue(_baseParameterSO, _valueType) is { } value)
            Compare(value);
    }

    public void Compare(float value)
    {
        if (MathUtils.CompareValues(_comparsionType, value, _value, _valueMax))
            OnComparsionTrueEvent.Invoke();
        else
            OnComparsionFalseEvent.Invoke();
    }
}
