using ENGINE;
using GAME.CORE.RESOURCES;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.RPG;

public class CalculationTests : WorldTest
{
    readonly Unit _source, _reciever;
    readonly Stats _use = new();

    const string Defended = "{affectedParameterSO: HEALTH, operationType: SUBTRACT, useFormulaWithMultipliers: false, theroEffectIfResultLessThanZero: true, recieverDefenceParameterGetter: UNIT HEALTH}";

    public CalculationTests()
    {
        Written.Load("""
            BaseParameterSO:
              HEALTH: {useMin: true, min: 0}
              SHIELD:
              ARMOR:
              REFLECTION:
              IMMUNE:
              POWER:
              SLASH_DAMAGE:
              SLASH_DAMAGE_MULTI:
              CRITICAL_CHANCE:
              CRITICAL_MULTIPLIER:
            ObjectStateSO: [HIT, STRIKES, BLEEDS]
            UnitSO SOMEBODY: {parameters: {HEALTH: 100, SLASH_DAMAGE_MULTI: 1}}

            CalculationFormula_Standart _BLOW:
              affectedParameterSO: HEALTH
              affectedDefenceParameterSO: SHIELD
              offenceParameterSO: SLASH_DAMAGE
              offenceMultiplierParameterSO: SLASH_DAMAGE_MULTI
              recieverDefenceParameterGetter: [UNIT ARMOR, BUFF_DEBUFF_ALL ARMOR]
              recieverDefenceMultiplierParameterGetter: 1
              recieverDefencePercentParameterGetter: UNIT REFLECTION
              recieverStatesSO: HIT
              sourceStatesSO: STRIKES
              recieverCritStatesSO: BLEEDS
              immuneParametersSO: IMMUNE
              critChanceParameterSO: CRITICAL_CHANCE
              critMultiplierParameterSO: CRITICAL_MULTIPLIER
              operationType: SUBTRACT
              baseColor: ff0000
              critColor: 00ff00
              immuneColor: 0000ff
            CalculationFormula_Standart from _BLOW:
              BLOW: {modeType: DEBUG}
              PLAIN: {useFormulaWithMultipliers: false}
              ROUND: {useRoundDigit: true, resultMultiplier: 0.5, theroEffectIfResultLessThanZero: true}
              SECOND: {useFormulaWithMultipliers: false, recieverDefenceParameterGetter: UNIT HEALTH}
            CalculationFormula_ParameterChange:
              HEAL: {affectedParameterSO: HEALTH, offenceParameterSO: POWER, immuneParametersSO: IMMUNE}
              PART: {calculationType: AS_PERSENT_OF_VALUE, affectedParameterSO: HEALTH, offenceParameterSO: POWER}
            """);
        (_source, _reciever) = (new Unit(GameResources.GetData<UnitSO>("SOMEBODY")!), new Unit(GameResources.GetData<UnitSO>("SOMEBODY")!));
    }

    static BaseParameterSO Asset(string ID) => GameResources.GetData<BaseParameterSO>(ID)!;
    static CalculationFormula Formula(string ID) => (CalculationFormula?)GameResources.GetData<CalculationFormula_Standart>(ID) ?? GameResources.GetData<CalculationFormula_ParameterChange>(ID)!;

    /// <summary>"SLASH_DAMAGE 50, ARMOR 10": those of the blow, and those of whoever it hits.</summary>
    static void Give(Stats stats, string numbers)
    {
        foreach (var number in numbers.Split(", ", StringSplitOptions.RemoveEmptyEntries))
            stats.SetCurrent(Asset(number.Split(' ')[0]), float.Parse(number.Split(' ')[1]));
    }

    string Strike(params string[] formulas)
    {
        var data = new CalculationData(_source, _reciever, _use, [.. formulas.Select(Formula)], null);
        CalculationSystem.Calculate(data);
        return string.Join(", ", data.recieverResults.Select(result => $"{result.affectedParameterSO.ID} {result.resultValue:0.###}{(result.isCrit ? " crit" : "")}{(result.isImmune ? " immune" : "")} {Name(result.color)}"));

        static string Name(Color color) => color.A == 0 ? "none" : color.R == 1 ? "red" : color.G == 1 ? "green" : "blue";
    }

    [Theory]
    [InlineData("BLOW", "SLASH_DAMAGE 50, SLASH_DAMAGE_MULTI 1.2", "ARMOR 10, REFLECTION 20", "HEALTH 48 red", 52)]
    [InlineData("PLAIN", "SLASH_DAMAGE 50, SLASH_DAMAGE_MULTI 1.2", "ARMOR 10, REFLECTION 20", "HEALTH 38 red", 62)]
    [InlineData("BLOW", "SLASH_DAMAGE 50", "ARMOR 10, REFLECTION 20", "HEALTH -12 red", 100)]
    [InlineData("ROUND", "SLASH_DAMAGE 50", "ARMOR 10, REFLECTION 20", "HEALTH 0 red", 100)]
    [InlineData("ROUND", "SLASH_DAMAGE 15, SLASH_DAMAGE_MULTI 1", "", "HEALTH 8 red", 92)]
    [InlineData("ROUND", "SLASH_DAMAGE 13, SLASH_DAMAGE_MULTI 1", "", "HEALTH 6 red", 94)]
    [InlineData("PLAIN", "SLASH_DAMAGE 20, CRITICAL_CHANCE 100, CRITICAL_MULTIPLIER 2", "ARMOR 5", "HEALTH 30 crit green", 70)]
    [InlineData("PLAIN", "SLASH_DAMAGE 20, CRITICAL_CHANCE 100", "ARMOR 5", "HEALTH 15 crit green", 85)]
    [InlineData("PLAIN", "SLASH_DAMAGE 20, CRITICAL_MULTIPLIER 2", "ARMOR 5", "HEALTH 15 red", 85)]
    [InlineData("PLAIN", "SLASH_DAMAGE 20", "IMMUNE 1", "HEALTH 0 immune blue", 100)]
    [InlineData("PLAIN", "SLASH_DAMAGE 200", "", "HEALTH 200 red", 0)]
    public void A_blow_comes_out_to_the_digit(string formula, string blow, string reciever, string record, float left)
    {
        Give(_use, blow);
        Give(_reciever.Stats, reciever);
        Assert.Equal(record, Strike(formula));
        Assert.Equal(left, _reciever.Stats.GetCurrentValue(Asset("HEALTH")), 0.001f);
    }

    [Theory]
    [InlineData(50, 0, 70)]
    [InlineData(5, 15, 100)]
    public void What_is_worn_is_eaten_up_first(float damage, float worn, float own)
    {
        _reciever.Stats.SetTempCurrent(Asset("HEALTH"), 20);
        Give(_use, $"SLASH_DAMAGE {damage}");
        Assert.Equal($"HEALTH {damage} red", Strike("PLAIN"));
        Assert.Equal((worn, own), (_reciever.Stats.GetCurrentTempValue(Asset("HEALTH")), _reciever.Stats.GetCurrentValue(Asset("HEALTH"))));
    }

    [Fact]
    public void A_charge_takes_the_blow()
    {
        Give(_use, "SLASH_DAMAGE 50, SHIELD 2");
        Give(_reciever.Stats, "SHIELD 3");
        Assert.Equal("SHIELD 1 none, HEALTH 0 red", Strike("PLAIN"));
        Assert.Equal((2, 100), (_reciever.Stats.GetCurrentValue(Asset("SHIELD")), _reciever.Stats.GetCurrentValue(Asset("HEALTH"))));
        Assert.Equal("HIT", _reciever.States.ToString());
    }

    [Fact]
    public void Both_sides_feel_a_blow_and_nobody_one_that_does_not_touch()
    {
        Give(_use, "SLASH_DAMAGE 1, CRITICAL_CHANCE 100");
        Give(_reciever.Stats, "IMMUNE 1");
        Strike("PLAIN");
        Assert.Equal(("", ""), (_source.States.ToString(), _reciever.States.ToString()));
        Give(_reciever.Stats, "IMMUNE 0");
        Strike("PLAIN", "PLAIN");
        Assert.Equal(("STRIKES", "HITBLEEDS"), (_source.States.ToString(), _reciever.States.ToString()));
    }

    [Fact]
    public void A_later_formula_sees_what_earlier_ones_did()
    {
        Give(_use, "SLASH_DAMAGE 60");
        Assert.Equal("HEALTH 60 red, HEALTH 20 red", Strike("PLAIN", "SECOND"));
    }

    [Theory]
    [InlineData("HEAL", 30, 100, 90, 10)]
    [InlineData("HEAL", 30, 100, 100, 0)]
    [InlineData("HEAL", 30, 100, 20, 30)]
    [InlineData("PART", 25, 200, 100, 50)]
    public void What_was_lost_comes_back_but_never_more(string formula, float power, float most, float left, float back)
    {
        _reciever.Stats.SetBase(new BaseParameter(Asset("HEALTH"), most));
        Give(_reciever.Stats, $"HEALTH {left}");
        Give(_use, $"POWER {power}");
        Assert.Equal($"HEALTH {back} red", Strike(formula));
        Assert.Equal(left + back, _reciever.Stats.GetCurrentValue(Asset("HEALTH")));
    }

    [Fact]
    public void One_in_twenty_is_critical_and_none_without_a_chance()
    {
        var (blow, crits) = ((CalculationFormula_Standart)Formula("PLAIN"), 0);
        for (var i = 0; i < 20000; i++)
        {
            blow.Crit(5, 2, out var isCrit);
            blow.Crit(0, 2, out var isNever);
            crits += isCrit ? 1 : 0;
            Assert.False(isNever);
        }
        Assert.InRange(crits, 800, 1200);
    }

    [Theory]
    [InlineData("{affectedParameterSO: HEALTH, useFormulaWithMultipliers: false}", "heals")]
    [InlineData("{affectedParameterSO: HEALTH, operationType: SUBTRACT}", "does harm")]
    [InlineData("{affectedParameterSO: HEALTH, operationType: SUBTRACT, offenceMultiplierParameterSO: HEALTH}", "nobody has")]
    [InlineData("{affectedParameterSO: HEALTH, operationType: SUBTRACT, offenceMultiplierParameterSO: HEALTH, recieverDefenceParameterGetter: 5}\nUnitSO ME: {parameters: {HEALTH: 1}}", "no defence")]
    [InlineData("{affectedParameterSO: HEALTH, operationType: SUBTRACT, useFormulaWithMultipliers: false, recieverDefenceParameterGetter: 5}", "weaker than the defence heals")]
    [InlineData(Defended + "\nParameterExchangerSO WORN: {parametersExchangerSO: HEALTH}\nUnitSO ME: {equipmentToUnitParameters: WORN}", "nothing that is worn helps")]
    [InlineData(Defended + "\nBuffDebuffSO WARD: {parameteStatsAdderType: SUMMARIZE_TO_UNIT, parameters: {HEALTH: 1}}", "no buff helps")]
    public void A_formula_that_cannot_be_meant_is_found_before_the_fight(string formula, string problem) =>
        Assert.Contains(problem, Assert.Single(Written.Problems($"BaseParameterSO: [HEALTH]\nCalculationFormula_Standart BLOW: {formula}")));
}
