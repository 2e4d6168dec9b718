/*
 * Checks how the repair handler brings a save made under old content into line with changed
 * content. Two versions of one small world come from a shared template, and Repair makes the whole
 * round: it fills a save under the first version, writes it out, loads the second version, reads
 * the save back and runs the handler with switches given as text. The tests then read the game's
 * state through short lookups that search anew at each use, so the same names serve before the
 * save and after the repair.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.MODEL;
using GAME.LEVELS;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.META;

/// <summary>What each repair does with a save that was made before the content became what it is.</summary>
public class SaveRepairTests : WorldTest
{
    /// <summary>Everything that one version may have and the next change.</summary>
    static string World(string individual, string calling, string recipe, string levelParameters, string propertys) => $$$"""
        BaseParameterSO: [HEALTH, LEVEL, EXPIRIENCE, STORAGE_SLOT, SLASH_DAMAGE, WEIGHT, ARMOR]
        PropertySO: [STEEL]
        KeyPointSO: {OLD: {index: 3}, NEW: {index: 4}, NEXT: {index: 5}, START: {index: 6}, END: {index: 7}, TOLD: {index: 8}}
        LevelSO _LEVEL: {parameters: {{{levelParameters}}}}
        LevelSO from _LEVEL: {CAMP: {defaultState: OPENED}, QUARRY: {defaultState: CLOSED}}
        ItemSO: {SWORD: {propertys: {{{propertys}}}}{{{individual}}}}
        EquipmentSlotSO HAND: {calculateInTotal: true}
        EquipmentItemSO SWORD: {itemSO: SWORD, equipmentSlotSO: HAND}
        EquipmentGeneratorSO ARMED: {equipmentData: {HAND: SWORD}}
        SpecializationSO SMITH: {parameters: {{{calling}}}, levels: [{level: 1, expirience: 5}]}
        UnitSO: {HERO: {parameters: {STORAGE_SLOT: 9}, specializations: SMITH, equipmentGeneratorSO: ARMED}, TRADER: {parameters: {STORAGE_SLOT: 9}, equipmentGeneratorSO: ARMED}, MARTA: }
        TradingGoodsSO GOODS: {unitsSO: TRADER, tradingGoods: [{tradingGoods: SWORD}]}
        QuestsSO: [ROAD]
        Template RUNNER: {QuestTree: }
        QuestSO _Q: {prefab: RUNNER, rootNode: [QUESTS_SavePoint asked: ]}
        CraftSO: [FORGE]
        GroupSO: [ALL]
        CraftSchemeStorageSO BOOK: {register: true}
        CraftSchemeSO BLADE: {craftSO: FORGE, groupSO: ALL, outputItems: SWORD, parameters: {{{recipe}}}}

        """;

    /// <summary>
    /// Defines what _after lacks: the item GONE with its equipment entry and recipe, and the quest
    /// LAMPS. The first argument, ", GONE: ", puts a second item beside SWORD in the same ItemSO
    /// map.
    /// </summary>
    static readonly string _before = "EquipmentItemSO GONE: {itemSO: GONE, equipmentSlotSO: HAND}\nCraftSchemeSO GONE: {craftSO: FORGE, groupSO: ALL, outputItems: GONE}\n" + World(", GONE: ", "{LEVEL: 1, EXPIRIENCE: 0, WEIGHT: 3}", "{WEIGHT: 1}", "{HEALTH: 1}", "[]") + "QuestSO from _Q: {LAMPS: }\n";
    /// <summary>
    /// The calling swaps WEIGHT for ARMOR 9, the recipe's WEIGHT goes from 1 to 2, the levels'
    /// HEALTH from 1 to 5, and SWORD gains STEEL. Each number differs from _before, so a test can
    /// tell a value of today from one left over in the save.
    /// </summary>
    static readonly string _after = World("", "{LEVEL: 1, EXPIRIENCE: 0, ARMOR: 9}", "{WEIGHT: 2}", "{HEALTH: 5}", "STEEL") + "QuestSO from _Q: {LANTERNS: }\n";

    static Unit Hero => Unit.Get("PLAYER")!;
    static Unit Trader => Unit.Get("TRADER")!;
    static Quest Quest => Quests.Get(Asset<QuestsSO>("ROAD")).Single();
    /// <summary>
    /// Single throws while the book still holds both recipes, so this can be read only after the
    /// repair that drops GONE.
    /// </summary>
    static CraftScheme Blade => Asset<CraftSchemeStorageSO>("BOOK").Storage.Items.Single();
    static Level Level(string ID) => Levels.Get(Asset<LevelSO>(ID))!;
    static bool Has(string point) => Asset<KeyPointSO>(point).KeyPointExist();
    static float Of(Stats stats, string parameter) => stats.GetBaseValue(Asset<BaseParameterSO>(parameter));

    /// <summary>The save as the version before left it, loaded by today's, and repaired.</summary>
    static void Repair(string settings, Action? more = null)
    {
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        GameLog.Init(GameLogType.FULL);
        Written.Load(_before);
        PlayerData.ReinitSaveData(new());
        Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("HERO"), "PLAYER", register: true);
        Hero.Storage.Add(Asset<ItemSO>("SWORD"), 1);
        Hero.Storage.Add(Asset<ItemSO>("GONE"), 4);
        // The content starts the calling at level 1, so a 4 after the repair can only be the
        // player's own progress.
        Hero.Specializations.Items[0].Stats.SetBase(BaseParameterType.LEVEL, 4);
        new Unit(Asset<UnitSO>("TRADER"), "TRADER", register: true).Storage.Add(Asset<ItemSO>("SWORD"), 1);
        // Puts GONE in the place of the sword that ARMED gives, so the trader wears an item that
        // today's content does not define; repairStorages has to empty this slot.
        Trader.Equipment.Slots[0].Set(new(Asset<ItemSO>("GONE"), 1), silent: true);
        Asset<KeyPointSO>("OLD").SaveKeyPoint();
        Asset<KeyPointSO>("START").SaveKeyPoint();
        Levels.Instance.Current = Level("CAMP");
        _ = Level("QUARRY");
        // The save point has the name of the node in _Q's tree, which both LAMPS and LANTERNS
        // inherit, so it still means something after the quest is renamed.
        var quest = new Quest(Asset<QuestSO>("LAMPS"), "Q") { QuestGiver = new(Asset<UnitSO>("MARTA")), LastSavePointGUID = "asked" };
        Quests.Get(Asset<QuestsSO>("ROAD")).Add(quest);
        var forge = new Craft(Asset<CraftSO>("FORGE"), "FORGE", register: true).ProductionLines;
        // Two production lines, of which the second works on a recipe that will be missing. After
        // the craft repair the first must hold the very scheme that is in the book and the second
        // must hold null.
        foreach (var recipe in new[] { "BLADE", "GONE" })
            forge.Add().CraftScheme = Asset<CraftSchemeStorageSO>("BOOK").Storage.Add(Asset<CraftSchemeSO>(recipe));
        QuestsInfo.Instance.AddCompleted("MAIN_2_1");
        // An old version is stamped on the save so that the check for App.Version below proves the
        // handler wrote it.
        PlayerData.Data.GameVersion = "0.0.9";
        // Runs before the save is written, so what a test changes here goes through the file like
        // the rest.
        more?.Invoke();
        PlayerData.SaveData();
        // The content must change between saving and loading, for that is what makes the save out
        // of date. The doubled braces leave single ones in the text: "repairItems: true" becomes
        // {SaveDataReglamentOperationHandler: {repairItems: true}}.
        Written.Load(_after + $"Template REPAIR: {{SaveDataReglamentOperationHandler: {{{settings}}}}}");
        PlayerData.LoadData();
        Content.Get<Template>("REPAIR")!.Create<SaveDataReglamentOperationHandler>().Invoke();
        Assert.Equal(App.Version, PlayerData.Data.GameVersion);
        Assert.Empty(Errors);
    }

    [Fact]
    public void With_every_switch_off_only_the_version_the_guest_and_the_log_are_new()
    {
        // The profile starts as a synchronized one with an address, so that isGuest is seen to be
        // set by the handler.
        Repair("", () => (PlayerData.Data.ServerProfile.isServerSynchronized, PlayerData.Data.ServerProfile.email) = (true, "guest12@far.camp"));
        // SkipWhile drops all that was logged before the first dashed heading, and the filter
        // keeps only headings and quest lines. The quest is still logged as LAMPS, since no
        // renaming was asked for.
        Assert.Equal(["----------REGLAMENT SAVE DATA--------------", "----------REPAIR KEY POINTS--------------", "----------REPAIR QUESTS--------------", "Quest SOID: LAMPS"],
            Log.Recent.Select(line => line.Text).SkipWhile(text => !text.StartsWith("---")).Where(text => text.StartsWith("---") || text.StartsWith("Quest")));
        Assert.True(PlayerData.Data.ServerProfile.isGuest);
        // The player keeps two entries, SWORD and GONE, though GONE is no longer defined: without
        // repairStorages nothing is cleared away.
        Assert.Equal(("CAMP", 1, 2), (Levels.Instance.Current?.ID, Trader.Storage.Count, Hero.Storage.Count));
    }

    /// <summary>
    /// Each row gives the switches, a reading taken after the repair, and its expected result. The
    /// reading is a delegate because no world exists yet when the rows are made. Some rows settle
    /// an order or a condition: NEW is both removed and added and ends up present; NEXT is added
    /// while END is missing but not when the end point is OLD, which the save has; TOLD is held
    /// back when questIDNotExist names the quest that is there. The calling ends with three base
    /// parameters, so the old WEIGHT is gone.
    /// </summary>
    public static readonly TheoryData<string, Func<object?>, object?> Repairs = new()
    {
        { "clearTradersGoods: true, tradingGoodsSO: GOODS", () => (Trader.Storage.Count, Hero.Storage.Count), (0, 2) },
        { "removeKeyPointsSO: [OLD, NEW], addKeyPointsSO: NEW", () => (Has("OLD"), Has("NEW")), (false, true) },
        { "teleportToLevelSO: QUARRY", () => (Levels.Instance.Current?.ID, Levels.Instance.NextSO?.ID), ("QUARRY", "QUARRY") },
        { "repairQuestsSOID: {LAMPS: LANTERNS}", () => (Quest.SOID, Quest.LastSavePointGUID), ("LANTERNS", "asked") },
        { "repairQuestsSOID: {LAMPS: LANTERNS}, repairQuestsSO: LANTERNS", () => (Quest.SOID, Quest.LastSavePointGUID), ("LANTERNS", "") },
        { "repairLevels: true, repairLevelData: {CAMP: COMPLETE, QUARRY: OPENED}", () => (Level("CAMP").state, Level("QUARRY").state, Of(Level("CAMP").Stats, "HEALTH")), (LevelSO.LevelState.COMPLETE, LevelSO.LevelState.CLOSED, 5f) },
        { "repairStorages: true", () => (Hero.Storage.Items.Single().SOID, Trader.Equipment.Slots[0].IsEmpty), ("SWORD", true) },
        { "repairSpecializations: true", () => (Of(Hero.Specializations.Items[0].Stats, "LEVEL"), Of(Hero.Specializations.Items[0].Stats, "ARMOR"), Hero.Specializations.Items[0].Stats.Base.Items.Count), (4f, 9f, 3) },
        { "repairEvents: true, conditionPointsSO: START, eventPointsSO: NEXT, endEventPointsSO: END", () => Has("NEXT"), true },
        { "repairEvents: true, conditionPointsSO: START, eventPointsSO: NEXT, endEventPointsSO: OLD", () => Has("NEXT"), false },
        { "repairQuestEvents: true, mainQuestsSO: ROAD, questEventsRepairDatas: [{addQuestKeyPointsSO: TOLD}]", () => Has("TOLD"), true },
        { "repairQuestEvents: true, mainQuestsSO: ROAD, questEventsRepairDatas: [{questIDNotExist: LAMPS, addQuestKeyPointsSO: TOLD}]", () => Has("TOLD"), false },
        { "repairCraftSchemes: true, craftSchemeStorageSO: BOOK", () => (Of(Blade.Stats, "WEIGHT"), Craft.Get("FORGE")!.ProductionLines.Items.Select(line => line.CraftScheme).SequenceEqual([Blade, null])), (2f, true) },
        { "repairItems: true", () => new[] { Hero.Storage.Items[0], Trader.Storage.Items[0], Hero.Equipment.Slots[0].Worn! }.All(stack => stack.HasProperty(Asset<PropertySO>("STEEL"))), true },
    };

    /// <summary>
    /// The rows hold delegates, which the test runner cannot serialize, so they are enumerated when
    /// the test runs and not at discovery.
    /// </summary>
    [Theory, MemberData(nameof(Repairs), DisableDiscoveryEnumeration = true)]
    public void Each_repair_mends_what_it_says(string settings, Func<object?> found, object? expected)
    {
        Repair(settings);
        Assert.Equal(expected, found());
    }

    [Fact]
    public void A_new_identity_keeps_all_that_is_in_the_save()
    {
        var userID = "";
        // The ID is noted under the old content just before saving, as the handler replaces it.
        Repair("createNewFiles: true", () => userID = PlayerData.Data.UserID);
        Assert.NotEqual(userID, PlayerData.Data.UserID);
        Assert.Equal((true, 2), (Has("OLD"), Hero.Storage.Count));
    }
}
