/*
 * Sets up the small world in which the tests about things take place. The constructor loads the
 * common content together with what a test class adds, starts an empty save and makes a wanderer
 * the current unit. xUnit creates the class anew for each test, so this happens before every one.
 * The helpers make things, put them into the wanderer's bag, and record what listeners tell while
 * an action runs.
 */
using ENGINE;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.ITEMS.MODEL;
using GAME.META;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.ITEMS;

/// <summary>Base of tests about things: somebody has a bag, something to wear and a place for what doesn't fit.</summary>
public abstract class ItemTest : WorldTest
{
    /// <summary>
    /// The tests count on these numbers. The empty line at the end matters: it keeps a line break
    /// before the text that a test class appends.
    /// </summary>
    const string Things = """
        BaseParameterSO: [STORAGE_SLOT, SOCKET_SLOT, FAST_SLOT, DURABILITY, SLASH_DAMAGE, ARMOR, WEIGHT, LEVEL, EXPIRIENCE, COUNT]
        PropertySO: [BLESSED, STEEL]
        Template RUN: {WorldSkill: }
        SkillSO _SKILL: {prefab: RUN, rootNode: [SKILL_End: ]}
        SkillSO from _SKILL: {SLASH: , SHOT: }
        ItemSO:
          PELT: {title: Pelt, maxStack: 10}
          POTION: {title: Potion, maxStack: 5, skills: SHOT}
          SWORD: {title: Sword, maxStack: 1, individualParameters: {SLASH_DAMAGE: 8, DURABILITY: 100, SOCKET_SLOT: 1, WEIGHT: 3}, skills: SLASH, propertys: STEEL}
          GEM: {maxStack: 1, individualParameters: {SLASH_DAMAGE: 2}}
          BAG: {maxStack: 1, individualParameters: {STORAGE_SLOT: 4}}
          BELT: {maxStack: 1, individualParameters: {FAST_SLOT: 2}}
        EquipmentSlotSO _WORN: {calculateInTotal: true}
        EquipmentSlotSO from _WORN: {HAND: , BACK: , WAIST: }
        EquipmentSlotSO SHEATH: {title: Sheath}
        EquipmentItemSO:
          SWORD: {itemSO: SWORD, equipmentSlotSO: HAND, equipmentSlots: SHEATH}
          BAG: {itemSO: BAG, equipmentSlotSO: BACK}
          BELT: {itemSO: BELT, equipmentSlotSO: WAIST}
        EquipmentGeneratorSO PLACES: {equipmentData: {HAND: [], BACK: [], WAIST: [], SHEATH: []}}
        ParameterExchangerSO WORN: {parametersExchangerSO: [SLASH_DAMAGE, ARMOR]}
        UnitSO _SOMEBODY: {parameters: {STORAGE_SLOT: 10, SLASH_DAMAGE: 1}, equipmentGeneratorSO: PLACES, equipmentToUnitParameters: WORN}
        UnitSO from _SOMEBODY: {WANDERER: , MULE: {unlimitedStorageSlots: true}}
        StorageSO GROUND: {register: true}
        MetaGameSO META: {data: {groundStorageSO: GROUND}}
        SavedValueSO: {COINS: {title: Coins}, RUBIES: {title: Rubies}}

        """;

    /// <summary>
    /// Listeners add a word here; Told empties it before each action.
    /// </summary>
    protected readonly List<string> _told = [];

    protected ItemTest(string more = "")
    {
        // The content comes first, as the unit is built from it. The save is emptied before the
        // unit registers as PLAYER.
        Written.Load(Things + more);
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("WANDERER"), "PLAYER", register: true);
    }

    /// <summary>
    /// Read anew on each use, so that after a load it is the loaded unit and not the one from
    /// before.
    /// </summary>
    protected static Unit Me => Units.Instance.CurrentUnit!;
    protected static Storage Ground => MetaGameManager.MetaData.GroundStorage!;

    protected static ItemSO Kind(string ID) => Asset<ItemSO>(ID);
    protected static ItemContainer New(string ID, float amount = 1) => new(Kind(ID), amount);

    /// <summary>A stack as a window would show it.</summary>
    protected static ItemContainer InBag(string ID, float amount = 1)
    {
        Me.Storage.Add(New(ID, amount));
        // The last stack of its kind: 9 potions become 5 and 4, and the stack of 4 is returned.
        return Me.Storage.GetByType(Kind(ID))[^1];
    }

    /// <summary>"PELT 10, SWORD 1".</summary>
    protected static string In(Storage storage) => string.Join(", ", storage.Items.Select(stack => $"{stack.SOID} {stack.Amount}"));

    protected string Told(Action action)
    {
        _told.Clear();
        // Checks made inside the action run before its words are compared, so a wrong result there
        // shows up first.
        action();
        return string.Join(", ", _told);
    }
}
