using ENGINE;

namespace GAME.ITEMS.PREMIUM;

/// <summary>Something was bought.</summary>
[Serializable]
public sealed class PremiumItem(PremiumShopItemSO premiumShopItemSO, string? transactionID, bool serverSync)
{
    public string SOID = premiumShopItemSO.ID;
    public DateTime dateTime = Time.LocalNow;
    public string? transactionID = transactionID;
    public bool serverSync = serverSync;
}

/// <summary>All that the player has bought in the shop, an entry for each purchase.</summary>
[Serializable]
public sealed class PremiumItems
{
    public static readonly string ID = "PREMIUM_ITEMS";

    readonly List<PremiumItem> _items = [];

    public static PremiumItems Instance => GameServices.GetOrCreate<PremiumItems>(ID);

    public List<PremiumItem> Items => _items;

    public void Add(PremiumShopItemSO premiumShopItemSO, string? transactionID, bool serverSync) => Add(new(premiumShopItemSO, transactionID, serverSync));

    public void Add(PremiumItem premiumItem)
    {
        _items.Add(premiumItem);
        PlayerData.IsWorthSaving = true;
    }

    public bool Has(PremiumShopItemSO premiumShopItemSO) => _items.Exists(item => item.SOID == premiumShopItemSO.ID);
    public void Register() => GameServices.Register(this, ID);
}
