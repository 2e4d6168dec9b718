using ENGINE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

/// <summary>Base of tests of what quests do with the player: somebody with a slot for the head, and a stash with a single slot.</summary>
public abstract class PlayerQuestTest : QuestTest
{
    protected const string A = "DEBUG_ShowConsoleMessage: {text: a}", B = "DEBUG_ShowConsoleMessage: {text: b}";

    protected Unit _hero = null!;
    protected Storage _stash = null!;

    /// <summary>Takes up the quest Q, which has these steps.</summary>
    protected void Take(string steps, string more = "")
    {
        Write($$$"""
            BaseParameterSO: [HEALTH, STRENGTH, LEVEL, EXPIRIENCE]
            ItemSO: {HERB: {title: Herb, maxStack: 5}, ORE: {title: Ore, maxStack: 5}, CAP: {individualParameters: {STRENGTH: 1..9} }, HAT: }
            EquipmentSlotSO: [HEAD, FEET]
            EquipmentItemSO: {CAP: {itemSO: CAP, equipmentSlotSO: HEAD}, HAT: {itemSO: HAT, equipmentSlotSO: HEAD}}
            ObjectStateSO: [DIZZY]
            TagSO: [HERO]
            UnitSO HERO: {parameters: {HEALTH: 10, STRENGTH: 4, LEVEL: 0, EXPIRIENCE: 0}, unlimitedStorageSlots: true, specializations: SMITH, progressionSO: {progressionData: {level: 1, expirience: 100} } }
            SpecializationSO SMITH: {parameters: {STRENGTH: 1}}
            StorageSO GROUND: {register: true}
            MetaGameSO GAME: {data: {groundStorageSO: GROUND}}
            QuestSO Q from _Q: {rootNode: {{{steps}}}}
            {{{more}}}
            """);
        _hero = Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("HERO"), "PLAYER", register: true);
        _hero.Equipment.AddSlot(Asset<EquipmentSlotSO>("HEAD"), silent: false);
        var body = SceneObject.Create("Hero");
        body.Add<WorldTarget>().IsAliveTrue();
        body.Add<WorldUnit>().Init(null, _hero);
        _stash = new("STASH", 1, register: true);
        Manage();
        List.Add(New("Q"));
    }

    protected EquipmentSlot Head => _hero.Equipment.Get(Asset<EquipmentSlotSO>("HEAD"))!;
    protected static ItemSO Item(string name) => Asset<ItemSO>(name);
    protected void PutOn(string name) => Head.Set(new(Item(name), 1), silent: false);
}
