using ENGINE;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.LEVELS;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.META;

/// <summary>A save of one version is built anew in the next, where everything begins with other numbers.</summary>
public class SaveRebuildTests : WorldTest
{
    const string Before = """
        BaseParameterSO: [HEALTH, LEVEL, EXPIRIENCE, TIER, STORAGE_SLOT, SLASH_DAMAGE]
        SavedValueSO: [COINS, GONE]
        TimedValueSO ENERGY: {initValue: 5, maxValue: 5, addValue: 1, secondsToNext: 600}
        KeyPointSO MET: {index: 7}
        LevelSO: {CAMP: , QUARRY: }
        ProgressionSO GROWTH:
          progressionData:
          - {level: 1, expirience: 10}
          - {level: 2, expirience: 10, parameters: {HEALTH: 10}, items: {GEM: 1}}
          - {level: 3, expirience: 20, parameters: {HEALTH: 10}, items: {GEM: 1}}
          - {level: 4, expirience: 30}
        ProgressionSO EDGE: {progressionData: [{level: 1, expirience: 5, parameters: {SLASH_DAMAGE: 1}}]}
        ItemSO: {GEM: {maxStack: 9}}
        EquipmentSlotSO HAND: {calculateInTotal: true}
        EquipmentItemSO SWORD: {itemSO: SWORD, equipmentSlotSO: HAND}
        EquipmentGeneratorSO ARMED: {equipmentData: {HAND: SWORD}}
        StorageSO GROUND: {register: true}
        MetaGameSO META: {data: {groundStorageSO: GROUND}}

        """;

    static string Kinds(int health, int damage) => $$$"""
        ItemSO SWORD: {maxStack: 1, progressionSO: EDGE, individualParameters: {SLASH_DAMAGE: {{{damage}}}, TIER: 1, LEVEL: 0, EXPIRIENCE: 0}}
        UnitSO HERO: {progressionSO: GROWTH, equipmentGeneratorSO: ARMED, parameters: {HEALTH: {{{health}}}, LEVEL: 1, EXPIRIENCE: 0, TIER: 1, STORAGE_SLOT: 9}}

        """;

    static string Steps(bool isOn) => string.Concat(
        new[] { "KeyPoint", "LevelSaveData", "MetaDataSaveData", "SaveValue", "TimedValue", "Unit", "Storage" }.Select(step => $"{step}ReglamentSO STEP: {{useReglamentOperation: {(isOn ? "true" : "false")}}}\n"))
        + "StandartSaveDataReglamentSO: [STEP]\n";

    public sealed class BreaksReglamentSO : SaveDataReglamentSO
    {
        public override bool Execute(SaveData oldSaveData, SaveData newSaveData) => throw new InvalidOperationException();
    }

    static Unit Hero => Unit.Get("PLAYER")!;
    static ItemContainer Sword => Hero.Equipment.Get(Asset<EquipmentSlotSO>("HAND"))!.Worn!;

    void Begin()
    {
        SceneObject.Create("Bus").Add<GameEventsSystem>();
        GameLog.Init(GameLogType.FULL);
        Written.Load(Before + Kinds(100, 5));
        PlayerData.ReinitSaveData(new());
        Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("HERO"), "PLAYER", register: true);
        ProgressionSystem.AddExpirience(Hero, 10 + 20 + 7, withBonuses: true);
        Hero.Stats.SetBase(BaseParameterType.TIER, 2);
        Hero.Stats.SetCurrent(BaseParameterType.TIER, 2);
        ProgressionSystem.AddLevels(Sword, 1, withBonuses: true);
        Asset<SavedValueSO>("COINS").SavedValue.Value = 50;
        Asset<TimedValueSO>("ENERGY").TimedValue.Value = 3;
        Asset<KeyPointSO>("MET").SaveKeyPoint();
        Levels.Instance.Current = Levels.Get(Asset<LevelSO>("CAMP"));
        Levels.Instance.SavedLevel_1 = Levels.Get(Asset<LevelSO>("QUARRY"));
        PlayerData.Data.GameVersion = "0.0.9";
    }

    static SaveSystemReglamentOperationHandler Update(string steps)
    {
        PlayerData.SaveData();
        Written.Load(Before + Kinds(200, 8) + steps);
        PlayerData.LoadData();
        return SceneObject.Create("update").Add<SaveSystemReglamentOperationHandler>();
    }

    [Fact]
    public void Everybody_is_as_far_as_they_were_with_the_numbers_of_today()
    {
        Begin();
        var (level, gathered, gems) = (Hero.Stats.GetBaseValue(BaseParameterType.LEVEL), Hero.Stats.GetCurrentValue(BaseParameterType.EXPIRIENCE), Hero.Storage.GetAmount(Asset<ItemSO>("GEM")));
        Assert.Equal(3, level);
        Update(Steps(isOn: true)).Invoke();
        Assert.Equal((level, gathered, 2, 220), (Hero.Stats.GetBaseValue(BaseParameterType.LEVEL), Hero.Stats.GetCurrentValue(BaseParameterType.EXPIRIENCE),
            Hero.Stats.GetBaseValue(BaseParameterType.TIER), Hero.Stats.GetBaseValue(BaseParameterType.HEALTH)));
        Assert.Equal((1, 9), (Sword.Stats.GetBaseValue(BaseParameterType.LEVEL), Sword.Stats.GetBaseValue(BaseParameterType.SLASH_DAMAGE)));
        Assert.Same(Storage.Get("PLAYER"), Hero.Storage);
        Assert.Equal(gems, Hero.Storage.Items.Single().Amount);
        Assert.Equal((50, 3, true), (Asset<SavedValueSO>("COINS").Value, Asset<TimedValueSO>("ENERGY").TimedValue.Value, Asset<KeyPointSO>("MET").KeyPointExist()));
        Assert.Equal(("CAMP", "QUARRY"), (Levels.Instance.Current?.ID, Levels.Instance.SavedLevel_1?.ID));
        Assert.Contains(Log.Recent, line => line.Text == "UnitReglamentSO: End reglament operation ");
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_no_step_carries_over_stays_in_a_file_of_its_own()
    {
        Begin();
        Update(Steps(isOn: false)).Invoke();
        Assert.Equal((0, false), (Asset<SavedValueSO>("COINS").Value, PlayerData.KeyPoints.Any()));
        Assert.Equal(8, Log.Recent.Count(line => line.Text.StartsWith(" - Reglament operation: ")));
        var kept = SaveDataBase.LoadData<SaveData>("mainSaveData-0.0.9", "save")!;
        Assert.Equal(50, kept.ServiceLocator.Get<SavedValue>("COINS")!.Value);
    }

    [Fact]
    public void A_step_that_fails_leaves_the_old_save_in_place()
    {
        Begin();
        var update = Update($"{Steps(isOn: true)}BreaksReglamentSO: [STEP]");
        var save = PlayerData.Data;
        Assert.Throws<InvalidOperationException>(update.Invoke);
        Assert.Same(save, PlayerData.Data);
        Assert.Equal(50, Asset<SavedValueSO>("COINS").Value);
    }
}
