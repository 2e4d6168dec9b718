/*
 * Turns one attack into changes of the receiver's numbers and states. Calculate leads the way: it
 * stops at a receiver without stats or with immunity, lets Blow work out the harm and roll for a
 * critical hit, lets a charge swallow that harm, then applies what is left to the affected
 * parameter and hands out states. The order matters, since each step takes the result of the one
 * before, and isCrit decides the colour and the extra states. Check stands apart from this: it
 * searches the content for settings under which a blow would heal, do no harm or ignore defence.
 */
using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.COMBAT;

/// <summary>
/// A blow: offence against defence, critical now and then. What the receiver wears for a time is eaten up first, and both
/// sides may be put into states by it.
/// </summary>
public sealed class CalculationFormula_Standart : CalculationFormula, IChecked
{
    /// <summary>
    /// While false, both multipliers count as 1, so the harm is plain offence less defence and its
    /// percentage.
    /// </summary>
    bool _useFormulaWithMultipliers = true;

    /// <summary>While the source has any of it, a blow takes one of it from the receiver and does no harm.</summary>
    BaseParameterSO? _affectedDefenceParameterSO;
    MultiStatsGetter _recieverDefenceParameterGetter = new();
    MultiStatsGetter _recieverDefenceMultiplierParameterGetter = new();
    /// <summary>
    /// Hundredths of the defence that are added to it: 20 defence with 50 here counts as 30.
    /// </summary>
    MultiStatsGetter _recieverDefencePercentParameterGetter = new();
    List<ObjectStateSO> _recieverStatesSO = [];
    List<ObjectStateSO> _sourceStatesSO = [];
    List<ObjectStateSO> _recieverCritStatesSO = [];
    BaseParameterSO? _critChanceParameterSO;
    BaseParameterSO? _critMultiplierParameterSO;

    /// <summary>The chance that always happens.</summary>
    float _critMod = 100;
    bool _theroEffectIfResultLessThanZero;
    bool _useRoundDigit;
    int _roundDigit;
    Color _critColor = Color.White;
    Color _immuneColor = Color.White;
    BaseParameterValueType _parameterTempValueType = BaseParameterValueType.CURRENT_TEMP;
    StatsOperationType _affectedOperationType = StatsOperationType.SUBTRACT;
    ModeType _modeType;

    public override void Calculate(CalculationData data)
    {
        if (data.reciever.Stats is not { } reciever)
            return;
        // Asked before the roll and the charge, so against an immune receiver no charge is used up
        // and neither side gets a state; an entry of 0 is all that is reported.
        if (IsImmune(reciever))
        {
            data.Add(_affectedParameterSO, 0, _immuneColor, isImmune: true);
            return;
        }
        var result = Blow(data, out var isCrit);
        result = CalculateAffectedDefence(result, data, reciever, isCrit);
        CalculateAffectedParameter(result, data, reciever, isCrit);
        // States are given even when a charge or the clamp in Blow has made the result 0.
        AddStates(data.reciever, _recieverStatesSO);
        AddStates(data.source, _sourceStatesSO);
        if (isCrit)
            AddStates(data.reciever, _recieverCritStatesSO);
    }

    /// <summary>What the result is multiplied by; 1 unless the blow is critical.</summary>
    public float Crit(float chance, float value, out bool isChance)
    {
        // With the divisor at 100, a chance of 25 is asked for as 0.25. A multiplier of 0 leaves
        // the harm as it is instead of wiping it out, but isChance stays true, so the blow still
        // counts as critical and brings its states.
        isChance = GameRandom.IsChance(chance / _critMod);
        return isChance && value != 0 ? value : 1;
    }

    float Blow(CalculationData data, out bool isCrit)
    {
        var source = data.resultSourceStats;
        var offence = source.GetCurrentResultValue(_offenceParameterSO);
        var offenceMultiplier = _useFormulaWithMultipliers ? source.GetCurrentResultValue(_offenceMultiplierParameterSO) : 1;
        var defence = _recieverDefenceParameterGetter.GetValue(data.reciever);
        var defenceMultiplier = _useFormulaWithMultipliers ? _recieverDefenceMultiplierParameterGetter.GetValue(data.reciever) : 1;
        var defencePercent = _recieverDefencePercentParameterGetter.GetValue(data.reciever);
        var defenceAdder = defence / 100 * defencePercent;
        var critChance = source.GetCurrentResultValue(_critChanceParameterSO);
        var critMultiplier = source.GetCurrentResultValue(_critMultiplierParameterSO);

        // Offence 50 against defence 20 with 50 percent, all multipliers 1: the adder is 10, so
        // harm is 50 - 30 = 20. A critical multiplier of 2 makes it 40, and the result multiplier
        // comes last.
        var harm = offence * offenceMultiplier - (defence + defenceAdder) * defenceMultiplier;
        var result = _resultMultiplier * (harm * Crit(critChance, critMultiplier, out isCrit));
        // Rounded before the result is split between temporary and lasting values, so that the two
        // parts add up to the rounded number.
        if (_useRoundDigit)
            result = Utils.Round(result, _roundDigit);
        // Without this flag a defence above the offence leaves a negative result, and subtracting
        // that raises the parameter.
        if (_theroEffectIfResultLessThanZero && result < 0)
            result = 0;
        if (_modeType == ModeType.DEBUG)
        {
            GameLog.Log($"{_offenceParameterSO?.ID}: offence: {offence}, offenceMulti: {offenceMultiplier} , defence: {defence}, defenceMulti: {defenceMultiplier}, "
                + $" defencePercent: {defencePercent}, defenceAdder: {defenceAdder},  critChance: {critChance}, critMulti: {critMultiplier}");
            GameLog.Log($"result: {result}");
        }
        return result;
    }

    float CalculateAffectedDefence(float result, CalculationData data, Stats reciever, bool isCrit)
    {
        if (_affectedDefenceParameterSO is not { } charge || data.resultSourceStats.GetCurrentResultValue(charge) <= 0)
            return result;
        reciever.Operation(charge, 1, _affectedOperationType, _parameterValueType);
        data.Add(charge, 1, default, isCrit: isCrit);
        // The 0 still goes through CalculateAffectedParameter, so the blow reports two entries: 1
        // for the charge and 0 for the affected parameter.
        return 0;
    }

    void CalculateAffectedParameter(float result, CalculationData data, Stats reciever, bool isCrit)
    {
        var absorbed = 0f;
        if (reciever.GetCurrentTempValue(_affectedParameterSO) is > 0 and var temporary)
        {
            // Temporary points go first. With a result of 30 and 12 temporary, 12 are absorbed and
            // 18 fall on the lasting value; a result of 8 is absorbed whole and leaves 0 for it.
            absorbed = Math.Min(result, temporary);
            reciever.Operation(_affectedParameterSO, absorbed, _operationType, _parameterTempValueType);
        }
        reciever.Operation(_affectedParameterSO, result - absorbed, _operationType, _parameterValueType);
        // Reports the whole result, with the absorbed part in it.
        data.Add(_affectedParameterSO, result, isCrit ? _critColor : _baseColor, isCrit: isCrit);
    }

    static void AddStates(ICalculationSource? target, List<ObjectStateSO> statesSO)
    {
        // A state that the target already has isn't added twice, and a target that is missing or
        // has no states is passed over.
        foreach (var state in statesSO)
            target?.States?.Add(state);
    }

    public void Check(Problems problems)
    {
        if (_operationType == StatsOperationType.ADD && _affectedParameterSO.Type == BaseParameterType.HEALTH)
            problems.Add("a blow that adds to the health heals: write \"operationType: SUBTRACT\", or make it a CalculationFormula_ParameterChange");
        // One of these three at most is reported, the first that fits: where no blow does harm,
        // what the defence does no longer matters.
        if (_useFormulaWithMultipliers && !IsGiven(_offenceMultiplierParameterSO))
            problems.Add($"no blow does harm, since it is multiplied by {_offenceMultiplierParameterSO?.ID ?? "nothing"}, which nobody has: "
                + "write \"useFormulaWithMultipliers: false\", or give somebody an \"offenceMultiplierParameterSO\"");
        else if (_useFormulaWithMultipliers && _recieverDefenceParameterGetter.Items.Count > 0 && _recieverDefenceMultiplierParameterGetter.Items.Count == 0)
            problems.Add("no defence helps against it, since it is multiplied by nothing: "
                + "write \"useFormulaWithMultipliers: false\", or add a \"recieverDefenceMultiplierParameterGetter\"");
        else if (_operationType == StatsOperationType.SUBTRACT && !_theroEffectIfResultLessThanZero && !_affectedParameterSO.UseMin && _recieverDefenceParameterGetter.Items.Count > 0)
            problems.Add("a blow that is weaker than the defence heals: write \"theroEffectIfResultLessThanZero: true\"");
        foreach (var getter in _recieverDefenceParameterGetter.Items)
            if (getter is { DataType: StatsDataType.UNIT, BaseParameterSO: { } defence })
                CheckDefence(getter, defence, problems);
    }

    /// <summary>What is worn and what buffs add stands beside the unit's own numbers, and counts only where it is asked for.</summary>
    void CheckDefence(StatsGetter getter, BaseParameterSO defence, Problems problems)
    {
        // Reported only if some unit has an exchanger for this very parameter, so content without
        // such equipment stays quiet.
        if (getter.ValueType != BaseParameterValueType.CURRENT_RESULT
            && Content.All<UnitSO>().Any(unit => unit.EquipmentToUnitParameters?.ParametersExchangersSO.Contains(defence) == true))
            problems.Add($"nothing that is worn helps against it: write \"UNIT {defence.ID} CURRENT_RESULT\"");
        // A separate getter for buffs on the same parameter is enough, wherever it stands in the
        // list.
        if (!_recieverDefenceParameterGetter.Items.Exists(other => other.DataType == StatsDataType.BUFF_DEBUFF_ALL && other.BaseParameterSO == defence)
            && Content.All<BuffDebuffSO>().Any(buff => buff.StatsAdderType == BuffDebuffStatsAdderType.SUMMARIZE_TO_UNIT && buff.Parameters.Exists(parameter => parameter.BaseParameterSO == defence)))
            problems.Add($"no buff helps against it: add \"BUFF_DEBUFF_ALL {defence.ID} CURRENT_RESULT\"");
    }

    /// <summary>
    /// Generated parameters, units, skills and items count as givers; a parameter that only a buff
    /// names does not.
    /// </summary>
    static bool IsGiven(BaseParameterSO? asset) =>
        Content.All<GeneratedParametersSO>().SelectMany(shared => shared.GeneratedParameters)
            .Concat(Content.All<UnitSO>().SelectMany(unit => unit.BasicParameters))
            .Concat(Content.All<SkillSO>().SelectMany(skill => skill.Parameters))
            .Concat(Content.All<ItemSO>().SelectMany(item => item.BaseParameters))
            .Any(parameter => parameter.BaseParameterSO == asset);
}
