/*
 * Fills a save with a bit of everything, loads it again and compares. Live makes the changes, Said
 * puts the state into lines of text, and GoOn proves that the loaded game can be played on and
 * doesn't merely look the same. One test writes and reads its own save, the other unpacks a stored
 * one and compares with the lines kept beside it. The device clock is held still until GoOn moves
 * it, because brewing depends on it.
 */
using System.IO.Compression;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.ITEMS.CRAFTING;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.LEVELS;
using GAME.META;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

/// <summary>A game in which something of everything is going on.</summary>
public class WholeSaveTests : Journey
{
    /// <summary>
    /// Any fixed moment would do for a fresh save. The stored one was made for this evening, so
    /// changing it may break that test.
    /// </summary>
    static readonly DateTimeOffset _evening = new(2030, 5, 1, 18, 0, 0, TimeSpan.Zero);

    static Unit Me => Units.Instance.CurrentUnit!;

    [Fact]
    public void Everything_is_there_again()
    {
        Time.DeviceClock = static () => _evening;
        Open("CAMP");
        Live();
        var before = Said();
        App.NoticeQuit();
        World.Reset();
        // Set again before the camp opens, so that the second start reads the same moment and
        // nothing under way has moved on.
        Time.DeviceClock = static () => _evening;
        Open("CAMP");
        Assert.Equal(before, Said());
        GoOn();
    }

    /// <summary>What the test above left behind, and what it said of it, in the first version that had all of this. What is renamed since needs [FormerName].</summary>
    [Fact]
    public void A_game_of_the_first_version_with_everything_in_it_goes_on()
    {
        var folder = Path.Combine(App.DataFolder, "saves");
        ZipFile.ExtractToDirectory(Path.Combine(Content.FindFolder(), "..", "tests", "game", "core", "saves", "0.1.0-everything.zip"), folder);
        Time.DeviceClock = static () => _evening;
        Open("CAMP");
        // Compared line by line and in order, apart from the lines left out on the stored side.
        Assert.Equal(File.ReadAllLines(Path.Combine(folder, "said.txt")).Where(static line => !line.StartsWith("JORY ")), Said());    // he has new goods
        GoOn();
    }

    static void Live()
    {
        Asset<SavedValueSO>("COINS").SavedValue.Value = 321;
        Asset<KeyPointSO>("LAMPS_ASKED").SaveKeyPoint();
        Statistics.AddValue(Asset<StatisticsSO>("WOLVES_BEATEN"), 10);
        Asset<AchievementSO>("WOLF_HUNTER").Execute();
        // Takes the first day only. Said shows the first two, so both a collected day and one that
        // isn't are compared.
        Asset<CalendarSO>("RATIONS").Get().Collect(Asset<CalendarSO>("RATIONS").Get().Items[0]);
        Levels.Get(Asset<LevelSO>("QUARRY"))!.state = LevelSO.LevelState.COMPLETE;

        ProgressionSystem.GiveLevel(Me, 3);
        Me.Specializations.Get(Asset<SpecializationSO>("MAKER"))!.Stats.SetCurrent(BaseParameterType.EXPIRIENCE, 7);
        Me.BuffsDebuffs.Add(Asset<BuffDebuffSO>("SALVED"));
        foreach (var (thing, amount) in new[] { ("GEM", 3), ("ORE", 4), ("HERB", 20), ("TENT", 1) })
            Me.Storage.Add(Asset<ItemSO>(thing), amount);
        Me.Equipment.Get(Asset<EquipmentSlotSO>("BAG"))!.Set(new(Asset<ItemSO>("RUCKSACK"), 1), silent: false);
        var sword = Me.Equipment.Get(Asset<EquipmentSlotSO>("WEAPON"))!.Worn!.Item;
        sword.BrokeDurability(20);
        // The gem comes from a new stack and not from the bag, so the three gems there stay three.
        sword.Sockets.Items[0].Item = new ItemContainer(Asset<ItemSO>("GEM"), 1).Item;
        sword.Sockets.Recalculate();
        MetaGameManager.MetaData.LeaveBehind(new(Asset<ItemSO>("HORN"), 1), 1);
        // The dog is registered so that Unit.Get finds it, both here and after loading.
        Unit.GetOrCreate(Asset<UnitSO>("DOG"), "", register: true)!.Equipment.Get(Asset<EquipmentSlotSO>("COLLAR"))!.Set(new(Asset<ItemSO>("COLLAR"), 1), silent: false);

        GameEventsSystem.Trigger(new EVENT_Quest_Add(new Quest(Asset<QuestSO>("LAMPS")), Asset<QuestsSO>("ROAD")));
        GameEventsSystem.Trigger(new EVENT_Quest_Add(new Quest(Asset<QuestSO>("TORN_MAP")), Asset<QuestsSO>("FIRE")));
        var hunt = Asset<QuestGeneratorSO>("WOLVES").Generate();
        GameEventsSystem.Trigger(new EVENT_Quest_Add(hunt, Asset<QuestsSO>("WORK")));
        World.Run(0.5f);
        // One kill is counted before the save. GoOn relies on it and starts its own count at 1.
        GameEventsSystem.Trigger(new EVENT_Quest_KillEnemy(new Unit(hunt.Data.Get<GeneratedUnit>("GENERATED_UNIT_1")!.UnitSO!)));

        Asset<CraftSchemeStorageSO>("RECIPES").Storage.Add(Asset<CraftSchemeSO>("HEALING_POTION"));
        World.Run(0.1f);
        Click("Good");
        Asset<KeyPointSO>("SPOON_ASKED").SaveKeyPoint();    // else the key means Tove, who has news
        Walk(4.5f, -6.3f);
        Tap(Key.E);
        Click("Healing potion");
        // One more than the single potion offered at first. GoOn waits for exactly two.
        Click("+");
        Click("Start");
        // The brewing is left unfinished on purpose, so that the save catches it in the middle.
        Tap(Key.ESCAPE);
    }

    /// <summary>What is under way ends, and the day's work can still be done and is paid.</summary>
    static void GoOn()
    {
        // Both are read before the clock moves, while the potions are still brewing and the hunt
        // is unpaid.
        var (potions, coins) = (Me.Storage.GetAmount(Asset<ItemSO>("HEALING_POTION")), Coins);
        Time.DeviceClock = static () => _evening.AddMinutes(5);
        WaitFor("the potions", () => Me.Storage.GetAmount(Asset<ItemSO>("HEALING_POTION")) == potions + 2);

        var hunt = Quests.Get(Asset<QuestsSO>("WORK")).QuestList.Single();
        var wolves = hunt.Data.Get<GeneratedUnit>("GENERATED_UNIT_1")!;
        // Sends the kills that are still missing. If four wolves are wanted, one fell before the
        // save and the loop adds three. The hunt must still be running before each of them, which
        // shows that the first was neither lost nor counted twice.
        for (var beaten = 1; beaten < wolves.Value; beaten++)
        {
            World.Run(1.2f);
            Assert.Equal(QuestState.RUNNING, hunt.QuestState);
            GameEventsSystem.Trigger(new EVENT_Quest_KillEnemy(new Unit(wolves.UnitSO!)));
        }
        World.Run(1.2f);
        // Handing in is asked for with this state, and the quest answers within the call by moving
        // on to COMPLETED and paying.
        hunt.SetState(QuestState.AWAIT_COMPLETION);
        Assert.Equal((QuestState.COMPLETED, true), (hunt.QuestState, Coins > coins));
    }

    /// <summary>
    /// The stored save has its own copy of these lines, so a change in wording or order here makes
    /// that test fail. A missing achievement, unit or craft mostly gives an empty place in the
    /// text, which then shows up as a difference.
    /// </summary>
    static string[] Said() =>
    [
        $"{Coins} coins, {Statistics.Get(Asset<StatisticsSO>("WOLVES_BEATEN"))?.Value} wolves: {Asset<AchievementSO>("WOLF_HUNTER").Get().State}",
        $"rations: {string.Join(" ", Asset<CalendarSO>("RATIONS").Get().Items.Take(2).Select(static day => day.state))}",
        $"the quarry: {Levels.Get(Asset<LevelSO>("QUARRY"))?.state}",
        $"level {Me.Stats.GetBaseValue(BaseParameterType.LEVEL)}, as a maker {Me.Specializations.Get(Asset<SpecializationSO>("MAKER"))?.Expirience}",
        $"under: {string.Join(", ", Me.BuffsDebuffs.Items.Select(static buff => buff.SOID))}",
        .. Me.Equipment.Where(static slot => slot.Worn is not null).Select(static slot => $"{slot.SOID}: {Said(slot.Worn!)}, {slot.Worn!.Item.CurrentDurability}, {string.Join(" ", slot.Worn.Item.Sockets.Items.Select(static socket => socket.Item?.SOID))}"),
        .. new[] { "PLAYER", "LEFT_BEHIND" }.Select(static ID => $"{ID} has {string.Join(", ", Storage.Get(ID)!.Items.Select(Said))}"),
        $"the dog wears {Unit.Get("DOG")?.Equipment.Get(Asset<EquipmentSlotSO>("COLLAR"))?.Worn?.SOID}",
        .. new[] { "ROAD", "FIRE", "WORK" }.SelectMany(static list => Quests.Get(Asset<QuestsSO>(list)).QuestList).Select(static quest => $"{quest.SOID} {quest.QuestState}"),
        $"knows: {string.Join(", ", Asset<CraftSchemeStorageSO>("RECIPES").Storage.Items.Select(static scheme => scheme.SOID))}",
        $"the cauldron: {Craft.Get("CAULDRON")?.MainLine?.State}",
    ];

    static string Said(ItemContainer stack) => $"{stack.Amount} {stack.SOID}";
}
