using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.UI;
using GAME.RPG.QUEST;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class RoadTests : Journey
{
    static Storage Bag => Units.Instance.CurrentUnit!.Storage;
    static ItemSO Item(string name) => Asset<ItemSO>(name);
    static Quest? Running(string quest) => new[] { "ROAD", "FIRE" }.SelectMany(list => Quests.Get(Asset<QuestsSO>(list)).QuestList).FirstOrDefault(running => running.SOID == quest);

    static void Take(string quest, string list = "ROAD") => Quests.Get(Asset<QuestsSO>(list)).Add(new Quest(Asset<QuestSO>(quest)) { QuestGiver = new(Asset<UnitSO>("MARTA")) });
    static void GoTo(float x, float y, float z) => Player.Get<RigidBody>()!.Teleport(new(x, y, z));

    /// <summary>Whoever prowls below the wall disturbs nobody up here.</summary>
    static bool IsNear(WorldTarget foe) => Vector3.Distance(foe.Object.Position, Player.Position) < 14 && foe.Object.Position.Y > Player.Position.Y - 1;

    [Fact]
    public void From_the_wolves_at_the_mine_to_a_lamp_that_burns()
    {
        Open("QUARRY");
        Strengthen();
        Take("LAST_SHIFT");
        GoTo(-9, 1.8f, 32.6f);
        Fight("the wolves", () => Running("LAST_SHIFT")!.RuntimeDescription.Contains("leader"), 120);
        Restart("QUARRY");
        Strengthen();
        GoTo(-4, 1.8f, 31);
        Fight("their leader", () => Running("LAST_SHIFT")!.RuntimeDescription.Contains("somebody has to", StringComparison.OrdinalIgnoreCase), 120);
        var coins = Coins;
        Fight("some quiet", () => !Foes.Exists(IsNear), 120);
        GoTo(-3.9f, 1.8f, 33.5f);
        World.Run(0.5f);
        Talk("The quarry has closed.", "Come to the camp.");
        Assert.True(Coins >= coins + 25);
        Assert.Null(Running("LAST_SHIFT"));

        Restart("CAMP");
        Bag.Clear();
        Assert.Matches(@"^Bring Bryn ore.* Ore: \(0/6\) \r\n$", Running("ANVIL")!.RuntimeDescription);
        Bag.Add(Item("ORE"), 7);
        Walk(6.8f, 11.9f);
        Talk("I have brought six lumps.", "What has it done?", "Good.");
        Assert.Equal((2, 1), (Bag.GetAmount(Item("ORE")), Bag.GetAmount(Item("MASTERS_MARK"))));

        Walk(-1.7f, 9.4f);
        Talk("What does your book say?", "Does the customer know?", "I'll make one.");
        Assert.Equal(1, Bag.GetAmount(Item("MINERS_LAMP_RECIPE")));
        Restart("CAMP");
        Assert.Equal(1, Bag.GetAmount(Item("MINERS_LAMP_RECIPE")));
        Bag.Add(Item("MINERS_LAMP"), 1);
        Bag.Subtract(Item("MINERS_LAMP"), 1);
        Walk(-1.4f, 10);
        Assert.Contains("forge a lamp", Running("LIGHT")!.RuntimeDescription);
        Bag.Add(Item("MINERS_LAMP"), 1);
        Bag.Subtract(Item("MINERS_LAMP"), 1);
        var head = Units.Instance.CurrentUnit!.Equipment.Get(Asset<EquipmentSlotSO>("HEAD"))!;
        head.Set(new(Item("MINERS_LAMP"), 1), silent: false);
        Talk("The lamp burns.", "When do I finish?");
        Assert.Null(Running("LIGHT"));
        Assert.Equal("MINERS_LAMP", head.Worn?.SOID);
    }

    [Fact]
    public void Soup_a_spoon_and_three_seals()
    {
        Open("CAMP");
        Asset<KeyPointSO>("MARTA_MET").SaveKeyPoint();
        Bag.Clear();
        Walk(2.6f, -5);
        Walk(3.2f, -4.6f);
        Talk("What does the soup need?", "I'll ask them first.");
        var wanted = Running("SOUP")!.Data.Get<List<ItemContainer>>("INVENTORY_ITEM_LIST_1")!.Single().Amount;
        Bag.Add(Item("HERB"), wanted);
        World.Run(0.1f);
        Bag.Add(Item("HERB"), 9);
        World.Run(0.1f);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text.EndsWith($"({wanted + 9}/{wanted})"));
        var herbs = new Structure();
        herbs.Set(StructureKey.ITEM_CONTAINER, Bag.Items[0]);
        Asset<UISO>("ITEM").ShowUI(herbs);
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == $"Wanted for: Something green ({wanted})");
        Tap(Key.ESCAPE);
        Talk("None of these bit me.", "A whole bowl?");
        Assert.Equal((null, 9), (Running("SOUP"), Bag.GetAmount(Item("HERB"))));
        Walk(5.6f, -6.5f);
        Talk("What does the cauldron need?", "I'll look for ten.");
        Bag.Add(Item("HERB"), 1);
        World.Run(0.5f);
        Talk("Here are your ten herbs.", "Know what?");
        Assert.Equal((0, 1), (Bag.GetAmount(Item("HERB")), Bag.GetAmount(Item("HEALING_POTION_RECIPE"))));
        GoTo(2.2f, 0, 4.4f);
        Walk(2.9f, 4.3f);
        Talk("What else is missing?", "I'll count theirs.");

        Restart("QUARRY");
        Strengthen();
        GoTo(24, 0, 10);
        World.Run(1);
        Fight("the bandits", () => !Foes.Exists(foe => Vector3.Distance(foe.Object.Position, Player.Position) < 14), 120);
        foreach (var (x, z) in new[] { (25.4f, 10.2f), (22.4f, 10), (24.9f, 6.4f) })
        {
            GoTo(x, 0, z - 1);
            World.Run(0.3f);
            for (var i = 0; i < 3; i++)
                Tap(Key.F);
            World.Run(1);
        }
        WaitFor("the seals", () => Running("THIRTEEN")!.RuntimeDescription.StartsWith("Three seals"));
        Restart("CAMP");
        Walk(2.9f, 4.3f);
        Talk("Eleven. Twelve. Thirteen.", "But the crates", "Of course.");
        Assert.Equal((null, 1), (Running("THIRTEEN"), Bag.GetAmount(Item("SUPPLY_CRATE"))));
    }

    [Fact]
    public void A_stage_of_the_long_night_is_over_with_its_last_wolf()
    {
        Open("QUARRY");
        Strengthen();
        var stage = Asset<GameQuestEventSO>("LONG_NIGHT").GetStageByIndex(1)!;
        var night = new Quest(stage.QuestSO) { QuestGiver = new(Asset<UnitSO>("MARTA")) };
        night.Data.Set("EVENT_STAGE_INDEX", stage.index);
        night.Data.Set("REWARDS_LIST_1", stage.Rewards);
        Quests.Get(Asset<QuestsSO>("ROAD")).Add(night);
        GoTo(-4, 1.8f, 31);
        Fight("the night", () => night.IsComplete, 180);
        Assert.Equal("Wolves at the lamps in the quarry: 9 of 9", night.RuntimeDescription);
    }
}
