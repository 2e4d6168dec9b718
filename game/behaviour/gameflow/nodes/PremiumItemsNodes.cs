namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Goes on when the player has been made an offer of this pack, in whatever state it is, or when they haven't.</summary>
public sealed class GB_Node_PREMIUMITEMS_HasPremiumOffer : GameBehaviourNodeSO
{
    PremiumShopItemSO _premiumShopItemSO = null!;
    bool _reverse;

    public override string Title => $"Has {(_reverse ? "NOT" : "")} premium offer {_premiumShopItemSO?.ID}";

    public override void Execute()
    {
        if (PremiumOffers.Instance.Has(_premiumShopItemSO) != _reverse)
            ExecuteNext();
    }
}

/// <summary>Goes on when the player has ever bought this pack, or when they haven't.</summary>
public sealed class GB_Node_PREMIUMITEMS_HasPurchasedItem : GameBehaviourNodeSO
{
    PremiumShopItemSO _premiumShopItemSO = null!;
    bool _reverse;

    public override string Title => $"Has {(_reverse ? "NOT" : "")} purchased item {_premiumShopItemSO?.ID}";

    public override void Execute()
    {
        if (PremiumItems.Instance.Has(_premiumShopItemSO) != _reverse)
            ExecuteNext();
    }
}

/// <summary>Goes on when the player has ever bought anything.</summary>
public sealed class GB_Node_PREMIUMITEMS_HasPurchases : GameBehaviourNodeSO
{
    public override string Title => "Has purchases";

    public override void Execute()
    {
        if (PremiumItems.Instance.Items.Count > 0)
            ExecuteNext();
    }
}

/// <summary>Puts a pack on the blackboard, for a window that offers it.</summary>
public sealed class GB_Node_PREMIUMITEMS_SetPremiumShopItemToParameter : GameBehaviourNodeSO
{
    PremiumShopItemSO _premiumShopItemSO = null!;
    string _saveID = StructureKey.PREMIUM_ITEM;

    public override string Title => $"Set premium item {_premiumShopItemSO?.ID} to parameter {_saveID}";

    public override void Execute()
    {
        Data.Set(_saveID, _premiumShopItemSO);
        ExecuteNext();
    }
}
