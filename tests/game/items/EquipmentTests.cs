/*
 * Checks how worn things reach their bearer's numbers, what a slot tells its listeners, how a bag
 * changes the room of a storage, and how scene objects follow a slot. The content below is added
 * to that of ItemTest, whose constructor makes the bearer Me. Numbers go from the item into the
 * sums of the equipment, and from there to the unit only when the unit is recalculated. Listeners
 * write words into _told, and Told compares their order. The theory at the end instead loads
 * content with one mistake and reads the reported problem.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.UTILS;
using TESTS.CONTENT;

namespace TESTS.GAME.ITEMS;

public class EquipmentTests() : ItemTest("""
    VisualObjectSO: {RUSTY: {template: RUSTY}, SHINY: {template: SHINY}}
    Template: {RUSTY: {VisualObject: }, SHINY: {VisualObject: }}
    ItemSO from SWORD: {AXE: , BOW: {individualParameters: {SLASH_DAMAGE: 5, ARMOR: 2}}}
    EquipmentSlotSO SHOULDER from _WORN: {doesntCount: SLASH_DAMAGE}
    EquipmentItemSO: {AXE: {itemSO: AXE, equipmentSlotSO: HAND, prefabs: [RUSTY, SHINY]}, BOW: {itemSO: BOW, equipmentSlotSO: SHOULDER}}
    Template GRIP: {Visual: , WorldEquipmentSlot: {equipmentSlotSO: HAND, visual: Visual}}
    VisualObjectSO MAN: {template: MAN}
    Template MAN: {VisualObject: , /Right from GRIP: , /Left from GRIP: , /Third from GRIP: {active: false}}
    UnitSO MAN from _SOMEBODY: {visuals: MAN}
    Template BODY:
      /Looks: {Visual: }
      WorldUnit: {visual: /Looks.Visual, OnInitEvent: [WorldUnitEquipment.Init, WorldUnitEquipment.ReinitSlotsExcept(none)]}
      WorldUnitEquipment: {OnEquipmentChangeEvent: WorldUnit.Recalculate()}
    Template POOL: {WorldUnitPoolManager: {template: BODY}}
    """)
{
    static EquipmentSlot Slot(string ID) => Me.Equipment.Get(Asset<EquipmentSlotSO>(ID))!;
    static float Damage => Me.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE);

    [Fact]
    public void What_is_worn_reaches_its_bearer_through_the_exchanger_only()
    {
        Slot("HAND").Set(New("SWORD"), silent: false);
        // Still the unit's own 1: the sword is in the equipment by now, but the unit takes it over
        // only when it is recalculated.
        Assert.Equal(1, Damage);
        Me.Recalculate(true);
        // The result is 1 of its own and 8 of the sword, while the current value stays 1. The
        // sword's WEIGHT of 3 doesn't arrive, because the exchanger WORN lists only SLASH_DAMAGE
        // and ARMOR.
        Assert.Equal((9, 1, 0), (Damage, Me.Stats.GetCurrentValue(BaseParameterType.SLASH_DAMAGE), Me.Stats.GetCurrentResultValue(BaseParameterType.WEIGHT)));
        Assert.Equal("SLASH", Assert.Single(Me.Equipment.Skills.Items).SOID);

        // 100 is the sword's whole durability, so it stays in the hand but is no longer usable.
        // The equipment is summed anew first, then the unit takes over the smaller sum; damage
        // falls back to 1 and the skill is gone.
        Slot("HAND").ItemContainer!.Item.BrokeDurability(100);
        Me.Equipment.Recalculate();
        Me.Recalculate(true);
        Assert.Equal((1, 0), (Damage, Me.Equipment.Skills.Items.Count));

        // SHEATH accepts a sword but lacks calculateInTotal, so what it holds isn't counted. The
        // sword in the hand is still broken, which leaves the unit's own 1.
        Slot("SHEATH").Set(New("SWORD"), silent: false);
        Me.Recalculate(true);
        Assert.Equal(1, Damage);
    }

    [Fact]
    public void A_sharp_bow_makes_no_sharper_sword()
    {
        // SHOULDER is counted like the other worn slots except for SLASH_DAMAGE: the bow's 5 is
        // left out and its ARMOR of 2 is kept, so the sums are 8 and 2.
        Me.Equipment.AddSlot(Asset<EquipmentSlotSO>("SHOULDER"), silent: true).Set(New("BOW"), silent: false);
        Slot("HAND").Set(New("SWORD"), silent: false);
        Assert.Equal((8, 2), (Me.Equipment.Stats.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE), Me.Equipment.Stats.GetCurrentResultValue(BaseParameterType.ARMOR)));
    }

    [Fact]
    public void A_slot_keeps_a_copy_and_gives_back_what_it_held()
    {
        var (slot, mine) = (Slot("HAND"), New("SWORD"));
        slot.OnUnsetEvent += removed => _told.Add($"unset {removed?.SOID}");
        slot.OnSetEvent += (worn, before) => _told.Add($"set {worn.SOID} for {before?.SOID}");
        slot.OnChangeEvent += _ => _told.Add("change");
        Me.Equipment.OnEquipmentChangeEvent += _ => _told.Add("sum");
        // Setting starts with an unset even when the slot is empty, hence the blank name. The sum
        // of the equipment is told last, and only when the call isn't silent.
        Assert.Equal("unset , change, set SWORD for , change, sum", Told(() => Assert.Null(slot.Set(mine, silent: false))));
        // Wears out the thing that was handed in, not the one in the slot. The sword given back
        // next still has 100, so the slot holds its own copy. A silent call leaves out only "sum";
        // the slot's own events still come.
        mine.Item.BrokeDurability(50);
        Assert.Equal("unset SWORD, change, set AXE for SWORD, change", Told(() => Assert.Equal(100, slot.Set(New("AXE"), silent: true)!.Item.CurrentDurability)));
        // A bag belongs on BACK, a pelt is worn nowhere and null is no thing: each is refused with
        // null, so ?? goes on to the next call. Nothing is told, and the axe stays in the slot.
        Assert.Equal("", Told(() => Assert.Null(slot.Set(New("BAG"), silent: false) ?? slot.Set(New("PELT"), silent: false) ?? slot.Set(null, silent: false))));
        Assert.Equal("unset AXE, change, sum", Told(() => slot.Unset(silent: false)));
        Assert.Equal("unset , change, sum", Told(() => Assert.Null(slot.Unset(silent: false))));
    }

    [Fact]
    public void A_bag_makes_room_at_once_and_another_takes_its_place_without_a_loss()
    {
        Slot("BACK").Set(New("BAG"), silent: false);
        // 10 of the unit and 4 of the bag, without a call to Me.Recalculate.
        Assert.Equal(14, Me.Storage.MaxStack);
        for (var i = 0; i < 14; i++)
            Me.Storage.AddSeparate(New("PELT"));
        Me.Storage.OnItemDropFromInventory += _ => _told.Add("out");
        // All 14 places are taken. Were the room to shrink to 10 between the old bag and the new
        // one, four pelts would drop out here.
        Assert.Equal("", Told(() => Slot("BACK").Set(New("BAG"), silent: false)));
        // Without a bag there is room for 10 again, so four of the 14 stacks have to go.
        Assert.Equal("out, out, out, out", Told(() => Slot("BACK").Unset(silent: false)));

        var mule = new Unit(Asset<UnitSO>("MULE"));
        mule.Equipment.Get(Asset<EquipmentSlotSO>("BACK"))!.Set(New("BAG"), silent: false);
        // The bag's 4 must not be added to an unlimited storage, as int.MaxValue + 4 would
        // overflow.
        Assert.Equal(int.MaxValue, mule.Storage.MaxStack);
    }

    [Fact]
    public void After_a_load_a_slot_still_tells_its_own_bearer()
    {
        PlayerData.SaveData();
        PlayerData.LoadData();
        // The loaded unit and the lookup by ID must share one storage; otherwise the bag would
        // make room in a storage that nobody else sees.
        Assert.Same(Storage.Get("PLAYER"), Me.Storage);
        Slot("BACK").Set(New("BAG"), silent: false);
        // The copy has a storage of its own: taking off its bag brings it back to 10, while the
        // bearer it was copied from keeps 14.
        var copy = Me.Equipment.Copy();
        copy.Get(Asset<EquipmentSlotSO>("BACK"))!.Unset(silent: false);
        Assert.Equal((14, 10), (Me.Storage.MaxStack, copy.Storage.MaxStack));
        // Clear gives back the slots, not the things in them: HAND, BACK, WAIST and SHEATH are
        // four, though BACK has just been emptied.
        Assert.Equal(4, copy.Clear().Count);
        Assert.Empty(copy.Slots);
    }

    [Fact]
    public void A_hand_shows_what_its_slot_holds_and_hears_only_that()
    {
        var (grip, axe) = (Content.Get<Template>("GRIP")!.Create<WorldEquipmentSlot>(), New("AXE"));
        var visual = grip.Object.Get<Visual>()!;
        // GRIP wires nothing to this event, so the test does it; without it the visual wouldn't
        // follow the slot.
        grip.OnEquipmentChangeEvent.Raised += grip.UpdateInfo;
        grip.OnVisualSetEvent.Raised += _ => _told.Add("shown");
        grip.OnVisualUnsetEvent.Raised += _ => _told.Add("hidden");
        grip.Init(Slot("SHEATH"));
        // The second Init must let go of SHEATH, which is tried out at the end. Switching the
        // object off and on afterwards must neither lose the listener nor add another, or the
        // words below would be missing or doubled.
        grip.Init(Slot("HAND"));
        grip.Object.SetActive(false);
        grip.Object.SetActive(true);
        Assert.Equal("hidden, shown", Told(() => Slot("HAND").Set(axe, silent: true)));
        // The first of the axe's two prefabs is shown.
        Assert.Equal("RUSTY", visual.GO?.Object.Name);
        Assert.Equal("hidden", Told(() => Slot("HAND").Unset(silent: true)));
        Assert.Equal("", Told(() => Slot("SHEATH").Set(New("SWORD"), silent: true)));
        Assert.Null(visual.GO);
    }

    [Fact]
    public void A_body_hears_of_what_is_worn_by_whoever_it_belongs_to_now()
    {
        Content.Get<Template>("POOL")!.Create<WorldUnitPoolManager>();
        var body = Show();
        var (worn, first) = (body.Object.Get<WorldUnitEquipment>()!, body.Unit!);
        worn.OnEquipmentSlotChangeEvent.Raised += slot => _told.Add(slot.SOID);
        // Two events for each of the two active hands; the third hand is inactive and adds none.
        Assert.Equal("HAND, HAND, HAND, HAND", Told(() => PutOn(first)));    // off and on, told for each hand
        // 1 + 8 without a call from the test: BODY wires the change of equipment to
        // WorldUnit.Recalculate.
        Assert.Equal(9, body.Stats!.GetCurrentResultValue(BaseParameterType.SLASH_DAMAGE));
        // The pool hands out the same body again, now with another unit. The first unit's slots
        // must have lost their listener by then, or it would change a body that is no longer its
        // own.
        body.Dispose();
        Assert.Same(body, Show());
        Assert.Equal("", Told(() => PutOn(first)));
        Assert.Equal("HAND, HAND, HAND, HAND", Told(() => PutOn(body.Unit!)));

        static void PutOn(Unit unit) => unit.Equipment.Get(Asset<EquipmentSlotSO>("HAND"))!.Set(New("SWORD"), silent: false);

        static WorldUnit Show()
        {
            WorldUnit? shown = null;
            GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Asset<UnitSO>("MAN"), "", false, default, made => shown = made));
            // Gives the spawn time to call back with the unit it made; only then is shown read.
            World.Run(0.1f);
            return shown!;
        }
    }

    [Theory]
    [InlineData("EquipmentItemSO SPADE: {itemSO: SWORD, equipmentSlotSO: HAND}", "\"SWORD\" is worn as \"SWORD\" says already")]
    [InlineData("ItemSO PET: {progressionSO: TABLE}", "it never grows")]
    [InlineData("UnitSO DOG: {progressionSO: TABLE, parameters: {LEVEL: 1}}", "it takes no experience")]
    [InlineData("UnitSO DOG: {items: SWORD}", "there is no room for its items")]
    [InlineData("ProgressionSO STAIRS: {progressionData: [{level: 2}, {level: 1}]}", "level 1 comes after level 2")]
    [InlineData("RewardSO DOG: {rewardBonusType: UNIT}", "would be shown and give nothing")]
    public void Says_what_would_go_wrong_in_silence(string text, string expected) => Assert.Contains(expected, Assert.Single(Written.Problems($$"""
        BaseParameterSO: [LEVEL, EXPIRIENCE, DURABILITY]
        ItemSO: [SWORD]
        EquipmentSlotSO: [HAND]
        EquipmentItemSO SWORD: {itemSO: SWORD, equipmentSlotSO: HAND}
        ProgressionSO TABLE: {progressionData: [{level: 1}]}
        {{text}}
        """)));
}
