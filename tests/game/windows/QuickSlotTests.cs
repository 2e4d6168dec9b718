using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.META;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.CONTENT;

namespace TESTS.GAME.WINDOWS;

public class QuickSlotTests : WorldTest
{
    readonly WorldUnit _body;
    readonly SceneObject _hud;

    public QuickSlotTests()
    {
        Written.Load("""
            BaseParameterSO: [STORAGE_SLOT, FAST_SLOT, AMMO]
            StorageSO: [GROUND]
            MetaGameSO META: {data: {groundStorageSO: GROUND}}
            FastSlotsSO: [PLAYER]
            USELOGIC_DropItemSO DRINK: {title: Drink}
            ItemSO: [POTION, HERB]
            ItemSO BELT: {individualParameters: {FAST_SLOT: 2}}
            ItemSO RIFLE: {individualParameters: {AMMO: 30}}
            ItemSO _ROUND: {individualParameters: {AMMO: 1}}
            ItemSO from _ROUND: {ROUND: , SILVER: , ARROW: }
            EquipmentSlotSO _WORN: {calculateInTotal: true}
            EquipmentSlotSO from _WORN: {WAIST: , HAND: , QUIVER: , MAGAZINE: }
            EquipmentItemSO:
              BELT: {itemSO: BELT, equipmentSlotSO: WAIST}
              RIFLE: {itemSO: RIFLE, equipmentSlotSO: HAND}
              ROUND: {itemSO: ROUND, equipmentSlotSO: QUIVER, equipmentSlots: MAGAZINE}
              SILVER: {itemSO: SILVER, equipmentSlotSO: QUIVER, equipmentSlots: MAGAZINE}
              ARROW: {itemSO: ARROW, equipmentSlotSO: QUIVER}
            EquipmentGeneratorSO ARMED: {equipmentData: {WAIST: BELT, HAND: RIFLE, QUIVER: [], MAGAZINE: []}}
            UnitSO WANDERER: {parameters: {STORAGE_SLOT: 3}, equipmentGeneratorSO: ARMED, items: {POTION: 2, HERB: 5}}
            Template BODY: {WorldUnit: {unitSO: WANDERER, ID: PLAYER, register: true, initializeType: ON_AWAKE}}
            Template SLOT:
              UI_SCROLLNODE_CommonNodeUI: {OnInitEvent: META_UI_FastSlotNode.Init}
              META_UI_FastSlotNode:
                image_Icon: Image
                text_Amount: /Full
                OnInitEvent: [META_UI_FastSlotNode.UpdateInfo(), META_UI_FastSlotNode.CheckIsEmpty()]
                OnChangeEvent: [META_UI_FastSlotNode.UpdateInfo(), META_UI_FastSlotNode.CheckIsEmpty()]
                OnEmptyTrueEvent: /Full.SetActive(false)
                OnEmptyFalseEvent: /Full.SetActive(true)
                OnUseEvent: UI_SCROLLNODE_CommonNodeUI.OnAction()
              Image:
              /Full: {LocalizationText: {text: "{0}"}, Label: }
            Template HUD:
              META_UI_FastSlotsWindow: {scrollView: /Slots, fastSlotsSO: PLAYER, useItemSO: DRINK, OnInitEvent: [META_UI_FastSlotsWindow.UpdateInfo(), META_UI_ReloadAmmo.Init, /Left.META_UI_AmmoSlotNode.Init]}
              META_UI_ReloadAmmo: {ammoSlotSO: QUIVER, magazineSlotSO: MAGAZINE, weaponSlotSO: HAND, amountParameterParameterSO: AMMO}
              META_UI_PANELGroundStorage: {groundStorageSO: GROUND, OnInitEvent: META_UI_PANELGroundStorage.UpdateInfo(), OnHasItemTrueEvent: /Mark.SetActive(true), OnHasItemFalseEvent: /Mark.SetActive(false)}
              /Slots: {ScrollView: {container: this, templateNode: SLOT}}
              /Left: {META_UI_AmmoSlotNode: {text_Value: LocalizationText, equipmentSlotSO: QUIVER}, LocalizationText: {text: "{0}"}, Label: }
              /Mark:
            """);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        _body = Content.Get<Template>("BODY")!.Create<WorldUnit>();
        Units.Instance.CurrentUnit = _body.Unit;
        _hud = Content.Get<Template>("HUD")!.Create();
        var data = new Structure();
        data.Set(StructureKey.WORLD_UNIT, _body);
        _hud.Get<META_UI_FastSlotsWindow>()!.Init(data);
        World.Step();
    }

    static FastSlots Slots => FastSlots.Get(Asset<FastSlotsSO>("PLAYER"));

    Storage Bag => _body.Storage!;
    string Shown => string.Join(' ', _hud.Find("Slots")!.Children.Select(row => row.Find("Full") is { ActiveSelf: true } full ? full.Get<Label>()!.Text : "-"));

    EquipmentSlot Worn(string slot) => _body.Equipment!.Get(Asset<EquipmentSlotSO>(slot))!;

    [Fact]
    public void A_slot_shows_its_stack_until_that_is_used_up()
    {
        Assert.Equal("- -", Shown);
        Slots.Items[0].Set(Bag.Items[0]);
        Slots.Items[1].Set(Bag.Items[1]);
        Assert.Equal("2 5", Shown);
        Bag.Subtract(Asset<ItemSO>("HERB"), 1);
        Assert.Equal("2 4", Shown);
        _hud.Get<META_UI_FastSlotsWindow>()!.UseSlot(1);
        Assert.Equal("- 4", Shown);
        Assert.Equal(0, Bag.GetAmount(Asset<ItemSO>("POTION")));
        _hud.Get<META_UI_FastSlotsWindow>()!.UseSlot(1);
        _hud.Get<META_UI_FastSlotsWindow>()!.UseSlot(9);
        Assert.Equal("- 4", Shown);
        _body.Equipment!.Get(Asset<EquipmentSlotSO>("WAIST"))!.Unset(silent: false);
        Assert.Equal("", Shown);
    }

    [Theory]
    [InlineData("ROUND", 10, "ROUND", 12, "ROUND 22, 0 left, bag")]
    [InlineData("ROUND", 50, "ROUND", 12, "ROUND 30, 32 more, bag")]
    [InlineData("ROUND", 50, "ROUND", 30, "ROUND 30, 50 more, bag")]
    [InlineData("ROUND", 50, "", 0, "ROUND 30, 20 more, bag")]
    [InlineData("ROUND", 50, "SILVER", 12, "ROUND 30, 20 more, bag SILVER12")]
    [InlineData("ARROW", 50, "SILVER", 12, "SILVER 12, 50 more, bag")]
    public void Reloading_neither_loses_nor_mixes_rounds(string carried, float amount, string before, float loaded, string after)
    {
        Bag.Clear();
        Worn("QUIVER").Set(new(Asset<ItemSO>(carried), amount), silent: false);
        if (before != "")
            Worn("MAGAZINE").Set(new(Asset<ItemSO>(before), loaded), silent: false);
        _hud.Get<META_UI_ReloadAmmo>()!.OnReloadButtonClick();
        var (magazine, left) = (Worn("MAGAZINE").ItemContainer!, Worn("QUIVER").ItemContainer!.Amount);
        var bag = string.Concat(Bag.Items.Select(stack => $" {stack.SOID}{stack.Amount}"));
        Assert.Equal(after, $"{magazine.SOID} {magazine.Amount}, {left} {(left == 0 ? "left" : "more")}, bag{bag}");
        Assert.Equal($"{left}", _hud.Find("Left")!.Get<Label>()!.Text);
    }

    [Fact]
    public void A_mark_says_that_something_waits_outside_the_bag()
    {
        var mark = _hud.Find("Mark")!;
        Assert.False(mark.ActiveSelf);
        for (var i = 0; i < 2; i++)
        {
            Bag.AddSeparate(new(Asset<ItemSO>("BELT"), 1));
            MetaGameManager.MetaData.AddRewardToStorage(new(Asset<ItemSO>("RIFLE"), 1));
        }
        Assert.True(mark.ActiveSelf);
        Asset<StorageSO>("GROUND").GetStorage().Clear();
        Assert.False(mark.ActiveSelf);
    }
}
