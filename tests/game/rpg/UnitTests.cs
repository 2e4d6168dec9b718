/*
 * Checks units as a whole: what they get from their kind, how worn equipment changes their stats,
 * and what a save keeps of them. The constructor loads the content, puts up the event system and
 * starts on fresh save data, which the save tests rely on. Units made with New enter the save only
 * when register is true. The save tests then write with SaveData and read back with LoadData, in
 * one case with changed content in between.
 */
using ENGINE;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class UnitTests : WorldTest
{
    public UnitTests()
    {
        Written.Load("""
            BaseParameterSO: [HEALTH, STORAGE_SLOT, LEVEL]
            BaseParameterSO ARMOR: {useMin: true, min: 0, saveParameterFromTemp: true}
            ItemSO: {PELT: {maxStack: 10}, HELMET: {individualParameters: {ARMOR: 20, HEALTH: 25}}, WOLF_IN_A_BAG: }
            EquipmentSlotSO HEAD: {calculateInTotal: true}
            EquipmentItemSO HELMET: {itemSO: HELMET, equipmentSlotSO: HEAD}
            EquipmentGeneratorSO ARMED: {equipmentData: {HEAD: HELMET}}
            ParameterExchangerSO WORN: {parametersExchangerSO: [ARMOR, HEALTH]}
            TeamSO: {PACK: {relations: {TOWN: -1}}, TOWN: }
            UnitSO:
              WOLF: {title: Wolf, teamSO: PACK, parameters: {HEALTH: 30, STORAGE_SLOT: 3}, items: {PELT: 25}, unitAsItemSO: WOLF_IN_A_BAG}
              GUARD: {title: Guard, name: Rolf, teamSO: TOWN, parameters: {ARMOR: 5, HEALTH: 100}, equipmentGeneratorSO: ARMED, equipmentToUnitParameters: WORN, unlimitedStorageSlots: true}
            SavedValueSO: [COINS]
            StatisticsSO: [WOLVES]
            RewardSO PAY: {rewardBonusType: SAVED_VALUE, amount: 9, savedValuesSO: COINS}
            ClaimAchievementSO: [CLAIM]
            AchievementSO:
              HUNTER: {statiscticSO: WOLVES, progressValue: 2, rewards: PAY, executableSO: CLAIM}
              DONE: {statiscticSO: WOLVES, state: COMPLETE}
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
    }

    static Unit New(string kind, string? ID = null, bool register = false) => new(Asset<UnitSO>(kind), ID, register);
    static float Armour(Unit unit) => unit.Stats.GetCurrentResultValue(BaseParameterType.ARMOR);

    [Fact]
    public void A_new_unit_has_what_its_kind_says()
    {
        var (wolf, guard) = (New("WOLF"), New("GUARD"));
        Assert.Equal(("Wolf", "Rolf"), (wolf.Info.Name, guard.Info.Name));
        // 25 pelts in stacks of at most 10 make 10, 10 and 5, which just fills the wolf's three
        // slots.
        Assert.Equal(("10 10 5", 3, int.MaxValue), (string.Join(' ', wolf.Storage.Items.Select(stack => stack.Amount)), wolf.Storage.MaxStack, guard.Storage.MaxStack));
        // 5 armour of the guard's own and 20 from the helmet.
        Assert.Equal((25, "HELMET"), (Armour(guard), guard.Equipment.Slots[0].ItemContainer?.SOID));
        // Hostility runs one way: PACK holds -1 towards TOWN, but TOWN lists no relations, so the
        // guard may not target the wolf.
        Assert.Equal((true, false), (wolf.Team!.CanTarget(guard.Team), guard.Team!.CanTarget(wolf.Team)));
        guard.Info.ChangeTeam(Asset<TeamSO>("PACK"));
        Assert.False(wolf.Team.CanTarget(guard.Team));
        Assert.Same(wolf.UnitSO, UnitSO.GetByItemSO(Asset<ItemSO>("WOLF_IN_A_BAG")));
        // The copy gets an ID of its own and does not share the wolf's.
        Assert.Equal(3, new[] { wolf.ID, New("WOLF").ID, wolf.Copy().ID }.Distinct().Count());
    }

    [Fact]
    public void Armour_that_was_lost_stays_lost_in_other_clothes()
    {
        var (guard, armour) = (New("GUARD"), Asset<BaseParameterSO>("ARMOR"));
        // The 8 comes off what the helmet lends, leaving 12 of its 20. With the guard's own 5 that
        // is the 17 expected after a fresh helmet is put on.
        guard.Stats.Subtract(new BaseParameter(armour, 8), BaseParameterValueType.CURRENT_TEMP);
        guard.Equipment.Slots[0].Set(new(Asset<ItemSO>("HELMET"), 1), silent: false);
        guard.Recalculate(saveTempCurrent: true);
        Assert.Equal(17, Armour(guard));
        // Without saving, the loss is dropped and the full 5 + 20 is back.
        guard.Recalculate(saveTempCurrent: false);
        Assert.Equal(25, Armour(guard));
    }

    /// <summary>
    /// Health keeps its share of the maximum, which is 125 with the helmet and 100 without: 100 of
    /// 125 is 80%, so 80 remain, and 5 of 125 is 4%, so 4 remain. Putting the helmet back must
    /// return the exact starting number.
    /// </summary>
    [Theory]
    [InlineData(125, 100)]
    [InlineData(100, 80)]
    [InlineData(5, 4)]
    public void Changing_clothes_neither_heals_nor_kills(float left, float without)
    {
        var (guard, health) = (New("GUARD"), Asset<BaseParameterSO>("HEALTH"));
        // Emptying the temporary part makes the result equal to left alone.
        guard.Stats.SetTempCurrent(health, 0);
        guard.Stats.SetCurrent(health, left);
        var helmet = guard.Equipment.Slots[0].Unset(silent: false)!;
        guard.Recalculate(saveTempCurrent: true);
        Assert.Equal(without, guard.Stats.GetCurrentResultValue(health));
        guard.Equipment.Slots[0].Set(helmet, silent: false);
        guard.Recalculate(saveTempCurrent: true);
        Assert.Equal(left, guard.Stats.GetCurrentResultValue(health));
    }

    [Fact]
    public void The_save_knows_a_registered_unit_and_forgets_it_with_its_bag()
    {
        // The second REX must neither take the first one's place in the register nor add another
        // 25 pelts to a bag.
        var (first, second) = (New("WOLF", "REX", register: true), New("WOLF", "REX", register: true));
        Assert.Same(first, Unit.Get("REX"));
        Assert.Same(first.Storage, Storage.Get("REX"));
        var copy = first.Copy();
        copy.Storage.Clear();
        Assert.Equal((25, 25), (first.Storage.GetAmount(Asset<ItemSO>("PELT")), second.Storage.GetAmount(Asset<ItemSO>("PELT"))));
        first.Unregister();
        // The ?? gives null only if both the unit and its bag are gone, so one assertion covers
        // the two.
        Assert.Null((object?)Unit.Get("REX") ?? Storage.Get("REX"));
    }

    [Fact]
    public void A_bag_whose_bearer_is_lost_is_found_again()
    {
        var rex = New("WOLF", "REX", register: true);
        rex.Storage.Add(Asset<ItemSO>("PELT"), 5);
        // This removes the unit alone and leaves its bag registered, unlike Unit.Unregister, which
        // takes both.
        GameServices.Unregister(rex, "REX");
        Assert.Same(rex.Storage, New("WOLF", "REX", register: true).Storage);
        // 25 + 5 = 30: a unit that finds its old bag is not given the kind's starting items again.
        Assert.Equal(30, rex.Storage.GetAmount(Asset<ItemSO>("PELT")));
    }

    [Fact]
    public void Everybody_in_a_save_gains_what_their_kind_has_gained_since()
    {
        // The older content, in which PACK is friendly to PEOPLE and knows no GHOSTS. The save is
        // made under it.
        const string Before = "TeamSO: {PACK: {relations: {PEOPLE: 1}}, PEOPLE: }\nUnitSO REX: {teamSO: PACK}";
        Written.Load(Before);
        New("REX", "REX", register: true);
        PlayerData.SaveData();
        Written.Load("""
            BaseParameterSO: [LEVEL, EXPIRIENCE]
            TeamSO: {PACK: {relations: {PEOPLE: -1, GHOSTS: -1}}, PEOPLE: , GHOSTS: }
            PropertySO: [LOYAL]
            SpecializationSO: {TRACKER: {parameters: {LEVEL: 0, EXPIRIENCE: 0}, levels: [{level: 1, expirience: 5}]}}
            UnitSO REX: {teamSO: PACK, propertys: LOYAL, specializations: TRACKER}
            UnitSO GHOST: {teamSO: GHOSTS}
            UnitSO CHILD: {teamSO: PEOPLE}
            """);
        PlayerData.LoadData();
        // Renew comes after LoadData, as it works on the units the save has brought back.
        Units.Renew();
        var rex = Unit.Get("REX")!;
        Assert.True(rex.Propertys.Has(Asset<PropertySO>("LOYAL")));
        Assert.Equal("TRACKER", rex.Specializations.Items.Single().SOID);
        // Only what is missing is taken over: the new hostility to GHOSTS arrives, but PEOPLE keep
        // the saved 1 although the content now says -1.
        Assert.Equal((true, false), (rex.Team!.CanTarget(New("GHOST").Team), rex.Team.CanTarget(New("CHILD").Team)));
    }

    [Fact]
    public void Who_the_player_is_and_was_stays_with_the_save()
    {
        var rex = New("WOLF", "REX", register: true);
        (Units.Instance.CurrentUnit, Units.Instance.CurrentUnit, Units.Instance.CurrentUnitSO) = (rex, rex, Asset<UnitSO>("GUARD"));
        // Setting the current unit twice counts REX twice, and setting a kind alone counts under
        // the kind's ID.
        Assert.Equal("REX 2, GUARD 1", Known());
        PlayerData.SaveData();
        PlayerData.ReinitSaveData(new());
        Assert.Equal("", Known());
        PlayerData.LoadData();
        Assert.Equal(("REX 2, GUARD 1", "REX"), (Known(), Units.Instance.CurrentUnit?.ID));
        Units.Instance.Clear(unregister: true);
        // Clear forgets the list and the unit, but CurrentID still holds "REX".
        Assert.Equal(("", "REX", null), (Known(), Units.Instance.CurrentID, Units.Instance.CurrentUnit));

        static string Known() => string.Join(", ", Units.Instance.Items.Select(known => $"{known.ID} {known.Amount}"));
    }

    [Fact]
    public void An_achievement_is_claimed_once()
    {
        var (hunter, coins) = (Asset<AchievementSO>("HUNTER"), Asset<SavedValueSO>("COINS"));
        // At a progress of 0 out of 2 this must pay nothing, as the 0 coins below confirm.
        hunter.Execute();
        Asset<StatisticsSO>("WOLVES").AddValue(2);
        Assert.Equal((0, true, false), (coins.Value, hunter.CanClaim(), Asset<AchievementSO>("DONE").CanClaim()));
        hunter.Execute();
        hunter.Execute();
        PlayerData.SaveData();
        PlayerData.LoadData();
        // The second claim pays nothing, so there are 9 coins and not 18, and that still holds
        // after loading.
        Assert.Equal((9, false, 2), (coins.Value, hunter.CanClaim(), Achievements.Instance.Items.Count));
    }
}
