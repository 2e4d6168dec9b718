/*
 * Turns the base values of a Stats into a plain snapshot, and the snapshot into damage rates and
 * resistances. A caller either passes a unit or an item, or sums several snapshots with Add and
 * passes the total to GetBalanceData. There a BalanceData is built around the snapshot and
 * Claculate fills it before it is handed out. The snapshot stays reachable through SBD, so the raw
 * numbers can be read beside the derived ones.
 */
using ENGINE;

namespace GAME.BEHAVIOUR.BALANCE;

/// <summary>What counts in a fight of the numbers of a unit, an item or a calling.</summary>
public sealed class StatsBalanceData
{
    public int tier, level;
    public float health, accuracy, attackspeed, attackcount, crit_chance, crit_multi;
    public float phys_dmg, bleed_dmg, poison_dmg, fire_dmg, electro_dmg, radiation_dmg;
    public float phys_resist, bleed_resist, poison_resist, fire_resist, electro_resist, radiation_resist;

    /// <summary>
    /// Copies the numbers, so later changes to the Stats don't reach this object. The fitting of a
    /// reciever relies on that: it rewrites resistances and health, yet goes on reckoning with the
    /// values from before.
    /// </summary>
    public StatsBalanceData(Stats stats)
    {
        (tier, level) = (Maths.ToInt(stats.GetBaseValue(BaseParameterType.TIER)), Maths.ToInt(stats.GetBaseValue(BaseParameterType.LEVEL)));
        health = stats.GetBaseValue(BaseParameterType.HEALTH);
        accuracy = stats.GetBaseValue(BaseParameterType.ACCURACY);
        attackspeed = stats.GetBaseValue(BaseParameterType.ATTACKSPEED);
        attackcount = stats.GetBaseValue(BaseParameterType.ATTACKCOUNT);
        crit_chance = stats.GetBaseValue(BaseParameterType.CRITICAL_CHANCE);
        crit_multi = stats.GetBaseValue(BaseParameterType.CRITICAL_MULTIPLIER);
        phys_dmg = stats.GetBaseValue(BaseParameterType.PHYSIC_DAMAGE);
        bleed_dmg = stats.GetBaseValue(BaseParameterType.BLEEDING_DAMAGE);
        poison_dmg = stats.GetBaseValue(BaseParameterType.POISON_DAMAGE);
        fire_dmg = stats.GetBaseValue(BaseParameterType.FIRE_DAMAGE);
        electro_dmg = stats.GetBaseValue(BaseParameterType.LIGHTNING_DAMAGE);
        radiation_dmg = stats.GetBaseValue(BaseParameterType.RADIATION_DAMAGE);
        phys_resist = stats.GetBaseValue(BaseParameterType.PHYSIC_RESISTANCE);
        bleed_resist = stats.GetBaseValue(BaseParameterType.BLEEDING_RESISTANCE);
        poison_resist = stats.GetBaseValue(BaseParameterType.POISON_RESISTANCE);
        fire_resist = stats.GetBaseValue(BaseParameterType.FIRE_RESISTANCE);
        electro_resist = stats.GetBaseValue(BaseParameterType.LIGHTNING_RESISTANCE);
        radiation_resist = stats.GetBaseValue(BaseParameterType.RADIATION_RESISTANCE);
    }

    /// <summary>What somebody wears or has learned comes on top; it makes them neither older nor healthier.</summary>
    public void Add(StatsBalanceData other)
    {
        // Plain sums without a limit, percentages included: accuracy 80 and a weapon with 10 give
        // 90. Only this object changes, so tier, level and health stay those of whoever the total
        // was begun with.
        accuracy += other.accuracy;
        attackspeed += other.attackspeed;
        attackcount += other.attackcount;
        crit_chance += other.crit_chance;
        crit_multi += other.crit_multi;
        phys_dmg += other.phys_dmg;
        bleed_dmg += other.bleed_dmg;
        poison_dmg += other.poison_dmg;
        fire_dmg += other.fire_dmg;
        electro_dmg += other.electro_dmg;
        radiation_dmg += other.radiation_dmg;
        phys_resist += other.phys_resist;
        bleed_resist += other.bleed_resist;
        poison_resist += other.poison_resist;
        fire_resist += other.fire_resist;
        electro_resist += other.electro_resist;
        radiation_resist += other.radiation_resist;
    }
}

/// <summary>How much harm somebody does in a second, and how much they hold off.</summary>
public sealed class BalanceData(StatsBalanceData SBD)
{
    /// <summary>
    /// Zero until Claculate has run.
    /// </summary>
    public float phys_DPS, bleed_DPS, poison_DPS, fire_DPS, electro_DPS, radiation_DPS;
    public float phys_resist, bleed_resist, poison_resist, fire_resist, electro_resist, radiation_resist;
    /// <summary>
    /// The reference is fixed but its numbers aren't: after an Add to it, the rates and resistances
    /// here are out of date until Claculate runs again.
    /// </summary>
    public readonly StatsBalanceData SBD = SBD;

    public void Claculate()
    {
        phys_DPS = PerSecond(SBD.phys_dmg);
        bleed_DPS = PerSecond(SBD.bleed_dmg);
        poison_DPS = PerSecond(SBD.poison_dmg);
        fire_DPS = PerSecond(SBD.fire_dmg);
        electro_DPS = PerSecond(SBD.electro_dmg);
        radiation_DPS = PerSecond(SBD.radiation_dmg);
        (phys_resist, bleed_resist, poison_resist) = (SBD.phys_resist, SBD.bleed_resist, SBD.poison_resist);
        (fire_resist, electro_resist, radiation_resist) = (SBD.fire_resist, SBD.electro_resist, SBD.radiation_resist);
    }

    /// <summary>
    /// Within a line of harm come the rate, the resistance and the raw damage. The first two date
    /// from the last Claculate, the rest is read from SBD at the moment of the call.
    /// </summary>
    public override string ToString() =>
        "--------BALANCE-------- \r\n"
        + $"TIER: {SBD.tier} / LVL: {SBD.level} \r\n"
        + $"HEALTH: {SBD.health} \r\n"
        + $"PHYS: {phys_DPS} / res: {phys_resist} / {SBD.phys_dmg} \r\n"
        + $"BLEED: {bleed_DPS} / res: {bleed_resist} / {SBD.bleed_dmg} \r\n"
        + $"POISON: {poison_DPS} / res: {poison_resist} / {SBD.poison_dmg} \r\n"
        + $"FIRE: {fire_DPS} / res: {fire_resist} / {SBD.fire_dmg} \r\n"
        + $"ELECTRO: {electro_DPS} / res: {electro_resist} / {SBD.electro_dmg} \r\n"
        + $"RAD: {radiation_DPS} / res: {radiation_resist} / {SBD.radiation_dmg} \r\n"
        + "---------------------------";

    /// <summary>
    /// Accuracy and crit_chance are percentages. Damage 50, accuracy 80, crit_chance 10, crit_multi
    /// 2, attackspeed 1 and attackcount 3 give (40 + 10) * 3 = 150. An attackspeed of zero is
    /// answered with 0, since the float division would otherwise yield infinity or NaN and carry it
    /// into the rates.
    /// </summary>
    float PerSecond(float damage) => SBD.attackspeed == 0
        ? 0
        : (damage * SBD.accuracy / 100 + damage * SBD.crit_chance / 100 * SBD.crit_multi / SBD.attackspeed) * SBD.attackcount;
}

/// <summary>Reckons how strong somebody or something is.</summary>
public static class MetaGameBalaneSystem
{
    /// <summary>
    /// Counts what unit.Stats holds and nothing else; for worn or learned things, add them up first
    /// and call GetBalanceData.
    /// </summary>
    public static BalanceData GetUnitBalance(Unit unit) => GetBalanceData(new(unit.Stats));
    public static BalanceData GetItemBalance(ItemContainer container) => GetBalanceData(new(container.Stats));

    public static BalanceData GetBalanceData(StatsBalanceData SBD)
    {
        var balance = new BalanceData(SBD);
        balance.Claculate();
        return balance;
    }
}
