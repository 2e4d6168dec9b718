using ENGINE.CONTENT;

namespace GAME.RPG.PARAMETERS;

/// <summary>Steps that change the numbers of somebody or something; later ones see what earlier ones did.</summary>
public sealed class StatsChanger
{
    List<StatsAction> _statsActions = [];

    public void ChangeStats(Stats stats)
    {
        foreach (var action in _statsActions)
            action.Execute(stats);
    }
}

/// <summary>One parameter, changed by another or by a number. A parameter that isn't there, and a result, can't be changed.</summary>
public sealed class StatsAction : IChecked
{
    public enum RecieverValueType { PARAMETER, VALUE }

    BaseParameterValueType baseParameterValueType;
    BaseParameterSO source_baseParameterSO = null!;
    MathOperationType mathAction;
    RecieverValueType recieverValueType;
    BaseParameterValueType recieverParameterValueType;
    BaseParameterSO? reciever_baseParameterSO;
    float recieverValue;

    /// <summary>The other parameter is so many per cent of a third value.</summary>
    bool percentOfReciever;
    RecieverValueType percentType;
    BaseParameterSO? percent_baseParameterSO;
    BaseParameterValueType percentParameterValueType;
    float _percentOfRecieverValue = 1;

    /// <summary>Tells only those who listen to the parameter itself.</summary>
    public void Execute(Stats stats)
    {
        if (stats.Get(source_baseParameterSO, baseParameterValueType) is { } target)
            target.SetValue(MathUtils.MathOperation(mathAction, target.Value, Operand(stats)));
    }

    public void Check(Problems problems)
    {
        if (source_baseParameterSO.Type == BaseParameterType.DURABILITY && baseParameterValueType == BaseParameterValueType.BASE && mathAction == MathOperationType.SUBTRACT)
            problems.Add("this thing never wears out, since only the CURRENT durability does: write \"baseParameterValueType: CURRENT\"");
    }

    float Operand(Stats stats)
    {
        if (recieverValueType == RecieverValueType.VALUE)
            return recieverValue;
        var value = stats.GetResultValue(reciever_baseParameterSO, recieverParameterValueType);
        if (!percentOfReciever)
            return value;
        var whole = percentType == RecieverValueType.VALUE ? _percentOfRecieverValue : stats.GetResultValue(percent_baseParameterSO, percentParameterValueType);
        return value / 100 * whole;
    }
}
