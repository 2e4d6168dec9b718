namespace GAME.ITEMS.CRAFTING;

/// <summary>Works while somebody is near, or goes on by the clock while the game is closed.</summary>
public enum CraftAutomationType { MANUAL, AUTOMATED }

/// <summary>A kind of station: a forge, a cauldron.</summary>
public sealed class CraftSO : LocalizationSO
{
    CraftAutomationType _craftAutomationType;
    List<GeneratedBaseParameter> _parameters = [];

    public CraftAutomationType AutomationType => _craftAutomationType;
    public List<GeneratedBaseParameter> Parameters => _parameters;

    public static CraftSO? Get(string ID) => GameResources.GetData<CraftSO>(ID);
}
