using ENGINE.CONTENT;

namespace GAME.RPG.PARAMETERS;

/// <summary>A parameter as content gives it: its value is drawn when something is made of it.</summary>
[Row("baseParameterSO", "value")]
public sealed class GeneratedBaseParameter
{
    BaseParameterSO _baseParameterSO = null!;
    RangeFloatValue _value = new();

    public GeneratedBaseParameter() { }
    public GeneratedBaseParameter(BaseParameterSO baseParameterSO, RangeFloatValue value) => (_baseParameterSO, _value) = (baseParameterSO, value);
    public GeneratedBaseParameter(GeneratedBaseParameter other) : this(other._baseParameterSO, other._value.Copy()) { }

    public BaseParameterSO BaseParameterSO => _baseParameterSO;
    public RangeFloatValue Value => _value;

    public BaseParameter Generate() => new(_baseParameterSO, _value.Value);
    public GeneratedBaseParameter Copy() => new(this);
}

/// <summary>A set of such parameters that several things share.</summary>
public sealed class GeneratedParametersSO : BaseSO
{
    List<GeneratedBaseParameter> _generatedParameters = [];

    public List<GeneratedBaseParameter> GeneratedParameters => _generatedParameters;
}
