namespace GAME.RPG.COMBAT;

/// <summary>Makes a buff whose numbers are worked out when it is given: from who gives it, who gets it, or what the blow did.</summary>
public sealed class BuffDebuffCreator
{
    BuffDebuffSO _buffDebuffSO = null!;
    List<BuffDebuffDataCreator> _data = [];

    public BuffDebuffSO BuffDebuffSO => _buffDebuffSO;

    public BuffDebuff CreateBuffDebuff(ICalculationSource? source, ICalculationSource? reciever, Stats? resultStats)
    {
        var buffDebuff = new BuffDebuff(_buffDebuffSO);
        foreach (var data in _data)
            data.Write(buffDebuff.Stats, source?.Stats, reciever?.Stats, resultStats);
        foreach (var parameter in buffDebuff.Stats.Base)
            buffDebuff.Stats.SetCurrent(parameter);
        buffDebuff.Init();
        return buffDebuff;
    }
}

/// <summary>One number of such a buff.</summary>
public sealed class BuffDebuffDataCreator
{
    public enum BuffDebuffValueType { FROM_PARAMETER, FROM_VALUE }
    public enum BuffDebuffStatsCreatorType { SOURCE, RECIEVER, RESULT }

    BaseParameterSO newBaseParameterSO = null!;
    BuffDebuffValueType valueType;
    BuffDebuffStatsCreatorType type;
    BaseParameterValueType getValueType;
    BaseParameterSO? getBaseParameterSO;

    /// <summary>Counts as well where there is nobody to ask.</summary>
    float value;

    /// <summary>How it changes a number that the buff has already.</summary>
    MathOperationType mathOperationType;

    internal void Write(Stats buff, Stats? source, Stats? reciever, Stats? result)
    {
        var asked = type switch
        {
            BuffDebuffStatsCreatorType.SOURCE => source,
            BuffDebuffStatsCreatorType.RECIEVER => reciever,
            BuffDebuffStatsCreatorType.RESULT => result,
            _ => null,
        };
        var number = valueType == BuffDebuffValueType.FROM_PARAMETER && asked is not null ? asked.GetResultValue(getBaseParameterSO, getValueType) : value;
        if (buff.GetBase(newBaseParameterSO) is { } present)
            present.SetValue(MathUtils.MathOperation(mathOperationType, present.Value, number));
        else
            buff.AddBase(newBaseParameterSO, number);
    }
}
