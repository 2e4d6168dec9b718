using ENGINE;

namespace GAME.ITEMS.PREMIUM;

/// <summary>A pack that the player can have only for a while.</summary>
[Serializable]
public sealed class PremiumOffer(PremiumShopItemSO premiumShopItemSO)
{
    public enum PremiumStatus { RUNNING, FAILED, COMPLETE }

    public string ID = Guid.NewGuid().ToString();
    public string SOID = premiumShopItemSO.ID;
    [NonSerialized] PremiumShopItemSO? _premiumShopItemSO = premiumShopItemSO;
    readonly DateTime _endTime = Time.LocalNow.AddMinutes(premiumShopItemSO.OfferTime);
    PremiumStatus _state;

    public PremiumShopItemSO? PremiumShopItemSO => _premiumShopItemSO ??= PremiumShopItemSO.Get(SOID);

    /// <summary>In ticks; below 0 when it is over.</summary>
    public long TimeLeft => (_endTime - Time.LocalNow).Ticks;
    public PremiumStatus State { get => _state; set => _state = value; }
}

/// <summary>The offers that the player has been made, one for each pack.</summary>
[Serializable]
public sealed class PremiumOffers
{
    const string ID = "PREMIUM_OFFERS";

    [field: NonSerialized] public event Action<PremiumOffers>? OnChangeEvent;

    readonly List<PremiumOffer> _items = [];

    public static PremiumOffers Instance => GameServices.GetOrCreate<PremiumOffers>(ID);

    public List<PremiumOffer> Active => _items.FindAll(offer => offer.State == PremiumOffer.PremiumStatus.RUNNING);
    public bool HasActive => Active.Count > 0;

    public void Add(PremiumShopItemSO premiumShopItemSO)
    {
        if (Has(premiumShopItemSO))
            return;
        _items.Add(new(premiumShopItemSO));
        TellChange();
    }

    public bool Has(PremiumShopItemSO premiumShopItemSO) => Get(premiumShopItemSO) is not null;
    public PremiumOffer? Get(PremiumShopItemSO premiumShopItemSO) => _items.Find(offer => offer.SOID == premiumShopItemSO.ID);
    public PremiumOffer? Get(PremiumOffer premiumOffer) => _items.Find(offer => offer.ID == premiumOffer.ID);

    public void Remove(PremiumShopItemSO premiumShopItemSO) => Take(Get(premiumShopItemSO));
    public void Remove(PremiumOffer premiumOffer) => Take(Get(premiumOffer));

    public void SetStatus(PremiumShopItemSO premiumShopItemSO, PremiumOffer.PremiumStatus status)
    {
        Get(premiumShopItemSO)?.State = status;
        TellChange();
    }

    void Take(PremiumOffer? offer)
    {
        if (offer is not null && _items.Remove(offer))
            TellChange();
    }

    void TellChange()
    {
        PlayerData.IsWorthSaving = true;
        OnChangeEvent?.Invoke(this);
    }
}
