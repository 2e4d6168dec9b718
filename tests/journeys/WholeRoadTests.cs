/*
 * Plays the main story through its quests in one save, with two shorter tests that start near its
 * end. ComeTo restarts into a scene, so progress has to survive saving at nearly every stage;
 * GoTo, Walk and Talk do the player's part, and Expect compares the start of the current task with
 * the text the log should show. Read, Use and Forge work through the windows by keys and clicks.
 * The steps build on one another: things, key points and quests left by one stage are needed by
 * the next.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;
using GAME.WINDOWS;

namespace TESTS.JOURNEYS;

/// <summary>The story from its first word to the second fire, in one save. Each quest gives the next, and the log says what to do.</summary>
public class WholeRoadTests : Journey
{
    /// <summary>
    /// Asked anew each time, because a restart may bring another unit.
    /// </summary>
    static Storage Bag => Units.Instance.CurrentUnit!.Storage;
    static ItemSO Item(string name) => Asset<ItemSO>(name);

    /// <summary>What the player is to do now.</summary>
    static string Task => Quests.Get(Asset<QuestsSO>("ROAD")).QuestList.SingleOrDefault() is { } quest ? $"{quest.SOID}: {quest.RuntimeDescription}" : "";

    /// <summary>
    /// Only the beginning has to match. An empty text would match any task, so the places that want
    /// no quest at all compare with Assert.Equal instead.
    /// </summary>
    static void Expect(string task) => Assert.StartsWith(task, Task);
    static void GoTo(float x, float y, float z) => Player.Get<RigidBody>()!.Teleport(new(x, y, z));
    /// <summary>
    /// Foes more than 1 below the player don't count. From a ledge at 1.8, a wolf at 0 is left out,
    /// since 0 isn't above 0.8, while one on the same ledge within 14 is counted.
    /// </summary>
    static bool IsNear(GAME.RPG.TARGETS.WorldTarget foe) => Vector3.Distance(foe.Object.Position, Player.Position) < 14 && foe.Object.Position.Y > Player.Position.Y - 1;

    /// <summary>Quits and comes back. In a test about quests nobody falls, and no sword grows blunt before the last fight.</summary>
    static void ComeTo(string scene)
    {
        Restart(scene);
        var sword = Units.Instance.CurrentUnit!.Equipment.Get(Asset<EquipmentSlotSO>("WEAPON"))!.Worn!.Item;
        // Repairs just what is missing: a sword at 80 of 100 gets 20. Something must be worn in
        // the weapon slot, or this throws.
        sword.RepairDurability(sword.MaxDurability - sword.CurrentDurability);
        Strengthen();
    }

    static void Read(string recipe)
    {
        Use(recipe, "LEARN");
        // Use has already tapped ESCAPE once. Learning needs the second tap before the player can
        // walk on.
        Tap(Key.ESCAPE);
    }

    static void Use(string thing, string deed)
    {
        Tap(Key.B);
        // Relies on the slots standing in the same order as the things in the bag. If the thing
        // isn't there the index is -1 and this throws.
        Input.Click(Canvas.ScreenPointOf(Scenes.FindAll<META_UI_NODE_StorageSlot>()[Bag.Items.FindIndex(item => item.SOID == thing)].Object));
        World.Run(0.3f);
        Click(deed);
        Tap(Key.ESCAPE);
    }

    static void Forge(string what)
    {
        Walk(5.2f, 11.4f);
        Tap(Key.E);
        Click(what);
        Click("Start");
        Tap(Key.ESCAPE);
        // Time for the work to finish. Whether it did is seen by the caller's next Expect.
        World.Run(17);
    }

    [Fact]
    public void From_the_first_word_to_the_second_fire()
    {
        Open("CAMP");
        // Starts from an empty bag, so that the first meeting doesn't find anything there which a
        // later quest asks for.
        Bag.Clear();
        Walk(2.6f, -5);
        Walk(3.2f, -4.6f);
        Talk("Soup, wood.", "You look worried.", "I'll follow the lamps.");

        ComeTo("QUARRY");
        Expect("LAMPS: Follow");
        GoTo(2.2f, 1.8f, 35);
        World.Run(0.5f);
        Tap(Key.E);
        ComeTo("CAMP");
        Expect("LAMPS: By the last lamp");
        Walk(2.6f, -5);
        Walk(3.2f, -4.6f);
        Talk("I found bread and soup.", "Him?", "I'll talk to the wolves.");

        ComeTo("QUARRY");
        GoTo(-9, 1.8f, 32.6f);
        Fight("the wolves", () => Task.Contains("leader"), 120);
        Fight("their leader", () => Task.Contains("free to go"), 120);
        // The leader's defeat moves the quest on, but others may still be about, and the talk
        // below needs quiet.
        Fight("some quiet", () => !Foes.Exists(IsNear), 120);
        GoTo(-3.9f, 1.8f, 33.5f);
        World.Run(0.5f);
        Talk("The quarry has closed.", "Come to the camp.");

        ComeTo("CAMP");
        Expect("ANVIL: Bring Bryn ore");
        Bag.Add(Item("ORE"), 14);
        // Leaves exactly 5 lumps, however many there were: with 17 in the bag, 12 go. Five is
        // fewer than the six Bryn is told of, so the key point must not exist.
        Bag.Subtract(Item("ORE"), Bag.GetAmount(Item("ORE")) - 5);
        Assert.False(Asset<KeyPointSO>("ORE_FOR_BRYN").KeyPointExist(), "Bryn thanks for ore that is spent");
        Bag.Add(Item("ORE"), 9);
        Bag.Add(Item("WOOD"), 12);
        Walk(6.8f, 11.9f);
        Talk("I have brought six lumps.", "What has it done?", "Good.");
        Expect("LIGHT: Pell stands by the lantern");
        Walk(-1.7f, 9.4f);
        Talk("What does your book say?", "Does the customer know?", "I'll make one.");
        Expect("LIGHT: Read Pell's recipe");
        Read("MINERS_LAMP_RECIPE");
        Forge("Miner's lamp");
        Expect("LIGHT: It burns");
        Bag.Subtract(Item("MINERS_LAMP"), 1);
        World.Run(0.5f);
        Expect("LIGHT: Read Pell's recipe");    // Pell praises no lamp that is sold
        Bag.Add(Item("MINERS_LAMP"), 1);
        Use("MINERS_LAMP", "PUT ON");
        // The lamp is worn now, and the quest must still count it as there.
        Expect("LIGHT: It burns");
        Walk(-1.7f, 9.4f);
        Talk("The lamp burns.", "When do I finish?");
        Expect("SHORT_CUT: Go through the mine");

        ComeTo("MINE");
        // Going back to the camp undoes this step, so the mine has to be entered again before the
        // quest goes on.
        Expect("SHORT_CUT: Pell goes on");
        ComeTo("CAMP");
        Expect("SHORT_CUT: Go through the mine");
        ComeTo("MINE");
        Walk(0, 14);
        // Only the foes in front of Z 30 are fought first. The others have their turn after the
        // lamps.
        Fight("the dark", () => !Foes.Exists(foe => foe.Object.Position.Z < 30), 60);
        WaitFor("all four lamps", () => Task.Contains("All four lamps"), 60);
        Walk(3, 25.4f);
        Walk(4, 31);
        Fight("the rest", () => Foes.Count == 0, 60);
        Walk(5.6f, 41);
        Tap(Key.E);
        WaitFor("an arrow", () => Task.StartsWith("CUSTOMER"));

        ComeTo("FORT");
        Expect("CUSTOMER: Go up to the fort");
        Walk(0, 14);
        Fight("the fort", () => Task.Contains("calling"), 240);
        Walk(0, 26);
        Walk(0, 33.5f);     // into the open keep, where the road home begins once she has been answered
        Assert.Equal("FORT", Scenes.CurrentName);
        Assert.Empty(Foes);
        // Taken after the fight, so that the talk alone accounts for the 80 coins.
        var coins = Coins;
        Talk("For today.", "It's three weeks old.", "Mind the gap.");
        Assert.Equal(coins + 80, Coins);

        // Here the game changes the scene by itself. ComeTo isn't called, so nothing is repaired
        // or strengthened for the rest of this visit.
        WaitFor("the way home", static () => Scenes.CurrentName == "CAMP");
        World.Run(1);
        Expect("HELLO: Runa stands at the map table");
        Walk(5.3f, 9.3f);
        Talk("One corner is white.", "Hello!", "That's loud.");
        Read("FIRE_BASKET_RECIPE");
        Forge("Fire basket");
        Expect("HELLO: Take the fire basket to the crane");

        // Sold on the way: the quest goes back to the anvil, and on once there is another.
        Bag.Subtract(Item("FIRE_BASKET"), 1);
        ComeTo("QUARRY");
        HangUp();
        Assert.Contains("A quest needs more of that", string.Join("|", Scenes.FindAll<Label>().Select(static label => label.Text)));
        Expect("HELLO: Read Runa's recipe");
        Bag.Add(Item("FIRE_BASKET"), 1);
        World.Run(0.5f);
        HangUp();
        Assert.Equal(0, Bag.GetAmount(Item("FIRE_BASKET")));

        // Whoever quits in the middle of it sees all of it the next time.
        World.Run(3);
        // With the effect taken away, finding it again after the restart proves that the scene has
        // started over, and not that the save had kept it.
        Units.Instance.CurrentUnit!.BuffsDebuffs.Remove(Asset<BuffDebuffSO>("LOOKS_FAR"));
        ComeTo("QUARRY");
        Expect("HELLO: The fire basket hangs");
        Assert.Contains(Units.Instance.CurrentUnit!.BuffsDebuffs.Items, static buff => buff.SOID == "LOOKS_FAR");
        WaitFor("an answer", () => Asset<KeyPointSO>("FIRE_ANSWERED").KeyPointExist(), 30);
        Assert.Equal("", Task);
        WaitFor("the last page", static () => Scenes.Find<GAME.PRESENTATION.UI.UISO_Manager>()!.IsShowed(Asset<GAME.PRESENTATION.UI.UISO>("TEXT")), 8);
        // One more restart shows that the burning beacon and the finished road are both kept.
        ComeTo("QUARRY");
        Assert.True(Part("Beacon").Find("Burning")!.IsActive);
        Assert.Equal("", Task);
    }

    /// <summary>
    /// Doesn't check whether it worked, as the first call is meant to fail for lack of a basket.
    /// </summary>
    static void HangUp()
    {
        GoTo(0, 1.8f, 30.4f);
        World.Run(0.5f);
        Tap(Key.E);
        World.Run(0.5f);
    }

    /// <summary>The road to the fort is open from the first lever on. Customers come back.</summary>
    [Fact]
    public void Whoever_has_won_before_still_has_to_tell_the_master()
    {
        Open("CAMP");
        Asset<KeyPointSO>("FORT_WON").SaveKeyPoint();
        // Puts the quest in by hand, so the road up to it needn't be played.
        Quests.Get(Asset<QuestsSO>("ROAD")).Add(new Quest(Asset<QuestSO>("CUSTOMER")) { QuestGiver = new(Asset<UnitSO>("PELL")) });
        ComeTo("FORT");
        Expect("CUSTOMER: Go up to the fort");
        // The saved key point alone left the task as it was. It is this event that moves it on.
        GameEventsSystem.Trigger(new EVENT_GameBehaviourEvent(Asset<GameBehaviourEventSO>("FORT_WON")));
        Expect("CUSTOMER: At the fort somebody is calling");

        // Another day the keep is shut, until she comes down.
        ComeTo("FORT");
        GoTo(0, 0, 30);
        World.Run(0.5f);
        Talk("He has large feet.", "It's three weeks old.", "Mind the gap.");
        Assert.StartsWith("HELLO", Task);
        // The key stays down until the scene has changed, so the player keeps walking towards the
        // way out.
        Input.Press(Key.W);
        WaitFor("the way home", static () => Scenes.CurrentName == "CAMP");
        Input.LetGo();
    }

    [Fact]
    public void Whoever_skips_the_last_film_sees_the_answer_before_the_last_page()
    {
        Open("CAMP");
        // The save point puts the quest just after the basket was hung, so the film begins as soon
        // as the quarry is loaded.
        Quests.Get(Asset<QuestsSO>("ROAD")).Add(new Quest(Asset<QuestSO>("HELLO")) { QuestGiver = new(Asset<UnitSO>("RUNA")), LastSavePointGUID = "hung" });
        Restart("QUARRY");
        WaitFor("the film", static () => IsShowed("CUTSCENE"));
        World.Run(1);
        Tap(Key.E);
        WaitFor("the last page", static () => IsShowed("TEXT"), 15);
        Assert.False(IsShowed("CUTSCENE"));

        static bool IsShowed(string window) => Scenes.Find<GAME.PRESENTATION.UI.UISO_Manager>()!.IsShowed(Asset<GAME.PRESENTATION.UI.UISO>(window));
    }
}
