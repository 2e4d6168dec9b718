/*
 * Checks what skills do to those they hit: where the numbers of a blow come from, which popups it
 * shows, who gets buffs, what happens to worn items and how changes of parameters are answered.
 * The tests write their steps as text, add what content they need, use the skill and then read
 * stats, events and the letters said by debug steps. With the defaults a user deals 10 damage and
 * a unit has 100 health, and most expected numbers are derived from these. Many blows fall within
 * the use itself, so those tests check without running a frame.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.ITEMS.EQUIPMENT;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.SKILLS;

namespace TESTS.GAME.SKILLS;

public class SkillResultTests : SkillTest
{
    const string A = "DEBUG_Debug from _SAY: {text: a}";
    /// <summary>
    /// Two steps in one text, the search within 9 m and the filter behind it, so it can be put into
    /// any sequence. The tests rely on the nearest foe coming first.
    /// </summary>
    const string Foes = "TARGETS_FindTargetSphereRaycast: {statsGetter: 9, layers: UNITS, clearAll: true}, TARGETS_FilterTargets: ";
    /// <summary>
    /// The arrow brings 4 damage, 2 durability and the property BEAST. There are two slots, but a
    /// unit has one only after a test has added it.
    /// </summary>
    const string Worn = """
        ItemSO: {ARROW: {maxStack: 9, individualParameters: {DAMAGE: 4, DURABILITY: 2}, propertys: BEAST}}
        EquipmentSlotSO: [HAND, HEAD]
        EquipmentItemSO ARROW: {itemSO: ARROW, equipmentSlotSO: HAND}
        """;

    static BaseParameterSO Parameter(string ID) => Asset<BaseParameterSO>(ID);

    /// <summary>The skill has 5 of its own, its user 10, the arrow 4, the buff 2; a part of it comes from the skill that began this one.</summary>
    [Theory]
    [InlineData("useUnitStats: true", 10, 10)]
    [InlineData("useCurrentSkillStats: true, useUnitStats: true", 15, 15)]
    [InlineData("useFromItemContainerStats: true, useBuffDebuffStats: true, fromCurrentBuffDebuff: true", 6, 6)]
    [InlineData("useParentSkillStats: true, useEquipmentStats: true, equipmentStatsGetter: EQUIPMENT", 3, 3)]
    [InlineData("useEquipmentSlotStats: true, equipmentSlotStatsGetter: [EQUIPMENT_SLOT HAND, EQUIPMENT_SLOT HAND, EQUIPMENT_SLOT HEAD]", 8, 8)]
    [InlineData("useUnitStats: true, updateOnExecute: true", 30, 30)]
    [InlineData("useUnitStats: true, updateOnExecute: true, resetStats: true", 10, 10)]
    [InlineData("useUnitStats: true, useParameterExchanger: true, parameterExchangerSO: ONLY_DAMAGE", 10, 0)]
    [InlineData("useUnitStats: true, useParameterConverter: true, parameterConverterSO: MORE", 11, 11)]
    public void The_numbers_of_a_blow_come_from_whom_the_content_names(string settings, float damage, float own)
    {
        // The empty line before the closing quotes leaves a line break at the end of the text.
        // Without it the first line of Worn would be joined to the line of RAGE.
        Begin($"[COMMON_InitResultStats: {{{settings}}}]", """
            SkillSO STRONG from SKILL: {parameters: {DAMAGE: 5}}
            ParameterExchangerSO ONLY_DAMAGE: {parametersExchangerSO: DAMAGE}
            ParametersPercentCalculatorSO MORE: {parameters: {DAMAGE: DAMAGE}}
            BuffDebuffSO RAGE: {parameters: {DAMAGE: 2}}

            """ + Worn);
        // The steps look up the parent's stats, the buff and the item in the data by these names,
        // so they have to be there before the use.
        var (data, parent) = (new Structure(), new Stats());
        parent.SetCurrent(Parameter("DAMAGE"), 3);
        data.Set("PARENT_STATS", parent);
        data.Set("BUFFDEBUFF", new BuffDebuff(Asset<BuffDebuffSO>("RAGE")));
        data.Set("ITEM_CONTAINER", new ItemContainer(Asset<ItemSO>("ARROW"), 1));
        // The hand gets an arrow and no slot is added for the head. The row that names the hand
        // twice and the head once therefore expects 4 + 4 + 0 = 8.
        Me.Equipment!.AddSlot(Asset<EquipmentSlotSO>("HAND"), true).Set(new(Asset<ItemSO>("ARROW"), 1), true);

        var run = Use(data, "STRONG");
        // Together with the use this makes three runs of the step. With updateOnExecute the user's
        // 10 is added in each, which gives 30, and resetStats clears the sum first, so it stays at
        // 10.
        World.Step(0.1f);
        World.Step(0.1f);

        // The two values differ in the row with the exchanger, where the result is 10 though the
        // skill's own value stays 0.
        Assert.Equal((damage, own), (run.ResultStats.GetCurrentResultValue(Parameter("DAMAGE")), run.ResultStats.GetCurrentValue(Parameter("DAMAGE"))));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The text in "how" is both label and switch: the test looks for words such as "only", "hide"
    /// or "DAMAGE" in it and sets up content and stats accordingly. A row without any of them is a
    /// plain blow of 10 on two foes.
    /// </summary>
    [Theory]
    [InlineData("", "10 10", "a")]
    [InlineData("targets: only", "10", "a")]
    [InlineData("DAMAGE: 0", "0 0", "")]
    [InlineData("DAMAGE: 0, hide", "", "")]
    [InlineData("DAMAGE: 12.7", "12 12", "a")]
    [InlineData("critical", "CRIT 20 CRIT 20", "a")]
    [InlineData("immune", "IMMUNE IMMUNE", "")]
    public void Each_hit_shows_its_number_and_only_harm_counts_as_success(string how, string shown, string said)
    {
        // In this kind of text two braces enclose a value and a single one is a brace of the
        // content. Three in a row are therefore a brace of the content with a value directly
        // inside it.
        Begin($$"""
            [COMMON_InitResultStats: {useUnitStats: true}, COMMON_OneTimeExecute: , {{Foes}},
              RESULT_CalculateResult from _HIT: {{{(how.Contains("only") ? "calculationResultType: ONLY_TARGET" : "")}}},
              RESULT_OnCalculationResult: {sourceType: RECEIVER, showPopup: true, popupType: WORLD, normalWorldPopupSO: NUMBER, staticPositionOffset: 0 2 0, hideIfZero: {{(how.Contains("hide") ? "true" : "false")}}},
              RESULT_OnCalculationSuccses: {sourceType: RECEIVER}, {{A}}]
            """, $$"""
            WorldPopupSO NUMBER: {template: NUMBER}
            Template NUMBER: {WorldPopup: {worldText: WorldText}, WorldText: }
            CalculationFormula_Standart HARD from BLOW: {critChanceParameterSO: COUNT, critMultiplierParameterSO: TIME, immuneParametersSO: ARMOR, theroEffectIfResultLessThanZero: true}
            SkillSO HARD from SKILL: {formulas: HARD}
            """);
        // The number is the second piece when the text is cut at spaces and commas: "DAMAGE: 0,
        // hide" gives "0". The invariant culture keeps 12.7 from being read differently where a
        // comma marks decimals.
        if (how.Contains("DAMAGE"))
            Me.Stats!.SetCurrent(Parameter("DAMAGE"), float.Parse(how.Split(' ', ',')[1], System.Globalization.CultureInfo.InvariantCulture));
        // The formula HARD takes COUNT as the chance of a critical hit and TIME as its multiplier.
        // Setting 0 in the other rows rules out a critical by luck, and 100 makes it certain, so
        // that 10 * 2 = 20 is shown.
        Me.Stats!.SetCurrent(Parameter("COUNT"), how == "critical" ? 100 : 0);
        Me.Stats.SetCurrent(Parameter("TIME"), 2);
        WorldUnit[] foes = [Put("FOE", new(0, 0, 2)), Put("FOE", new(0, 0, 4))];
        // The friend stands nearer than the foes and well within reach. A popup for them would
        // lengthen the expected text and shift the places.
        Put("FRIEND", new(0, 0, 1));
        foreach (var foe in foes)
            foe.Stats!.SetCurrent(Parameter("ARMOR"), how == "immune" ? 1 : 0);
        var popups = new List<(string Text, Vector3 Place)>();
        // The number stands inside a tag. Cut at the angle brackets, the text gives an empty
        // piece, the tag and then what is shown, which is piece 2.
        GameEventsSystem.AddListener<EVENT_SpawnWorldPopup>(popup => popups.Add((popup.text.Split('>', '<')[2], popup.position)));

        Use(skill: "HARD");

        Assert.Equal(shown, string.Join(' ', popups.Select(popup => popup.Text)));
        // Zip stops at the shorter list, so rows with one popup or none pass here as well. The 2 m
        // come from staticPositionOffset.
        Assert.All(popups.Zip(foes), pair => Assert.Equal(pair.Second.Object.Position + new Vector3(0, 2, 0), pair.First.Place));
        Assert.Equal(said, Said);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// The first foe becomes the played unit and has no tagged part, while the second has one but
    /// isn't played. So one use shows both colours and both places: without the part the number
    /// rises from the body's own position.
    /// </summary>
    [Fact]
    public void What_hurts_whoever_is_played_has_a_colour_of_its_own_and_rises_from_the_tagged_part()
    {
        Begin($$"""
            [COMMON_InitResultStats: {useUnitStats: true}, COMMON_OneTimeExecute: , {{Foes}}, RESULT_CalculateResult from _HIT: ,
              RESULT_OnCalculationResult: {sourceType: RECEIVER, showPopup: true, popupType: WORLD, normalWorldPopupSO: NUMBER, playedTextColor: ff0000, positionTagSO: TOP}]
            """, """
            TagSO: [TOP]
            WorldPopupSO NUMBER: {template: NUMBER}
            Template NUMBER: {WorldPopup: {worldText: WorldText}, WorldText: }
            """);
        WorldUnit[] foes = [Put("FOE", new(0, 0, 2)), Put("FOE", new(0, 0, 4))];
        foes[0].Unit!.Register(foes[0].Unit!.ID);
        Units.Instance.CurrentUnit = foes[0].Unit;
        // The part hangs 3 m above the second foe, which keeps its place clearly apart from that
        // of the body.
        var top = new SceneObject("Top", foes[1].Object) { LocalPosition = new(0, 3, 0) };
        top.Add<TagObject>().Init(Content.Get<TagSO>("TOP")!);
        var popups = new List<(bool IsRed, Vector3 Place)>();
        GameEventsSystem.AddListener<EVENT_SpawnWorldPopup>(popup => popups.Add((popup.text.Contains("ff0000", StringComparison.OrdinalIgnoreCase), popup.position)));

        Use();

        Assert.Equal([(true, foes[0].Object.Position), (false, top.Position)], popups);
    }

    /// <summary>Its body may be somebody else's by then.</summary>
    [Theory]
    [InlineData("RESULT_CalculateResult from _HIT: ")]
    [InlineData("SKILL_SubSkillByTargets: {skillSO: HURT}")]
    public void Whoever_vanishes_with_an_earlier_victim_is_not_hit_any_more(string step)
    {
        // Both rows have to take the victims one after the other and look again before each. The
        // sub-skill gets its 10 damage from the parent's stats and its victim from the parent's
        // target.
        Begin($"[COMMON_InitResultStats: {{useUnitStats: true}}, COMMON_OneTimeExecute: , {Foes}, {step}]",
            "SkillSO HURT from _SKILL: {rootNode: [COMMON_InitResultStats: {useParentSkillStats: true}, COMMON_OneTimeExecute: , TARGETS_TargetFromSource: {targetFromType: PARENT_TARGET}, RESULT_CalculateResult from _HIT: ]}");
        var (first, second) = (Put("FOE", new(0, 0, 2)), Put("FOE", new(0, 0, 3)));
        // The unit is kept before its body is disposed, since the health is to be read from the
        // unit afterwards and not from a body that may have changed hands.
        var unit = second.Unit!;
        // The second foe vanishes in the middle of the blow on the first, while both are already
        // in the list of targets.
        first.Stats!.OnStatsChangeEvent += _ => second.Dispose();
        Use();
        Assert.Equal((90, 100), (Health(first), unit.Stats.GetCurrentValue(Parameter("HEALTH"))));
        Assert.Empty(Errors);
    }

    /// <summary>The parent strikes in every frame. What its sub-skill was told of the first blow stays as it was.</summary>
    [Fact]
    public void A_later_blow_writes_over_nothing_that_others_know_of()
    {
        // The striking branch stands first, so there is a result to hand over when the second
        // branch starts the sub-skill. That happens in the first run, with a harm of 10.
        Begin($$"""
            {hit: [COMMON_InitResultStats: {useUnitStats: true}, {{Foes}}, COMMON_TimeCondition: {timeConditionType: REPEAT_ALWAYS}, RESULT_CalculateResult from _HIT: ],
             tell: [COMMON_OneTimeExecute: , SKILL_SubSkillByTargets: {skillSO: CHILD, rememberSubSkill: true, customDataID: CALCULATIONRESULT}]}
            """, "SkillSO CHILD from _SKILL: {rootNode: []}");
        Put("FOE", new(0, 0, 2));
        var parent = Use();
        // The parent remembers its sub-skill under this name, which makes it possible to read the
        // sub-skill's own data here.
        var told = parent.Tree!.Data.Get<WorldSkill>("SUB_SKILL_0")!.Tree!.Data;
        for (var damage = 7; damage > 5; damage--)
        {
            // The new damage lasts because COMMON_InitResultStats, without updateOnExecute,
            // doesn't fill the stats again in later frames. The two rounds strike with 7 and 6.
            parent.ResultStats.SetCurrent(Parameter("DAMAGE"), damage);
            World.Step(0.1f);
            Assert.Equal((damage, 10), (HarmIn(parent.Tree.Data), HarmIn(told)));
        }

        // Both calls of Single demand one calculation with one receiver, so a result that is added
        // to the earlier ones fails too.
        static float HarmIn(Structure data) => Assert.Single(Assert.Single(data.Get<List<CalculationData>>("CALCULATIONRESULT")!).recieverResults).resultValue;
    }

    /// <summary>Everybody counts down a buff of their own, and whoever is made of stone gets none.</summary>
    [Theory]
    [InlineData("SELF", "ME")]
    [InlineData("TARGET", "FOE1")]
    [InlineData("TARGETS", "FOE1 FOE2")]
    [InlineData("BY_TAG, tagsSO: HERE", "ME FOE1 FOE2")]
    public void Buffs_reach_whom_they_are_meant_for(string type, string who)
    {
        // The type may bring further settings with it, as "BY_TAG, tagsSO: HERE" does. FEAR is
        // taken away at the end, and only if the target has RAGE, because the check stands before
        // that step.
        Begin($$"""
            [COMMON_OneTimeExecute: , {{Foes}}, BUFFDEBUFF_AddBuff: {addBuffTargetType: {{type}}, unbafablePropertySO: STONE, buffsDebuffsSO: [RAGE, FEAR]},
              BUFFDEBUFF_HasBuffDebuff: {sourceType: TARGET, buffDebuffSO: RAGE}, {{A}}, BUFFDEBUFF_RemoveBuff: {buffDebuffSO: FEAR}]
            """, "BuffDebuffSO: [RAGE, FEAR]");
        // The stony one stands between the two foes and within reach, so it is left out for its
        // property and not for its distance.
        var all = new Dictionary<string, WorldUnit> { ["ME"] = Me, ["FOE1"] = Put("FOE", new(0, 0, 2)), ["STONY"] = Put("STONY", new(0, 0, 3)), ["FOE2"] = Put("FOE", new(0, 0, 4)) };
        Use();

        var buffed = all.Where(unit => unit.Value.BuffsDebuffs!.Items.Count > 0).ToArray();
        Assert.Equal(who, string.Join(' ', buffed.Select(unit => unit.Key)));
        Assert.Equal(who.Contains("FOE1") ? "a" : "", Said);
        // Two buffs are given to each. RemoveBuff takes FEAR from the user, so ME keeps one if the
        // steps got that far. In the SELF row the target has no RAGE, the sequence stops before
        // the removal, and ME keeps both.
        Assert.All(buffed, unit => Assert.Equal(unit.Key == "ME" && Said == "a" ? 1 : 2, unit.Value.BuffsDebuffs!.Items.Count));
        var buffs = buffed.SelectMany(unit => unit.Value.BuffsDebuffs!.Items).ToArray();
        // No buff may turn up twice. If two units held the same one, each of them would count it
        // down.
        Assert.Equal(buffs.Length, buffs.Distinct().Count());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Covers two ways in which a worn item is used up. Three arrows shot two at a time go from 3
    /// to 1 to none, and a new arrow with a durability of 2 wears down to 0 and is then refused.
    /// </summary>
    [Fact]
    public void Arrows_run_out_and_a_worn_out_thing_says_so()
    {
        const string shoot = """
            [COMMON_TimeCondition: {timeConditionType: REPEAT_ALWAYS}, EQUIPMENT_EquipmentItemAmountCompare: {equipmentSlotSO: HAND, comparsionType: MORE_OR_EQUAL, valueGetter: 1},
              EQUIPMENT_EquipmentItemHasProperty: {equipmentSlotSO: HAND, propertySO: BEAST},
              DEBUG_Debug: {text: s},
              EQUIPMENT_EquipmentItemAmountChange: {equipmentSlotSO: HAND, mathOperationType: SUBTRACT, valueGetter: 2}]
            """;
        // The order matters: the item is checked before it is worn down, and compared after. From
        // 2 it goes to 1, which lies between 1 and 1 and says "w", then to 0, which says nothing,
        // and after that the first check stops the sequence.
        const string wear = """
            [COMMON_TimeCondition: {timeConditionType: REPEAT_ALWAYS}, EQUIPMENT_EquipmentItemIsUsable: {equipmentSlotSO: HAND},
              EQUIPMENT_EquipmentItemParameterChange: {equipmentSlotSO: HAND, statsChanger: {source_baseParameterSO: DURABILITY, baseParameterValueType: CURRENT, mathAction: SUBTRACT, recieverValueType: VALUE, recieverValue: 1}},
              EQUIPMENT_EquipmentItemParameterComparsion: {equipmentParameterGetter: EQUIPMENT_SLOT HAND DURABILITY, comparsionType: BETWEEN, compareParameterGetter: 1, compareParameterMaxGetter: 1},
              DEBUG_Debug: {text: w}]
            """;
        // The branch that shoots comes before the one that looks for an unusable item, so the "x"
        // is said in the same frame in which the slot becomes empty.
        Begin($"{{shoot: {shoot}, broken: [EQUIPMENT_EquipmentItemIsUsable: {{equipmentSlotSO: HAND, reverse: true}}, DEBUG_Debug: {{text: x}}]}}", $"SkillSO WEAR from _SKILL: {{rootNode: {wear}}}\n{Worn}");
        var slot = Me.Equipment!.AddSlot(Asset<EquipmentSlotSO>("HAND"), true);
        var changes = 0;
        slot.Set(new(Asset<ItemSO>("ARROW"), 3), true);
        // The listener comes after the arrows have been put in, so that it counts just what the
        // skill does to the slot.
        slot.OnChangeEvent += _ => changes++;

        var shooting = Use();
        // The use has shot once: 3 - 2 = 1. A smaller amount isn't reported as a change of the
        // slot, while emptying it is, as the count of 1 below shows.
        Assert.Equal((1f, "s", 0), (slot.ItemContainer!.Amount, Said, changes));
        World.Step(0.1f);
        Assert.Equal((true, "ssx", 1), (slot.IsEmpty, Said, changes));

        // The first skill has to end before a new arrow is put in, or it would shoot that one as
        // well.
        shooting.Dispose(true);
        slot.Set(new(Asset<ItemSO>("ARROW"), 1), true);
        Use(skill: "WEAR");
        Assert.Equal("ssxw", Said);
        // Several more frames pass, and the durability has to stay at 0 without falling below it.
        World.Run(0.3f);
        Assert.Equal((0f, "ssxw"), (slot.Stats!.GetCurrentValue(Parameter("DURABILITY")), Said));
        Assert.Empty(Errors);
    }

    /// <summary>Thorns: what answers a change of the health changes it too, and stops with the use of the skill, or with its scene.</summary>
    [Fact]
    public void A_change_of_somebodys_numbers_is_answered_between_frames()
    {
        // The first branch takes one more health for a change of the health, which is itself such
        // a change. It must not answer its own, or it would go on without end.
        Begin("""
            {
              health: [STATS_OnParameterChangeEvent: {parameterGetter: UNIT HEALTH}, DEBUG_Debug: {text: h},
                COMMON_ParameterCalculation: {statsGetter: UNIT HEALTH, statsOperationType: SUBTRACT, valueGetter: 1}],
              any: [STATS_OnStatsChange: {statsGetter: UNIT}, DEBUG_Debug: {text: s}]}
            """);
        var run = Use();
        // No frame is run between the change and the check, so the answer has to come within this
        // call: 100 - 20 - 1 = 79, with a single "h".
        Me.Stats!.SubtractCurrent(Parameter("HEALTH"), 20);
        Assert.Equal((79f, "h", true), (Health(Me), string.Concat(Said.Where(letter => letter == 'h')), Said.Contains('s')));
        var said = Said.Length;
        // Another parameter wakes the branch that listens to all the stats, but not the one for
        // the health.
        Me.Stats.SubtractCurrent(Parameter("COUNT"), 1);
        Assert.Equal("s", Said[said..]);
        run.Dispose(true);
        said = Said.Length;
        // With the skill gone nothing more is taken: 79 - 20 = 59.
        Me.Stats.SubtractCurrent(Parameter("HEALTH"), 20);
        Assert.Equal((59f, ""), (Health(Me), Said[said..]));

        Use();
        // Here the skill isn't ended by hand but loses its scene. The user's stats are still at
        // hand, so a listener left behind would answer the next blow and make it 38 instead of 39.
        Scenes.Load("NEXT", () => []);
        World.Step(0.1f);
        Me.Stats.SubtractCurrent(Parameter("HEALTH"), 20);
        Assert.Equal((39f, ""), (Health(Me), Said[said..]));
        Assert.Empty(Errors);
    }
}
