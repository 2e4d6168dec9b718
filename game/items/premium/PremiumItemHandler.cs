using ENGINE;
using ENGINE.DRAWING;

namespace GAME.ITEMS.PREMIUM;

/// <summary>A pack as the shop shows it, and the way to buy it.</summary>
public sealed class PremiumItemHandler : SceneComponent
{
    public SceneEvent<PremiumShopItemSO?> OnInitEvent = new();

    /// <summary>For a window that shows more of it.</summary>
    public SceneEvent<Structure> OnUISOInitEvent = new();
    public SceneEvent<Sprite?> OnIconInitEvent = new();
    public SceneEvent<string> OnTitleTextInitEvent = new();
    public SceneEvent<string> OnShortTextInitEvent = new();
    public SceneEvent<string> OnDescriptionTextInitEvent = new();
    public SceneEvent<Sprite?> OnPriceIconInitEvent = new();
    public SceneEvent<string> OnPriceInitEvent = new();
    public SceneEvent<float> OnAmountInitEvent = new();

    // Whether it can be had once only, and the player has had it.
    public SceneEvent OnOneTimeTrueEvent = new();
    public SceneEvent OnOneTimeFalseEvent = new();

    /// <summary>Bought. Carries what was paid, if anything was.</summary>
    public SceneEvent<Structure> OnResultTrueEvent = new();
    public SceneEvent OnResultFalseEvent = new();
    public SceneEvent<PremiumShopItemSO?> OnSelectEvent = new();
    public SceneEvent<RewardsInfo> OnRewardsInfoEvent = new();

    /// <summary>The same for a window.</summary>
    public SceneEvent<Structure> OnRewardsInfoUISOEvent = new();
    PremiumShopItemSO? _premiumShopItemSO;

    public void Init(object? data) => Init(data as PremiumShopItemSO);

    public void Init(PremiumShopItemSO? premiumShopItemSO)
    {
        _premiumShopItemSO = premiumShopItemSO;
        Init();
    }

    public void Init()
    {
        if (_premiumShopItemSO is not { } item)
            return;
        OnIconInitEvent.Invoke(item.Icon);
        OnTitleTextInitEvent.Invoke(item.Title);
        OnShortTextInitEvent.Invoke(item.ShortDescription);
        OnDescriptionTextInitEvent.Invoke(item.FullDescription);
        OnPriceIconInitEvent.Invoke(item.PriceIcon);
        OnPriceInitEvent.Invoke(item.PriceText);
        OnAmountInitEvent.Invoke(item.Amount);
        (item.AvailabilityType == AvailableType.ONETIME && item.HasReachedLimit() ? OnOneTimeTrueEvent : OnOneTimeFalseEvent).Invoke();
        OnInitEvent.Invoke(item);
    }

    public void InitUISO()
    {
        var data = new Structure();
        data.Set(StructureKey.PREMIUM_ITEM, _premiumShopItemSO);
        OnUISOInitEvent.Invoke(data);
    }

    public void Invoke() => _premiumShopItemSO?.Buy(PremiumItemCallbackAction);
    public void InvokeSelection() => OnSelectEvent.Invoke(_premiumShopItemSO);

    public void PremiumItemCallbackAction(bool result, Structure data)
    {
        if (result)
            Tell(data);
        else
            OnResultFalseEvent.Invoke();
        Init();
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Init());

    void Tell(Structure data)
    {
        var rewards = data.Get<RewardsInfo>(StructureKey.REWARDINFO)!;
        var shown = new Structure();
        shown.Set(StructureKey.REWARD_DATA, rewards.Items);
        OnRewardsInfoEvent.Invoke(rewards);
        OnRewardsInfoUISOEvent.Invoke(shown);

        var report = new Structure();
        if (data.Get(StructureKey.PRODUCT) is TransactionProduct product)
        {
            report.Set(StructureKey.TRANSACTION_ID, product.transactionID);
            report.Set(StructureKey.PRODUCT_ID, product.productID);
            report.Set(StructureKey.PRICE, product.price);
            report.Set(StructureKey.CURRENCY, product.currency);
            report.Set(StructureKey.RESOURCES, _premiumShopItemSO!.GetPaymentResources());
            PremiumItems.Instance.Add(_premiumShopItemSO, product.transactionID, serverSync: false);
        }
        OnResultTrueEvent.Invoke(report);
    }
}

/// <summary>Makes the player an offer, and says what became of it.</summary>
public sealed class PremiumOfferHandler : SceneComponent
{
    /// <summary>Carries the pack's ID.</summary>
    public SceneEvent<string> OnFirstTimeOfferShowEvent = new();
    PremiumShopItemSO? _premiumShopItemSO;

    public void Init(PremiumShopItemSO? premiumShopItemSO) => _premiumShopItemSO = premiumShopItemSO;

    /// <summary>Its time runs from the first call on.</summary>
    public void InvokeAdd()
    {
        if (_premiumShopItemSO is not { IsOffer: true } item || PremiumOffers.Instance.Has(item))
            return;
        PremiumOffers.Instance.Add(item);
        OnFirstTimeOfferShowEvent.Invoke(item.ID);
    }

    public void InvokeRemove()
    {
        if (_premiumShopItemSO is { } item)
            PremiumOffers.Instance.Remove(item);
    }

    public void SetRunningStatus() => SetStatus(PremiumOffer.PremiumStatus.RUNNING);
    public void SetFailedStatus() => SetStatus(PremiumOffer.PremiumStatus.FAILED);
    public void SetCompleteStatus() => SetStatus(PremiumOffer.PremiumStatus.COMPLETE);

    void SetStatus(PremiumOffer.PremiumStatus status)
    {
        if (_premiumShopItemSO is { } item)
            PremiumOffers.Instance.SetStatus(item, status);
    }
}

/// <summary>One shelf of the shop.</summary>
public sealed class UI_PANEL_PremiumItems : SelfStarter
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;
    PremiumItemsSO _premiumItemsSO = null!;

    public void Init() => OnInitEvent.Invoke();
    public void UpdateInfo() => _scrollView.CreateNodes(_premiumItemsSO.Items, null);

    protected override void Begin() => Init();
}
