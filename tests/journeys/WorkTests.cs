/*
 * Tests the work on the notice board, from the offers to the pay. The first test runs through the
 * generators directly, the second goes the player's way with keys, board and quest book, and the
 * third clicks for new notes. Do fulfils a quest without handing it in, PayOf reads the promised
 * reward, and Held tells how much of that reward the player has, so pay is checked as the
 * difference before and after.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.RPG.QUEST;
using GAME.RPG.REWARDS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class WorkTests : Journey
{
    /// <summary>Whatever hangs on the notice board can be done, and is paid as it says: once, and only for what is handed over.</summary>
    [Fact]
    public void All_work_can_be_done_and_is_paid()
    {
        Open("CAMP");
        var bag = Bag;
        foreach (var entry in Asset<QuestsGeneratorsSO>("WORK").QuestGeneratorsData)
        {
            // Twenty offers are enough to see whether the pay varies. Only the first is played.
            var offers = Enumerable.Range(0, 20).Select(_ => entry.questGeneratorSO.Generate()).ToList();
            Assert.True(offers.Select(offer => PayOf(offer).Value).Distinct().Count() > 1, $"{entry.questGeneratorSO.ID} always offers the same");
            Assert.DoesNotContain(offers, static offer => offer.Data.Get<List<ItemContainer>>("INVENTORY_ITEM_LIST_1")?[0].SOID == "MINERS_LAMP");    // nobody knows how yet
            var quest = offers[0];
            // A brace left in the text would mean that a placeholder wasn't filled in.
            Assert.DoesNotContain("{", quest.Description);
            GameEventsSystem.Trigger(new EVENT_Quest_Add(quest, Asset<QuestsSO>("WORK")));

            var pay = PayOf(quest);
            Assert.True(pay.Value >= 1);
            var before = Held(pay);
            // Null for work that asks for no things, such as a hunt. More than one stack would
            // throw.
            var wanted = quest.Data.Get<List<ItemContainer>>("INVENTORY_ITEM_LIST_1")?.Single();
            Do(quest);

            if (wanted is not null)
            {
                // The goods are taken away after the quest was ready, so it must fall back to
                // running. Handing it in then changes nothing and pays nothing, until they are
                // back.
                bag.Subtract(wanted);
                Assert.Equal(QuestState.RUNNING, quest.QuestState);
                quest.SetState(QuestState.AWAIT_COMPLETION);
                Assert.Equal((QuestState.RUNNING, before), (quest.QuestState, Held(pay)));
                bag.Add(wanted);
            }
            quest.SetState(QuestState.AWAIT_COMPLETION);
            Assert.Equal((QuestState.COMPLETED, before + pay.Value), (quest.QuestState, Held(pay)));
            // None may be left over: if five were wanted and five brought, the bag holds 0 once
            // they are handed in.
            Assert.True(wanted is null || bag.GetAmount(wanted.ItemSO!) == 0);
        }
        Assert.Empty(Quests.Get(Asset<QuestsSO>("WORK")).QuestList);
    }

    /// <summary>With nothing but keys: E at the board, three notes taken, the game left and begun again, one thing done and handed in.</summary>
    [Fact]
    public void Work_is_taken_at_the_board_and_handed_in_with_the_book()
    {
        Open("CAMP");
        Walk(3.4f, 8.2f);
        Tap(Key.E);
        var offers = Of("BOARD");
        Assert.Equal(4, offers.Select(quest => quest.SOID).Distinct().Count());
        // Four rounds for four offers, though only three may be taken. The last round brings up
        // the refusal.
        for (var i = 0; i < 4; i++)
        {
            Tap(Key.ENTER);
            Tap(Key.ENTER);    // once too often, and nothing more is taken
            World.Run(0.5f);
        }
        Assert.True(Says("Three at a time."));
        // The first three went over in their order, and the fourth still hangs on the board.
        Assert.Equal([offers[..3], offers[3..]], [Of("WORK"), Of("BOARD")]);

        Restart("CAMP");
        Assert.Equal((3, 1), (Of("WORK").Count, Of("BOARD").Count));
        // Read after the restart, because the offers above belong to the game before it.
        var (quest, running) = (Of("WORK")[1], Of("WORK")[1].QuestSO!.Title);
        Do(quest);
        World.Run(0.1f);
        var before = Held(PayOf(quest));
        Tap(Key.J);
        Assert.True(Says(running));
        // Only this quest is done, so ENTER hands it in without any choosing.
        Tap(Key.ENTER);
        Assert.Equal((QuestState.COMPLETED, before + PayOf(quest).Value), (quest.QuestState, Held(PayOf(quest))));
        Assert.DoesNotContain(quest, Of("WORK"));
        Tap(Key.ESCAPE);
        Assert.False(Says("Quest book"));
        Of("WORK").ForEach(Do);
        World.Run(0.1f);
        Assert.True(Says("and it in with the quest book."));
    }

    [Fact]
    public void Two_quick_clicks_ask_for_new_notes_once()
    {
        Open("CAMP");
        Walk(3.4f, 8.2f);
        Tap(Key.E);
        var free = Asset<TimedValueSO>("NEW_NOTES").TimedValue;
        free.Value = 2;
        var button = Canvas.ScreenPointOf(Scenes.FindAll<Label>().Find(static label => label.Text == "New notes (free: 2)")!.Object);
        // The second click follows after 0.1 and must not count, so 2 becomes 1 and not 0. After
        // the longer pause a click counts again.
        foreach (var pause in new[] { 0.1f, 1 })
        {
            Input.Click(button);
            World.Run(pause);
        }
        Assert.Equal(1, free.Value);
        Input.Click(button);
        World.Run(0.1f);
        Assert.Equal(0, free.Value);
    }

    static Storage Bag => Units.Instance.CurrentUnit!.Storage;
    /// <summary>
    /// Returns a copy, so callers can go through it while quests move from one list to another.
    /// </summary>
    static List<Quest> Of(string list) => [.. Quests.Get(Asset<QuestsSO>(list)).QuestList];
    static bool Says(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));
    static GeneratedSerializedReward PayOf(Quest quest) => quest.Data.Get<List<GeneratedSerializedReward>>("REWARDS_LIST_1")!.Single();
    /// <summary>
    /// Any reward other than coins is counted as healing potions. A generator with a new kind of
    /// reward needs a case here.
    /// </summary>
    static float Held(GeneratedSerializedReward pay) => pay.rewardID == "COIN" ? Coins : Bag.GetAmount(Asset<ItemSO>("HEALING_POTION"));

    /// <summary>Brings what is wanted, or fights whoever is meant.</summary>
    static void Do(Quest quest)
    {
        if (quest.Data.Get<List<ItemContainer>>("INVENTORY_ITEM_LIST_1")?.Single() is { } wanted)
            Bag.Add(wanted);
        else if (quest.Data.Get<GeneratedUnit>("GENERATED_UNIT_1") is { } foes)
            for (var i = 0; i < foes.Value; i++)
                GameEventsSystem.Trigger(new EVENT_Quest_KillEnemy(new Unit(foes.UnitSO!)));
        // Stops short of handing in. Work that names neither things nor foes would wait here in
        // vain and fail.
        WaitFor($"{quest.SOID} to be done", () => quest.QuestState == QuestState.READY_FOR_COMPLETE);
    }
}
