namespace GAME.ITEMS.USE;

/// <summary>Opens a mystery box: the player gets what chance draws from its table.</summary>
public sealed class USELOGIC_OpenBoxSO : UseActionSO
{
    public override bool CanUse(Structure data) => base.CanUse(data) && GatchaSO.GetByItemSO(StackOf(data)!.ItemSO) is not null;

    public override bool Use(Structure data)
    {
        if (StackOf(data) is not { } stack || GatchaSO.GetByItemSO(stack.ItemSO) is not { } table)
            return false;
        var given = new List<RewardData>();
        foreach (var drawn in table.GetRandom())
            Give(drawn, given);
        stack.Storage?.Subtract(stack, 1);
        GameEventsSystem.Trigger(new EVENT_OnRewardData(given));
        return true;
    }

    static void Give(GatchaData drawn, List<RewardData> given)
    {
        var amount = drawn.amount.Value;
        switch (drawn.gatchaType)
        {
            case GatchaType.ITEM when drawn.itemSO is { } itemSO:
                RewardsManager.AddGeneratedItem(new(itemSO, amount), given, invoke: true, 1);
                break;
            case GatchaType.ITEM_GROUP when drawn.itemGroupSO?.GetRandom() is { ItemSO: { } itemSO } stack:
                stack.Amount *= amount;
                MetaGameManager.MetaData.AddRewardToStorage(stack);
                given.Add(new(itemSO.Icon, itemSO.Title, itemSO.FullDescription, stack.Amount, stack, stack.Stats));
                break;
            case GatchaType.SAVED_VALUE when drawn.savedValueSO is { } counter:
                counter.SavedValue.Value += amount;
                given.Add(new(counter.Icon, counter.Title, counter.FullDescription, amount, counter));
                break;
            case GatchaType.UNIT or GatchaType.UNIT_GROUP when (drawn.unitSO ?? drawn.unitGroupSO?.GetRandom()) is { } unitSO:
                MetaGameManager.MetaData.AddRewardUnit(unitSO);
                break;
        }
    }
}
