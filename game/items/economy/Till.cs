namespace GAME.ITEMS.ECONOMY;

/// <summary>Takes money for what is no thing with a price of its own: rest, repair, a lesson.</summary>
public static class Till
{
    /// <summary>All of the price, or nothing and false: there is too little, or it is no price.</summary>
    public static bool Pay(SavedValueSO? currency, float price)
    {
        if (!(price >= 0) || !float.IsFinite(price))
            return false;
        if (price == 0)
            return true;
        if (currency is null || currency.Value < price)
            return false;
        currency.SavedValue.Value -= price;
        return true;
    }
}
