/*
 * Lists the active offers and builds the list again whenever PremiumOffers reports a change. The
 * window follows that object from OnEnable to OnDisable, and Init moves it to the present one when
 * the save is replaced. A node tells its remaining time on update and removes its offer at zero,
 * which leads back to the list through PremiumOffers.
 */
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The offers that run. Whoever sees one run out takes it away.</summary>
public sealed class META_UI_PremiumOffersWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    // Whether any runs.
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();
    ScrollView _scrollView = null!;

    /// <summary>
    /// The very object subscribed to. Instance may be another one by the time of unsubscribing, and
    /// the handler would then stay on the old one.
    /// </summary>
    [NonSerialized] PremiumOffers? _followed;

    public void Init()
    {
        // Letting go first keeps the handler from being added twice, since OnEnable may have
        // subscribed already.
        SubscribeEvent(false);
        SubscribeEvent(true);
        OnInitEvent.Invoke();
    }

    public void SubscribeEvent(bool subscribe)
    {
        _followed?.OnChangeEvent -= OnChangeEvent;
        _followed = subscribe ? PremiumOffers.Instance : null;
        _followed?.OnChangeEvent += OnChangeEvent;
    }

    public void UpdateInfo()
    {
        (PremiumOffers.Instance.HasActive ? OnShowEvent : OnHideEvent).Invoke();
        _scrollView.CreateNodes(PremiumOffers.Instance.Active, null);
    }

    public void OnChangeEvent(PremiumOffers offers) => UpdateInfo();

    protected override void OnEnable()
    {
        SubscribeEvent(false);
        SubscribeEvent(true);
        PlayerData.OnSaveReplaced += Init;
    }

    protected override void OnDisable()
    {
        SubscribeEvent(false);
        PlayerData.OnSaveReplaced -= Init;
    }
}

/// <summary>One of them, with the time that is left.</summary>
public sealed class META_UI_NODE_PremiumOfferNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<TimeSpan> OnTimeEvent = new();
    public SceneEvent<Structure> OnShowOfferEvent = new();
    Image? _image_Icon;

    [NonSerialized] PremiumOffer? _premiumOffer;

    public void Init(object? data)
    {
        _premiumOffer = data as PremiumOffer;
        _image_Icon?.Sprite = _premiumOffer?.PremiumShopItemSO?.Icon;
        OnInitEvent.Invoke();
    }

    public void OnShowOfferButtonClick()
    {
        var data = new Structure();
        data.Set(StructureKey.PREMIUM_ITEM, _premiumOffer?.PremiumShopItemSO);
        OnShowOfferEvent.Invoke(data);
    }

    protected override void OnUpdate()
    {
        if (_premiumOffer is not { } offer)
            return;
        // Told before the check, so the last value is zero or below. TimeLeft is in ticks:
        // 10,000,000 make one second.
        OnTimeEvent.Invoke(new(offer.TimeLeft));
        if (offer.TimeLeft > 0)
            return;
        // Forgotten before Remove, so that later updates of this node neither tell the time nor
        // remove the offer again.
        _premiumOffer = null;
        PremiumOffers.Instance.Remove(offer);
    }
}
