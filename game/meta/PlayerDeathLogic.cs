using ENGINE;

namespace GAME.META;

public enum PlayerInventoryDeathLogic { NO_DROP, FULL_DROP, RANDOM_DROP }

public enum PlayerEquipmentDeathLogic { NOTHING, BROKE_FULL, BROKE_HALF, FULL_DROP, RANDOM_DROP }

/// <summary>
/// What falling costs where the player is now. Whoever has fallen stays under the rules of that place until they stand
/// again, also after a new start of the game.
/// </summary>
public static class PlayerDeathLogic
{
    const string FallenBag = "FALLEN_BAG", FallenWorn = "FALLEN_WORN";

    static PlayerInventoryDeathLogic _inventory;
    static PlayerEquipmentDeathLogic _equipment;

    static PlayerDeathLogic() => World.Resetting += static () => (_inventory, _equipment, OnDeathLogicChangeEvent) = (default, default, null);

    public static event Action? OnDeathLogicChangeEvent;

    public static PlayerInventoryDeathLogic PlayerInventoryDeathLogic => HasFallen ? PlayerData.Data.GetValue<PlayerInventoryDeathLogic>(FallenBag) : _inventory;
    public static PlayerEquipmentDeathLogic PlayerEquipmentDeathLogic => HasFallen ? PlayerData.Data.GetValue<PlayerEquipmentDeathLogic>(FallenWorn) : _equipment;

    static bool HasFallen => PlayerData.Data.HasValue(FallenBag);

    public static void SetLogic(PlayerInventoryDeathLogic inventory, PlayerEquipmentDeathLogic equipment)
    {
        (_inventory, _equipment) = (inventory, equipment);
        OnDeathLogicChangeEvent?.Invoke();
    }

    /// <summary>The player has fallen, or still lies there from an earlier run.</summary>
    public static void Fall(Unit? player)
    {
        if (!HasFallen || player is { FellInThisRun: true })
            Owe(_inventory, _equipment);
        player?.FellInThisRun = true;
    }

    /// <summary>One falls once and pays once.</summary>
    public static void Settle()
    {
        if (HasFallen)
            Owe(PlayerInventoryDeathLogic.NO_DROP, PlayerEquipmentDeathLogic.NOTHING);
    }

    public static void Stand()
    {
        if (!HasFallen)
            return;
        PlayerData.Data.ParametersData.Remove(FallenBag);
        PlayerData.Data.ParametersData.Remove(FallenWorn);
        OnDeathLogicChangeEvent?.Invoke();
    }

    static void Owe(PlayerInventoryDeathLogic inventory, PlayerEquipmentDeathLogic equipment)
    {
        PlayerData.Data.SetValue(FallenBag, inventory);
        PlayerData.Data.SetValue(FallenWorn, equipment);
        PlayerData.IsWorthSaving = true;
        OnDeathLogicChangeEvent?.Invoke();
    }
}
