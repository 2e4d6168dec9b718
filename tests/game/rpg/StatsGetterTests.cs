/*
 * Checks how short texts such as "UNIT HEALTH" are read into getters that find a number on a unit,
 * and how drinks change a unit's stats. The constructor loads written content and builds one unit
 * with a skill, a helmet and three buffs. The getter tests turn text into a StatsGetter and ask it
 * about that unit, or about the body that bears it. The drink test runs an effect's steps on the
 * unit's stats directly. xUnit builds the class anew for each case, so a case may change the unit
 * freely.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.RESOURCES;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class StatsGetterTests : WorldTest
{
    readonly Unit _unit;

    public StatsGetterTests()
    {
        Written.Load("""
            BaseParameterSO: [HEALTH, ARMOR, DURABILITY, TIME, POWER]
            SkillSlotSO: [WEAPON]
            Template RUN: {WorldSkill: }
            SkillSO SLASH: {skillSlotSO: WEAPON, parameters: {TIME: 0.25}, prefab: RUN, rootNode: [SKILL_End: ]}
            BuffDebuffSO:
              IRON: {parameteStatsAdderType: SUMMARIZE_TO_UNIT, parameters: {ARMOR: 4}}
              SALVE: {parameters: {ARMOR: 100}}
            EquipmentSlotSO HEAD: {calculateInTotal: true}
            ItemSO HELMET: {individualParameters: {ARMOR: 7, DURABILITY: 2}}
            EquipmentItemSO HELMET: {itemSO: HELMET, equipmentSlotSO: HEAD}
            EquipmentGeneratorSO DRESSED: {equipmentData: {HEAD: HELMET}}
            UnitSO SOMEBODY: {parameters: {HEALTH: 50}, skills: SLASH, equipmentGeneratorSO: DRESSED}
            DrinkSO:
              FIVE_MORE: {effect: {source_baseParameterSO: HEALTH, mathAction: ADD, recieverValueType: VALUE, recieverValue: 5, percentOfReciever: true}}
              TENTH_LESS: {effect: {source_baseParameterSO: HEALTH, mathAction: SUBTRACT, reciever_baseParameterSO: HEALTH, percentOfReciever: true, percentType: VALUE, percentOfRecieverValue: 10}}
              HALF_OF_IT: {effect: {source_baseParameterSO: HEALTH, mathAction: SUBTRACT, reciever_baseParameterSO: HEALTH, percentOfReciever: true, percent_baseParameterSO: HEALTH}}
              BY_ZERO: {effect: {source_baseParameterSO: HEALTH, mathAction: DIVIDE, recieverValueType: VALUE}}
              OF_A_RESULT: {effect: {source_baseParameterSO: HEALTH, baseParameterValueType: BASE_RESULT, mathAction: ADD, recieverValueType: VALUE, recieverValue: 5}}
              OF_NOTHING: {effect: {source_baseParameterSO: POWER, mathAction: ADD, recieverValueType: VALUE, recieverValue: 5}}
              TWICE:
                effect:
                - {source_baseParameterSO: HEALTH, mathAction: SET, recieverValueType: VALUE, recieverValue: 10}
                - {source_baseParameterSO: HEALTH, mathAction: ADD, reciever_baseParameterSO: HEALTH}
            """);
        _unit = new Unit(GameResources.GetData<UnitSO>("SOMEBODY")!);
        // IRON goes on twice so that one buff (4) can be told from those of its type (8). SALVE
        // sets no parameteStatsAdderType, and its 100 must stay out of the sum over the buffs.
        _unit.BuffsDebuffs.Add(GameResources.GetData<BuffDebuffSO>("IRON")!);
        _unit.BuffsDebuffs.Add(GameResources.GetData<BuffDebuffSO>("IRON")!);
        _unit.BuffsDebuffs.Add(GameResources.GetData<BuffDebuffSO>("SALVE")!);
    }

    /// <summary>
    /// BUFF_DEBUFF_ALL ARMOR gives 4 + 4 = 8 from the two IRONs, without SALVE's 100. POWER exists
    /// as an asset but the unit has none, which reads as 0 and not as an error.
    /// </summary>
    [Theory]
    [InlineData("7", 7)]
    [InlineData("UNIT HEALTH", 50)]
    [InlineData("UNIT HEALTH CURRENT_TEMP", 0)]
    [InlineData("UNIT POWER", 0)]
    [InlineData("EQUIPMENT ARMOR CURRENT_RESULT", 7)]
    [InlineData("EQUIPMENT_SLOT HEAD ARMOR", 7)]
    [InlineData("SKILL SLASH TIME", 0.25f)]
    [InlineData("SKILL_SLOT WEAPON TIME", 0.25f)]
    [InlineData("BUFF_DEBUFF IRON ARMOR", 4)]
    [InlineData("BUFF_DEBUFF_ALL_OF_TYPE IRON ARMOR", 8)]
    [InlineData("BUFF_DEBUFF_ALL ARMOR", 8)]
    [InlineData("WORLDSKILL TIME", 0)]
    public void A_number_is_found_where_the_text_says(string text, float value)
    {
        var getter = StatsGetter.Read(text)!;
        Assert.Equal(value, getter.GetValue(_unit));
        // With nobody to ask, only a literal number keeps its value and the other texts give 0.
        // The cast gives the null a type, which selects the overload.
        Assert.Equal(text == "7" ? 7 : 0, getter.GetValue((ICalculationSource?)null));
    }

    [Theory]
    [InlineData("UNIT")]
    [InlineData("EQUIPMENT_SLOT HEAD")]
    public void Without_a_parameter_all_of_somebodys_numbers_are_meant(string text) => Assert.NotNull(StatsGetter.Read(text)!.GetStats(_unit));

    /// <summary>
    /// A wrong text must give null from Read, not a getter that answers 0. The cases are a misspelt
    /// source, a misspelt parameter, a value type given twice, a stray number at the end, a number
    /// in place of the source, and a slot without its ID.
    /// </summary>
    [Theory]
    [InlineData("UNTI HEALTH")]
    [InlineData("UNIT HEATLH")]
    [InlineData("UNIT HEALTH BASE BASE")]
    [InlineData("UNIT HEALTH 20")]
    [InlineData("1 HEALTH")]
    [InlineData("EQUIPMENT_SLOT ARMOR")]
    public void A_slip_of_the_pen_is_no_number(string text) => Assert.Null(StatsGetter.Read(text));

    [Fact]
    public void What_is_worn_out_counts_for_nothing_but_its_bearers_body_can_still_ask_for_it()
    {
        // GetParameter hands out the stored parameter, so writing 0 here really wears the helmet
        // out.
        StatsGetter.Read("EQUIPMENT_SLOT HEAD DURABILITY")!.GetParameter(_unit)!.Value = 0;
        var (body, armour) = (SceneObject.Create("body").Add<WorldUnit>(), StatsGetter.Read("EQUIPMENT_SLOT HEAD ARMOR")!);
        body.Init(null, _unit);
        // With durability at 0 the unit gets 0 armour, while the same getter asked through the
        // body still finds the helmet's 7.
        Assert.Equal((0, 7), (armour.GetValue(_unit), armour.GetValue(body)));
    }

    [Fact]
    public void Numbers_that_are_asked_for_and_changed_in_every_frame_leave_no_garbage()
    {
        var getters = new[] { "UNIT HEALTH CURRENT_RESULT", "EQUIPMENT_SLOT HEAD ARMOR", "SKILL_SLOT WEAPON TIME", "BUFF_DEBUFF_ALL ARMOR" }.Select(text => StatsGetter.Read(text)!).ToArray();
        var health = getters[0].BaseParameterSO!;
        // Ten frames run first so that one-time allocations are over before the hundred measured
        // ones. The getters are read beforehand for the same reason, as parsing is not what is
        // measured.
        Frames(10);
        Assert.Equal(0, GarbageOf(() => Frames(100)));

        void Frames(int count)
        {
            for (var i = 0; i < count; i++)
            {
                foreach (var getter in getters)
                    getter.GetValue(_unit);
                // Health falls by 1 in each frame, so the reads are measured against stats that
                // keep changing.
                _unit.Stats.Operation(health, 1, StatsOperationType.SUBTRACT, BaseParameterValueType.CURRENT);
            }
        }
    }

    /// <summary>
    /// From 50 health: TENTH_LESS takes 10% of 50 and leaves 45, HALF_OF_IT uses health itself as
    /// the percentage (50% of 50) and leaves 25. BY_ZERO gives no recieverValue, and the division
    /// must leave 50 alone. TWICE sets 10 and then adds health to itself, giving 20, so a later
    /// step sees what the earlier one wrote.
    /// </summary>
    [Theory]
    [InlineData("FIVE_MORE", 55)]
    [InlineData("TENTH_LESS", 45)]
    [InlineData("HALF_OF_IT", 25)]
    [InlineData("BY_ZERO", 50)]
    [InlineData("OF_A_RESULT", 50)]
    [InlineData("OF_NOTHING", 50)]
    [InlineData("TWICE", 20)]
    public void Steps_change_what_is_there(string ID, float health)
    {
        Content.Get<DrinkSO>(ID)!.effect.ChangeStats(_unit.Stats);
        Assert.Equal(health, _unit.Stats.GetBaseValue(BaseParameterType.HEALTH));
        // OF_NOTHING adds 5 to a parameter the unit lacks, and that must not bring POWER into
        // being.
        Assert.Null(_unit.Stats.GetBase(BaseParameterType.POWER));
    }
}

/// <summary>Something that changes whoever drinks it.</summary>
public sealed class DrinkSO : Asset
{
    /// <summary>
    /// Content may give a single step or, as TWICE does, a list of steps that run in order.
    /// </summary>
    public StatsChanger effect = new();
}
