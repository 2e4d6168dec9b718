using ENGINE.CONTENT;

namespace GAME.RPG.PARAMETERS;

/// <summary>A parameter as content gives it: its value is drawn when something is made of it.</summary>
[Row("baseParameterSO", "value")]
public sealed class GeneratedBaseParameter : IChecked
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

    public void Check(Problems problems)
    {
        foreach (var end in new[] { _value.Ends.Least, _value.Ends.Most })
            if (_baseParameterSO.Fit(end) is var fits && fits != end)
            {
                problems.Add($"{_baseParameterSO.ID} can't be {end}, and would be {fits}");
                return;
            }
    }
}

/// <summary>A set of such parameters that several things share.</summary>
public sealed class GeneratedParametersSO : BaseSO
{
    List<GeneratedBaseParameter> _generatedParameters = [];

    public List<GeneratedBaseParameter> GeneratedParameters => _generatedParameters;
}
