namespace GAME.RPG.QUEST;

/// <summary>Notes a pack of the shop for a window that a later step opens.</summary>
public sealed class Q_Node_PREMIUMITEMS_SetPremiumShopItem : QuestNodeSO
{
    PremiumShopItemSO _premiumShopItemSO = null!;
    string _saveID = StructureKey.PREMIUM_ITEM;

    public override string Title => $"Set premium item {_premiumShopItemSO?.ID}";

    public override void Execute()
    {
        Data.Set(_saveID, _premiumShopItemSO);
        ExecuteNext();
    }
}
