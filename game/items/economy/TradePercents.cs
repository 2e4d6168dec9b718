namespace GAME.ITEMS.ECONOMY;

/// <summary>What a trader asks and pays, in per cent of a thing's price.</summary>
public readonly record struct TradePercents(float Buy, float Sell)
{
    /// <summary>From 1 on downwards a percentage counts as a part of the whole, and 0 as none at all.</summary>
    const float Least = 2;

    /// <summary>For whoever has learned to trade so well, from a trader who asks so much on top.</summary>
    public static TradePercents Of(Stats? learned, float onTop) => new(
        Math.Max(Least, 100 + onTop - (learned?.GetCurrentResultValue(BaseParameterType.TRADE_BUY_REDUCE) ?? 0)),
        Math.Max(Least, 100 + (learned?.GetCurrentResultValue(BaseParameterType.TRADE_SELL_ALLOWANCE) ?? 0)));
}
