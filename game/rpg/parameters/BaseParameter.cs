namespace GAME.RPG.PARAMETERS;

/// <summary>One named number of a unit, an item, a skill.</summary>
[Serializable]
public sealed class BaseParameter
{
    /// <summary>Raised whenever the value is set, also to what it was.</summary>
    [field: NonSerialized] public event Action<BaseParameter>? OnChangeEvent;

    public readonly string SOID;
    [NonSerialized] BaseParameterSO? _baseParameterSO;
    float _value;
    int _level;

    public BaseParameter(BaseParameterSO baseParameterSO, float value)
    {
        (SOID, _baseParameterSO) = (baseParameterSO.ID, baseParameterSO);
        SetValue(value);
    }

    public BaseParameter(BaseParameterType type, float value)
    {
        SOID = type.ToString();
        SetValue(value);
    }

    /// <summary>A new one, still without a value.</summary>
    internal BaseParameter(string SOID) => this.SOID = SOID;

    public BaseParameter(BaseParameter other) =>
        (SOID, _baseParameterSO, _value, _level) = (other.SOID, other._baseParameterSO, other._value, other._level);

    /// <summary>None where the content has no such parameter any more: its value is then neither rounded nor bounded.</summary>
    public BaseParameterSO? BaseParameterSO => _baseParameterSO ??= BaseParameterSO.GetByID(SOID);

    public float Value
    {
        get => _value;
        set => SetValue(value);
    }

    public int Level
    {
        get => _level;
        set => _level = value;
    }

    public static BaseParameter Create(BaseParameterSO baseParameterSO, float value) => new(baseParameterSO, value);
    public static BaseParameter Create(BaseParameterType type, float value) => new(type, value);
    public BaseParameter Copy() => new(this);

    /// <summary>Rounds and bounds the value as the asset says. One that is no number is refused: it would never go away again.</summary>
    public void SetValue(float value)
    {
        if (!float.IsFinite(value))
        {
            GameLog.LogError($"{SOID} can't become {value}, it stays {_value}");
            return;
        }
        _value = BaseParameterSO?.Fit(value) ?? value;
        OnChangeEvent?.Invoke(this);
    }

    /// <summary>Begins anew with another's value. Nobody listens to it any more.</summary>
    internal void Become(BaseParameter other) =>
        (OnChangeEvent, _baseParameterSO, _value, _level) = (null, other._baseParameterSO ?? _baseParameterSO, other._value, other._level);

    internal void Begin(int level) => (OnChangeEvent, _value, _level) = (null, 0, level);

    internal void Mend(float value) => _value = float.IsFinite(value) ? value : 0;

    /// <summary>A difference, which may lie outside the bounds of what it is a difference of.</summary>
    internal static BaseParameter Difference(string SOID, float value) => new(SOID) { _value = value };
}
