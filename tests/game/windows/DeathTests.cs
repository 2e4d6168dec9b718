/*
 * Checks what a unit loses when it dies and how it gets up again. PlayerDeathLogic holds one rule
 * for the bag and one for the worn equipment; the window's Init begins a death under these rules,
 * and DeathLogicInvoke, or leaving or beginning anew, takes the price once. The resurrection panel
 * on the same object works by itself and spends a saved value to restore the unit. The tests
 * compare the order of raised events, gathered in _told, with the contents of the storage and the
 * equipment slots.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.META;
using GAME.PRESENTATION.UI;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.UTILS;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.WINDOWS;

public class DeathTests : WorldTest
{
    /// <summary>
    /// Events in the order they were raised, so a missing or doubled one shows as well as a wrong
    /// one.
    /// </summary>
    readonly List<string> _told = [];
    readonly Unit _unit;
    readonly META_UI_DeadWindow _window;
    readonly META_UI_PANEL_Resurect _panel;

    public DeathTests()
    {
        // The items differ in what protects them: PELT and SWORD have no DEATH_DEFENCE, CHARM has
        // 2 charges and HELMET 1. IDOL has 5, but it is CURSED, a property the window excludes.
        // ARMOR comes from the SWORD alone, which makes the unit's armour a sign of whether the
        // sword still works.
        Written.Load("""
            BaseParameterSO: [HEALTH, ENERGY, STORAGE_SLOT, DURABILITY, ARMOR]
            BaseParameterSO DEATH_DEFENCE: {useMin: true, min: 0}
            PropertySO: [CURSED]
            ObjectStateSO: [HIT]
            BuffDebuffSO: [POISON]
            ParameterExchangerSO WORN: {parametersExchangerSO: ARMOR}
            ItemSO:
              PELT:
              CHARM: {individualParameters: {DEATH_DEFENCE: 2}}
              IDOL: {individualParameters: {DEATH_DEFENCE: 5}, propertys: CURSED}
              SWORD: {individualParameters: {DURABILITY: 80, ARMOR: 7}}
              HELMET: {individualParameters: {DURABILITY: 40, DEATH_DEFENCE: 1}}
            EquipmentSlotSO _WORN: {calculateInTotal: true}
            EquipmentSlotSO from _WORN: {HAND: , HEAD: }
            EquipmentItemSO: {SWORD: {itemSO: SWORD, equipmentSlotSO: HAND}, HELMET: {itemSO: HELMET, equipmentSlotSO: HEAD}}
            EquipmentGeneratorSO ARMED: {equipmentData: {HAND: SWORD, HEAD: HELMET}}
            UnitSO WANDERER:
              parameters: {HEALTH: 100, ENERGY: 60, STORAGE_SLOT: 100}
              equipmentToUnitParameters: WORN
              equipmentGeneratorSO: ARMED
              items: [PELT, CHARM, IDOL]
            SavedValueSO: {PLAYER_SYRENGE_ADRENALINE_VITAMIN: {initValue: 1}, SALTS: {initValue: 1}, FEATHER: }
            Template ROW: {UI_SCROLLNODE_CommonNodeUI: }
            Template DEATH:
              META_UI_DeadWindow:
                text_inventoryLogic: /Bag
                text_equipmentLogic: /Worn
                inventoryLogicDyct: {NO_DROP: You keep all., FULL_DROP: All is gone.}
                excludePropertysSO: CURSED
              META_UI_PANEL_Resurect: {scrollView: ScrollView, resurectItemData: [PLAYER_SYRENGE_ADRENALINE_VITAMIN, SALTS, FEATHER]}
              ScrollView: {container: this, templateNode: ROW}
              /Bag: {LocalizationText: {text: "{0}"}, Label: }
              /Worn: {LocalizationText: , Label: }
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        _unit = Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("WANDERER"), "PLAYER", register: true);
        _window = Content.Get<Template>("DEATH")!.Create<META_UI_DeadWindow>();
        _panel = _window.Object.Get<META_UI_PANEL_Resurect>()!;
        // The handlers are attached before any Init, because Init itself raises events. Window and
        // panel both report a resurrection as "up"; no test here provokes both at once.
        _window.OnInitEvent.Raised += () => _told.Add("shown");
        _window.OnDeathLogicCompleteEvent.Raised += () => _told.Add("paid");
        _window.OnResurectEvent.Raised += () => _told.Add("up");
        _panel.OnResurectEvent.Raised += () => _told.Add("up");
        _panel.OnNeedBuyEvent.Raised += _ => _told.Add("buy");
    }

    /// <summary>
    /// Stacks in storage order, each with its charges, as in "PELT CHARM2 IDOL5".
    /// </summary>
    string Bag => string.Join(' ', _unit.Storage.Items.Select(Charged));
    /// <summary>
    /// Filled slots only, with the durability after the colon: "HELMET1:40" has one charge and 40
    /// durability.
    /// </summary>
    string Worn => string.Join(' ', _unit.Equipment.Slots.Where(slot => !slot.IsEmpty).Select(slot => $"{Charged(slot.ItemContainer!)}:{slot.ItemContainer!.Item.CurrentDurability}"));

    /// <summary>
    /// An item without the parameter gives its bare name, while one whose charges are used up still
    /// shows 0. "SWORD" and "HELMET0" are therefore different states.
    /// </summary>
    static string Charged(ItemContainer stack) => stack.Stats.GetCurrent(BaseParameterType.DEATH_DEFENCE) is { } charges ? $"{stack.SOID}{charges.Value}" : stack.SOID;

    /// <summary>
    /// Goes through one death. The rules must be set before Init, and the second DeathLogicInvoke
    /// must change nothing; the next Init makes a new death that is paid for again.
    /// </summary>
    void Fall(PlayerInventoryDeathLogic bag, PlayerEquipmentDeathLogic worn)
    {
        PlayerDeathLogic.SetLogic(bag, worn);
        _window.Init(null);
        _window.DeathLogicInvoke();
        _window.DeathLogicInvoke();
    }

    /// <summary>
    /// Under FULL_DROP the bag keeps only CHARM, at the cost of one charge; IDOL goes despite its
    /// five. Breaking uses no charges: half turns 80 and 40 into 40 and 20 and leaves the armour at
    /// 7, but at 0 durability the sword gives none. Dropping what is worn takes the SWORD and one
    /// charge of the HELMET.
    /// </summary>
    [Theory]
    [InlineData(PlayerInventoryDeathLogic.NO_DROP, PlayerEquipmentDeathLogic.NOTHING, "PELT CHARM2 IDOL5", "SWORD:80 HELMET1:40", 7)]
    [InlineData(PlayerInventoryDeathLogic.FULL_DROP, PlayerEquipmentDeathLogic.BROKE_HALF, "CHARM1", "SWORD:40 HELMET1:20", 7)]
    [InlineData(PlayerInventoryDeathLogic.FULL_DROP, PlayerEquipmentDeathLogic.BROKE_FULL, "CHARM1", "SWORD:0 HELMET1:0", 0)]
    [InlineData(PlayerInventoryDeathLogic.NO_DROP, PlayerEquipmentDeathLogic.FULL_DROP, "PELT CHARM2 IDOL5", "HELMET0:40", 0)]
    public void Each_rule_takes_what_it_says_once(PlayerInventoryDeathLogic bag, PlayerEquipmentDeathLogic worn, string left, string kept, float armour)
    {
        Fall(bag, worn);
        Assert.Equal((left, kept, armour), (Bag, Worn, _unit.Stats.GetBaseResultValue(BaseParameterType.ARMOR)));
        Assert.Equal(["shown", "paid"], _told);
    }

    /// <summary>
    /// CHARM goes 2, 1, 0 and is still there at 0; only the third death takes it. HELMET, with one
    /// charge, is gone after the second.
    /// </summary>
    [Fact]
    public void A_defence_saves_a_thing_as_often_as_it_has_charges()
    {
        for (var i = 0; i < 3; i++)
        {
            Assert.Equal(2 - i, _unit.Storage.Items.Find(stack => stack.SOID == "CHARM")!.Stats.GetCurrentValue(BaseParameterType.DEATH_DEFENCE));
            Fall(PlayerInventoryDeathLogic.FULL_DROP, PlayerEquipmentDeathLogic.FULL_DROP);
        }
        Assert.Equal(("", ""), (Bag, Worn));
    }

    [Fact]
    public void Chance_takes_half_of_the_bag()
    {
        // A fixed seed makes the draw the same in each run.
        GameRandom.Init(3);
        // AddSeparate keeps the pelts from merging. With the three items from the start there are
        // 93 stacks, within the 100 slots, and the accepted range lies around half of them.
        for (var i = 0; i < 90; i++)
            _unit.Storage.AddSeparate(new(Asset<ItemSO>("PELT"), 1));
        Fall(PlayerInventoryDeathLogic.RANDOM_DROP, PlayerEquipmentDeathLogic.NOTHING);
        Assert.InRange(_unit.Storage.Count, 35, 58);
    }

    /// <summary>
    /// Leave and BeginAnew take the price themselves, without a call to DeathLogicInvoke. If
    /// something was lost, they stop at the list of losses until GoOn is called.
    /// </summary>
    [Fact]
    public void Either_way_on_lists_what_is_lost_and_goes_on_when_it_is_read()
    {
        _window.OnLossEvent.Raised += () => _told.Add("lost");
        _window.OnLeaveEvent.Raised += () => _told.Add("home");
        _window.OnResetEvent.Raised += () => _told.Add("anew");
        PlayerDeathLogic.SetLogic(PlayerInventoryDeathLogic.FULL_DROP, default);
        _window.Init(null);
        _window.Leave();
        // Neither "up" nor "home" yet: the way out waits for GoOn.
        Assert.Equal(["shown", "paid", "lost"], _told);
        _window.GoOn();
        // The default rules are NO_DROP and NOTHING. With nothing lost there is no list to read,
        // so BeginAnew goes straight on to "up" and "anew".
        PlayerDeathLogic.SetLogic(default, default);
        _window.Init(null);
        _window.BeginAnew();
        Assert.Equal(["shown", "paid", "lost", "up", "home", "shown", "paid", "up", "anew"], _told);
    }

    /// <summary>
    /// An unpaid death is kept in the save together with its rules, and Init brings them back after
    /// loading. Once it is paid, the rules of the present place hold again.
    /// </summary>
    [Fact]
    public void Whoever_leaves_the_game_fallen_still_pays_by_the_rules_of_the_place_and_only_once()
    {
        PlayerDeathLogic.SetLogic(PlayerInventoryDeathLogic.FULL_DROP, PlayerEquipmentDeathLogic.BROKE_FULL);
        _window.Init(null);
        BeginAgain();
        Assert.Equal(PlayerInventoryDeathLogic.FULL_DROP, PlayerDeathLogic.PlayerInventoryDeathLogic);
        _window.DeathLogicInvoke();
        BeginAgain();
        Assert.Equal((PlayerInventoryDeathLogic.NO_DROP, PlayerEquipmentDeathLogic.NOTHING), (PlayerDeathLogic.PlayerInventoryDeathLogic, PlayerDeathLogic.PlayerEquipmentDeathLogic));
        PlayerDeathLogic.SetLogic(PlayerInventoryDeathLogic.RANDOM_DROP, default);
        // Getting up must not replace the rules set just before with earlier ones.
        _window.OnResurectButtonClick();
        Assert.Equal(PlayerInventoryDeathLogic.RANDOM_DROP, PlayerDeathLogic.PlayerInventoryDeathLogic);

        // Saves, loads and opens the window again. The rules are set to default after loading,
        // since they would otherwise simply outlive the load and prove nothing; Init comes last
        // because it is what restores them.
        void BeginAgain()
        {
            PlayerData.SaveData();
            PlayerData.LoadData();
            PlayerDeathLogic.SetLogic(default, default);
            _window.Init(null);
        }
    }

    /// <summary>
    /// With PROLOGUE set, Init raises the unit at once: neither "shown" nor "paid" is heard, and a
    /// later DeathLogicInvoke takes nothing even under the harshest rules.
    /// </summary>
    [Fact]
    public void Whoever_gets_up_pays_nothing()
    {
        PlayerDeathLogic.SetLogic(PlayerInventoryDeathLogic.FULL_DROP, PlayerEquipmentDeathLogic.FULL_DROP);
        _unit.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
        _unit.BuffsDebuffs.Add(Asset<BuffDebuffSO>("POISON"));
        _unit.States.Add(Asset<ObjectStateSO>("HIT"));
        var prologue = new Structure();
        prologue.Set(StructureKey.PROLOGUE, true);
        _window.Init(prologue);
        _window.DeathLogicInvoke();
        Assert.Equal(["up"], _told);
        // Health is full again, the three items are kept, and the buff and the state are cleared.
        Assert.Equal((100, 3, 0, 0), (_unit.Stats.GetCurrentValue(BaseParameterType.HEALTH), _unit.Storage.Count, _unit.BuffsDebuffs.Items.Count, _unit.States.Items.Count));
    }

    /// <summary>
    /// The row's place in resurectItemData decides its effect: 0 restores health and energy, 1
    /// restores health but empties energy. FEATHER, at 2, is not owned, so it only asks to buy and
    /// leaves the unit as it was.
    /// </summary>
    [Theory]
    [InlineData(0, "up", 100, 60)]
    [InlineData(1, "up", 100, 0)]
    [InlineData(2, "buy", 0, 30)]
    public void Each_kind_of_resurrection_has_a_number_of_its_own(int kind, string told, float health, float energy)
    {
        _unit.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
        _unit.Stats.SetCurrent(BaseParameterType.ENERGY, 30);
        _panel.Init();
        _panel.UpdateInfo();
        var rows = _panel.Object.Get<ScrollView>()!.Nodes;
        rows[kind].OnAction();
        Assert.Equal([told], _told);
        Assert.Equal((health, energy), (_unit.Stats.GetCurrentValue(BaseParameterType.HEALTH), _unit.Stats.GetCurrentValue(BaseParameterType.ENERGY)));
        // Relies on Content.All giving the saved values in the order they are declared. Only the
        // one used goes from 1 to 0.
        Assert.Equal([kind == 0 ? 0 : 1, kind == 1 ? 0 : 1, 0], Content.All<SavedValueSO>().Select(value => value.Value));
        // The single piece is spent by now, so a second try asks to buy whatever the kind.
        rows[kind].OnAction();
        Assert.Equal([told, "buy"], _told);
    }

    [Fact]
    public void The_window_names_the_rule_that_holds()
    {
        var text = _window.Object.Find("Bag")!.Get<Label>()!;
        PlayerDeathLogic.SetLogic(PlayerInventoryDeathLogic.FULL_DROP, default);
        _window.Init(null);
        _window.UpdateInfo();
        Assert.Equal("All is gone.", text.Text);
        // inventoryLogicDyct has no text for RANDOM_DROP, and the label then keeps the one it had.
        PlayerDeathLogic.SetLogic(PlayerInventoryDeathLogic.RANDOM_DROP, default);
        _window.Init(null);
        _window.UpdateInfo();
        Assert.Equal("All is gone.", text.Text);
    }
}
