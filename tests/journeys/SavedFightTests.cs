/*
 * Saves a game in the quarry, clears the world with World.Reset, opens the quarry again and
 * compares what came back. Some tests first put values into the live objects that normal play
 * wouldn't, mostly by reflection through Damage, so that the loading has something to mend. Unit,
 * Slot and Said look up the current unit at each use and so refer to the loaded one after the
 * second Open. Anything to be compared has to be read into a local before the reset.
 */
using System.IO.Compression;
using System.Reflection;
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.SKILLS;

namespace TESTS.JOURNEYS;

public class SavedFightTests : Journey
{
    static Unit Unit => Units.Instance.CurrentUnit!;

    [Fact]
    public void A_fight_goes_on_where_it_was_left()
    {
        Open("QUARRY");
        // The fight gets a bit of everything a save must carry: a gem in a socket, a worn bag, a
        // stack, lost health and a running debuff.
        Item sword = Slot("WEAPON").ItemContainer!.Item;
        sword.Sockets.Items[0].Item = new ItemContainer(Kind("GEM"), 1).Item;
        // The gem was put into the socket directly, so the sums of the sockets are worked out anew
        // here.
        sword.Sockets.Recalculate();
        Slot("BAG").Set(new(Kind("RUCKSACK"), 1), silent: false);
        Unit.Storage.Add(new ItemContainer(Kind("HEALING_POTION"), 3), 0);
        Unit.Stats.Operation(Health, 37, StatsOperationType.SUBTRACT, BaseParameterValueType.CURRENT);
        Unit.BuffsDebuffs.Add(Content.Get<BuffDebuffSO>("BLEEDING")!);
        World.Run(1);
        // Said names the buffs but not how long they still last, so the duration is kept apart and
        // compared with a tolerance.
        var (before, bleeding) = (Said(), Unit.BuffsDebuffs.Items[0].CurrentDuration);
        // SaveData isn't called here: the notice of quitting has to bring about the save by
        // itself.
        App.NoticeQuit();
        World.Reset();
        Open("QUARRY");
        Assert.Equal(before, Said());
        // The scene has been open for a second.
        Assert.Equal(bleeding - 1, Unit.BuffsDebuffs.Items[0].CurrentDuration, 0.2f);
        // The debuff must have its skill in the scene again, not just its entry in the list.
        Assert.Contains(Scenes.FindAll<WorldSkill>(), use => use.Skill?.SOID == "BLEEDING");
    }

    /// <summary>The same fight, as the first version saved it. What is renamed needs [FormerName].</summary>
    [Fact]
    public void A_fight_of_the_first_version_goes_on()
    {
        // The files must lie there before Open reads them. ExtractToDirectory throws if one of
        // them exists already, so this can't come after a save.
        ZipFile.ExtractToDirectory(Path.Combine(Content.FindFolder(), "..", "tests", "game", "core", "saves", "0.1.0-fight.zip"), Path.Combine(App.DataFolder, "saves"));
        Open("QUARRY");
        Assert.Equal("GEM", Slot("WEAPON").ItemContainer!.Item.Sockets.Items[0].Item!.SOID);
        Assert.Equal("RUCKSACK", Slot("BAG").ItemContainer!.SOID);
        Assert.Equal(5, Unit.Storage.GetAmount(Kind("HEALING_POTION")));
        Assert.Equal("BLEEDING", Unit.BuffsDebuffs.Items.Single().SOID);
        // A range, because the bleeding goes on while the scene opens: 100 less 37 is 63 at most,
        // and he must still be alive.
        Assert.InRange(Unit.Stats.GetCurrentResultValue(BaseParameterType.HEALTH), 1, 63);
    }

    /// <summary>By a crash, by hand, or by a version that knew less.</summary>
    [Theory]
    [InlineData(float.PositiveInfinity)]
    [InlineData(1e-40f)]
    public void What_a_damaged_save_has_lost_stops_nobody(float period)
    {
        // The damage is done to the live objects and then saved, so the file holds it. Both
        // periods are above zero and would pass a plain test for that: one never runs out, the
        // other is smaller than any normal float and is over at once.
        Open("QUARRY");
        Unit.Storage.Add(new ItemContainer(Kind("HEALING_POTION"), 3), 0);
        // This hits the last stack in the bag, so the later count of 0 potions rests on the
        // potions being there.
        Damage(Unit.Storage.Items[^1], "_amount", float.NaN);
        Damage(Unit.Stats.GetCurrent(Content.Get<BaseParameterSO>("MOVESPEED"))!, "_value", float.NaN);
        Damage(SavedValue.Get("COINS")!, "_value", float.PositiveInfinity);
        Damage(TimedValue.Get("ENERGY")!, "_timeToNext", period);
        PlayerData.Settings.sensabilityCamera = float.NaN;
        Damage(Unit, "_unitInfo", null);
        Damage(Unit.Skills, "_items", null);
        Damage(Slot("WEAPON").ItemContainer!.Item.Skills.Items[0], "_propertys", null);
        Damage(PlayerData.KeyPoints, "_items", null);
        // Kept so that the live equipment can have its bag back once the save is written.
        var bag = Unit.Storage;
        Damage(Unit.Equipment, "_storage", null);
        Assert.True(PlayerData.SaveData());
        Damage(Unit.Equipment, "_storage", bag);    // the scene is not what is damaged
        World.Reset();
        Open("QUARRY");
        // What can't be read as a number falls back: coins and potions to 0, the camera to 4.
        Assert.Equal((0, 0, 4), (Coins, Unit.Storage.GetAmount(Kind("HEALING_POTION")), PlayerData.Settings.sensabilityCamera));
        // Walking depends on the move speed, which was saved as NaN.
        Walk(0, 9);
        // Either bad period is replaced by the whole one from the content.
        Assert.Equal(Content.Get<TimedValueSO>("ENERGY")!.SecondToNext, TimedValue.Get("ENERGY")!.TimeToNext);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Takes away from the saved unit what a newer kind would have brought, and expects the loading
    /// to fill it in from the content. Has is read before anything is removed and serves as the
    /// measure.
    /// </summary>
    [Fact]
    public void Whoever_was_saved_before_their_kind_gained_something_has_it_too()
    {
        Open("QUARRY");
        var (speed, range) = (Asset<BaseParameterSO>("MOVESPEED"), Asset<BaseParameterSO>("ATTACKRANGE"));
        var before = Has();
        Unit.Stats.Base.Remove(Unit.Stats.GetBase(speed)!);
        Unit.Stats.Current.Remove(Unit.Stats.GetCurrent(speed)!);
        Blow().Base.Remove(Blow().GetBase(range)!);
        Blow().Current.Remove(Blow().GetCurrent(range)!);
        Unit.Stats.SetBase(BaseParameterType.EXPIRIENCE, -1);       // there was no second level yet
        Unit.Equipment.Slots.RemoveAll(static slot => slot.SOID == "BAG");
        // The buff is added after Has was read, and its kind is unknown. The count of buffs comes
        // out equal only if loading drops it.
        Damage(Unit.BuffsDebuffs.Add(Asset<BuffDebuffSO>("BLEEDING")), "SOID", "GONE");
        Assert.True(PlayerData.SaveData());
        World.Reset();
        Open("QUARRY");
        Assert.Equal(before, Has());
        // The base value is what the next level takes. A saved -1 gives way to the 60 of the
        // content, and further down a saved 5000 does too, so it is corrected in both directions.
        Assert.Equal(60, Unit.Stats.GetBaseValue(BaseParameterType.EXPIRIENCE));
        Unit.Stats.SetBase(BaseParameterType.EXPIRIENCE, 5000);     // it took more then
        Assert.True(PlayerData.SaveData());
        World.Reset();
        Open("QUARRY");
        Assert.Equal(60, Unit.Stats.GetBaseValue(BaseParameterType.EXPIRIENCE));

        (float, float, int, int) Has() => (Unit.Stats.GetCurrentValue(speed), Blow().GetCurrentValue(range), Unit.Equipment.Slots.Count, Unit.BuffsDebuffs.Items.Count);
        static Stats Blow() => Slot("WEAPON").ItemContainer!.Item.Skills.Items[0].Stats;
    }

    [Fact]
    public void Whoever_takes_the_place_of_a_kind_that_is_gone_has_the_same_things_and_no_more()
    {
        Open("QUARRY");
        Slot("BAG").Set(new(Kind("RUCKSACK"), 1), silent: false);
        // With the bag full to the last stack, a lost place or an added thing would show in the
        // list. The loop ends because each further sword uses up room.
        while (Unit.Storage.EmptyStack > 0)
            Unit.Storage.Add(Kind("SWORD"), 1);
        var before = Things();
        // The content has no such kind, so loading has to find another for this unit. The test
        // asks that it be a different one, not which.
        Unit.SOID = "DODO";
        Units.Instance.CurrentUnit = Unit;
        Assert.True(PlayerData.SaveData());
        World.Reset();
        Open("QUARRY");
        Assert.NotEqual("DODO", Unit.SOID);
        Assert.Equal(before, Things());

        // Lists what is worn first and the bag after it, each with its amount. Empty slots give
        // null, which OfType leaves out. The order counts in the comparison.
        static string Things() => string.Join(", ", Unit.Equipment.Slots.Select(slot => slot.ItemContainer).OfType<ItemContainer>().Concat(Unit.Storage.Items).Select(stack => $"{stack.SOID} {stack.Amount}"));
    }

    [Fact]
    public void Whoever_is_no_longer_known_as_the_player_is_played_on_and_what_has_no_place_any_more_lies_in_the_bag()
    {
        Open("QUARRY");
        Slot("RING").Set(new(Kind("RING"), 1), silent: false);
        // The worn ring now sits in a slot of an unknown kind, and the ore below is put where it
        // doesn't belong. Writing the fields directly goes past Set.
        Damage(Slot("RING"), "SOID", "GONE");
        Damage(Slot("HEAD"), "_itemContainer", new ItemContainer(Kind("ORE"), 1));
        Units.Instance.CurrentID = "GONE";
        Assert.True(PlayerData.SaveData());
        World.Reset();
        Open("QUARRY");
        // Loading settles on the unit "PLAYER" though the saved ID leads nowhere, and both
        // homeless things turn up in the bag once each.
        Assert.Equal(("PLAYER", 1, 1), (Unit.ID, Unit.Storage.GetAmount(Kind("RING")), Unit.Storage.GetAmount(Kind("ORE"))));
        Assert.True(Slot("RING").IsEmpty && Slot("HEAD").IsEmpty);
    }

    /// <summary>
    /// Sets a field whatever its visibility. GetField doesn't find private fields of a base class
    /// and returns null for a wrong name, so after a renaming the test stops with a
    /// NullReferenceException here.
    /// </summary>
    static void Damage(object part, string field, object? value) =>
        part.GetType().GetField(field, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.SetValue(part, value);

    static BaseParameterSO Health => Content.Get<BaseParameterSO>("HEALTH")!;
    static ItemSO Kind(string ID) => Content.Get<ItemSO>(ID)!;
    static EquipmentSlot Slot(string ID) => Unit.Equipment.Get(Content.Get<EquipmentSlotSO>(ID))!;

    /// <summary>All that one could tell of the character.</summary>
    static string Said()
    {
        // Both slots must be filled, or Of fails on null. The text holds the worn things, the bag,
        // the numbers and the buffs in that order, so a single difference in any of them makes two
        // texts unequal.
        var slots = new[] { "WEAPON", "BAG" }.Select(ID => Of(Slot(ID).ItemContainer!));
        var numbers = Enum.GetValues<BaseParameterType>().Select(type => Unit.Stats.GetCurrentResultValue(type));
        return string.Join("\n", [.. slots, .. Unit.Storage.Items.Select(Of), string.Join(" ", numbers), .. Unit.BuffsDebuffs.Items.Select(static buff => buff.SOID)]);

        static string Of(ItemContainer stack) =>
            $"{stack.SOID} {stack.Amount} {string.Join(" ", stack.Stats.Current.Select(number => $"{number.SOID} {number.Value}"))} {string.Join(" ", stack.Item.Sockets.Select(socket => socket.Item?.SOID))}";
    }
}
