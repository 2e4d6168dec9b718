/*
 * Checks things by their effects: what is picked up, used, worn or thrown has to change health,
 * coins, durability or the amount in the bag. Use takes the way of a button in the bag, through
 * the item's use logic, while Wear fills an equipment slot directly. Wolf supplies a passive
 * target, and Lost measures what an action costs it. Within a test the steps build on each other,
 * since amounts, wear and equipment carry over, so moving one changes the numbers expected after
 * it.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using GAME.BEHAVIOUR.TREE;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.ITEMS.ECONOMY;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.USE;
using GAME.ITEMS.WORLD;
using GAME.PRESENTATION.UI;
using GAME.RPG.PARAMETERS;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;
using GAME.WINDOWS;

namespace TESTS.JOURNEYS;

/// <summary>Each thing that one can find does something.</summary>
public class ThingTests : Journey
{
    static Unit Me => Units.Instance.CurrentUnit!;
    static Item Weapon => Me.Equipment.Get(Content.Get<EquipmentSlotSO>("WEAPON"))!.ItemContainer!.Item;
    static float Health => Me.Stats.GetCurrentResultValue(BaseParameterType.HEALTH);
    static float Of(string ID) => Me.Storage.GetAmount(Content.Get<ItemSO>(ID)!);

    /// <summary>Presses the button of the first thing of that kind in the bag.</summary>
    static void Use(string ID, string action = "USE")
    {
        // Refills only an empty stock, and with two. A thing that is spent therefore stands at 1
        // after its first use and at 0 after its second, while one that isn't spent stays at 2;
        // the amounts expected below rest on this.
        if (Of(ID) == 0)
            Me.Storage.Add(Content.Get<ItemSO>(ID)!, 2);
        var data = new Structure();
        data.Set(StructureKey.ITEM_CONTAINER, Me.Storage.GetByType(Content.Get<ItemSO>(ID)!)[0]);
        data.Set(StructureKey.ITEM_USE_TYPE, ItemUseType.SELF_USE);
        data.Set(StructureKey.UNIT, Me);
        var button = Content.Get<ItemSO>(ID)!.UseLogicSO.Find(use => use.ID == action)!;
        // Two checks with their own messages tell an action that isn't offered from one that was
        // offered and failed. Neither says that a piece was spent, which only the amount in the
        // bag shows.
        Assert.True(button.CanUse(data), $"{action} is not offered for {ID}");
        Assert.True(button.Use(data), $"{ID} can't be used");
        World.Run(0.2f);
    }

    [Fact]
    public void What_lies_about_comes_to_whoever_is_near()
    {
        Open("CAMP");
        var coins = Coins;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldItem(new(Content.Get<ItemSO>("GEM")!, 3), Player.Position + new Vector3(1, 0.5f, 0)));
        GameEventsSystem.Trigger(new EVENT_SpawnWorldBonus(Content.Get<WorldBonusSO>("MANY_COINS")!, Player.Position + new Vector3(0, 0.5f, 1), Quaternion.Identity));
        // Nine away, against about one for the gems and the coins, so this must stay on the
        // ground.
        GameEventsSystem.Trigger(new EVENT_SpawnWorldItem(new(Content.Get<ItemSO>("ORE")!, 1), Player.Position + new Vector3(0, 0.5f, 9)));
        WaitFor("the gems", () => Of("GEM") == 3);
        WaitFor("the coins", () => Coins >= coins + 8);
        // Single also demands that nothing else is left lying, so the gems must have vanished from
        // the ground and not only appeared in the bag.
        Assert.Equal("ORE", Scenes.FindAll<WorldItem>().Single(item => item.IsOut).ItemContainer!.SOID);
        Assert.Equal(0, Of("ORE"));
    }

    static bool Says(string text) => Scenes.FindAll<Label>().Exists(label => label.Text == text);

    [Fact]
    public void What_is_used_helps()
    {
        Open("CAMP");
        Me.Stats.SetCurrent(BaseParameterType.HEALTH, 10);
        Use("HEALING_POTION");
        WaitFor("the potion", () => Health >= 50, 3);
        // Straight after the potion the herb isn't spent: Use has put in two and both remain.
        // After nine more seconds the same call takes one and heals.
        Use("HERB");
        Assert.Equal(2, Of("HERB"));
        World.Run(9);
        var before = Health;
        Use("HERB");
        WaitFor("the herbs", () => Health >= before + 3, 3);
        Assert.Equal((1, 1), (Of("HEALING_POTION"), Of("HERB")));

        // The first ore brings the weapon to 195. The second fills only the 5 that are missing,
        // stops at 200, and is spent all the same.
        Weapon.BrokeDurability(30);
        Use("ORE");
        Assert.Equal((195, 1), (Weapon.CurrentDurability, Of("ORE")));
        Use("ORE");
        Assert.Equal((200, 0), (Weapon.CurrentDurability, Of("ORE")));
        // The bag was empty, so Use has added two, and with a whole weapon both must still be
        // there.
        Use("ORE");
        Assert.Equal(2, Of("ORE"));    // there is nothing to mend

        Me.Stats.SetCurrent(BaseParameterType.ENERGY, 10);
        // Bread is worth 25 energy: 10 becomes 35.
        Use("BREAD");
        Assert.Equal((35, 1), (Me.Stats.GetCurrentValue(BaseParameterType.ENERGY), Of("BREAD")));

        Use("SUPPLY_CRATE", "OPEN");
        Assert.True(Of("ARROWS") >= 12);
        WaitFor("the list of what was in it", () => Says("Healing potion"));
        WaitFor("its end", () => !Says("Healing potion"));
        Use("MYSTERY_BOX", "TRY_LUCK");
        Assert.Equal(1, Of("MYSTERY_BOX"));
        // The horn calls a dog and is not used up, so both that Use has added remain.
        Use("HORN");
        WaitFor("the dog", () => Scenes.FindAll<WorldUnit>().Exists(unit => unit.UnitSO?.ID == "DOG" && unit.Object.Get<WorldTarget>()!.isAlive));
        Assert.Equal(2, Of("HORN"));
    }

    [Fact]
    public void A_letter_lies_by_the_way_until_somebody_has_read_it()
    {
        static bool Lies() => Scenes.FindAll<WorldItem>().Exists(item => item.IsOut && item.ItemContainer!.SOID == "SCOUTS_LETTER");
        Open("QUARRY");
        Assert.True(Lies());
        // This reads a copy that Use puts into the bag, not the letter on the ground. That one is
        // missing when the quarry is opened again, so it is the reading that counts and not the
        // picking up.
        Use("SCOUTS_LETTER", "READ_SCOUTS_LETTER");
        WaitFor("its words", () => Says("Before you go up to the fort"));
        Open("QUARRY");
        Assert.False(Lies());
    }

    [Fact]
    public void Sometimes_somebody_jumps_out_of_a_box()
    {
        Open("CAMP");
        // A visitor comes by chance, so the box is tried until one is there, at most 200 times. If
        // none has come by then, Find returns null and the check of the distance throws.
        for (var i = 0; i < 200 && !Scenes.FindAll<WorldUnit>().Exists(unit => unit.UnitSO?.ID is "VISITING_DOG" or "VISITING_PUP"); i++)
            Use("MYSTERY_BOX", "TRY_LUCK");
        var friend = Scenes.FindAll<WorldUnit>().Find(unit => unit.UnitSO?.ID is "VISITING_DOG" or "VISITING_PUP")!;
        Assert.InRange(Vector3.Distance(friend.Object.Position, Player.Position), 0.5f, 2);
    }

    [Fact]
    public void A_traveller_gives_what_he_has_shown()
    {
        Open("CAMP");
        Content.Get<UISO>("TRAVELLER")!.ShowUI();
        World.Run(0.2f);
        var offer = Scenes.FindAll<META_UI_PANEL_ADS_RewardsHandler>().Single();
        var given = new List<RewardData>();
        offer.OnADSuccessEvent.Raised += given.AddRange;
        // Nine rounds, because a reward drawn anew could match the one shown by luck in a single
        // round.
        for (var i = 0; i < 9; i++)
        {
            offer.Init();
            var shown = offer.Object.Find("Icon")!.Get<Image>()!.Sprite;
            // Closing and reopening the window between showing and giving must not change the
            // offer: the reward given last has to carry the very same sprite that was shown.
            Tap(Key.ESCAPE);
            Content.Get<UISO>("TRAVELLER")!.ShowUI();
            World.Run(0.2f);
            offer.OnADSWatchComplete();
            Assert.Same(shown, given[^1].icon);
        }
    }

    static void Wear(string slot, string ID, float amount = 1)
    {
        // Sets the slot directly, so the bag needs to hold nothing and loses nothing.
        Me.Equipment.Get(Content.Get<EquipmentSlotSO>(slot))!.Set(new(Content.Get<ItemSO>(ID)!, amount), silent: false);
        World.Run(0.2f);
    }

    /// <summary>A wolf that does nothing of its own.</summary>
    static WorldUnit Wolf(Vector3 place)
    {
        // Filled by the event's callback, which must have come within the 0.1 seconds below, or
        // the next line throws.
        WorldUnit? wolf = null;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Content.Get<UnitSO>("ALPHA_WOLF"), "", false, Player.Position + place, made => wolf = made));
        World.Run(0.1f);
        wolf!.Object.Get<BehaviourTree>()!.Enabled = false;
        return wolf;
    }

    static void Hurt(float harm) => Me.Stats.SubtractCurrent(Content.Get<BaseParameterSO>("HEALTH")!, harm);

    static float HealthOf(WorldUnit unit) => unit.Stats!.GetCurrentResultValue(BaseParameterType.HEALTH);

    /// <summary>
    /// A positive result is health lost. The seconds that run after the action are part of the
    /// measure, so effects that follow a hit count too.
    /// </summary>
    static float Lost(WorldUnit unit, Action action, float seconds = 2)
    {
        var before = HealthOf(unit);
        action();
        World.Run(seconds);
        return before - HealthOf(unit);
    }

    [Fact]
    public void What_is_worn_counts()
    {
        Open("CAMP");
        var wolf = Wolf(Player.Forward * 1.5f);
        void Strike() => Input.Tap(Key.F);
        Assert.InRange(Lost(wolf, Strike), 8, 18);
        // Wears the weapon down so far that the next blow still takes its 8 to 18 and the one
        // after it takes nothing.
        Weapon.BrokeDurability(199);
        Assert.InRange(Lost(wolf, Strike), 8, 18);

        wolf.Dispose();                             // it has been thrown back, and may bleed
        wolf = Wolf(Player.Forward * 1.5f);
        Assert.Equal(0, Lost(wolf, Strike));
        // The counterpart to the ring: without it the player's harm costs the wolf nothing, so the
        // 3 out of 5 below are the ring's doing.
        Assert.Equal(0, Lost(wolf, () => Hurt(5)));
        Wear("RING", "RING");
        Assert.Equal(3, Lost(wolf, () => Hurt(5)));
        // Takes all health but 15, low enough for the last stand, which must then lift it to 50 or
        // more.
        Hurt(Health - 15);
        WaitFor("the last stand", () => Health >= 50);

        Wear("HEAD", "HELMET");
        Wear("BAG", "RUCKSACK");
        Assert.Equal((4, 28), (Me.Stats.GetCurrentResultValue(BaseParameterType.ARMOR), Me.Storage.MaxStack));

        Wear("BOW", "BOW");
        Tap(Key.Q);
        // The bow is in hand but has no arrows yet, so the strike must do nothing.
        Assert.Equal(0, Lost(wolf, Strike));
        Wear("AMMO", "ARROWS", 9);
        Assert.InRange(Lost(wolf, Strike), 10, 22);
        // Nine new arrows take the place of the plain ones, so the single shot that follows must
        // leave 8.
        Wear("AMMO", "FIRE_ARROWS", 9);
        Assert.InRange(Lost(wolf, Strike, 5), 16, 33);
        Assert.Equal(8, Me.Equipment.Get(Content.Get<EquipmentSlotSO>("AMMO"))!.ItemContainer!.Amount);
    }

    [Fact]
    public void What_is_thrown_hurts()
    {
        Open("CAMP");
        var wolf = Wolf(Player.Forward * 4);
        Assert.InRange(Lost(wolf, () => Use("THROWING_AXE"), 4), 7, 60);
        Assert.InRange(Lost(wolf, () => Use("FIRE_BOMB"), 6), 14, 60);
        // Use has added two of each. The axe is back after the throw, the bomb is gone.
        Assert.Equal((2, 1), (Of("THROWING_AXE"), Of("FIRE_BOMB")));
    }

    [Fact]
    public void The_tenth_wolf_is_paid_for_once()
    {
        Open("CAMP");
        Content.Get<StatisticsSO>("WOLVES_BEATEN")!.AddValue(9);
        var coins = Coins;
        for (var i = 0; i < 2; i++)
        {
            var wolf = Wolf(new Vector3(0, 0, -9));
            // Wolf() has switched the tree off. It runs again before the health is taken, because
            // the test waits for the wolf to be gone and not just for zero health.
            wolf.Object.Get<BehaviourTree>()!.Enabled = true;
            wolf.Stats!.SetCurrent(BaseParameterType.HEALTH, 0);
            WaitFor("its end", () => !wolf.IsOut);
        }
        // The count goes from 9 to 10 and then 11. The tenth wolf brings 40 coins, the eleventh
        // none, so the sum is 40 and not 80.
        Assert.Equal((40, 11), (Coins - coins, Content.Get<StatisticsSO>("WOLVES_BEATEN")!.Get()!.Value));
        Assert.True(Content.Get<KeyPointSO>("WOLF_HUNTER")!.KeyPointExist());
    }
}
