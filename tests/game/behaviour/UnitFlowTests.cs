using ENGINE;
using GAME.CORE.EVENTS;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.ITEMS.WORLD;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

public class UnitFlowTests : FlowTest
{
    const string Things = """
        BaseParameterSO HEALTH: {parameterType: INT}
        BaseParameterSO: [LEVEL, EXPIRIENCE, STORAGE_SLOT, ARMOR]
        ProgressionSO GROWTH:
          progressionData:
          - {level: 0, parameters: {HEALTH: 1}}
          - {level: 1, expirience: 10, parameters: {HEALTH: 10}}
          - {level: 2, expirience: 20, parameters: {HEALTH: 20}}
          - {level: 3, expirience: 30, parameters: {HEALTH: 40}}
        ItemSO: [PELT, FANG, SWORD, UNLUCKY]
        ItemSO from PELT: {WOLF_IN_A_BAG: }
        EquipmentSlotSO: [HAND, HEAD]
        EquipmentItemSO SWORD: {itemSO: SWORD, equipmentSlotSO: HAND}
        EquipmentGeneratorSO ARMED: {equipmentData: {HAND: SWORD}}
        EquipmentGeneratorSO BARE: {equipmentData: {HAND: []}}
        ObjectStateSO: [WET, COLD, TIRED]
        PropertySO: [BEAST]
        UnitSO _SOMEBODY:
          parameters: {HEALTH: 100, LEVEL: 0, EXPIRIENCE: 0, STORAGE_SLOT: 9}
          progressionSO: GROWTH
          equipmentGeneratorSO: BARE
        UnitSO from _SOMEBODY:
          WOLF: {items: {PELT: 2}, propertys: BEAST, unitAsItemSO: WOLF_IN_A_BAG}
          WANDERER:
        StorageSO: [GROUND]
        MetaGameSO META: {data: {groundStorageSO: GROUND}}
        TagSO: [DEN, NOWHERE]
        Template DEN: {at: 5 0 0, TagObject: {tagSO: DEN}}
        Template BODY: {WorldUnit: , WorldTarget: }
        Template POOL: {WorldUnitPoolManager: {template: BODY}}
        GB_Node_SPAWN_WorldUnit _WOLF: {unitSO: WOLF, spawnPointTagSO: DEN, save: true}
        GB_Node_DEBUG_ShowLog _SAY: {text: s}

        """;

    WorldUnit Wolf => _data.Get<WorldUnit>("WORLD_UNIT_1")!;

    /// <summary>The steps come after a wolf in its den.</summary>
    void Play(string steps) => Play("SPAWN_WorldUnit from _WOLF: , ", steps);

    void Play(string before, string steps)
    {
        Fill($"{Things}GameBehaviourSO FLOW: {{rootNode: [{before}{steps}]}}", "POOL", "DEN");
        Run("FLOW");
    }

    static float Health(Unit unit) => unit.Stats.GetBaseValue(Asset<BaseParameterSO>("HEALTH"));

    [Theory]
    [InlineData("SPAWN_WorldUnit from _WOLF: {offsetPosition: 1 0 0}", 6, "")]
    [InlineData("SPAWN_WorldUnit: {unitGetType: ITEM_CONNECTED, itemSO: WOLF_IN_A_BAG, spawnPointTagSO: DEN, save: true}", 5, "")]
    [InlineData("SPAWN_CreateRandomUnit: {unitSO: WOLF}, SPAWN_WorldUnit: {load: true, spawnPointTagSO: DEN, save: true}", 5, "")]
    [InlineData("SPAWN_WorldUnit from _WOLF: {spawnPointTagSO: NOWHERE}", null, "GB_Node_SPAWN_WorldUnit: Cant find spawn position by tag NOWHERE")]
    [InlineData("SPAWN_WorldUnit from _WOLF: {load: true}", null, "GB_Node_SPAWN_WorldUnit: Cant find unit")]
    public void The_body_stands_in_its_place_before_the_next_step(string steps, int? place, string error)
    {
        Play("", $"{steps}, DEBUG_ShowLog from _SAY: ");
        Assert.Equal((float?)place, _data.Get<WorldUnit>("WORLD_UNIT_1")?.Object.Position.X);
        Assert.Equal(("s", error), (Said, string.Concat(Errors)));
        Assert.Equal(place is null ? null : "WOLF", _data.Get<WorldUnit>("WORLD_UNIT_1")?.UnitSO!.ID);
    }

    [Fact]
    public void A_registered_unit_is_made_once()
    {
        Play("", "SPAWN_CreateRandomUnit: {unitSO: WOLF, register: true}");
        var first = _data.Get<Unit>("RANDOM_UNIT_1");
        Run("FLOW");
        Assert.Same(first, _data.Get<Unit>("RANDOM_UNIT_1"));
        Assert.Same(first, Unit.Get("WOLF"));
    }

    /// <summary>Who has died meanwhile may be somebody else by now.</summary>
    [Fact]
    public void Only_the_life_that_was_meant_is_ended()
    {
        Play("LOGIC_Wait: {time: 0.1}, DISPOSE_WorldUnit: , DEBUG_ShowLog from _SAY: ");
        var wolf = Wolf;
        wolf.Dispose();
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Asset<UnitSO>("WOLF"), "", false, default, null));
        World.Run(0.2f);
        Assert.Equal((true, ""), (wolf.IsOut, Said));
        Assert.Contains("GB_Node_DISPOSE_WorldUnit: No data in parameter: WORLD_UNIT_1", Log.Recent.Select(line => line.Text));
        Run("FLOW");
        var next = Wolf;
        World.Run(0.2f);
        Assert.Equal((false, "s", false), (next.IsOut, Said, _data.Contain("WORLD_UNIT_1")));
    }

    [Theory]
    [InlineData("itemListType: FROM_LIST, generatedItems: [{itemSO: FANG}, {itemSO: FANG, spawnChance: 0}, {itemSO: PELT}, {itemSO: FANG}], useRandomOffset: true, minOffset: 1 0 0, maxOffset: 1 0 0", "FANG 6, PELT 7, FANG 8", 4)]
    [InlineData("itemListType: FROM_LIST, generatedItems: {itemSO: FANG, spawnChance: 0}", "", 1)]
    [InlineData("itemListType: FROM_UNIT_SO, unitSO: WOLF, spawnPositionType: TAG_SO, tagSO: DEN", "PELT 5", 1)]
    [InlineData("worldUnitSaveID: WORLD_UNIT_1", "PELT 5", 1)]
    [InlineData("worldUnitSaveID: NOBODY, saveID: NOBODY", "", 0)]
    public void Things_fall_one_beside_the_other(string items, string fallen, int listed)
    {
        var seen = new List<string>();
        GameEventsSystem.AddListener<EVENT_SpawnWorldItem>(asked => seen.Add($"{asked.itemContainer.SOID} {asked.position.X}"));
        Play($"SPAWN_SpawnWorldItem: {{{items}, saveDropList: true}}, DEBUG_ShowLog from _SAY: ");
        Assert.Equal(fallen, string.Join(", ", seen));
        Assert.Equal((listed, "s"), (_data.Get<List<ItemContainer?>>("ITEM_DROP_LIST")!.Count, Said));
    }

    [Theory]
    [InlineData("", 0, 101)]
    [InlineData("newLevel: 2", 2, 131)]
    [InlineData("setLevel: RANDOM, newLevel: 3, newLevelMax: 4", 3, 171)]
    [InlineData("setLevel: FROM_PARAMETER, levelParameterID: HOW_HARD", 1, 111)]
    [InlineData("setLevel: NONE", 0, 100)]
    [InlineData("newLevel: 2, setParameters: true, parameters: {HEALTH: 5}", 2, 136)]
    [InlineData("newLevel: 2, setParameters: true, statsOperationType: SET, parameters: {HEALTH: 5}", 0, 5)]
    public void An_enemy_grows_to_its_level(string settings, int level, float health)
    {
        _data.Set("HOW_HARD", 1.9f);
        Play($"UNITS_WorldUnitSettings: {{{settings}}}");
        Assert.Equal((level, health), (Wolf.Stats!.GetBaseValue(Asset<BaseParameterSO>("LEVEL")), Health(Wolf.Unit!)));
    }

    [Fact]
    public void What_a_level_gives_is_given_once_in_a_life()
    {
        Play("UNITS_WorldUnitSettings: {newLevel: 2}, UNITS_WorldUnitSettings: {newLevel: 2}");
        Assert.Equal(131, Health(Wolf.Unit!));
        Play("UNITS_WorldUnitSettings: {newLevel: 3}");
        Assert.Equal(171, Health(Wolf.Unit!));
    }

    [Fact]
    public void An_enemy_gets_its_gear_and_its_bag_and_shows_them()
    {
        Play("UNITS_WorldUnitSettings: {setEquipment: true, equipmentGeneratorSO: ARMED, setStorage: true, clearStorage: true, generatedItems: {FANG: 3}}, UNITS_EQUIPMENT_WorldUnitEquipmentIsEmpty: {equipmentSlotSO: HAND}, DEBUG_ShowLog from _SAY: ");
        Assert.Equal(("s", "FANG 3"), (Said, string.Join(", ", Wolf.Storage!.Select(item => $"{item.SOID} {item.Amount}"))));
    }

    [Theory]
    [InlineData("UNITS_WorldUnitParameterChange: {sourceParameterGetter: UNIT HEALTH BASE, mathOperationType: PERCENT, valueParameterGetter: 30}", 30, 100)]
    [InlineData("UNITS_WorldUnitParameterChange: {sourceParameterGetter: UNIT HEALTH CURRENT, mathOperationType: SUBTRACT, valueGetType: SAVE}", 100, 93)]
    [InlineData("UNITS_WorldUnitParameterChange: {sourceParameterGetter: UNIT ARMOR, valueParameterGetter: 2}", 100, 100)]
    [InlineData("UNITS_WorldUnitParametersMath: {statsGetter: UNIT HEALTH, mathOperationType: MULTIPLICATE, statsOperationType: SET, valueGetter: 2}", 200, 200)]
    [InlineData("UNITS_WorldUnitParametersMath: {statsGetter: UNIT HEALTH, mathOperationType: SUBTRACT, valueGetType: FROM_PARAMETER}", 193, 193)]
    [InlineData("UNITS_WorldUnitParameterChange: {sourceParameterGetter: UNIT HEALTH BASE, mathOperationType: DIVIDE, valueParameterGetter: 0}", 100, 100)]
    public void Numbers_are_reckoned_with(string step, float most, float left)
    {
        _data.Set("VALUE_PARAMETER", 7);
        Play($"{step}, DEBUG_ShowLog from _SAY: ");
        var health = Asset<BaseParameterSO>("HEALTH");
        Assert.Equal(("s", most, left), (Said, Wolf.Stats!.GetBaseValue(health), Wolf.Stats.GetCurrentValue(health)));
    }

    [Theory]
    [InlineData("UNITS_WorldUnitParameterCompare: {sourceParameterGetter: UNIT HEALTH, comparsionType: BETWEEN, compareParameterGetter: 100, compareParameterMaxGetter: 101}", true)]
    [InlineData("UNITS_WorldUnitParameterCompare: {sourceParameterGetter: UNIT HEALTH, comparsionType: LESS, valueGetType: SAVE}", false)]
    [InlineData("UNITS_WorldUnitHasProperty: {propertySO: BEAST}", true)]
    [InlineData("UNITS_WorldUnitHasProperty: {propertySO: BEAST, reverse: true}", false)]
    [InlineData("UNITS_EQUIPMENT_WorldUnitEquipmentIsEmpty: {equipmentSlotSO: HAND}", false)]
    [InlineData("UNITS_EQUIPMENT_WorldUnitEquipmentIsEmpty: {equipmentSlotSO: HEAD, reverse: true}", true)]
    [InlineData("TARGETS_WorldUnitIsAive: ", false)]
    [InlineData("TARGETS_WorldUnitIsAive: {reverse: true}", true)]
    [InlineData("TARGETS_WorldUnitIsAive: {reverse: true, saveID: NOBODY}", false)]
    [InlineData("UNITS_EquipUnequipItem: {equipmentSlotSO: HEAD, generatedItem: SWORD}", false)]
    [InlineData("UNITS_InitAI: ", false)]
    public void Goes_on_only_where_it_holds(string step, bool goesOn)
    {
        Play($"{step}, DEBUG_ShowLog from _SAY: ");
        Assert.Equal(goesOn ? "s" : "", Said);
    }

    [Theory]
    [InlineData("objectStateSO: WET", "WETCOLD")]
    [InlineData("addRemoveType: REMOVE, objectStateSO: WET", "COLD")]
    [InlineData("clearAll: true, objectStateSO: TIRED", "")]
    [InlineData("clearAll: true, except: true, exceptStatesSO: [COLD, TIRED]", "COLD")]
    public void States_come_and_go(string step, string left)
    {
        Play($"UNITS_WorldUnitStates: {{objectStateSO: WET}}, UNITS_WorldUnitStates: {{objectStateSO: COLD}}, UNITS_WorldUnitStates: {{{step}}}");
        Assert.Equal(left, Wolf.States!.ToString());
    }

    /// <summary>What the story takes out of the player's hand lies in their bag; an enemy's is gone.</summary>
    [Theory]
    [InlineData("setUnsetType: UNSET", true, 1)]
    [InlineData("generatedItem: SWORD", true, 1)]
    [InlineData("generatedItem: SWORD", false, 0)]
    public void The_player_loses_nothing_to_a_change_of_gear(string change, bool isPlayer, float kept)
    {
        Play("", $"SPAWN_WorldUnit from _WOLF: {{unitSO: WANDERER, register: true, setAsCurrentUnit: {(isPlayer ? "true" : "false")}}}, UNITS_EquipUnequipItem: {{equipmentSlotSO: HAND, generatedItem: SWORD}}, UNITS_EquipUnequipItem: {{equipmentSlotSO: HAND, {change}}}");
        Assert.Equal(kept, Wolf.Storage!.GetAmount(Asset<ItemSO>("SWORD")));
        Assert.Equal(change.Contains("UNSET"), Wolf.Equipment!.Get(Asset<EquipmentSlotSO>("HAND"))!.IsEmpty);
    }

    [Fact]
    public void Only_the_wanted_kind_of_unit_is_heard_growing()
    {
        Play("", "UNITS_OnLevelUpEvent: {unitSO: WANDERER}, DEBUG_ShowLog from _SAY: ");
        foreach (var kind in new[] { "WOLF", "WANDERER" })
            ProgressionSystem.AddExpirience(new Unit(Asset<UnitSO>(kind)), 10, withBonuses: false);
        Assert.Equal(("s", 1), (Said, _data.Get<EVENT_OnUnitLevelUp>("WORLD_UNIT_LEVEL_UP_DATA_1")!.level));
    }

    [Fact]
    public void A_bag_is_listened_to_once_until_the_step_is_reset()
    {
        Play("UNITS_WorldUnitStorageEvent bag: {onExecuteNextType: ON_ADD}, DEBUG_ShowLog from _SAY: ");
        var (first, flow) = (Wolf, Run("FLOW"));
        Assert.NotSame(first, Wolf);
        flow.GetNodeByGUID("bag")!.Execute();
        Wolf.Storage!.Add(Asset<ItemSO>("FANG"), 3);
        Wolf.Storage.Subtract(Asset<ItemSO>("PELT"), 1);
        Assert.Equal(("s", 3, 1), (Said, _data.Get<ItemContainer>("ADD_ITEM_CONTAINER")!.Amount, _data.Get<ItemContainer>("SUBTRACT_ITEM_CONTAINER")!.Amount));

        var second = Wolf.Storage;
        flow.GetNodeByGUID("bag")!.Reset();
        _data.Set("WORLD_UNIT_1", first);
        flow.GetNodeByGUID("bag")!.Execute();
        second.Add(Asset<ItemSO>("FANG"), 1);
        Assert.Equal("s", Said);
        flow.Dispose();
        first.Storage!.Add(Asset<ItemSO>("FANG"), 1);
        // The first run is still on its bag.
        Assert.Equal("ss", Said);
    }
}
