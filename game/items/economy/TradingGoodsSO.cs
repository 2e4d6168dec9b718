using ENGINE;
using ENGINE.CONTENT;
using GAME.RPG.CATEGORYS;

namespace GAME.ITEMS.ECONOMY;

/// <summary>Seen from the player.</summary>
public enum TradingType { BUY, SELL }

public enum TradingItemUpdateType { EVERY_TIME, ONE_TIME, BY_TIME }

public enum TradingItemConditionType { NONE, BY_KEY_POINT }

/// <summary>Goods that come together: always, or once somebody has come far enough, and maybe only once ever.</summary>
public sealed class TradingGoodsItems : IChecked, IKeyPointUser
{
    public TradingItemUpdateType updateType;

    /// <summary>With BY_TIME each visit takes one of it. The goods are there in any case.</summary>
    public TimedValueSO? updateTimeSO;

    /// <summary>With ONE_TIME it remembers that they have been on offer.</summary>
    public KeyPointSO? oneTimeSO;
    public TradingItemConditionType conditionType;
    public KeyPointSO? keyPointSO;
    public List<GeneratedItemContainer> tradingGoods = [];

    /// <summary>What there is at this visit.</summary>
    public List<ItemContainer> GetItems()
    {
        if (conditionType == TradingItemConditionType.BY_KEY_POINT && keyPointSO?.KeyPointExist() != true)
            return [];
        if (updateType == TradingItemUpdateType.ONE_TIME)
        {
            if (oneTimeSO!.KeyPointExist())
                return [];
            oneTimeSO.SaveKeyPoint();
        }
        if (updateType == TradingItemUpdateType.BY_TIME && updateTimeSO!.TimedValue is { Value: > 0 } count)
            count.Value--;
        return [.. tradingGoods.Select(static goods => goods.Generate()).OfType<ItemContainer>()];
    }

    public List<ItemSO> GetItemTypes() => [.. tradingGoods.Select(static goods => goods.ItemSO).Distinct()];

    KeyPointUse IKeyPointUser.UseOf(KeyPointSO used) => used == keyPointSO ? KeyPointUse.ASKED : KeyPointUse.SET | KeyPointUse.ASKED;

    public void Check(Problems problems)
    {
        if (updateType == TradingItemUpdateType.ONE_TIME && oneTimeSO is null)
            problems.Add("these goods come once, and nothing remembers it: name a key point as \"oneTimeSO\"");
        if (updateType == TradingItemUpdateType.BY_TIME && updateTimeSO is null)
            problems.Add("these goods come by time: name what counts it as \"updateTimeSO\"");
        if (conditionType == TradingItemConditionType.BY_KEY_POINT && keyPointSO is null)
            problems.Add("these goods wait for a key point and would never come: name it as \"keyPointSO\"");
    }
}

/// <summary>What some traders have to offer.</summary>
public sealed class TradingGoodsSO : BaseSO
{
    List<UnitSO> _unitsSO = [];
    List<TradingGoodsItems> _tradingGoods = [];

    /// <summary>The shelves from which they buy; all, if there are none.</summary>
    List<CategorySO> _buysSO = [];

    public List<UnitSO> UnitsSO => _unitsSO;
    public List<TradingGoodsItems> TradingGoods => _tradingGoods;

    public static TradingGoodsSO? Get(UnitSO unitSO) =>
        GameResources.GetResourceList<TradingGoodsSO>().Find(goods => goods._unitsSO.Exists(unitSO.IsEqual));

    /// <summary>The trader of the loaded save, with the goods as they were left. Whoever is new has their first ones.</summary>
    public static Unit GetTrader(UnitSO unitSO)
    {
        if (Unit.Get(unitSO.ID) is { } known)
            return known;
        var trader = new Unit(unitSO, unitSO.ID, register: true);
        trader.Storage.Add(Get(unitSO)?.GetTradingItems() ?? []);
        return trader;
    }

    /// <summary>The trader with new goods.</summary>
    public static Unit Visit(UnitSO unitSO)
    {
        if (Unit.Get(unitSO.ID) is not { } known)
            return GetTrader(unitSO);
        Get(unitSO)?.UpdateTradingItems(known.Storage);
        return known;
    }

    public List<ItemContainer> GetTradingItems() => [.. _tradingGoods.SelectMany(static goods => goods.GetItems())];

    /// <summary>New goods for a new visit. What was there before is gone, and so is what the player has sold.</summary>
    public void UpdateTradingItems(Storage storage)
    {
        var goods = GetTradingItems();
        storage.Clear();
        storage.Add(goods);
    }

    /// <summary>Whether they would buy it.</summary>
    public bool Wants(ItemContainer stack) => _buysSO.Count == 0 || _buysSO.Exists(shelf => shelf.IsEqual(stack.ItemSO?.CategorySO));

    public List<ItemSO> GetAllItemTypes() => [.. _tradingGoods.SelectMany(static goods => goods.GetItemTypes())];
}
