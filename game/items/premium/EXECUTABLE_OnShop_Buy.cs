namespace GAME.ITEMS.PREMIUM;

/// <summary>What was paid for a pack.</summary>
public sealed class TransactionProduct(PremiumShopItemSO premiumShopItemSO)
{
    /// <summary>None for what is paid in the game's own money.</summary>
    public string? transactionID;
    public string productID = premiumShopItemSO.ProductID is { Length: > 0 } ID ? ID : premiumShopItemSO.ID;
    public decimal price = (decimal)premiumShopItemSO.Price;
    public string? currency = premiumShopItemSO.InGameValueSO?.ID;
}

/// <summary>Sells a pack: takes the price, gives what is in it, counts it, and saves. Who may not have it pays nothing.</summary>
public sealed class EXECUTABLE_OnShop_Buy : ExecutableSO
{
    public override bool Execute(Structure data, Action<Structure>? callback = null)
    {
        ExecuteBuy(data, callback);
        return true;
    }

    public void ExecuteBuy(Structure data, Action<Structure>? callback)
    {
        var rewards = new RewardsInfo(data.Get<RewardsInfo.RewardAddType>(StructureKey.REWARD_ADD_TYPE));
        if (data.Get(StructureKey.PREMIUMITEM) is not PremiumShopItemSO item || item.HasReachedLimit() || item.IsOver || !item.CanBuy())
            OnResult(false, data, rewards, callback);
        else if (item.PremiumType == PremiumItemType.INGAME_MONEY)
            OnInGameMoneyBuy(data, item, rewards, callback);
        else
            Buy(data, item, rewards, callback);
    }

    public void OnInGameMoneyBuy(Structure data, PremiumShopItemSO item, RewardsInfo rewards, Action<Structure>? callback)
    {
        if (item.InGameValueSO is not null && Till.Pay(item.InGameValueSO, item.Price))
        {
            data.Set(StructureKey.PRODUCT, new TransactionProduct(item));
            Buy(data, item, rewards, callback);
        }
        else
            OnResult(false, data, rewards, callback);
    }

    public void Buy(Structure data, PremiumShopItemSO item, RewardsInfo rewards, Action<Structure>? callback)
    {
        rewards.Add(item.RewardSO);
        SetTimers(item);
        SetLimitation(item);
        OnResult(true, data, rewards, callback);
    }

    public void SetTimers(PremiumShopItemSO item)
    {
        if (item.TimeValueSO is { } counter)
            counter.TimedValue.Value--;
    }

    public void SetLimitation(PremiumShopItemSO item)
    {
        if (item.AvailabilityType == AvailableType.ONETIME)
            item.OneTimeKeyPointSO?.SaveKeyPoint();
        else if (item is { AvailabilityType: AvailableType.LIMITED, LimitValueSO: { } left })
            left.SavedValue.Value--;
    }

    /// <summary>Saved at once: nobody pays and finds nothing in the morning.</summary>
    public void OnResult(bool result, Structure data, RewardsInfo rewards, Action<Structure>? callback)
    {
        data.Set(StructureKey.REWARDINFO, rewards);
        data.Set(StructureKey.RESULT, result);
        PlayerData.SaveData(onlyData: false);
        callback?.Invoke(data);
    }
}
