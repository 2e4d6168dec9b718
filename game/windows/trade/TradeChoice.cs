using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>What is chosen in a trader's window, with the button of its side. It goes when the thing does.</summary>
public sealed class TradeChoice : SceneComponent
{
    // Each tells whether that is so.
    public SceneEvent<bool> OnSomethingEvent = new();
    public SceneEvent<bool> OnNothingEvent = new();
    public SceneEvent<bool> OnBuyEvent = new();
    public SceneEvent<bool> OnSellEvent = new();
    public SceneEvent<bool> OnSeveralEvent = new();

    /// <summary>Also when it has become more or less.</summary>
    public SceneEvent<ItemContainer> OnStackEvent = new();

    /// <summary>A recipe that has nothing new to tell.</summary>
    public SceneEvent<bool> OnKnownEvent = new();

    /// <summary>There are some in the player's bag, or worn.</summary>
    public SceneEvent<bool> OnOwnEvent = new();

    /// <summary>Of one piece.</summary>
    public SceneEvent<PriceStruct> OnPriceEvent = new();

    /// <summary>For the window that tells everything about it.</summary>
    public SceneEvent<Structure> OnLookEvent = new();
    Image? _image_Icon;
    LocalizationText? _text_Name;
    LocalizationText? _text_SellPrice;
    LocalizationText? _text_Own;
    CraftSchemeStorageSO? _recipesSO;

    [NonSerialized] EVENT_TradingEvent? _chosen;
    [NonSerialized] float _amount;

    public void Clear() => Show(null);

    public void Choose(EVENT_TradingEvent offer)
    {
        _image_Icon?.Sprite = offer.itemContainer.ItemSO?.Icon;
        _text_Name?.Set(0, offer.itemContainer.ItemSO?.Title, false);
        _text_SellPrice?.Set(0, TextUtils.Number(offer.price.Price, "N0"), false);
        OnPriceEvent.Invoke(offer.price);
        Show(offer);
    }

    public void Trade()
    {
        if (_chosen is { } offer)
            GameEventsSystem.Trigger(new EVENT_TradingEvent(offer.tradingType, offer.unit, offer.itemContainer, offer.price.Copy()));
    }

    public void Look()
    {
        if (_chosen is not { } offer)
            return;
        var data = new Structure();
        data.Set(StructureKey.ITEM_CONTAINER, offer.itemContainer);
        data.Set(StructureKey.ITEM_USE_TYPE, offer.tradingType == TradingType.BUY ? ItemUseType.BUY : ItemUseType.SELL);
        data.Set(StructureKey.UNIT, offer.unit);
        data.Set(StructureKey.PRICE, offer.price.Copy());
        OnLookEvent.Invoke(data);
    }

    protected override void OnUpdate()
    {
        if (_chosen is { itemContainer.Storage: null })
            Clear();
        else if (_chosen is { } offer && offer.itemContainer.Amount != _amount)
            Show(offer);
    }

    void Show(EVENT_TradingEvent? offer)
    {
        _chosen = offer;
        _amount = offer?.itemContainer.Amount ?? 0;
        OnSomethingEvent.Invoke(offer is not null);
        OnNothingEvent.Invoke(offer is null);
        OnBuyEvent.Invoke(offer?.tradingType == TradingType.BUY);
        OnSellEvent.Invoke(offer?.tradingType == TradingType.SELL);
        OnSeveralEvent.Invoke(offer?.itemContainer.Amount > 1);
        if (offer is not null)
            OnStackEvent.Invoke(offer.itemContainer);
        OnKnownEvent.Invoke(_recipesSO?.Knows(offer?.itemContainer.ItemSO) == true);
        var own = Own(offer?.itemContainer.ItemSO);
        _text_Own?.Set(0, ItemData.TextOf(own), false);
        OnOwnEvent.Invoke(own > 0);
    }

    static float Own(ItemSO? itemSO) =>
        itemSO is null ? 0 : Units.Instance.CurrentUnit?.Things.Where(thing => thing.SOID == itemSO.ID).Sum(static thing => thing.Amount) ?? 0;
}
