namespace GAME.META;

/// <summary>Gives a player who fell their life back.</summary>
static class Resurrection
{
    public static void Raise(Unit unit, bool withEnergy)
    {
        unit.Rise(withEnergy);
        PlayerDeathLogic.Stand();
        ProgressionSystem.AddDueLevels(unit);
    }
}
