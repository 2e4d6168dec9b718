using ENGINE;
using ENGINE.CONTENT;
using GAME.ITEMS.EQUIPMENT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.WINDOWS;
using TESTS.GAME.ITEMS;

namespace TESTS.GAME.RPG;

public class PetTests() : ItemTest("""
    BaseParameterSO: [HEALTH, EXPIRIENCE_PET]
    PropertySO: [FOOD, FOR_PETS]
    Template BODY: {WorldUnit: }
    Template EYE:
    Template POOL: {WorldUnitPoolManager: {template: BODY}}
    Template WINDOW: {META_UI_PetUpgradeWindow: {cameraTemplate: EYE, bodyTemplate: BODY, foodPropertySO: FOOD}}
    EquipmentSlotSO NECK:
    ProgressionSO DOG: {maxLevel: 3, progressionData: {1: {expirience: 80}, 2: {expirience: 80, parameters: {HEALTH: 15}}, 3: {expirience: 200}}}
    UnitSO DOG: {unitAsItemSO: HORN, progressionSO: DOG, parameters: {LEVEL: 1, EXPIRIENCE: 0, HEALTH: 45}, equipmentGeneratorSO: {equipmentData: {NECK: []}}}
    ItemSO:
      HORN: {maxStack: 1}
      BONE: {maxStack: 5, propertys: FOOD, individualParameters: {EXPIRIENCE_PET: 50}}
      COLLAR: {maxStack: 1, propertys: FOR_PETS}
      RIBBON: {maxStack: 1, propertys: FOR_PETS}
    EquipmentItemSO: {COLLAR: {itemSO: COLLAR, equipmentSlotSO: NECK}, RIBBON: {itemSO: RIBBON, equipmentSlotSO: NECK}}
    """)
{
    static float Number(Unit pet, BaseParameterType type) => pet.Stats.GetCurrentValue(type);

    static int Bodies => Scenes.FindAll<WorldUnit>().Count(static body => body.IsOut);

    [Fact]
    public void A_pet_eats_learns_and_is_the_same_at_the_next_visit()
    {
        Content.Get<Template>("POOL")!.Create();
        var (horn, bones) = (InBag("HORN"), InBag("BONE", 2));
        var window = Content.Get<Template>("WINDOW")!.Create().Get<META_UI_PetUpgradeWindow>()!;
        var data = new Structure();
        data.Set(StructureKey.ITEM_CONTAINER, horn);
        window.OnItemSelectFalseEvent.Raised += () => _told.Add("no food");
        window.OnItemSelectChangeEvent.Raised += window.UpdateInfo;
        window.Init(data);
        window.Init(data);
        World.Step();
        Assert.Equal(1, Bodies);

        var pet = Unit.Get("DOG")!;
        window.OnFeedButtonClick();
        window.OnItemSelectCallback(bones);
        for (var i = 0; i < 3; i++)
            window.OnFeedButtonClick();
        Assert.Equal((2, 20, 60, "no food"), (Number(pet, BaseParameterType.LEVEL), Number(pet, BaseParameterType.EXPIRIENCE), Number(pet, BaseParameterType.HEALTH), string.Join(" ", _told)));
        window.OnHide();
        World.Step();
        Assert.Equal((0, pet), (Bodies, Pets.Of(Kind("HORN"))));
    }

    [Fact]
    public void Whoever_knows_all_leaves_the_food()
    {
        var (pet, bones) = (Pets.Of(Kind("HORN"))!, InBag("BONE", 5));
        Assert.True(Pets.Feed(pet, bones, 1000));
        Assert.False(Pets.Feed(pet, bones, 1000));
        Assert.Equal((true, 4), (Pets.IsGrown(pet), bones.Amount));
    }

    [Fact]
    public void What_it_wore_comes_back_also_into_a_full_bag()
    {
        var pet = Pets.Of(Kind("HORN"))!;
        var neck = pet.Equipment.Get(Asset<EquipmentSlotSO>("NECK"))!;
        Assert.False(Pets.PutOn(pet, neck, InBag("BONE")));
        Assert.True(Pets.PutOn(pet, neck, InBag("COLLAR")));
        Assert.True(Pets.PutOn(pet, neck, InBag("RIBBON")));
        Assert.Equal((1, 0, "RIBBON"), (Me.Storage.GetAmount(Kind("COLLAR")), Me.Storage.GetAmount(Kind("RIBBON")), neck.Worn?.SOID));
        while (Me.Storage.EmptyStack > 0)
            Me.Storage.AddSeparate(New("PELT"));
        Assert.True(Pets.TakeOff(pet, neck));
        Assert.False(Pets.TakeOff(pet, neck));
        Assert.Equal("RIBBON 1", In(Ground));
    }
}
