using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>One use of a skill on one receiver: who takes part, what is worked out, and what came of it.</summary>
public sealed class CalculationData(
    ICalculationSource? source, ICalculationSource reciever, Stats resultSourceStats, List<CalculationFormula>? sourceFormula, List<CalculationFormula>? recieverFormula)
{
    /// <summary>What one formula did to one parameter.</summary>
    public readonly record struct CalculationStruct(
        BaseParameterSO affectedParameterSO, float resultValue, bool isImmune, bool isCrit, Color color, ICalculationSource? source, ICalculationSource reciever);

    public readonly ICalculationSource? source = source;
    public readonly ICalculationSource reciever = reciever;

    /// <summary>The source's numbers for this use.</summary>
    public readonly Stats resultSourceStats = resultSourceStats;
    public readonly List<CalculationFormula> sourceFormulas = sourceFormula ?? [];
    public readonly List<CalculationFormula> recieverFormulas = recieverFormula ?? [];
    public readonly List<CalculationStruct> sourceResults = [];
    public readonly List<CalculationStruct> recieverResults = new(sourceFormula?.Count ?? 0);

    internal void Add(BaseParameterSO affected, float value, Color color, bool isImmune = false, bool isCrit = false) =>
        recieverResults.Add(new(affected, value, isImmune, isCrit, color, source, reciever));
}
