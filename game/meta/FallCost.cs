namespace GAME.META;

/// <summary>Takes from whoever has fallen what the rules of the place say, and gives what was lost.</summary>
static class FallCost
{
    /// <summary>Things with one of the properties are lost in spite of their defence.</summary>
    public static List<ItemContainer> TakeFromBag(Unit unit, List<PropertySO> undefended)
    {
        var lost = new List<ItemContainer>();
        if (PlayerDeathLogic.PlayerInventoryDeathLogic != PlayerInventoryDeathLogic.NO_DROP)
            foreach (var stack in unit.Storage.Items)
                if ((PlayerDeathLogic.PlayerInventoryDeathLogic == PlayerInventoryDeathLogic.FULL_DROP || GameRandom.IsChance(0.5f)) && IsLost(stack, undefended))
                {
                    lost.Add(stack.Copy());
                    unit.Storage.Subtract(stack);
                }
        return lost;
    }

    public static List<ItemContainer> TakeFromGear(Unit unit, List<PropertySO> undefended)
    {
        var lost = new List<ItemContainer>();
        if (PlayerDeathLogic.PlayerEquipmentDeathLogic == PlayerEquipmentDeathLogic.NOTHING)
            return lost;
        foreach (var slot in unit.Equipment)
            if (slot.Worn is { } worn && Suffers(worn, undefended) && slot.Unset(silent: true) is { } gone)
                lost.Add(gone);
        // What is broken or gone no longer counts for its bearer.
        unit.Equipment.Recalculate();
        unit.Recalculate(true);
        return lost;
    }

    public static bool HasDefence(ItemContainer stack, List<PropertySO> undefended) =>
        stack.Stats.GetBaseValue(BaseParameterType.DEATH_DEFENCE) > 0 && !stack.HasOneOfPropertys(undefended);

    /// <summary>Takes a charge. True where there was none left, and the thing is lost.</summary>
    public static bool SpendDefence(ItemContainer stack)
    {
        if (stack.Stats.GetCurrent(BaseParameterType.DEATH_DEFENCE) is not { } charges)
            return false;
        var before = charges.Value;
        charges.Value = before - 1;
        return before <= 0;
    }

    static bool IsLost(ItemContainer stack, List<PropertySO> undefended) => !HasDefence(stack, undefended) || SpendDefence(stack);

    /// <summary>True for what comes off for good.</summary>
    static bool Suffers(ItemContainer worn, List<PropertySO> undefended)
    {
        switch (PlayerDeathLogic.PlayerEquipmentDeathLogic)
        {
            case PlayerEquipmentDeathLogic.BROKE_FULL:
                worn.Item.BrokeDurability(worn.Item.CurrentDurability);
                return false;
            case PlayerEquipmentDeathLogic.BROKE_HALF:
                worn.Item.BrokeDurability(worn.Item.CurrentDurability / 2);
                return false;
            default:
                return (PlayerDeathLogic.PlayerEquipmentDeathLogic == PlayerEquipmentDeathLogic.FULL_DROP || GameRandom.IsChance(0.5f)) && IsLost(worn, undefended);
        }
    }
}
