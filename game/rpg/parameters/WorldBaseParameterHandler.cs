using ENGINE;

namespace GAME.RPG.PARAMETERS;

/// <summary>Changes one of somebody's numbers when the scene wants it: a well that heals, a thorn that stings.</summary>
public sealed class WorldBaseParameterHandler : SceneComponent
{
    public SceneEvent OnValueChangedEvent = new();
    BaseParameterSO _baseParameterSO = null!;
    BaseParameterValueType _valueType;
    StatsOperationType _operationType;
    float _value;

    [NonSerialized] Stats? _stats;

    public void Init(IStats? iStats) => Init(iStats?.Stats);
    public void Init(Stats? stats) => _stats = stats;

    public void Invoke() => Invoke(_value);

    public void Invoke(float value)
    {
        if (_stats is null)
            return;
        _stats.Operation(_baseParameterSO, value, _operationType, _valueType);
        OnValueChangedEvent.Invoke();
    }
}
