namespace GAME.ITEMS.USE;

/// <summary>What it costs to mend things that wear out, and who does it.</summary>
public static class Repairs
{
    /// <summary>As much of a thing's price as a smith asks who makes it new.</summary>
    const float Share = 0.5f;

    public static bool IsWorn(ItemContainer stack) => stack.Item.HasDurability() && stack.Item.CurrentDurability != stack.Item.MaxDurability;

    /// <summary>In the bag, and then on the body.</summary>
    public static List<ItemContainer> WornThingsOf(Unit unit) => unit.Things.FindAll(IsWorn);

    /// <summary>In whole coins, for what is missing; nothing for what has no price.</summary>
    public static float PriceOf(ItemContainer stack)
    {
        var (whole, price) = (stack.Item.MaxDurability, stack.ItemSO?.PriceStruct.Price ?? 0);
        return whole > 0 && price > 0 ? Math.Max(0, Utils.Round((whole - stack.Item.CurrentDurability) * (price / whole * Share), 0)) : 0;
    }

    /// <summary>Makes it new for a price in its own currency, or does nothing where that is too much.</summary>
    public static bool Mend(ItemContainer stack, float price)
    {
        var currency = stack.ItemSO?.PriceStruct.PriceType;
        return !(price > currency?.Value) && Till.Pay(currency, price) && stack.Item.RepairDurability(stack.Item.MaxDurability - stack.Item.CurrentDurability);
    }

    /// <summary>Uses one of a stack that mends as much as it says.</summary>
    public static bool MendWith(ItemContainer kit, ItemContainer stack)
    {
        var amount = kit.Stats.GetCurrentResultValue(BaseParameterType.REPAIRAMOUNT);
        if (kit == stack || !stack.Item.HasDurability() || stack.Item.DurabiltyPercent >= 1 || kit.Storage is not { } bag || bag.Subtract(kit, 1) > 0)
            return false;
        return stack.Item.RepairDurability(amount);
    }
}
