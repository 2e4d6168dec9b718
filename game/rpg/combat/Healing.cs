namespace GAME.RPG.COMBAT;

/// <summary>What a healer asks, and what one gets for it. Those who are further ask more of themselves, and pay more.</summary>
public static class Healing
{
    /// <summary>Prices grow by so much with each level.</summary>
    public static int LevelFactor(Unit unit) => ENGINE.Maths.ToInt(MathF.Truncate(unit.Stats.GetCurrentValue(BaseParameterType.LEVEL))) + 1;

    /// <summary>Never below nothing: some have more than they should.</summary>
    public static float MissingHealth(Unit unit) =>
        MathF.Max(0, unit.Stats.GetBaseResultValue(BaseParameterType.HEALTH) - unit.Stats.GetCurrentResultValue(BaseParameterType.HEALTH));

    /// <summary>In whole coins.</summary>
    public static float PriceOf(Unit unit, float priceForHealth) => WholeCoins(MissingHealth(unit) * (priceForHealth * LevelFactor(unit)));

    public static float WholeCoins(float price) => MathF.Ceiling(Utils.Round(price, 3));

    /// <summary>Gives health back for its price, and never more than there is room for.</summary>
    public static bool Heal(Unit unit, float health, SavedValueSO currency, float price)
    {
        if (!Till.Pay(currency, price))
            return false;
        unit.Stats.AddCurrent(new BaseParameter(BaseParameterType.HEALTH, MathF.Min(health, MissingHealth(unit))));
        return true;
    }
}
