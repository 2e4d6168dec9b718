using ENGINE;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.SERVICES;
using GAME.CORE.STATE;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.PREMIUM;
using GAME.META;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

public class QuestActionTests : PlayerQuestTest
{
    /// <summary>Caps differ from each other. Three were asked for, and three go, also after a reload.</summary>
    [Fact]
    public void Takes_exactly_what_was_asked_for()
    {
        Take($$"""
            [PLAYER_HasItemInInventory: {generatedItemList: {CAP: 3, HERB: 2..4} }, QUESTS_SavePoint there: , EVENTS_ExternalEvent: {questEventSO: BELL},
             PLAYER_AddRemoveItems: {addRemoveType: REMOVE, storageID: PLAYER, itemsFromParameter: true}, {{A}}]
            """);
        for (var i = 0; i < 4; i++)
            _hero.Storage.Add(Item("CAP"), 1);
        _hero.Storage.Add(Item("HERB"), 5);
        SaveAndLoad();
        var herbs = List.Single().Data.Get<List<ItemContainer>>("INVENTORY_ITEM_LIST_1")![1].Amount;
        Ring();
        var bag = Units.Instance.CurrentUnit!.Storage;
        Assert.Equal((1, 5 - herbs, "a"), (bag.GetAmount(Item("CAP")), bag.GetAmount(Item("HERB")), Said));
    }

    [Fact]
    public void What_has_no_room_in_the_bag_waits_on_the_ground()
    {
        Take("[EVENTS_ExternalEvent: {questEventSO: BELL}, PLAYER_AddRemoveItems: {storageID: PLAYER, generatedItems: {HERB: 8}}]");
        _hero.Storage.BaseStack = 1;
        _hero.Storage.SetMaxStack(0);
        Ring();
        Assert.Equal((5, 3), (_hero.Storage.GetAmount(Item("HERB")), MetaGameManager.MetaData.GroundStorage!.GetAmount(Item("HERB"))));
    }

    [Theory]
    [InlineData("equipmentActionType: SET, generatedItemSO: HAT", "HAT", 1)]
    [InlineData("equipmentActionType: UNSET", null, 1)]
    [InlineData("", null, 0)]
    [InlineData("equipmentActionType: SET, generatedItemSO: HERB", "CAP", 0)]
    public void What_is_taken_off_is_kept_unless_it_is_to_be_gone(string fields, string? worn, int kept)
    {
        Take($"[EVENTS_ExternalEvent: {{questEventSO: BELL}}, PLAYER_UnitEquipment: {{equipmentSlotSO: HEAD, {fields}}}, {A}]");
        PutOn("CAP");
        Ring();
        Assert.Equal((worn, kept, "a"), (Head.Worn?.SOID, _hero.Storage.GetAmount(Item("CAP")), Said));
    }

    [Fact]
    public void Numbers_buffs_and_states_change()
    {
        Take("""
            {things: [PLAYER_ChangeStorageItemParameters: {storageID: PLAYER, itemSO: CAP, statsChanger: {source_baseParameterSO: STRENGTH, mathAction: SET, recieverValueType: VALUE, recieverValue: 12}}, EVENTS_ExternalEvent change: {questEventSO: BELL}, LOGIC_GoTo: {nodeID: again}],
             again: [PLAYER_ChangeUnitParameter again: {parameterGetter: UNIT STRENGTH, mathOperationType: ADD, valueGetter: 3}, PLAYER_AddRemoveState: {objectStateSO: DIZZY}, PLAYER_AddExpirience: {expirience: 5}, SPECIALIZATION_SetSpecializationParameter: {specializationSO: SMITH, baseParameterValueType: CURRENT, generatedBaseParameter: {baseParameterSO: STRENGTH, value: 8}}],
             tagged: [EVENTS_ExternalEvent: {questEventSO: HORN}, PLAYER_AddRemoveBuff: {tagsSO: HERO, buffDebuffSO: BRAVE}, PLAYER_SetParameterValue: {tagsSO: HERO, parameterValueTypes: [BASE, CURRENT], parameters: {HEALTH: 20}}]}
            """, "BuffDebuffSO BRAVE:");
        Assert.Equal(7, _hero.Stats.GetCurrentValue(Asset<BaseParameterSO>("STRENGTH")));
        Assert.Equal(5, _hero.Stats.GetCurrentValue(BaseParameterType.EXPIRIENCE));
        Assert.True(_hero.States.Has(Asset<ObjectStateSO>("DIZZY")));
        Assert.Equal(8, _hero.Specializations.Get(Asset<SpecializationSO>("SMITH"))!.Stats.GetCurrentValue(Asset<BaseParameterSO>("STRENGTH")));
        _hero.SceneObject!.Add<TagObject>().Init(Asset<TagSO>("HERO"));
        Ring("HORN");
        Assert.Equal((20, 20), (_hero.Stats.GetBaseValue(BaseParameterType.HEALTH), _hero.Stats.GetCurrentValue(BaseParameterType.HEALTH)));
        Assert.True(_hero.BuffsDebuffs.Has(Asset<BuffDebuffSO>("BRAVE")));
    }

    [Fact]
    public void Slots_recipes_settings_and_storages_are_set_and_cleared()
    {
        Take($$"""
            [EVENTS_ExternalEvent: {questEventSO: BELL},
             FASTSLOTS_AddSlots: {slotsGetter: UNIT STRENGTH, fastSlotsSO: QUICK}, FASTSLOTS_AddRemoveItemToFastSlotFromInventory: {fastSlotsSO: QUICK, slotIndex: 3, itemSO: HERB},
             SETTINGS_SetSettingValue: {ID: HINTS, valueType: INT, intValue: 3}, {{A}}, EVENTS_ExternalEvent: {questEventSO: BELL},
             CRAFT_ClearAllRecipes: {craftSchemeStorageSO: BOOK}, FASTSLOTS_ClearAll: {fastSlotsSO: QUICK}, PLAYER_ClearStorage: {storageID: PLAYER},
             FASTSLOTS_AddRemoveItemToFastSlotFromInventory: {setUnsetType: UNSET, fastSlotsSO: QUICK}, {{B}}]
            """, "FastSlotsSO: [QUICK]\nCraftSchemeStorageSO BOOK: {register: true}\nCraftSO HEARTH:\nGroupSO: [ALL]\nCraftSchemeSO SOUP: {groupSO: ALL, craftSO: HEARTH, inputItems: HERB, outputItems: HERB}");
        var (slots, book) = (FastSlots.Get(Asset<FastSlotsSO>("QUICK")), Asset<CraftSchemeStorageSO>("BOOK").Storage);
        _hero.Storage.Add(Item("HERB"), 1);
        book.Add(Asset<CraftSchemeSO>("SOUP"));
        Ring();
        Assert.Equal(("a", 4, "HERB", 3), (Said, slots.Items.Count, slots.Items[3].ItemContainer?.SOID, PlayerData.Settings.GetValue<int>("HINTS")));
        Ring();
        Assert.Equal((0, 0, 0), (slots.Items.Count, book.Items.Count, _hero.Storage.Count));
        Assert.Contains(Errors, error => error.Contains("No slot index 0"));
        Assert.Equal("a", Said);
    }

    [Fact]
    public void A_running_graph_gets_values_of_the_quest()
    {
        Take($$"""
            [EVENTS_ExternalEvent: {questEventSO: BELL}, PREMIUMITEMS_SetPremiumShopItem: {premiumShopItemSO: PACK}, GAMEBEHAVIOUR_ParametersSend: {tag_GB_SO: HERO, keyToKeyExchnage: {PREMIUM_ITEM: OFFER, NOTHING: OLD} }, {{A}}]
            """, "PremiumShopItemSO PACK:\nGameBehaviourSO FLOW: {rootNode: [LOGIC_Wait: ]}");
        var runner = SceneObject.Create("Flow").Add<GameBehaviourTree>();
        runner.Object.Add<TagObject>().Init(Asset<TagSO>("HERO"));
        runner.Init(Asset<GameBehaviourSO>("FLOW"));
        runner.Data!.Set("OLD", 1);
        Ring();
        Assert.Equal((Asset<PremiumShopItemSO>("PACK"), null, "a"), (runner.Data.Get("OFFER"), runner.Data.Get("OLD"), Said));
    }

    /// <summary>Whoever looks into the journal on this device finds it there.</summary>
    [Theory]
    [InlineData("EVENTANALYTICS_SendAnalyticData: {eventName: WOLVES, paramName: DEAD, value: 4}", "custom-events", "\"kind\":\"event\",\"name\":\"WOLVES\",\"parameters\":{\"DEAD\":4}")]
    [InlineData("EVENTANALYTICS_SendAnalyticData: {sendEventType: STRING, eventName: WOLVES, paramName: DEAD, valueString: all}", "custom-events", "{\"DEAD\":\"all\"}")]
    [InlineData("EVENTANALYTICS_SendAnalyticData: {sendEventType: CURRENCY_ACCURAL, eventName: COINS, paramName: WOLVES, value: 7}", "custom-events", "\"name\":\"COINS\",\"parameters\":{\"amount\":7,\"source\":\"WOLVES\"")]
    [InlineData("EVENTANALYTICS_SendAnalyticData: {sendEventType: PROGRESS_FINISH, eventName: ROAD}", "custom-events", "\"successful\":true")]
    public void Reports_reach_the_journal(string step, string file, string expected)
    {
        SceneObject.Create("Analytics").Add<EventAnalyticsManager>().Init();
        Take($"[EVENTANALYTICS_EnableDisableAnalytic: {{enableDisableType: DISABLE}}, {step}, {A}]");
        EventFile.Finish();
        Assert.Contains(expected, File.ReadAllText(Path.Combine(App.DataFolder, "analytics", file + ".jsonl")));
        Assert.Equal("a", Said);
    }

    [Fact]
    public void Counts_reach_the_statistics_and_wait_for_the_server()
    {
        var named = new List<string>();
        GameEventsSystem.AddListener<EVENT_Analitycs>(sent => named.Add($"{sent.eventName} {sent.valueInt}"));
        Take("""
            [LOGIC_SetSimpleParameterValue: {simpleParameterType: FLOAT, saveID: BLOWS, valueFloat: 2.9}, STATISTICS_SetStatistics: {statisticsSO: BLOWS, valueFromType: SAVE, saveID: BLOWS},
             STATISTICS_SetNetworkEvent: {questIDAsEventName: true, fromParameter: true, saveID: BLOWS}, ANALYTICS_SendAnalyticsEvent: , ANALYTICS_SendAnalyticsEvent: {eventParamNameType: TEXT, text: TOLD, value: 3}, LEADERBOARD_SendPlayerData: {leaderboardSO: WOLVES}, DEBUG_ShowConsoleMessage: {text: a}]
            """, "StatisticsSO: [BLOWS]\nLeaderboardSO: [WOLVES]");
        Assert.Equal("", Said);
        var waiting = PlayerData.NetData.NetworkGameEvents.Items.Single();
        Assert.Equal(("Q", "EVENT_PARAMETER", 2), (waiting.eventName, waiting.eventParameter, waiting.eventValue));
        Assert.Equal(2.9f, Statistics.Get(Asset<StatisticsSO>("BLOWS"))!.Value);
        Assert.Equal(["Q 1", "TOLD 3"], named);
    }
}
