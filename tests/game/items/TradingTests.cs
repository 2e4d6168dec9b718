/*
 * Tests trade from both sides: how a trader's goods are renewed, how an amount is bought or sold,
 * and how an item button asks for a trade. Visit restocks the trader, and the trade tests call it
 * first because they sell from or into that stock. Trade wires a TradingSystemHandler so that each
 * event is logged and leads on to the next step. It returns the handler with the callback that
 * takes the player's answer about the amount.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.USE;
using GAME.RPG.UNIT;

namespace TESTS.GAME.ITEMS;

/// <summary>
/// The four entries of TRADER differ in when they are on offer: without condition, once KNOWN is
/// set, until SHOWN is set, and by the CART timer. In the text for missing money {1} is the amount
/// and {0} the currency.
/// </summary>
public class TradingTests() : ItemTest("""
    KeyPointSO: {KNOWN: {index: 1}, SHOWN: {index: 2}}
    TimedValueSO CART: {initValue: 2, secondsToNext: 1000}
    UnitSO TRADER: {unlimitedStorageSlots: true}
    TradingGoodsSO TRADER:
      unitsSO: TRADER
      tradingGoods:
      - tradingGoods: {PELT: 5}
      - {conditionType: BY_KEY_POINT, keyPointSO: KNOWN, tradingGoods: SWORD}
      - {updateType: ONE_TIME, oneTimeSO: SHOWN, tradingGoods: GEM}
      - {updateType: BY_TIME, updateTimeSO: CART, tradingGoods: {POTION: 2}}
    Template: {TRADER: {TradingHandler: {trader: TRADER}}, TRADE: {TradingSystemHandler: {missing: "{1} {0} short"}}}
    USELOGIC_BuyItemSO BUY: {itemUseType: BUY}
    USELOGIC_SellItemSO SELL: {itemUseType: SELL}
    """)
{
    static Unit Trader => Unit.Get("TRADER")!;
    static float Coins { get => Asset<SavedValueSO>("COINS").Value; set => Asset<SavedValueSO>("COINS").SavedValue.Value = value; }

    /// <summary>
    /// Each call sets out the goods afresh, so it is a step in the test and not a mere reading.
    /// </summary>
    static string Visit() => In(TradingGoodsSO.Visit(Asset<UnitSO>("TRADER")).Storage);

    [Fact]
    public void Each_visit_has_its_goods_and_some_come_once_or_late()
    {
        var cart = Asset<TimedValueSO>("CART").TimedValue;
        // The first visit shows the gem and sets SHOWN, so the second has none until the key point
        // is removed. The added belt is gone by then too. CART starts at 2 and ends at 0 after
        // three visits, not below, and the potions are listed on all three.
        Assert.Equal("PELT 5, GEM 1, POTION 2", Visit());
        Assert.Equal(1, cart.Value);
        Trader.Storage.Add(New("BELT"));
        Assert.Equal("PELT 5, POTION 2", Visit());
        Asset<KeyPointSO>("KNOWN").SaveKeyPoint();
        Asset<KeyPointSO>("SHOWN").RemoveKeyPoint();
        Assert.Equal("PELT 5, SWORD 1, GEM 1, POTION 2", Visit());
        Assert.Equal(0, cart.Value);
    }

    [Fact]
    public void A_counter_has_the_goods_as_they_were_left()
    {
        var handler = Asset<Template>("TRADER").Create<TradingHandler>();
        handler.OnInvokeEvent.Raised += data => _told.Add($"{data.Get<Unit>(StructureKey.LEFT_UNIT)!.ID} {In(data.Get<Unit>(StructureKey.RIGHT_UNIT)!.Storage)}");
        Assert.Equal("PLAYER PELT 5, GEM 1, POTION 2", Told(handler.Invoke));
        Trader.Storage.Add(New("BELT"));
        // Unlike Visit, a second Invoke keeps the stock, so the belt added in between is still
        // there.
        Assert.Equal("PLAYER PELT 5, GEM 1, POTION 2, BELT 1", Told(handler.Invoke));
    }

    /// <summary>The piece costs 20; five are there.</summary>
    [Theory]
    [InlineData(3f, 100, "buy 3, bought 3, done 60", 40)]
    [InlineData(9f, 100, "buy 5, bought 5, done 100", 0)]
    [InlineData(2.9f, 100, "buy 2, bought 2, done 40", 60)]
    [InlineData(5f, 99, "refused 5, 1 Coins short", 99)]
    [InlineData(0.9f, 100, "", 100)]
    [InlineData(-3f, 100, "", 100)]
    [InlineData(float.NaN, 100, "", 100)]
    [InlineData(float.PositiveInfinity, 100, "", 100)]
    public void Whole_pieces_are_bought_for_the_whole_price_or_none(float amount, float coins, string told, float left)
    {
        // Stocks the trader with five pelts as the first stack, which Items[0] relies on below.
        Visit();
        Coins = coins;
        var (system, answer) = Trade(TradingType.BUY, Trader.Storage.Items[0], 20);
        // The amount is cut to whole pieces and to the stock: 2.9 buys 2 for 40, and 9 buys 5 for
        // 100. Less than one piece, a negative number, NaN and infinity raise no event at all;
        // infinity is not taken for "all of them".
        Assert.Equal(told, Told(() => answer!(amount)));
        // Worked out from the money spent, (100 - 40) / 20 = 3, so coins and goods are checked
        // against each other.
        var bought = (coins - left) / 20;
        Assert.Equal((left, bought, 5 - bought), (Coins, Me.Storage.GetAmount(Kind("PELT")), Trader.Storage.GetAmount(Kind("PELT"))));
        Told(() => system.Buy(1));
        if (bought > 0)
            Assert.Equal("", Told(() => answer!(1)));    // clicked twice
    }

    [Fact]
    public void What_has_no_room_waits_on_the_ground()
    {
        Visit();
        Coins = 100;
        // Nine swords and one stack of 7 pelts leave room for 3 more pelts.
        for (var i = 0; i < 9; i++)
            Me.Storage.AddSeparate(New("SWORD"));
        InBag("PELT", 7);
        var (system, answer) = Trade(TradingType.BUY, Trader.Storage.Items[0], 20);
        Assert.Equal("refused 5, no room", Told(() => answer!(5)));
        // The player pays for all 5, takes 3 and finds the other 2 on the ground.
        Assert.Equal("bought 5, done 100, left 2", Told(system.BuyAnyway));
        Assert.Equal((0, 10, "PELT 2"), (Coins, Me.Storage.GetAmount(Kind("PELT")), In(Ground)));
    }

    [Fact]
    public void What_is_sold_is_paid_once_even_if_it_is_gone_meanwhile()
    {
        Visit();
        var pelts = InBag("PELT", 8);
        var (system, answer) = Trade(TradingType.SELL, pelts, 7);
        // Asking for 1000 sells the 8 that are there, for 8 * 7 = 56, and the trader's pelts rise
        // from 5 to 13.
        Assert.Equal("sold 8, done 56", Told(() => answer!(1000)));
        Assert.Equal((56, "", 13), (Coins, In(Me.Storage), Trader.Storage.GetAmount(Kind("PELT"))));
        (system, answer) = Trade(TradingType.SELL, InBag("POTION", 2), 7);
        // The potions vanish between question and answer, so the late answer must pay nothing and
        // the coins stay at 56.
        Me.Storage.Clear();
        Assert.Equal("", Told(() => answer!(2)));
        Assert.Equal(56, Coins);
        Assert.Equal("sold 1, done 7", Told(() => Trade(TradingType.SELL, InBag("SWORD"), 7)));    // a single thing is sold at once
    }

    [Fact]
    public void A_button_asks_for_a_trade_at_a_price_of_its_own()
    {
        var price = new PriceStruct();
        price.Currency.Add(new(Asset<SavedValueSO>("COINS"), 5));
        var data = new Structure();
        data.Set(StructureKey.ITEM_CONTAINER, InBag("PELT", 2));
        data.Set(StructureKey.ITEM_USE_TYPE, ItemUseType.SELL);
        data.Set(StructureKey.UNIT, Me);
        Assert.False(Asset<ItemUseBaseSO>("SELL").Use(data));    // without a price there is no trade
        data.Set(StructureKey.PRICE, price);
        GameEventsSystem.AddListener<EVENT_TradingEvent>(e =>
        {
            // Recalculates for two pelts, 2 * 5 = 10. The price put into the data must still read
            // 5 afterwards, so the event may not share it.
            e.price.Recalculate(e.itemContainer.Amount);
            _told.Add($"{e.tradingType} {e.unit?.ID} {e.price.Price}");
        });
        // The data says SELL, so the button for buying must decline it.
        Assert.False(Asset<ItemUseBaseSO>("BUY").CanUse(data));
        Assert.True(Asset<ItemUseBaseSO>("SELL").CanUse(data));
        Assert.Equal("SELL PLAYER 10", Told(() => Asset<ItemUseBaseSO>("SELL").Use(data)));
        Assert.Equal(5u, price.Price);
    }

    (TradingSystemHandler System, Action<float>? Answer) Trade(TradingType type, ItemContainer stack, ulong piece)
    {
        var system = Asset<Template>("TRADE").Create<TradingSystemHandler>();
        Action<float>? answer = null;
        // Keeps the callback instead of answering at once, so a test can change the world in
        // between. It stays null if no amount is asked for, as with a single thing.
        system.OnAmountInputEvent.Raised += question => answer = question.Get(StructureKey.CALLBACKACTION) as Action<float>;
        system.OnCanBuyTrue.Raised += amount => _told.Add($"buy {amount}");
        // Listeners run in the order they were added, so "buy" is logged before Buy runs and logs
        // "bought". The same holds for the pairs below.
        system.OnCanBuyTrue.Raised += system.Buy;
        system.OnCanBuyFalse.Raised += amount => _told.Add($"refused {amount}");
        system.OnMissingEvent.Raised += _told.Add;
        system.OnNoRoomEvent.Raised += () => _told.Add("no room");
        system.OnBuyedEvent.Raised += amount => _told.Add($"bought {amount}");
        system.OnBuyedEvent.Raised += system.OnTradeComplete;
        system.OnLeftBehindEvent.Raised += amount => _told.Add($"left {amount}");
        system.OnCanSellTrue.Raised += system.Sell;
        system.OnSelledEvent.Raised += amount => _told.Add($"sold {amount}");
        system.OnSelledEvent.Raised += system.OnTradeComplete;
        system.OnTradeCompleteTrueEvent.Raised += (price, _) => _told.Add($"done {price.Price}");
        var data = new Structure();
        data.Set(StructureKey.PLAYER, Me);
        data.Set(StructureKey.TRADER, Trader);
        data.Set(StructureKey.TYPE, type);
        data.Set(StructureKey.ITEM_CONTAINER, stack);
        var price = new PriceStruct();
        price.Currency.Add(new(Asset<SavedValueSO>("COINS"), piece));
        data.Set(StructureKey.PRICE, price);
        // Must come after all subscriptions, because a single thing is sold inside this call.
        system.Invoke(data);
        return (system, answer);
    }
}
