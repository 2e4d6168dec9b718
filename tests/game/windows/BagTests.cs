/*
 * Checks what becomes of item stacks dragged between the bag, worn equipment, a chest and the
 * quick slots, and what the views show of them. The constructor builds a player, a chest and a
 * window made from content, and ties the window's slots and panels to them. A test fills these
 * with Put and Wear, gets the drag data and report callback that a slot hands out from Take or
 * TakeOff, and passes them to the target's OnDrop or OnDragAndDrop. Results are read from the
 * storages and slots, with Ground holding what found no room.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.META;
using GAME.PRESENTATION.UI;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.WINDOWS;

/// <summary>What happens to things that are dragged between bag, body, chest and quick slots.</summary>
public class BagTests : WorldTest
{
    readonly Unit _player;

    /// <summary>
    /// The order matters: the unit needs its loaded UnitSO, the window needs its template, and the
    /// slots and panels can only be tied to units that exist.
    /// </summary>
    public BagTests()
    {
        SceneObject.Create("bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        // The tests count on these numbers: the bag has 20 slots, and 30 while PACK is worn; the
        // chest has 3; BELT brings 2 quick slots; swords do not stack, potions stack to 10 and
        // arrows to 100. POTION alone has a use logic, and a sword may go into either hand.
        Written.Load("""
            BaseParameterSO: [STORAGE_SLOT, FAST_SLOT, DAMAGE, AMMO]
            PropertySO: [BOW]
            EquipmentSlotSO _WORN: {calculateInTotal: true}
            EquipmentSlotSO from _WORN: [HAND, OTHER_HAND, QUIVER, BACK]
            USELOGIC_UseItemSO: [USE]
            ItemSO:
              ARROW: {maxStack: 100, propertys: BOW}
              SWORD: {maxStack: 1, individualParameters: {DAMAGE: 5}}
              BOW: {maxStack: 1, individualParameters: {AMMO: 30}, propertys: BOW}
              PACK: {maxStack: 1, individualParameters: {STORAGE_SLOT: 10}}
              BELT: {maxStack: 1, individualParameters: {FAST_SLOT: 2}}
              POTION: {maxStack: 10, useLogicSO: USE}
            EquipmentItemSO:
              ARROW: {itemSO: ARROW, equipmentSlotSO: QUIVER}
              SWORD: {itemSO: SWORD, equipmentSlotSO: HAND, equipmentSlots: OTHER_HAND}
              BOW: {itemSO: BOW, equipmentSlotSO: HAND}
              PACK: {itemSO: PACK, equipmentSlotSO: BACK}
              BELT: {itemSO: BELT, equipmentSlotSO: BACK}
            EquipmentGeneratorSO OUTFIT: {equipmentData: {HAND: [], OTHER_HAND: [], QUIVER: [], BACK: []}}
            UnitSO PLAYER: {parameters: {STORAGE_SLOT: 20}, equipmentGeneratorSO: OUTFIT}
            UnitSO CHEST: {parameters: {STORAGE_SLOT: 3}}
            StorageSO GROUND: {register: true}
            MetaGameSO META: {data: {groundStorageSO: GROUND}}
            FastSlotsSO: [QUICK]
            Template WINDOW:
              /Hand: {META_UI_NODE_EquipmentSlot: {equipmentSlotSO: HAND, OnInitEvent: META_UI_NODE_EquipmentSlot.UpdateInfo()}}
              /Other: {META_UI_NODE_EquipmentSlot: {equipmentSlotSO: OTHER_HAND, OnInitEvent: META_UI_NODE_EquipmentSlot.UpdateInfo()}}
              /Quiver: {META_UI_NODE_EquipmentSlot: {equipmentSlotSO: QUIVER, OnInitEvent: META_UI_NODE_EquipmentSlot.UpdateInfo()}}
              /Back: {META_UI_NODE_EquipmentSlot: {equipmentSlotSO: BACK, OnInitEvent: META_UI_NODE_EquipmentSlot.UpdateInfo()}}
              /Bag: {META_UI_PANEL_Inventory: {scrollView_StorageItems: ScrollView, OnInitEvent: META_UI_PANEL_Inventory.UpdateInfo()}, ScrollView: {container: /Rows, templateNode: ROW}, /Rows: }
              /Chest from /Bag:
              /Quick: {META_UI_PANEL_InventoryFastSlots: {scrollView: ScrollView, fastSlotsSO: QUICK, OnInitEvent: META_UI_PANEL_InventoryFastSlots.Recalculate()}, ScrollView: {container: /Rows, templateNode: QUICK_ROW}, /Rows: }
              META_UI_EquipmentPropertyCheck: {sourceSlotSO: HAND, recieverSlotSO: QUIVER, checkPropertySO: BOW, amountParameterParameterSO: AMMO}
            Template ROW: {UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: META_UI_NODE_StorageSlot.Init}, META_UI_NODE_StorageSlot: }
            Template QUICK_ROW: {UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: META_UI_NODE_InventoryFastSlot.Init}, META_UI_NODE_InventoryFastSlot: {useLogicSO: USE}}
            """);
        Units.Instance.CurrentUnit = _player = new Unit(Asset<UnitSO>("PLAYER"), "PLAYER", register: true);
        Window = Content.Get<Template>("WINDOW")!.Create();
        foreach (var slot in Window.GetAllBelow<META_UI_NODE_EquipmentSlot>())
            slot.Init(_player.Equipment);
        Panel("Bag").Init(_player);
        Panel("Chest").Init(new Unit(Asset<UnitSO>("CHEST"), "CHEST", register: true));
    }

    SceneObject Window { get; }
    Storage Bag => _player.Storage;
    Storage Chest => Storage.Get("CHEST")!;
    Storage Ground => MetaGameManager.MetaData.GroundStorage!;

    static ItemSO Kind(string ID) => Asset<ItemSO>(ID);
    ItemContainer? Worn(string slot) => _player.Equipment.Get(Asset<EquipmentSlotSO>(slot))!.ItemContainer;
    META_UI_PANEL_Inventory Panel(string part) => Window.Find($"/{part}")!.Get<META_UI_PANEL_Inventory>()!;
    META_UI_NODE_EquipmentSlot Node(string part) => Window.Find($"/{part}")!.Get<META_UI_NODE_EquipmentSlot>()!;

    /// <summary>
    /// Returns the last stack of the kind, since a large amount is split over several: 20 swords
    /// make 20 stacks. At least one must have found room, or the index fails.
    /// </summary>
    ItemContainer Put(string kind, float amount = 1, Storage? storage = null)
    {
        (storage ?? Bag).Add(Kind(kind), amount);
        return (storage ?? Bag).GetByType(Kind(kind))[^1];
    }

    void Wear(string slot, string kind, float amount = 1) => _player.Equipment.Get(Asset<EquipmentSlotSO>(slot))!.Set(new(Kind(kind), amount), silent: false);

    /// <summary>What a slot with this stack gives to whoever drags it.</summary>
    static (Structure Data, Action<bool>? Report) Take(ItemContainer stack)
    {
        var (row, taken) = (SceneObject.Create("row").Add<META_UI_NODE_StorageSlot>(), default((Structure, Action<bool>?)));
        // The handler has to be in place before Init, which is when the slot hands out its data.
        // If the event is not raised, both parts of the result stay null.
        row.OnInitDragAndDropEvent.Raised += (data, report, _) => taken = (data!, report);
        row.Init(stack);
        return taken;
    }

    (Structure Data, Action<bool>? Report) TakeOff(string part)
    {
        var taken = default((Structure, Action<bool>?));
        // The node was set up in the constructor, so UpdateInfo is what makes it hand out its data
        // again. Handlers from earlier calls stay attached, but each writes only to the variable
        // of its own call.
        Node(part).OnInitDragAndDropEvent.Raised += (data, report, _) => taken = (data!, report);
        Node(part).UpdateInfo();
        return taken;
    }

    [Fact]
    public void Arrows_fill_the_quiver_and_the_rest_comes_back()
    {
        // 80 worn and 30 dragged are 110; the quiver takes arrows up to their maxStack of 100, and
        // 10 stay in the bag.
        Wear("QUIVER", "ARROW", 80);
        var (data, report) = Take(Put("ARROW", 30));
        Node("Quiver").OnDrop(data, report);
        Assert.Equal((100, 10), (Worn("QUIVER")!.Amount, Bag.GetAmount(Kind("ARROW"))));
    }

    [Fact]
    public void A_sword_changes_places_with_the_worn_one_though_the_bag_is_full()
    {
        Wear("HAND", "SWORD");
        var damage = Asset<BaseParameterSO>("DAMAGE");
        Worn("HAND")!.Stats.SetBase(new BaseParameter(damage, 9));
        for (var i = 0; i < 20; i++)
            Put("SWORD");
        var (data, report) = Take(Bag.Items[7]);
        Node("Hand").OnDrop(data, report);
        // All 20 slots are taken, so the worn sword can only come in where the dragged one went
        // out; nothing may fall to the ground.
        Assert.Equal((20, 0), (Bag.Count, Ground.Count));
        Assert.Equal(5, Worn("HAND")!.Stats.GetBaseValue(damage));
        Assert.Single(Bag, stack => stack.Stats.GetBaseValue(damage) == 9);
    }

    [Fact]
    public void What_is_worn_goes_from_hand_to_hand_and_not_where_it_does_not_belong()
    {
        Wear("HAND", "SWORD");
        var (data, report) = TakeOff("Hand");
        // Starts as true, so the false below can only come from an answer.
        var canDrop = true;
        Node("Back").OnCanDrop(data, answer => canDrop = answer);
        // Dropped in spite of the refusal: OnDrop has to judge for itself, and the drag data must
        // stay usable for the next target.
        Node("Back").OnDrop(data, report);
        Assert.False(canDrop);
        Assert.Null(Worn("BACK"));
        Node("Other").OnDrop(data, report);
        Assert.Null(Worn("HAND"));
        Assert.NotNull(Worn("OTHER_HAND"));
        Assert.Equal(0, Bag.Count);
    }

    [Theory]
    [InlineData("Bag", 19, true)]
    [InlineData("Bag", 20, false)]
    [InlineData("Chest", 20, true)]
    [InlineData("Chest", 21, false)]
    public void A_pack_comes_off_as_long_as_the_bag_holds_everything_without_it(string target, int stacks, bool comesOff)
    {
        // Without the pack 20 of the 30 slots remain. Put into the bag it needs one itself, so 19
        // swords are the limit (19 + 1 = 20); put into the chest it does not, so 20 swords still
        // fit and 21 do not.
        Wear("BACK", "PACK");
        for (var i = 0; i < stacks; i++)
            Put("SWORD");
        var (data, report) = TakeOff("Back");
        Panel(target).OnDragAndDrop(data, report);
        Assert.Equal(comesOff, Worn("BACK") is null);
        Assert.Equal(comesOff ? 1 : 0, Bag.GetAmount(Kind("PACK")) + Chest.GetAmount(Kind("PACK")));
        Assert.Equal(stacks, Bag.GetAmount(Kind("SWORD")));
    }

    [Fact]
    public void A_full_chest_takes_only_what_tops_up_its_stacks()
    {
        Put("POTION", 7, Chest);
        Put("SWORD", 2, Chest);
        var (potions, sword, answers) = (Put("POTION", 8), Put("SWORD"), new List<bool>());
        Panel("Chest").OnDragAndDrop(Take(sword).Data, answers.Add);
        Panel("Chest").OnDragAndDrop(Take(potions).Data, answers.Add);
        Panel("Chest").OnDragAndDrop(Take(potions).Data, answers.Add);
        // The potions in the chest go from 7 to 10, which leaves 5 of the 8 in the bag. Three
        // drops give two answers, so a drop may end without calling its report.
        Assert.Equal((10, 5, 2, 1), (Chest.GetAmount(Kind("POTION")), potions.Amount, Chest.GetAmount(Kind("SWORD")), sword.Amount));
        Assert.Equal([true, false], answers);
    }

    [Fact]
    public void What_is_gone_while_it_is_dragged_arrives_nowhere()
    {
        var (data, report) = Take(Put("SWORD"));
        // The drag data still refers to a sword that the bag no longer has, and neither target may
        // make one out of it.
        Bag.Clear();
        Node("Hand").OnDrop(data, report);
        Panel("Chest").OnDragAndDrop(data, report);
        Wear("HAND", "SWORD");
        (data, report) = TakeOff("Hand");
        _player.Equipment.Get(Asset<EquipmentSlotSO>("HAND"))!.Unset(silent: false);
        Panel("Bag").OnDragAndDrop(data, report);
        Assert.Equal((0, 0, null), (Bag.Count, Chest.Count, Worn("HAND")));
    }

    [Fact]
    public void What_a_full_bag_does_not_take_back_keeps_its_own_numbers()
    {
        Wear("QUIVER", "ARROW", 50);
        Worn("QUIVER")!.Stats.AddBase(Asset<BaseParameterSO>("DAMAGE"), 3);
        Put("SWORD", 20);
        // Swords take all 20 slots, so the arrows go to the ground, and with their added damage of
        // 3 instead of as fresh ones of the kind.
        Node("Quiver").ForceUnequip();
        Assert.Null(Worn("QUIVER"));
        Assert.Equal((50, 3), (Ground.Items[0].Amount, Ground.Items[0].Stats.GetBaseValue(Asset<BaseParameterSO>("DAMAGE"))));
    }

    [Fact]
    public void Quick_slots_point_at_what_can_be_used_and_come_and_go_with_the_belt()
    {
        var quick = Window.Find("/Quick")!.Get<META_UI_PANEL_InventoryFastSlots>()!;
        quick.Init(_player);
        Wear("BACK", "BELT");
        var rows = quick.Object.GetAllBelow<META_UI_NODE_InventoryFastSlot>();
        Assert.Equal(2, rows.Count);
        // Neither drop is taken: the sword and the worn belt have no use logic.
        rows[0].OnDrop(Take(Put("SWORD")).Data, null);
        rows[0].OnDrop(TakeOff("Back").Data, null);
        rows[1].OnDrop(Take(Put("POTION", 3)).Data, null);
        var slots = FastSlots.Get(Asset<FastSlotsSO>("QUICK"));
        Assert.Equal([null, "POTION"], slots.Items.ConvertAll(slot => slot.ItemContainer?.SOID));
        // A change of equipment that leaves the number of quick slots alone must not clear them.
        Wear("HAND", "SWORD");
        Assert.Equal("POTION", slots.Items[1].ItemContainer?.SOID);
        // PACK replaces BELT and brings no FAST_SLOT, so the quick slots go. The potions stay in
        // the bag, since a slot only points at a stack.
        Wear("BACK", "PACK");
        Assert.Empty(slots.Items);
        Assert.Equal(3, Bag.GetAmount(Kind("POTION")));
    }

    /// <summary>
    /// With an empty bag the 3 potions move from the chest into it, and the slot points at them
    /// there. With 20 swords in the bag they stay in the chest, and the slot stays empty.
    /// </summary>
    [Theory]
    [InlineData(0, true, 3)]
    [InlineData(20, false, 0)]
    public void What_goes_from_a_chest_onto_a_quick_slot_comes_along_or_stays(int swords, bool fits, float carried)
    {
        var quick = Window.Find("/Quick")!.Get<META_UI_PANEL_InventoryFastSlots>()!;
        quick.Init(_player);
        Wear("BACK", "BELT");
        if (swords > 0)
            Put("SWORD", swords);
        var (row, data, canDrop) = (quick.Object.GetAllBelow<META_UI_NODE_InventoryFastSlot>()[1], Take(Put("POTION", 3, Chest)).Data, false);
        row.OnCanDrop(data, answer => canDrop = answer);
        row.OnDrop(data, null);
        var pointed = FastSlots.Get(Asset<FastSlotsSO>("QUICK")).Items[1].ItemContainer;
        Assert.Equal((fits, carried, 3 - carried), (canDrop, Bag.GetAmount(Kind("POTION")), Chest.GetAmount(Kind("POTION"))));
        Assert.Equal(fits ? Bag : null, pointed?.Storage);
    }

    [Fact]
    public void Nothing_moves_up_until_the_bag_is_opened_anew()
    {
        foreach (var kind in new[] { "SWORD", "POTION", "BOW" })
            Put(kind);
        Bag.Subtract(Kind("POTION"), 1);
        // Taking the only potion leaves a gap in the middle, and the next new stack, ARROW, fills
        // it.
        Assert.Equal("SWORD - BOW -", Shown());
        Put("ARROW");
        Assert.Equal("SWORD ARROW BOW -", Shown());
        Bag.Subtract(Kind("SWORD"), 1);
        Panel("Bag").Init(_player);
        // Init lays the rows out from the start. BOW now comes before ARROW, the order in which
        // they were put in, not the one shown before.
        Assert.Equal("BOW ARROW - -", Shown());

        string Shown() => string.Join(' ', Panel("Bag").Object.GetAllBelow<UI_SCROLLNODE_CommonNodeUI>().Take(4).Select(row => row.GetData<ItemContainer>()?.SOID ?? "-"));
    }

    [Fact]
    public void Each_slot_has_a_row_and_a_filter_leaves_what_matches()
    {
        Put("POTION", 25);
        Put("SWORD", 2);
        Assert.Equal(20, Rows());
        Panel("Bag").SetFilter(stack => stack.SOID == "POTION");
        // 25 potions make stacks of 10, 10 and 5. Under a filter only matching stacks have rows;
        // without one the empty slots are shown too.
        Assert.Equal(3, Rows());
        Panel("Bag").SetFilter(null);
        Assert.Equal(20, Rows());
        Bag.SetMaxStack(3);
        // Compared with MaxStack and not with 3, as the bag already holds five stacks.
        Assert.Equal(Bag.MaxStack, Rows());

        int Rows() => Panel("Bag").Object.GetAllBelow<META_UI_NODE_StorageSlot>().Count;
    }

    [Fact]
    public void A_bow_keeps_as_many_arrows_as_it_takes()
    {
        var (check, told) = (Window.Get<META_UI_EquipmentPropertyCheck>()!, "");
        check.OnTrueEvent.Raised += () => told += "fits ";
        check.OnFalseEvent.Raised += () => told += "strange ";
        check.OnAmountChangeEvent.Raised += () => told += "less ";
        check.Init(_player.Equipment);
        Wear("QUIVER", "ARROW", 45);
        Wear("HAND", "BOW");
        check.Invoke();
        check.InvokeAmountCheck();
        check.InvokeAmountCheck();
        // The checks answer only once time passes, and the two amount checks end up as a single
        // "less".
        Assert.Equal("", told);
        World.Run(0.1f);
        // AMMO of the bow is 30, so 15 of the 45 arrows go to the bag.
        Assert.Equal((30, 15), (Worn("QUIVER")!.Amount, Bag.GetAmount(Kind("ARROW"))));
        Wear("HAND", "SWORD");
        check.Invoke();
        World.Run(0.1f);
        Assert.Equal("fits less strange ", told);
    }
}
