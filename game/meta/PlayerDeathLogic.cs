using ENGINE;

namespace GAME.META;

public enum PlayerInventoryDeathLogic { NO_DROP, FULL_DROP, RANDOM_DROP }

public enum PlayerEquipmentDeathLogic { NOTHING, BROKE_FULL, BROKE_HALF, FULL_DROP, RANDOM_DROP }

/// <summary>What falling costs where the player is now.</summary>
public static class PlayerDeathLogic
{
    static PlayerDeathLogic() => World.Resetting += static () => (Inventory, Equipment, OnDeathLogicChangeEvent) = (default, default, null);

    public static event Action? OnDeathLogicChangeEvent;

    public static PlayerInventoryDeathLogic Inventory { get; private set; }
    public static PlayerEquipmentDeathLogic Equipment { get; private set; }

    public static void SetLogic(PlayerInventoryDeathLogic inventory, PlayerEquipmentDeathLogic equipment)
    {
        (Inventory, Equipment) = (inventory, equipment);
        OnDeathLogicChangeEvent?.Invoke();
    }
}
