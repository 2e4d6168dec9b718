/*
 * Tests how an enemy's values are fitted to a player's, what the balance report says, and how
 * trial enemies follow one another. Fit loads a STRONG source and a WEAK receiver, hands both to a
 * flow through the shared data and returns the WEAK one as the flow has left it. The cases then
 * read its base values. The report and the trials are tested with content of their own.
 */
using GAME.BEHAVIOUR.BALANCE;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

public class BalanceTests : FlowTest
{
    /// <summary>
    /// TWIN and GOOD share a tier and differ in damage, so the result shows which of the two was
    /// taken; OLD is a tier below. ARMED wears TWIN in the hand.
    /// </summary>
    const string Things = """
        BaseParameterSO: [TIER, LEVEL, EXPIRIENCE, HEALTH, STORAGE_SLOT, ACCURACY, ATTACKSPEED, ATTACKCOUNT, CRITICAL_CHANCE, CRITICAL_MULTIPLIER, PHYSIC_DAMAGE, PHYSIC_RESISTANCE, FIRE_DAMAGE, FIRE_RESISTANCE]
        PropertySO: [WEAPON, BLADE]
        SpecializationSO FENCER: {parameters: {PHYSIC_DAMAGE: 1000}}
        ItemSO _SWORD: {propertys: WEAPON}
        ItemSO from _SWORD:
          OLD: {individualParameters: {TIER: 1, PHYSIC_DAMAGE: 20}}
          TWIN: {individualParameters: {TIER: 2, PHYSIC_DAMAGE: 60}}
          GOOD: {individualParameters: {TIER: 2, PHYSIC_DAMAGE: 40}}
        EquipmentSlotSO: [HAND]
        EquipmentItemSO TWIN: {itemSO: TWIN, equipmentSlotSO: HAND}
        EquipmentGeneratorSO ARMED: {equipmentData: {HAND: TWIN}}

        """;

    /// <summary>
    /// In the last case damage and resistance are equal, and the enemy keeps the 30 and the 77 it
    /// was written with.
    /// </summary>
    [Theory]
    [InlineData("PHYSIC_DAMAGE: 100", "LEVEL: 5, PHYSIC_RESISTANCE: 150", 84, 840)]
    [InlineData("PHYSIC_DAMAGE: 150", "PHYSIC_RESISTANCE: 100", 100, 500)]
    [InlineData("PHYSIC_DAMAGE: 0", "PHYSIC_RESISTANCE: 30", 30, 300)]
    [InlineData("PHYSIC_DAMAGE: 30", "PHYSIC_RESISTANCE: 30", 30, 77)]
    public void An_enemy_stands_as_many_blows_as_wanted(string source, string reciever, float resistance, float health)
    {
        var enemy = Fit($"UnitSO STRONG: {{parameters: {{HEALTH: 100, {source}}}}}\nUnitSO WEAK: {{parameters: {{HEALTH: 77, {reciever}}}}}");
        // Current health is compared as well as its base: a fitted enemy has to begin unhurt.
        Assert.Equal((resistance, health, health), (Base(enemy, "PHYSIC_RESISTANCE"), Base(enemy, "HEALTH"), enemy.Stats.GetCurrentValue(Asset<BaseParameterSO>("HEALTH"))));
    }

    /// <summary>The source has 100 health and holds off 20.</summary>
    [Theory]
    [InlineData(25, 0, 25)]
    [InlineData(30, 0, 30)]
    [InlineData(31, 0, 32)]
    [InlineData(20, 0, 32)]
    [InlineData(3, 0, 32)]
    [InlineData(3, 50, 44)]
    [InlineData(3, 100, 140)]
    [InlineData(3, 300, 140)]
    public void An_enemy_fells_the_player_neither_too_soon_nor_never(float damage, int level, float fitted)
    {
        var enemy = Fit($"UnitSO STRONG: {{parameters: {{HEALTH: 100, PHYSIC_RESISTANCE: 20}}}}\nUnitSO WEAK: {{parameters: {{LEVEL: {level}, PHYSIC_DAMAGE: {damage}}}}}");
        // At level 0 damages of 25 and 30 stay as they are, while 3, 20 and 31 become 32. A higher
        // level raises that, but 100 and 300 give the same 140.
        Assert.Equal(fitted, Base(enemy, "PHYSIC_DAMAGE"));
        // A kind of damage that the enemy was not written with must not be added by the fitting.
        Assert.Null(enemy.Stats.GetBase(Asset<BaseParameterSO>("FIRE_DAMAGE")));
    }

    /// <summary>Of two weapons as good as each other that in the bag; and what one has learned, if one has a weapon for it.</summary>
    [Theory]
    [InlineData("items: [OLD, GOOD], equipmentGeneratorSO: ARMED", 50)]
    [InlineData("items: OLD, equipmentGeneratorSO: ARMED", 70)]
    [InlineData("specializations: FENCER", 10)]
    public void The_best_weapon_counts(string source, float damage)
    {
        var enemy = Fit($"UnitSO STRONG: {{parameters: {{PHYSIC_DAMAGE: 10, STORAGE_SLOT: 5}}, {source}}}\nUnitSO WEAK: {{parameters: {{HEALTH: 1}}}}");
        // The enemy has no resistance, so its health is ten times the damage of a blow: 10 of
        // one's own and 40 of GOOD make 500, with the worn TWIN 10 and 60 make 700. FENCER without
        // a weapon adds nothing, which leaves 100.
        Assert.Equal(damage * 10, Base(enemy, "HEALTH"));
    }

    [Fact]
    public void The_report_says_what_a_fight_is_made_of()
    {
        Fill($"{Things}UnitSO WOLF: {{parameters: {{TIER: 1, LEVEL: 2, HEALTH: 80, ACCURACY: 50, ATTACKSPEED: 2, ATTACKCOUNT: 3, CRITICAL_CHANCE: 10, CRITICAL_MULTIPLIER: 4, PHYSIC_DAMAGE: 20, FIRE_RESISTANCE: 5}}}}");
        var wolf = new Unit(Asset<UnitSO>("WOLF"));
        Assert.Equal(
            "--------BALANCE-------- \r\nTIER: 1 / LVL: 2 \r\nHEALTH: 80 \r\nPHYS: 42 / res: 0 / 20 \r\nBLEED: 0 / res: 0 / 0 \r\nPOISON: 0 / res: 0 / 0 \r\n"
            + "FIRE: 0 / res: 5 / 0 \r\nELECTRO: 0 / res: 0 / 0 \r\nRAD: 0 / res: 0 / 0 \r\n---------------------------", $"{MetaGameBalaneSystem.GetUnitBalance(wolf)}");
        // Without any attack speed the damage over time has to be a plain 0, and the resistance
        // has to stay.
        wolf.Stats.SetBase(BaseParameterType.ATTACKSPEED, 0);
        var still = MetaGameBalaneSystem.GetUnitBalance(wolf);
        Assert.Equal((0, 5), (still.phys_DPS, still.fire_resist));
    }

    /// <summary>Each falls, and is well when its turn comes again.</summary>
    [Fact]
    public void Trials_come_round_and_round()
    {
        Fill($$$"""
            {{{Things}}}
            UnitSO WOLF: {parameters: {HEALTH: 80}}
            TagSO: [RING]
            Template RING: {TagObject: {tagSO: RING}}
            Template BODY: {WorldUnit: }
            Template POOL: {WorldUnitPoolManager: {template: BODY}}
            GameBehaviourSO FLOW: {rootNode: [BALANCE_SpawnWorldUnits: {spawnPointTagSO: RING, balanceDatas: [{unitSO: WOLF}, {unitSO: WOLF}, {unitSO: WOLF}]}, DEBUG_ShowLog: {text: s}]}
            """, "RING", "POOL");
        var flow = Run("FLOW");
        // The first enemy is there after Run; the three rounds below bring the others, which makes
        // four IDs and four letters said.
        var seen = new List<string> { Enemy.ID };
        for (var i = 0; i < 3; i++)
        {
            Enemy.Stats.SetCurrent(BaseParameterType.HEALTH, 0);
            flow.Execute();
            seen.Add(Enemy.ID);
        }
        Assert.Equal((3, "ssss"), (seen.Distinct().Count(), Said));
        Assert.Equal(seen[0], seen[3]);
        // This is the first wolf again, whose health was set to 0 in the first round, so 80 shows
        // that it was healed.
        Assert.Equal(80, Enemy.Stats.GetCurrentValue(Asset<BaseParameterSO>("HEALTH")));
    }

    /// <summary>
    /// Looked up at each use, because the flow puts another unit there with each trial.
    /// </summary>
    Unit Enemy => _data.Get<WorldUnit>("ENEMY_WORLD_UNIT")!.Unit!;

    static float Base(Unit unit, string parameter) => unit.Stats.GetBaseValue(Asset<BaseParameterSO>(parameter));

    Unit Fit(string units)
    {
        Fill($$$"""
            {{{Things}}}
            {{{units}}}
            GameBehaviourSO FLOW:
              rootNode:
              - UNITS_WorldUnitBalanceSystem:
                  sourceUnit: {unitGetType: FROM_PARAMETER, unitParmeterID: STRONG}
                  recieverUnit: {unitGetType: FROM_PARAMETER, unitParmeterID: WEAK}
                  weaponsEquipmentSO: HAND
                  weaponPropertySO: WEAPON
                  weaponBySpecializations: {FENCER: WEAPON}
              - DEBUG_ShowLog: {text: s}
            """);
        // The flow finds its units by these names, so they have to be in the data before it runs.
        foreach (var ID in new[] { "STRONG", "WEAK" })
            _data.Set(ID, new Unit(Asset<UnitSO>(ID)));
        Run("FLOW");
        // The log step stands behind the balancing one: a single letter shows that the flow got
        // past it.
        Assert.Equal("s", Said);
        return _data.Get<Unit>("WEAK")!;
    }
}
