using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.STATE;
using GAME.ITEMS.ECONOMY;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.GAME.ITEMS;

namespace TESTS.GAME.WINDOWS;

public class TraderWindowTests() : ItemTest("""
    BaseParameterSO: [EXPIRIENCE_POINTS, TRADE_BUY_REDUCE, TRADE_SELL_ALLOWANCE]
    ItemSO RING: {maxStack: 1, individualParameters: {DURABILITY: 100}, priceStruct: {currency: {COINS: 200}}}
    SpecializationSO DEALING:
      parameters: {LEVEL: 0, EXPIRIENCE: 0, TRADE_BUY_REDUCE: 0, TRADE_SELL_ALLOWANCE: 0}
      levels: {1: {expirience: 1000}, 2: {expirience: 1000}, 3: {expirience: 1000}}
    UnitSO DEALER: {parameters: {STORAGE_SLOT: 10, EXPIRIENCE_POINTS: 4}, specializations: DEALING}
    Template WINDOW: {META_UI_TraderWindow: {specializationSO: DEALING}}
    Template ROW:
      META_UI_NODE_TradeItemNode: {text_Price: LocalizationText, image_Broke: /Broken}
      LocalizationText: {text: "{0}"}
      Label:
      /Broken: {Image: }
    Template AMOUNT:
      META_UI_BuySellWindow: {inputField: InputField, OnInitEvent: META_UI_BuySellWindow.UpdateInfo()}
      InputField: {OnValueChangedEvent: META_UI_BuySellWindow.OnValueChange}
    """)
{
    Unit Dealer => field ??= new(Asset<UnitSO>("DEALER"), "DEALER", register: true);

    Specialization Calling => Dealer.Specializations.Get(Asset<SpecializationSO>("DEALING"))!;

    void Learn(BaseParameterType type, float value)
    {
        Calling.Stats.SetBase(type, value);
        Calling.Stats.SetCurrent(type, value);
    }

    META_UI_TraderWindow Open()
    {
        var window = Asset<Template>("WINDOW").Create<META_UI_TraderWindow>();
        var data = new Structure();
        data.Set(StructureKey.LEFT_UNIT, Dealer);
        window.Init(data);
        return window;
    }

    /// <summary>The ring costs 200, and a trader asks half as much on top.</summary>
    [Theory]
    [InlineData(0, 0, 100, "300", "200")]
    [InlineData(50, -80, 100, "200", "40")]
    [InlineData(0, 0, 50, "150", "100")]
    [InlineData(0, 0, 0, "0", "0")]
    [InlineData(149.5f, -100, 100, "4", "4")]      // never for nothing, nor for more by that
    [InlineData(1000, -1000, 100, "4", "4")]
    public void Each_side_has_its_price_and_wear_lowers_it(float reduce, float allowance, float durability, string bought, string sold)
    {
        Learn(BaseParameterType.TRADE_BUY_REDUCE, reduce);
        Learn(BaseParameterType.TRADE_SELL_ALLOWANCE, allowance);
        var window = Open();
        var ring = New("RING");
        ring.Item.BrokeDurability(100 - durability);
        Assert.Equal((bought, sold), (PriceBy(window.GetBuyPercent), PriceBy(window.GetSellPercent)));

        string PriceBy(Action<Action<float>> ask)
        {
            var data = new Structure();
            data.Set(StructureKey.ITEM_CONTAINER, ring);
            ask(percent => data.Set(StructureKey.PRICE_PERCENT, percent));
            var row = Asset<Template>("ROW").Create<META_UI_NODE_TradeItemNode>();
            row.Init(data);
            Assert.Equal(durability == 0, row.Object.Find("Broken")!.ActiveSelf);
            return row.Object.Get<Label>()!.Text;
        }
    }

    [Theory]
    [InlineData(0, 250, 10)]
    [InlineData(1, 250, 10)]
    [InlineData(2, 250, 5)]
    [InlineData(2, 25, 0)]
    public void Whoever_trades_learns_by_what_it_was_worth(float level, ulong price, float learned)
    {
        Learn(BaseParameterType.LEVEL, level);
        var window = Open();
        window.OnMoneySpendEvent.Raised += record => _told.Add($"{record.Get<string>(StructureKey.PRODUCT_ID)} {record.Get<decimal>(StructureKey.PRICE)}");
        var paid = new PriceStruct();
        paid.Currency.Add(new(Asset<SavedValueSO>("COINS"), price));
        window.OnTradingBegin(new(TradingType.BUY, Dealer, New("RING"), paid));
        Assert.Equal($"RING {price}", Told(() => window.OnTradeComplete(paid, 1)));
        Assert.Equal(learned, Calling.Expirience);
    }

    [Theory]
    [InlineData("7", 7)]
    [InlineData("1000", 12)]
    [InlineData("-3", 0)]
    [InlineData("0.9", 0)]
    [InlineData("many", 5)]
    [InlineData("NaN", 5)]
    [InlineData("", 5)]
    public void Only_whole_pieces_that_are_there_can_be_written(string text, float asked)
    {
        var window = Asset<Template>("AMOUNT").Create<META_UI_BuySellWindow>();
        var data = new Structure();
        data.Set(StructureKey.MAX, 12f);
        data.Set(StructureKey.MAX_STACK, 5f);
        data.Set(StructureKey.CALLBACKACTION, (Action<float>)(amount => _told.Add($"{amount}")));
        window.Init(data);
        window.Object.Get<InputField>()!.Text = text;
        Assert.Equal($"{asked}", Told(window.OnConfirmButtonClick));
    }
}
