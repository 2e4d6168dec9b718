using ENGINE;

namespace GAME.ITEMS.ECONOMY;

/// <summary>Somebody wants to trade: a button in a thing's window, or a row of the trader's.</summary>
public sealed class EVENT_TradingEvent(TradingType tradingType, Unit? unit, ItemContainer itemContainer, PriceStruct price) : GameEvent
{
    public readonly TradingType tradingType = tradingType;
    public readonly Unit? unit = unit;
    public readonly ItemContainer itemContainer = itemContainer;

    /// <summary>Of one piece, made for this request: the trade scales it.</summary>
    public readonly PriceStruct price = price;
}

/// <summary>Opens a trade with somebody whose goods stay as they were left.</summary>
public sealed class TradingHandler : SceneComponent
{
    public SceneEvent<Structure> OnInvokeEvent = new();
    UnitSO _trader = null!;

    [NonSerialized] Unit? _traderUnit;

    public void Init() => _traderUnit = TradingGoodsSO.GetTrader(_trader);

    public void Invoke()
    {
        Init();
        var data = new Structure();
        data.Set(StructureKey.LEFT_UNIT, Units.Instance.CurrentUnit);
        data.Set(StructureKey.RIGHT_UNIT, _traderUnit);
        OnInvokeEvent.Invoke(data);
    }
}
