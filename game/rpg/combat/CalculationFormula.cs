using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>What a skill does to the numbers of whoever it reaches.</summary>
public abstract class CalculationFormula : BaseSO
{
    /// <summary>What is changed of the receiver.</summary>
    protected BaseParameterSO _affectedParameterSO = null!;

    /// <summary>By how much, among the numbers of the skill's use.</summary>
    protected BaseParameterSO? _offenceParameterSO;
    protected BaseParameterSO? _offenceMultiplierParameterSO;

    /// <summary>Whoever has any of these isn't touched.</summary>
    protected List<BaseParameterSO> _immuneParametersSO = [];
    protected float _resultMultiplier = 1;
    protected Color _baseColor = Color.White;
    protected BaseParameterValueType _parameterValueType = BaseParameterValueType.CURRENT;
    protected StatsOperationType _operationType;

    public abstract void Calculate(CalculationData data);

    public bool IsImmune(Stats reciever)
    {
        var sum = 0f;
        foreach (var parameter in _immuneParametersSO)
            sum += reciever.GetCurrentResultValue(parameter);
        return sum > 0;
    }
}

/// <summary>Runs the formulas of a skill's use. Each sees what those before it did.</summary>
public static class CalculationSystem
{
    public static void Calculate(CalculationData data)
    {
        foreach (var formula in data.sourceFormulas)
            formula.Calculate(data);
        foreach (var formula in data.recieverFormulas)
            formula.Calculate(data);
    }
}
