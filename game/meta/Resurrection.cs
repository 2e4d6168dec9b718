namespace GAME.META;

/// <summary>Gives somebody who fell their life back.</summary>
static class Resurrection
{
    /// <summary>All health of their own, and nothing of what they were under. What they wear adds to it by itself.</summary>
    public static void Raise(Unit unit, bool withEnergy)
    {
        unit.BuffsDebuffs.Clear();
        unit.States.Clear();
        Fill(unit.Stats, BaseParameterType.HEALTH, 1);
        Fill(unit.Stats, BaseParameterType.ENERGY, withEnergy ? 1 : 0);
        PlayerDeathLogic.Stand();
        ProgressionSystem.AddDueLevels(unit);
    }

    static void Fill(Stats stats, BaseParameterType type, float share)
    {
        if (stats.GetBase(type) is { } whole)
            stats.SetCurrent(type, whole.Value * share);
    }
}
