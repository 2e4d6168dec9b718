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

    /// <summary>Nobody has to come further for them.</summary>
    public bool IsOpen => conditionType != TradingItemConditionType.BY_KEY_POINT || keyPointSO?.KeyPointExist() == true;

    /// <summary>What there is at this visit.</summary>
    public List<ItemContainer> GetItems()
    {
        if (!IsOpen)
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
    /// <summary>Where each trader was visited last, and what was there for the player then.</summary>
    static readonly Dictionary<string, (Lifetime Place, List<TradingGoodsItems> Open)> _visits = [];

    static TradingGoodsSO() => World.Resetting += _visits.Clear;

    List<UnitSO> _unitsSO = [];
    List<TradingGoodsItems> _tradingGoods = [];

    /// <summary>The shelves from which they buy; all, if there are none.</summary>
    List<CategorySO> _buysSO = [];

    public List<UnitSO> UnitsSO => _unitsSO;
    public List<TradingGoodsItems> TradingGoods => _tradingGoods;

    public static TradingGoodsSO? Get(UnitSO unitSO) =>
        GameResources.GetResourceList<TradingGoodsSO>().Find(goods => goods._unitsSO.Exists(unitSO.IsEqual));

    /// <summary>
    /// The trader of the loaded save. Whoever is new has their first goods at once; others get new ones if this is another
    /// visit, beside what they have only once and nobody has bought.
    /// </summary>
    public static Unit GetTrader(UnitSO unitSO, bool isNewVisit)
    {
        var goods = Get(unitSO);
        if (Unit.Get(unitSO.ID) is not { } trader)
        {
            trader = new(unitSO, unitSO.ID, register: true);
            trader.Storage.Add(goods?.GetTradingItems() ?? []);
        }
        else if (isNewVisit && goods is not null)
        {
            var unsold = trader.Storage.GetByFilter(goods.IsOnlyOnce);
            goods.UpdateTradingItems(trader.Storage);
            trader.Storage.Add(unsold);
        }
        return trader;
    }

    /// <summary>
    /// Whoever looks again before they have left the place finds the same goods, what they have sold, and what has come
    /// since. Everything else is another visit.
    /// </summary>
    public static Unit Visit(UnitSO unitSO)
    {
        var open = Get(unitSO)?._tradingGoods.FindAll(static goods => goods.IsOpen) ?? [];
        var isNew = !_visits.TryGetValue(unitSO.ID, out var last) || last.Place != Scenes.Life;
        var trader = GetTrader(unitSO, isNew);
        if (!isNew)
            trader.Storage.Add([.. open.Except(last.Open).SelectMany(static goods => goods.GetItems())]);
        _visits[unitSO.ID] = (Scenes.Life, open);
        return trader;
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

    bool IsOnlyOnce(ItemContainer stack) =>
        _tradingGoods.Exists(goods => goods.updateType == TradingItemUpdateType.ONE_TIME && goods.GetItemTypes().Exists(kind => kind.IsEqual(stack.ItemSO)));

    public List<ItemSO> GetAllItemTypes() => [.. _tradingGoods.SelectMany(static goods => goods.GetItemTypes())];
}
