/*
 * Restores one parameter of the receiver: Calculate finds how much is missing, Amount works out
 * what the skill offers, and the smaller of the two is applied and recorded among the receiver's
 * results.
 */
namespace GAME.RPG.COMBAT;

/// <summary>Gives back what was lost: a fixed amount or a part of the whole, never more than there was at most.</summary>
public sealed class CalculationFormula_ParameterChange : CalculationFormula
{
    public enum CalculationType { AS_EXACT_VALUE, AS_PERSENT_OF_VALUE }

    CalculationType _calculationType;

    public override void Calculate(CalculationData data)
    {
        if (data.reciever.Stats is not { } reciever)
            return;
        if (IsImmune(reciever))
        {
            data.Add(_affectedParameterSO, 0, _baseColor, isImmune: true);
            return;
        }
        var lost = reciever.GetBaseResultValue(_affectedParameterSO) - reciever.GetCurrentResultValue(_affectedParameterSO);
        // With a base of 100 and 70 left, an offer of 50 is cut to 30. When nothing is lost, a 0
        // is still applied and recorded.
        CalculateAffectedParameter(lost == 0 ? 0 : Math.Min(Amount(data.resultSourceStats, reciever), lost), data, reciever);
    }

    float Amount(Stats source, Stats reciever)
    {
        var offence = source.GetCurrentResultValue(_offenceParameterSO);
        var multiplier = source.GetCurrentResultValue(_offenceMultiplierParameterSO);
        // As a percentage, an offence of 20 on a base of 150 gives 30 before _resultMultiplier.
        // Only the exact kind uses the multiplier parameter, where 0 counts as 1.
        return _calculationType switch
        {
            CalculationType.AS_EXACT_VALUE => offence * (multiplier == 0 ? 1 : multiplier) * _resultMultiplier,
            CalculationType.AS_PERSENT_OF_VALUE => offence * (reciever.GetBaseResultValue(_affectedParameterSO) / 100) * _resultMultiplier,
            _ => 0,
        };
    }

    void CalculateAffectedParameter(float amount, CalculationData data, Stats reciever)
    {
        reciever.Operation(_affectedParameterSO, amount, _operationType, _parameterValueType);
        data.Add(_affectedParameterSO, amount, _baseColor);
    }
}
