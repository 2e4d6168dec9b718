/*
 * Checks the windows and panels that describe, price, store, filter and count things. The
 * constructor writes a small world as text, with items, units, storages and window templates, and
 * registers a player as the current unit. A test then creates a template, hands it data through
 * Init, and reads either its labels or what its events report into local variables. Several
 * templates carry more than one window on one object, so a test picks the component it needs.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.USE;
using GAME.META;
using GAME.RPG.CATEGORYS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.WINDOWS;

/// <summary>What the windows about things say, and what they sell.</summary>
public class ItemWindowTests : WorldTest
{
    readonly Unit _player;

    public ItemWindowTests()
    {
        SceneObject.Create("bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        // The numbers the tests rely on are set here: the player has 200 HEALTH and 5 DAMAGE, a
        // sword adds 10 DAMAGE, has 100 DURABILITY and costs 80 GOLD, and CHEST has 99 slots. EGG
        // has neither a category nor uses, and STUMP has no settings at all. Changing one of these
        // means changing the expected values below.
        Written.Load("""
            BaseParameterSO: {STORAGE_SLOT: , HEALTH: , DAMAGE: {title: Damage, postfix: "%", digits: 0}, DURABILITY: {showsShare: true}}
            CategorySO FOOD: {title: Food}
            EquipmentSlotSO HAND: {calculateInTotal: true}
            USELOGIC_EquipItemSO WEAR: {title: Wear}
            USELOGIC_UseItemSO EAT: {title: Eat}
            USELOGIC_SplitItemSO SPLIT: {title: Split}
            USELOGIC_DropItemSO SELL: {title: Sell, itemUseType: SELL}
            SavedValueSO: {GOLD: {initValue: 200}}
            ItemSO:
              STEW: {title: Stew, maxStack: 10, useLogicSO: [SELL, WEAR, SPLIT], categorySO: FOOD}
              SWORD: {title: Sword, useLogicSO: [SELL, WEAR, SPLIT], individualParameters: {DAMAGE: 10, DURABILITY: 100}, priceStruct: {currency: {GOLD: 80}}}
              EGG: {title: Egg}
            EquipmentItemSO SWORD: {itemSO: SWORD, equipmentSlotSO: HAND}
            EquipmentGeneratorSO OUTFIT: {equipmentData: {HAND: []}}
            UnitSO PLAYER: {parameters: {STORAGE_SLOT: 20, DAMAGE: 5, HEALTH: 200}, equipmentGeneratorSO: OUTFIT}
            UnitSO BEARER from PLAYER: {equipmentToUnitParameters: {parametersExchangerSO: DAMAGE}}
            UnitSO CHEST: {parameters: {STORAGE_SLOT: 99}}
            UnitSO DRAGON: {unitAsItemSO: EGG, parameters: {HEALTH: 70}}
            StorageSO: {GROUND: {register: true}, STUMP: }
            MetaGameSO META: {data: {groundStorageSO: GROUND}}
            Template ITEM:
              UISO_Initializer: {OnHideEvent: this.SetActive(false)}
              META_UI_ItemWindow: {text_ItemName: /Name, text_ItemAmount: /Amount, text_ItemTags: /Tags, scrollView_ItemButtons: /Buttons}
              /Name from TEXT:
              /Amount from TEXT:
              /Tags from TEXT:
              /Buttons: {ScrollView: {container: /Rows, templateNode: BUTTON}, /Rows: }
            Template TEXT: {Label: , LocalizationText: {text: "{0}"}}
            Template BUTTON from TEXT: {UI_SCROLLNODE_CommonNodeUI+: {OnInitEvent: META_UI_NODE_ItemUseButton.Init}, META_UI_NODE_ItemUseButton+: {text: LocalizationText}}
            Template MORE: {META_UI_StorageExtendWindow: {hardValueSO: GOLD}}
            Template STASH: {META_UI_StashWindow: {groundStorageSO: GROUND}, META_UI_LocalStashWindow: {OnStashOpenEvent: META_UI_StashWindow.Init}}
            Template SIDE:
              META_UI_PANEL_AllUnitParametersShow:
              META_UI_PANEL_ItemsFilter: {categoryFiltersScrollView: ScrollView, categoriesSO: FOOD}
              ScrollView: {container: this, templateNode: BUTTON}
              META_UI_PANEL_PlayerStatusBar: {bar_HP: /Bar, text_HP: /Text, OnInitEvent: META_UI_PANEL_PlayerStatusBar.UpdateInfo()}
              /Bar: {Image: , BarFill: {fill: Image}}
              /Text from TEXT:
            Template NUMBER: {UI_NODE_CommonParameterNode: {text_ValueText: LocalizationText}, Label: , LocalizationText: {text: "{0}"}}
            """);
        // The field and the current unit are the same object, so what a test does to the field
        // also reaches code that asks for the current unit.
        Units.Instance.CurrentUnit = _player = new Unit(Asset<UnitSO>("PLAYER"), "PLAYER", register: true);
    }

    /// <summary>
    /// Creates a new object at each call and takes the component from its root, so two calls with
    /// the same template share no window.
    /// </summary>
    static T Make<T>(string template) where T : SceneComponent => Content.Get<Template>(template)!.Create().Get<T>()!;
    static string Text(SceneComponent window, string part) => window.Object.Find(part)!.Get<Label>()!.Text;

    /// <summary>
    /// Returns the first container of that kind in the bag after adding. If the bag held one
    /// before, that may be the older one, so the tests put each kind in once.
    /// </summary>
    ItemContainer Put(string kind, float amount)
    {
        _player.Storage.Add(Asset<ItemSO>(kind), amount);
        return _player.Storage.GetByType(Asset<ItemSO>(kind))[0];
    }

    /// <summary>
    /// Packs what an item window is told at Init: the stack, the way it is being looked at, and
    /// whose it is. The use type decides which buttons are offered.
    /// </summary>
    Structure About(ItemContainer stack, ItemUseType use)
    {
        var data = new Structure();
        data.Set(StructureKey.ITEM_CONTAINER, stack);
        data.Set(StructureKey.ITEM_USE_TYPE, use);
        data.Set(StructureKey.UNIT, _player);
        return data;
    }

    /// <summary>
    /// The texts are name, amount and tags joined by bars. A single sword shows a blank for its
    /// amount, and without a category only the separator is left of its tags. SELL appears only for
    /// the SELL use, WEAR is missing for STEW because no equipment entry names it, and READ_ONLY
    /// offers nothing.
    /// </summary>
    [Theory]
    [InlineData("STEW", 2.5f, ItemUseType.SELF_USE, "STEW|2.5|Food / ", "SPLIT")]
    [InlineData("SWORD", 1, ItemUseType.SELF_USE, "SWORD| | / ", "WEAR SPLIT")]
    [InlineData("SWORD", 1, ItemUseType.SELL, "SWORD| | / ", "SELL")]
    [InlineData("SWORD", 1, ItemUseType.READ_ONLY, "SWORD| | / ", "")]
    public void A_thing_is_described_and_offers_what_can_be_done_with_it_here(string kind, float amount, ItemUseType use, string texts, string buttons)
    {
        var window = Make<META_UI_ItemWindow>("ITEM");
        window.Init(About(Put(kind, amount), use));
        Assert.Equal(texts, $"{Text(window, "Name")}|{Text(window, "Amount")}|{Text(window, "Tags")}");
        Assert.Equal(buttons, string.Join(' ', window.Object.GetAllBelow<META_UI_NODE_ItemUseButton>().Select(button => button.Object.Get<Label>()!.Text)));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Three ways for a thing to vanish under an open window: subtracted from the bag, taken off
    /// the hand, or left behind when the save data is replaced. In each the window must first
    /// follow the amount and then hide itself.
    /// </summary>
    [Theory]
    [InlineData("taken out of the bag")]
    [InlineData("taken off")]
    [InlineData("of another save")]
    public void The_window_goes_with_its_thing_and_counts_what_is_left_of_it(string end)
    {
        var hand = _player.Equipment.Get(Asset<EquipmentSlotSO>("HAND"))!;
        var stack = Put(end == "taken off" ? "SWORD" : "STEW", 5);
        if (end == "taken off")
            hand.Set(stack, silent: false);
        var window = Make<META_UI_ItemWindow>("ITEM");
        // For the worn case the window gets what the slot holds after Set, not the stack that was
        // put into the bag, and the amount is changed on that same container.
        window.Init(About(end == "taken off" ? hand.Worn! : stack, ItemUseType.SELF_USE));
        (end == "taken off" ? hand.Worn! : stack).Amount = 4;
        // The window isn't told of the change by the test; one step of the world has to be enough
        // for the label to go from 5 to 4.
        World.Step();
        Assert.Equal((true, "4"), (window.Object.IsActive, Text(window, "Amount")));
        if (end == "taken off")
            hand.Unset(silent: false);
        else if (end == "of another save")
            PlayerData.ReinitSaveData(new());
        else
            _player.Storage.Subtract(stack);
        World.Step();
        Assert.False(window.Object.IsActive);
    }

    /// <summary>
    /// EGG is the item form of the unit DRAGON. While no such unit is registered the window shows
    /// the 70 HEALTH from the content; once one is registered with 90, the next Init must show the
    /// living unit's value.
    /// </summary>
    [Fact]
    public void A_pet_in_the_bag_shows_how_it_lives()
    {
        var (window, health) = (Make<META_UI_ItemWindow>("ITEM"), 0f);
        window.OnStatsInitEvent.Raised += stats => health = stats.GetBaseValue(Asset<BaseParameterSO>("HEALTH"));
        var egg = Put("EGG", 1);
        window.Init(About(egg, ItemUseType.SELF_USE));
        Assert.Equal(70, health);
        new Unit(Asset<UnitSO>("DRAGON"), "DRAGON", register: true).Stats.SetBase(BaseParameterType.HEALTH, 90);
        window.Init(About(egg, ItemUseType.SELF_USE));
        Assert.Equal(90, health);
    }

    [Fact]
    public void A_worn_thing_is_worth_less()
    {
        // The panel is added to a bare object without a template, as only its price event is of
        // interest.
        var (panel, price) = (SceneObject.Create("panel").Add<META_UI_PANEL_Inventory>(), 0ul);
        panel.OnSelectedEvent.Raised += data => price = data.Get<global::GAME.ITEMS.ECONOMY.PriceStruct>(StructureKey.PRICE)!.Price;
        var sword = Put("SWORD", 1);
        sword.Item.BrokeDurability(50);
        panel.InitPricePercent(0.5f);
        panel.OnSelectedItemCallback(sword);
        // The price is 80, halved for 50 of 100 DURABILITY left and halved again by the price
        // percent: 80 * 0.5 * 0.5 = 20. The assertion after it makes sure that the price in the
        // shared content is still 80.
        Assert.Equal(20ul, price);
        Assert.Equal(80ul, sword.ItemSO!.PriceStruct.Price);
    }

    /// <summary>
    /// A slot costs 100 GOLD here, so 99 is refused and 100 is spent down to 0. The chest then has
    /// 99 + 1 = 100 slots, and the third click says full rather than poor although no GOLD is left:
    /// the limit is asked about before the money.
    /// </summary>
    [Fact]
    public void Room_is_bought_slot_by_slot_up_to_a_limit_and_stays()
    {
        var (window, chest, told) = (Make<META_UI_StorageExtendWindow>("MORE"), new Unit(Asset<UnitSO>("CHEST"), "CHEST", register: true), "");
        window.OnCompleteEvent.Raised += () => told += "done ";
        window.OnFailEvent.Raised += () => told += "poor ";
        window.OnMaxReachedEvent.Raised += () => told += "full ";
        var data = new Structure();
        data.Set(StructureKey.RIGHT_UNIT, chest);
        window.Init(data);
        Asset<SavedValueSO>("GOLD").SavedValue.Value = 99;
        window.OnBuyStorageCellButtonClick();
        Asset<SavedValueSO>("GOLD").SavedValue.Value = 100;
        window.OnBuyStorageCellButtonClick();
        window.OnBuyStorageCellButtonClick();
        // Both recalculations run before the count is read, because a bought slot must survive the
        // stats being worked out again.
        chest.Equipment.Recalculate();
        chest.Recalculate(saveTempCurrent: true);
        Assert.Equal("poor done full ", told);
        Assert.Equal((100, 0), (chest.Storage.MaxStack, Asset<SavedValueSO>("GOLD").Value));
    }

    [Fact]
    public void A_hiding_place_keeps_its_things_and_without_one_the_stash_is_what_was_left_behind()
    {
        // Both windows sit on one object, and the template leads the opening event of the local
        // one into Init of the other. A click on the first therefore ends in the storage that the
        // second reports.
        var (hollow, shown) = (Make<META_UI_LocalStashWindow>("STASH"), default(Storage));
        var stash = hollow.Object.Get<META_UI_StashWindow>()!;
        stash.OnStashEvent.Raised += storage => shown = storage;
        var data = new Structure();
        data.Set(StructureKey.STORAGE_SO, Asset<StorageSO>("STUMP"));
        hollow.Init(data);
        hollow.OnStashButtonClick();
        Assert.Equal(("STUMP", 50), (shown!.ID, shown.MaxStack));
        shown.Add(Asset<ItemSO>("EGG"), 1);
        // Data without a storage makes the window fall back to the ground storage. It also
        // replaces what was captured, so the egg counted at the end can only come from opening
        // STUMP again.
        stash.Init(new Structure());
        Assert.Equal(MetaGameManager.MetaData.GroundStorage, shown);
        hollow.Init(data);
        hollow.OnStashButtonClick();
        Assert.Equal(1, shown!.Count);
    }

    /// <summary>
    /// PLAYER wears the sword plainly, while BEARER also hands DAMAGE from its equipment on to its
    /// own parameters. Both must show 5 + 10 = 15 and not 25, and the base value must remain 5.
    /// </summary>
    [Theory]
    [InlineData("PLAYER")]
    [InlineData("BEARER")]
    public void The_sheet_counts_what_is_worn_once(string kind)
    {
        var unit = new Unit(Asset<UnitSO>(kind));
        unit.Equipment.Get(Asset<EquipmentSlotSO>("HAND"))!.Set(new(Asset<ItemSO>("SWORD"), 1), silent: false);
        unit.Recalculate(saveTempCurrent: true);
        var (sheet, before, damage) = (Make<META_UI_PANEL_AllUnitParametersShow>("SIDE"), unit.Stats.GetBaseResultValue(BaseParameterType.HEALTH), 0f);
        sheet.OnStatsEvent.Raised += stats => damage = stats.GetBaseResultValue(Asset<BaseParameterSO>("DAMAGE"));
        sheet.Init(unit);
        // Called once more after Init to show that refreshing doesn't add the sword a second time.
        sheet.UpdateInfo();
        Assert.Equal((15, 5), (damage, unit.Stats.GetBaseValue(Asset<BaseParameterSO>("DAMAGE"))));
    }

    /// <summary>
    /// Each Init reports shut, even when the filter was open, and the next click opens it again.
    /// Hence two rounds of Init and click give shut, open, shut, open.
    /// </summary>
    [Fact]
    public void The_filter_knows_categories_and_is_closed_at_each_show()
    {
        var (filter, told, chosen) = (Make<META_UI_PANEL_ItemsFilter>("SIDE"), "", default(Predicate<ItemContainer>));
        filter.OnShowEvent.Raised += () => told += "open ";
        filter.OnHideEvent.Raised += () => told += "shut ";
        filter.OnFilterEvent.Raised += predicate => chosen = predicate;
        filter.Init();
        filter.OnShowHideFilterButtonClick();
        filter.Init();
        filter.OnShowHideFilterButtonClick();
        Assert.Equal("shut open shut open ", told);
        filter.OnFilterSelectCallbackAction(Asset<CategorySO>("FOOD"));
        // The filter hands out a predicate instead of a list, so it can be tried on any container:
        // STEW is FOOD and passes, EGG has no category and doesn't.
        Assert.Equal((true, false), (chosen!(Put("STEW", 1)), chosen(Put("EGG", 1))));
    }

    [Fact]
    public void The_bar_follows_the_health()
    {
        var bar = Make<META_UI_PANEL_PlayerStatusBar>("SIDE");
        bar.Init(_player);
        // Nothing is refreshed by hand after this; the bar listens to the stats and shows 50 / 200
        // = 0.25 at once.
        _player.Stats.SetCurrent(Asset<BaseParameterSO>("HEALTH"), 50);
        Assert.Equal((0.25f, "50/200"), (bar.Object.GetBelow<Image>()!.FillAmount, Text(bar, "Text")));
    }

    /// <summary>
    /// The lasting base and the temporary extra are shown apart, each with the postfix from the
    /// content. A negative extra isn't written out, so only the base of 10 is left.
    /// </summary>
    [Theory]
    [InlineData(5, "10% + 5%")]
    [InlineData(-5, "10%")]
    public void A_number_shows_what_comes_on_top(float extra, string text)
    {
        var stats = new Stats();
        var damage = Asset<BaseParameterSO>("DAMAGE");
        stats.AddBase(damage, 10);
        stats.AddTempBase(damage, extra);
        var row = Make<UI_NODE_CommonParameterNode>("NUMBER");
        // The stats hold a single parameter, so the first entry is the one under test.
        row.Init(stats.ToStructure(true)[0]);
        Assert.Equal(text, row.Object.Get<Label>()!.Text);
    }

    /// <summary>
    /// DURABILITY is marked to show its share, so the text is the current value over the whole. A
    /// whole of -1 is no real limit and is shown as a dash, while the current 5 stays.
    /// </summary>
    [Theory]
    [InlineData(60, "5/60")]
    [InlineData(-1, "5/–")]
    public void What_is_gathered_or_used_up_is_shown_as_a_share(float whole, string text)
    {
        var stats = new Stats();
        stats.AddBase(Asset<BaseParameterSO>("DURABILITY"), whole);
        stats.SetCurrent(Asset<BaseParameterSO>("DURABILITY"), 5);
        var row = Make<UI_NODE_CommonParameterNode>("NUMBER");
        row.Init(stats.ToStructure(true)[0]);
        Assert.Equal(text, row.Object.Get<Label>()!.Text);
    }
}
