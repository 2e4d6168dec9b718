using ENGINE;

namespace GAME.RPG.COMBAT;

/// <summary>One use of a skill on one receiver: who takes part, what is worked out, and what came of it.</summary>
public sealed class CalculationData
{
    /// <summary>What one formula did to one parameter.</summary>
    public readonly record struct CalculationStruct(
        BaseParameterSO affectedParameterSO, float resultValue, bool isImmune, bool isCrit, Color color, ICalculationSource? source, ICalculationSource reciever);

    static readonly List<CalculationFormula> _none = [];

    public ICalculationSource? source;
    public ICalculationSource reciever = null!;

    /// <summary>The source's numbers for this use.</summary>
    public Stats resultSourceStats = null!;
    public List<CalculationFormula> sourceFormulas = _none;
    public List<CalculationFormula> recieverFormulas = _none;
    public readonly List<CalculationStruct> sourceResults = [];
    public readonly List<CalculationStruct> recieverResults = [];

    /// <summary>For somebody who begins it later.</summary>
    internal CalculationData() { }

    public CalculationData(
        ICalculationSource? source, ICalculationSource reciever, Stats resultSourceStats, List<CalculationFormula>? sourceFormula, List<CalculationFormula>? recieverFormula) =>
        Begin(source, reciever, resultSourceStats, sourceFormula, recieverFormula);

    /// <summary>Forgets what came of it before.</summary>
    internal void Begin(
        ICalculationSource? source, ICalculationSource reciever, Stats resultSourceStats, List<CalculationFormula>? sourceFormula, List<CalculationFormula>? recieverFormula)
    {
        (this.source, this.reciever, this.resultSourceStats) = (source, reciever, resultSourceStats);
        (sourceFormulas, recieverFormulas) = (sourceFormula ?? _none, recieverFormula ?? _none);
        sourceResults.Clear();
        recieverResults.Clear();
    }

    internal void Add(BaseParameterSO affected, float value, Color color, bool isImmune = false, bool isCrit = false) =>
        recieverResults.Add(new(affected, value, isImmune, isCrit, color, source, reciever));
}
