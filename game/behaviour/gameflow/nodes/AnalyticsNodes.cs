namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Adds up what the things of a drop list cost, each stack like a single one.</summary>
public sealed class GB_Node_ANALYTICS_ItemDropListAnalys : GameBehaviourNodeSO
{
    string _loadID = "ITEM_DROP_LIST";
    string _saveID = "ANALYS_VALUE_DATA";
    ModeType _modeType;

    public override string Title => "Item drop list analys";

    public override void Execute()
    {
        var sum = 0ul;
        foreach (var stack in Data.Get(_loadID) as List<ItemContainer?> ?? [])
            sum += stack?.ItemSO?.PriceStruct.Price ?? 0;
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"GB_Node_ANALYTICS_ItemDropListAnalys: total summ {sum}");
        Data.Set(_saveID, (int)Math.Min(sum, int.MaxValue));
        ExecuteNext();
    }
}
