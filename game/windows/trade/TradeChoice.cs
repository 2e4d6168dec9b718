using ENGINE;

namespace GAME.WINDOWS;

/// <summary>What is chosen in a trader's window, with the button of its side. It goes when the thing does.</summary>
public sealed class TradeChoice : SceneComponent
{
    /// <summary>The price of one piece, for the button that buys; or for the one that sells.</summary>
    public SceneEvent<PriceStruct> OnBuyEvent = new();
    public SceneEvent<PriceStruct> OnSellEvent = new();
    public SceneEvent OnNothingEvent = new();

    /// <summary>For the window that tells everything about it.</summary>
    public SceneEvent<Structure> OnLookEvent = new();
    LocalizationText? _text_SellPrice;

    [NonSerialized] EVENT_TradingEvent? _chosen;

    public void Clear()
    {
        _chosen = null;
        OnNothingEvent.Invoke();
    }

    public void Choose(EVENT_TradingEvent offer)
    {
        _chosen = offer;
        _text_SellPrice?.Set(0, $"{offer.price.Price:N0}", false);
        (offer.tradingType == TradingType.BUY ? OnBuyEvent : OnSellEvent).Invoke(offer.price);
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
    }
}
