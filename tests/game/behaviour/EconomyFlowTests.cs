/*
 * Runs small graphs of steps about storages, adverts, statistics, premium packs and analytics in a
 * tiny written world, and checks what they leave behind. A test calls Play to load the world with
 * its graph and to set a player, fills the storages or the blackboard _data, and then calls Run,
 * which binds a fresh copy of the graph and executes it. Play has to come first, as Stack and
 * Asset look up loaded content by its key. The letters in Said show how far a graph went.
 */
using ENGINE;
using GAME.CORE.SAVES;
using GAME.CORE.SERVICES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.PREMIUM;
using GAME.META;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

/// <summary>The steps that deal with things, money and what is reported of them.</summary>
public class EconomyFlowTests : FlowTest
{
    /// <summary>
    /// Notes down as text what analytics sends, so that a test can compare whole reports; payments
    /// and the key are dropped.
    /// </summary>
    sealed class Service : IEventAnalyticsService
    {
        public readonly List<string> Sent = [];

        public void Initialise(string key) { }
        public void CustomEvent(string eventName, IReadOnlyDictionary<string, object> parameters) => Sent.Add($"{eventName} {parameters.Single().Key} {parameters.Single().Value}");
        public void RealPayment(string orderID, double price, string productID, string currency) { }
        public void VirtualPayment(string purchaseID, string purchaseType, int amount, IReadOnlyDictionary<string, int> resources) { }
        /// <summary>
        /// Arrays are left out, but an empty name or value still leaves its space, hence the two
        /// spaces in "level up:  4".
        /// </summary>
        public void Report(string kind, string name, IReadOnlyDictionary<string, object?> parameters) => Sent.Add($"{kind}: {name} {string.Join(' ', parameters.Values.Where(value => value is not Array))}");
    }

    /// <summary>
    /// The player has 2 slots and a stack of PELT ends at 10, so the bag holds 20 pelts at most.
    /// The empty line at the end keeps a line break, which puts the graph added by Play on its own
    /// line.
    /// </summary>
    const string World = """
        BaseParameterSO: [HEALTH, ENERGY, STORAGE_SLOT]
        SavedValueSO: {COINS: {initValue: 50}}
        ItemSO: {PELT: {maxStack: 10, priceStruct: {currency: {COINS: 10}}}, POTION: , BREAD: , CROWN: {priceStruct: {currency: {COINS: 2000000000}}}}
        UnitSO WANDERER: {parameters: {STORAGE_SLOT: 2, HEALTH: 100, ENERGY: 0}}
        StorageSO: {GROUND: {register: true}, CHEST: {register: true}}
        MetaGameSO META: {data: {groundStorageSO: GROUND}}
        StatisticsSO: [HIDES]
        PremiumShopItemSO PACK: {isOffer: true, offerTime: 90}
        GB_Node_DEBUG_ShowLog _SAY: {text: s}

        """;

    void Play(string steps)
    {
        Fill($"{World}GameBehaviourSO FLOW: {{rootNode: {steps}}}");
        Units.Instance.CurrentUnit ??= new Unit(Asset<UnitSO>("WANDERER"), "PLAYER", register: true);
    }

    static Unit Me => Units.Instance.CurrentUnit!;
    static string In(Storage storage) => string.Join(", ", storage.Items.Select(stack => $"{stack.SOID} {stack.Amount}"));
    ItemContainer Stack(string key, float amount) => new(Asset<ItemSO>(key), amount);

    /// <summary>
    /// The bag starts with 13 pelts as 10 and 3. In the first case 12 more come: 7 fill the second
    /// stack and 5 go to the ground. In the second the ground gives up its 3 though 12 are asked
    /// for, and the graph goes on. In the third the blackboard has been given no storage, so
    /// nothing moves and the graph stops.
    /// </summary>
    [Theory]
    [InlineData("storageFromType: FROM_STORAGE_ID", "PELT 10, PELT 10", "PELT 5", "s")]
    [InlineData("storageFromType: FROM_STORAGE_SO, storageSO: GROUND, addRemoveType: REMOVE", "PELT 10, PELT 3", "", "s")]
    [InlineData("storageFromType: FROM_PARAMETER", "PELT 10, PELT 3", "PELT 3", "")]
    public void A_stack_goes_into_a_storage_and_what_has_no_room_into_the_next(string settings, string bag, string ground, string said)
    {
        Play($"[STORAGE_AddSubtractitemToStorage: {{{settings}}}, DEBUG_ShowLog from _SAY: ]");
        Me.Storage.Add(Stack("PELT", 13));
        if (ground != "PELT 5")
            MetaGameManager.MetaData.GroundStorage!.Add(Stack("PELT", 3));
        _data.Set("ITEM_STORAGE_1", Stack("PELT", 12));
        Run("FLOW");
        Assert.Equal((bag, ground, said), (In(Me.Storage), In(MetaGameManager.MetaData.GroundStorage!), Said));
    }

    [Fact]
    public void A_watched_storage_tells_what_has_moved_and_is_watched_once()
    {
        Play("{watch: [STORAGE_OnStorageEvent: {onExecuteNextType: ON_SUBTRACT, storageSO: CHEST}, DEBUG_ShowLog from _SAY: ], clear: [STORAGE_ClearStorage: {storageSO: CHEST}]}");
        var chest = Asset<StorageSO>("CHEST").GetStorage();
        chest.Add(Stack("PELT", 5));
        var flow = Run("FLOW");
        // A second pass must not add a second watch, or the subtraction below would say "ss". Both
        // passes also clear the chest, which does not count as a subtraction.
        flow.Execute();
        Assert.Equal(0, chest.Count);
        chest.Add(Stack("PELT", 3));
        Assert.Equal(("", 3), (Said, _data.Get<ItemContainer>("ADD_ITEM_CONTAINER")!.Amount));
        chest.Subtract(Stack("PELT", 2));
        Assert.Equal(("s", 2), (Said, _data.Get<ItemContainer>("SUBTRACT_ITEM_CONTAINER")!.Amount));
        // A new save brings its own chest. The watch moves over to that one, so the old object is
        // no longer heard.
        PlayerData.ReinitSaveData(new());
        chest.Subtract(Stack("PELT", 1));
        Assert.Equal("s", Said);
        chest = Asset<StorageSO>("CHEST").GetStorage();
        chest.Add(Stack("PELT", 3));
        chest.Subtract(Stack("PELT", 1));
        Assert.Equal("ss", Said);
        flow.Dispose();
        chest.Subtract(Stack("PELT", 1));
        Assert.Equal("ss", Said);
    }

    /// <summary>
    /// A health of 20 out of 100 is under both 0.3 and 0.6, and BREAD is given; 50 is under 0.6
    /// alone. ENERGY has a maximum of 0 and must not count as running short, or PELT would be
    /// offered.
    /// </summary>
    [Theory]
    [InlineData(20, "BREAD")]
    [InlineData(50, "POTION")]
    [InlineData(100, null)]
    public void An_advert_offers_what_the_player_runs_short_of(float health, string? offered)
    {
        Play("[ADS_SetRewardItemByLogic: {parametersADSrewards: [{baseParameterSO: ENERGY, genereatedItem: PELT, percentValue: 1}, {baseParameterSO: HEALTH, genereatedItem: BREAD, percentValue: 0.3}, {baseParameterSO: HEALTH, genereatedItem: POTION, percentValue: 0.6}]}, DEBUG_ShowLog from _SAY: ]");
        Me.Stats.SetCurrent(BaseParameterType.HEALTH, health);
        Run("FLOW");
        Assert.Equal((offered, offered is null ? "" : "s"), (_data.Get<ItemContainer>("ITEM_CONTAINER")?.SOID, Said));
    }

    /// <summary>
    /// The 30 comes from the step before: three stacks at a price of 10 with the null passed over.
    /// Amounts do not count, or it would be 130.
    /// </summary>
    [Theory]
    [InlineData("", "EVENT PARAM 1")]
    [InlineData("valueFromParameter: true", "EVENT PARAM 30")]
    [InlineData("sendEventType: STRING", "EVENT PARAM VALUE")]
    [InlineData("eventName: COINS, paramName: WOLVES, sendEventType: CURRENCY_ACCURAL, accrualType: BOUGHT, value: 7", "currency accrual: COINS 7 WOLVES BOUGHT")]
    [InlineData("eventName: COINS, sendEventType: CURRENCY_BALANCE, value: 9", "current balance: COINS 9")]
    [InlineData("sendEventType: PROGRESS_START", "progression start: EVENT ")]
    [InlineData("sendEventType: PROGRESS_FINISH", "progression finish: EVENT 0 True")]
    [InlineData("sendEventType: LEVEL_UP", "level up:  4")]
    public void Each_kind_of_report_arrives_with_its_name_and_value(string settings, string sent)
    {
        var service = new Service();
        AnalyticsServices.Second = service;
        Play($"[ANALYTICS_ItemDropListAnalys: , EVENTANALYTICS_SendAnalyticData: {{{settings}}}, DEBUG_ShowLog from _SAY: ]");
        _data.Set("ITEM_DROP_LIST", new List<ItemContainer?> { Stack("PELT", 1), Stack("PELT", 9), Stack("PELT", 3), null });
        _data.Set("WORLD_UNIT_LEVEL_UP_DATA_1", new EVENT_OnUnitLevelUp(Me, new(), 4));
        Run("FLOW");
        // Without a manager the graph goes on but nothing is sent, and the single line after the
        // second run shows that the first report was not kept for later.
        Assert.Equal((0, "s"), (service.Sent.Count, Said));
        SceneObject.Create("analytics").Add<EventAnalyticsManager>().Init();
        Run("FLOW");
        Assert.Equal([sent], service.Sent);
    }

    [Fact]
    public void The_dearest_spoils_are_worth_as_much_as_a_number_holds()
    {
        Play("[ANALYTICS_ItemDropListAnalys: ]");
        // Two crowns make 4000000000, more than an int holds, so the sum has to stop at 2147483647
        // and not wrap round below zero.
        _data.Set("ITEM_DROP_LIST", new List<ItemContainer?> { Stack("CROWN", 1), Stack("CROWN", 1) });
        Run("FLOW");
        Assert.Equal(int.MaxValue, _data.Get<int>("ANALYS_VALUE_DATA"));
    }

    [Fact]
    public void Time_is_counted_from_when_the_graph_was_bound()
    {
        // The TIME step is reached after 12 seconds and adds those 12, where counting from its own
        // start would add 0. The last step adds 100.
        Play("[LOGIC_Wait: {time: 12}, STATISTICS_AddStatistics: {statisticsSO: HIDES, statisticType: TIME}, STATISTICS_AddStatistics: {statisticsSO: HIDES, value: 100}]");
        Run("FLOW");
        // The engine's World is named in full because the constant of this class hides it.
        ENGINE.World.Run(13);
        Assert.Equal(112, Statistics.Get(Asset<StatisticsSO>("HIDES"))!.Value, 0.1f);
    }

    [Fact]
    public void Packs_are_known_by_what_was_offered_and_what_was_bought()
    {
        // The first run says n, as nothing is offered or bought. The second says o and b but no n,
        // after the offer and the purchase have been through a save and a load.
        Play("{offer: [PREMIUMITEMS_HasPremiumOffer: {premiumShopItemSO: PACK}, DEBUG_ShowLog: {text: o}], none: [PREMIUMITEMS_HasPurchasedItem: {premiumShopItemSO: PACK, reverse: true}, DEBUG_ShowLog: {text: n}], any: [PREMIUMITEMS_HasPurchases: , PREMIUMITEMS_SetPremiumShopItemToParameter: {premiumShopItemSO: PACK}, DEBUG_ShowLog: {text: b}]}");
        var pack = Asset<PremiumShopItemSO>("PACK");
        Run("FLOW");
        PremiumOffers.Instance.Add(pack);
        PremiumItems.Instance.Add(pack, null, serverSync: false);
        PlayerData.SaveData();
        PlayerData.LoadData();
        Run("FLOW");
        Assert.Equal(("nob", pack), (Said, _data.Get("PREMIUM_ITEM")));
    }
}
