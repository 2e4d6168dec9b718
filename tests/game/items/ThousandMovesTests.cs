/*
 * Plays a thousand random moves on a small world and checks after each that the amount of every
 * distinct thing is unchanged. Begin builds content, save, scene and starting goods from a seed,
 * and Bind connects the panels and slots to the current unit and storages. Move picks one action
 * and goes through the same handlers that buttons, drags and pickups use. Sums counts what lies in
 * the bag, chest and ground storage, in the world and in the equipment slots. Saving and loading
 * is one of the moves, after which Bind must run again.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.RESOURCES;
using GAME.CORE.SAVES;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.USE;
using GAME.ITEMS.WORLD;
using GAME.META;
using GAME.PRESENTATION.UI;
using GAME.RPG.COMBAT;
using GAME.RPG.UNIT;
using GAME.UTILS;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.ITEMS;

/// <summary>Whatever is done with things, by buttons, by hand or by accident: none is lost, doubled or changed.</summary>
public class ThousandMovesTests : WorldTest
{
    /// <summary>
    /// Each name serves both as the ID of an equipment slot and as the name of the template that
    /// shows it.
    /// </summary>
    static readonly string[] _places = ["HAND", "QUIVER", "BACK"];

    /// <summary>
    /// Keyed by template name, except for CHEST, which is a second object made from SHELF.
    /// </summary>
    readonly Dictionary<string, SceneObject> _scene = [];
    /// <summary>
    /// The data and result callback that each slot last offered for a drag. TakeOff reads the entry
    /// without a check, so the slot must have raised its event first; Bind sees to that.
    /// </summary>
    readonly Dictionary<string, (Structure? Data, Action<bool>? Result)> _worn = [];
    /// <summary>
    /// Things spawned in the world. They are in no storage, so Sums has to count them from here.
    /// </summary>
    readonly List<WorldItem> _lying = [];
    readonly List<string> _moves = [];
    Random _random = null!;

    T Part<T>(string name) where T : SceneComponent => _scene[name].Get<T>()!;

    /// <summary>
    /// Looked up at every use rather than kept, so a move after loading works with the unit that is
    /// current then.
    /// </summary>
    static Unit Me => Units.Instance.CurrentUnit!;
    static Storage Chest => Asset<StorageSO>("CHEST").GetStorage();
    static Storage Ground => MetaGameManager.MetaData.GroundStorage!;
    static FastSlots Quick => FastSlots.Get(Asset<FastSlotsSO>("QUICK"));

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(6)]
    public void The_sum_of_every_thing_stays(int seed)
    {
        Begin(seed);
        var before = Sums();
        // Checking after every single move ties a loss to the move that caused it. The failure
        // message gives the last two moves with the seed, so the run can be repeated.
        for (var i = 0; i < 1000; i++)
        {
            Move();
            if (Sums() is var after && after != before)
                Assert.Fail($"After move {i} of {seed}: {string.Join("\n", _moves.TakeLast(2))}\nbefore: {before}\nafter:  {after}");
            // A quick slot merely points at a stack. It may be unset or point at an emptied stack,
            // but it must not show a filled one that has left its storage.
            foreach (var slot in Quick.Items)
                Assert.True(slot.ItemContainer is not { } stack || slot.Storage!.Items.Contains(stack) || stack.IsEmpty, $"{i}: a quick slot shows what is gone");
        }
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The order matters: random numbers and content come first, then the event bus and an empty
    /// save, then the scene and its listeners, then the unit and its goods. Bind comes last because
    /// it needs all of them.
    /// </summary>
    void Begin(int seed)
    {
        _random = new(seed);
        GameRandom.Init(seed);
        // Slots are kept scarce so that moves often meet a full storage: 25 pelts and 40 arrows
        // need at least five stacks, while WANDERER's own STORAGE_SLOT is 6. POUCH and PACK
        // compete for BACK and differ in STORAGE_SLOT, so changing them matters for the bag as
        // well.
        Written.Load("""
            BaseParameterSO: [STORAGE_SLOT, SOCKET_SLOT, DURABILITY, SLASH_DAMAGE]
            PropertySO: [BLESSED]
            ItemSO _THING: {useLogicSO: [EQUIP, EXCHANGE, UNEQUIP, SPLIT, DROP]}
            ItemSO from _THING:
              SWORD: {maxStack: 1, individualParameters: {SLASH_DAMAGE: 8..10, SOCKET_SLOT: 1, DURABILITY: 100}}
              GEM: {maxStack: 1, individualParameters: {SLASH_DAMAGE: 2}}
              ARROWS: {maxStack: 25}
              POUCH: {maxStack: 1, individualParameters: {STORAGE_SLOT: 2}}
              PACK: {maxStack: 1, individualParameters: {STORAGE_SLOT: 5}}
              PELT: {maxStack: 10}
            EquipmentSlotSO _WORN: {calculateInTotal: true}
            EquipmentSlotSO from _WORN: {HAND: , QUIVER: , BACK: }
            EquipmentItemSO:
              SWORD: {itemSO: SWORD, equipmentSlotSO: HAND}
              ARROWS: {itemSO: ARROWS, equipmentSlotSO: QUIVER}
              POUCH: {itemSO: POUCH, equipmentSlotSO: BACK}
              PACK: {itemSO: PACK, equipmentSlotSO: BACK}
            EquipmentGeneratorSO PLACES: {equipmentData: {HAND: SWORD, QUIVER: [], BACK: POUCH}}
            UnitSO WANDERER: {parameters: {STORAGE_SLOT: 6}, equipmentGeneratorSO: PLACES, items: {PELT: 25, ARROWS: 40}}
            StorageSO:
              CHEST: {maxStack: 8, register: true}
              GROUND: {register: true}
            MetaGameSO META: {data: {groundStorageSO: GROUND}}
            FastSlotsSO: [QUICK]
            USELOGIC_EquipItemSO: [EQUIP]
            USELOGIC_ExchangeItemSO: [EXCHANGE]
            USELOGIC_UnequipItemSO: [UNEQUIP]
            USELOGIC_SplitItemSO: [SPLIT]
            USELOGIC_DropItemSO DROP: {dropToGround: true, groundStorageSO: GROUND}
            Template LYING: {WorldItem: }
            Template POOL: {WorldItemPoolManager: {prefab: LYING}}
            Template FALLING: {WorldStorage: {register: false}}
            Template ROW: {UI_SCROLLNODE_CommonNodeUI: }
            Template SHELF:
              META_UI_PANEL_Inventory: {scrollView_StorageItems: ScrollView}
              ScrollView: {container: this, templateNode: ROW}
            Template WINDOW:
              UISO_Initializer: {OnHideEvent: this.SetActive(false)}
              META_UI_ItemWindow: {scrollView_ItemButtons: ScrollView}
              ScrollView: {container: this, templateNode: ROW}
            Template HAND: {META_UI_NODE_EquipmentSlot: {equipmentSlotSO: HAND}}
            Template QUIVER: {META_UI_NODE_EquipmentSlot: {equipmentSlotSO: QUIVER}}
            Template BACK: {META_UI_NODE_EquipmentSlot: {equipmentSlotSO: BACK}}
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        foreach (var template in (string[])["POOL", "FALLING", "SHELF", "WINDOW", .. _places])
            _scene[template] = Content.Get<Template>(template)!.Create();
        _scene["CHEST"] = Content.Get<Template>("SHELF")!.Create();
        // Both listeners must be in place before Bind, or the first drag data of the slots and the
        // first fallen things would be missed.
        Part<WorldStorage>("FALLING").OnWorldItemSpawnedEvent.Raised += _lying.Add;
        foreach (var place in _places)
            Part<META_UI_NODE_EquipmentSlot>(place).OnInitDragAndDropEvent.Raised += (data, result, _) => _worn[place] = (data, result);
        Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("WANDERER"), "PLAYER", register: true);
        foreach (var thing in new[] { "SWORD", "SWORD", "PACK", "GEM" })
            Chest.Add(Asset<ItemSO>(thing), 1);
        Chest.Add(Asset<ItemSO>("ARROWS"), 30);
        // Twins but for a gem, and but for a blessing.
        var (set, blessed) = (new Item(Asset<ItemSO>("SWORD")), new ItemContainer(Asset<ItemSO>("PELT"), 7));
        set.Sockets.Items[0].Item = new Item(Asset<ItemSO>("GEM"));
        set.Sockets.Recalculate();
        blessed.Item.Propertys.Add(Asset<PropertySO>("BLESSED"));
        Ground.Add(set, 1);
        Ground.Add(blessed);
        // Assign takes it for granted that there is at least one quick slot to choose from.
        Quick.AddSlots(3);
        Bind();
    }

    /// <summary>What a scene does when its save is there.</summary>
    void Bind()
    {
        // From here on, things that leave the bag for the world are reported by FALLING and land
        // in _lying.
        Part<WorldStorage>("FALLING").Init(Me.Storage);
        Part<META_UI_PANEL_Inventory>("SHELF").Init(Me);
        Part<META_UI_PANEL_Inventory>("CHEST").Init(Chest);
        foreach (var place in _places)
        {
            var node = Part<META_UI_NODE_EquipmentSlot>(place);
            node.Init(Me.Equipment);
            node.UpdateInfo();
        }
    }

    /// <summary>
    /// An empty list gives null and draws no random number, so every move has to cope with having
    /// nothing to act on.
    /// </summary>
    T? Any<T>(IReadOnlyList<T> list) => list.Count == 0 ? default : list[_random.Next(list.Count)];

    void Move()
    {
        // Chosen before the action is drawn, so that the log can name the candidates whichever
        // action follows.
        var (bag, chest, ground) = (Any(Me.Storage.Items), Any(Chest.Items), Any(Ground.Items));
        var place = Any(_places)!;
        var node = Part<META_UI_NODE_EquipmentSlot>(place);
        // Gives the numbers 0 to 25. Taking things from chest or ground into the bag has two
        // chances each, pressing in the open window seven (18 to 24), and saving the one left, 25.
        // The cast on the last arm gives the switch a type to which the lambdas of the others
        // convert.
        var (name, move) = _random.Next(26) switch
        {
            0 => ("equip", () => Press("EQUIP", bag)),
            1 => ("unequip", () => Press("UNEQUIP", Me.Equipment.Get(Asset<EquipmentSlotSO>(place))!.ItemContainer)),
            2 => ("split", () => Press("SPLIT", bag)),
            3 => ("drop", () => Press("DROP", bag)),
            4 => ("bag to chest", () => Drag(bag, "CHEST")),
            5 or 6 => ("chest to bag", () => Drag(chest, "SHELF")),
            7 or 8 => ("ground to bag", () => Drag(ground, "SHELF")),
            9 => ("ground to chest", () => Drag(ground, "CHEST")),
            10 => ("wear from bag", () => Put(node, bag)),
            11 => ("wear from chest", () => Put(node, chest)),
            12 => ("take off to bag", () => TakeOff(place, "SHELF")),
            13 => ("take off to chest", () => TakeOff(place, "CHEST")),
            14 => ("force off", node.ForceUnequip),
            15 => ("quick slot", () => Assign(bag)),
            16 => ("pick up", PickUp),
            17 => ("look at it", () => Open(_random.Next(2) == 0 ? bag : Me.Equipment.Get(Asset<EquipmentSlotSO>(place))!.Worn)),
            >= 18 and < 25 => ("press in the open window", PressInWindow),
            _ => ((string, Action))("save and load", SaveAndLoad),
        };
        // Logged before the move runs, because the move changes the very stacks that are written
        // down.
        _moves.Add($"{name}, {place}: {Me.Equipment.Get(Asset<EquipmentSlotSO>(place))!.ItemContainer}, bag: {bag}, chest: {chest}, ground: {ground}");
        move();
    }

    void Assign(ItemContainer? stack)
    {
        if (stack is not null)
            Any(Quick.Items)!.Set(stack);
    }

    /// <summary>The window of a thing stays open while one goes on, and its buttons with it.</summary>
    void Open(ItemContainer? stack)
    {
        _scene["WINDOW"].SetActive(true);
        Part<META_UI_ItemWindow>("WINDOW").Init(About(stack));
    }

    void PressInWindow()
    {
        // The buttons may belong to a stack that has since been moved, split or used up. That is
        // intended: a stale button must not double or lose anything either.
        if (_scene["WINDOW"].IsActive && Any(_scene["WINDOW"].GetAllBelow<UI_SCROLLNODE_CommonNodeUI>()) is { } button)
            button.OnAction();
    }

    static void Press(string button, ItemContainer? stack)
    {
        // Asks CanUse first, as a button that does not apply does nothing. The stack may be null
        // here.
        var data = About(stack);
        if (GameResources.GetData<ItemUseBaseSO>(button) is { } action && action.CanUse(data))
            action.Use(data);
    }

    static Structure About(ItemContainer? stack)
    {
        var data = Dragged(stack);
        data.Set(StructureKey.UNIT, Me);
        data.Set(StructureKey.ITEM_USE_TYPE, ItemUseType.SELF_USE);
        return data;
    }

    static Structure Dragged(ItemContainer? stack)
    {
        var data = new Structure();
        data.Set(StructureKey.ITEM_CONTAINER, stack);
        return data;
    }

    /// <summary>
    /// Passes no result callback, since the source is a storage. TakeOff instead hands over the
    /// callback of the slot, which is how the slot learns whether the drop was accepted.
    /// </summary>
    void Drag(ItemContainer? stack, string panel) => Part<META_UI_PANEL_Inventory>(panel).OnDragAndDrop(Dragged(stack), null);
    static void Put(META_UI_NODE_EquipmentSlot node, ItemContainer? stack) => node.OnDrop(Dragged(stack), null);
    void TakeOff(string place, string panel) => Part<META_UI_PANEL_Inventory>(panel).OnDragAndDrop(_worn[place].Data, _worn[place].Result);

    void PickUp()
    {
        if (Any(_lying) is not { } item)
            return;
        // Leaves the list before it is handed over; otherwise Sums would count it both here and in
        // the storage that receives it.
        _lying.Remove(item);
        item.Interact(item.Object, taken => MetaGameManager.MetaData.AddRewardToStorage(taken.ItemContainer!));
        item.Dispose();
    }

    void SaveAndLoad()
    {
        Assert.True(PlayerData.SaveData());
        PlayerData.LoadData();
        // Panels and slots may still hold objects from before the load. Without this, later drags
        // would work on storages that Sums no longer counts.
        Bind();
    }

    /// <summary>How many there are of each thing that differs from others, wherever they are.</summary>
    string Sums()
    {
        // Windows and quick slots are left out, because they point at stacks that are counted
        // already.
        var all = Me.Storage.Items.Concat(Chest.Items).Concat(Ground.Items).Concat(_lying.Select(item => item.ItemContainer!))
            .Concat(Me.Equipment.Slots.Where(slot => !slot.IsEmpty).Select(slot => slot.ItemContainer!));
        // Groups by description and adds the amounts up, so splitting, merging and moving leave
        // the text as it is. Sorting makes it independent of where a thing lies.
        return string.Join(", ", all.GroupBy(stack => Describe(stack.Item)).Select(same => $"{same.Sum(stack => stack.Amount)} {same.Key}").Order());
    }

    /// <summary>
    /// Two things count as the same if kind, stats, properties and socketed things agree. The stat
    /// names used here differ in their first two letters, SL, SO, DU and ST, so the short form
    /// keeps them apart. Sockets are described by recursion, which makes a gem lost from a sword
    /// show up as well.
    /// </summary>
    static string Describe(Item item) =>
        item.SOID + string.Concat(item.Stats.Current.Items.Select(parameter => $" {parameter.SOID[..2]}{parameter.Value}"))
        + string.Concat(item.Propertys.Items.Select(property => $" {property.SOID}"))
        + string.Concat(item.Sockets.Items.Where(socket => !socket.IsEmpty).Select(socket => $" <{Describe(socket.Item!)}>"));
}
