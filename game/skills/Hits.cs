namespace GAME.SKILLS;

/// <summary>What came of a blow, for each whom it reached. A later blow writes over it.</summary>
sealed class Hits
{
    readonly List<CalculationData> _known = [];

    public List<CalculationData> Items { get; } = [];

    public CalculationData Add(ICalculationSource? source, ICalculationSource reciever, Stats stats, List<CalculationFormula> formulas)
    {
        if (Items.Count == _known.Count)
            _known.Add(new());
        var hit = _known[Items.Count];
        hit.Begin(source, reciever, stats, formulas, null);
        Items.Add(hit);
        return hit;
    }
}
