namespace GAME.RPG.COMBAT;

public abstract class CalculationFormula : BaseSO;

/// <summary>What one formula did to one receiver.</summary>
public sealed class CalculationData;
