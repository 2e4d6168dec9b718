namespace GAME.BEHAVIOUR.TREE;

/// <summary>Counts something of the player's life.</summary>
public sealed class ACTION_STATISTICS_SetStatistic : InstantAction
{
    public enum StatisticType { STANDART, UNIT_CONNECTED }

    /// <summary>UNIT_CONNECTED takes the one that the unit's kind names.</summary>
    StatisticType _statisticType;
    StatisticsSO? _statisticsSO;
    float _value = 1;

    public override string Title => $"Set statistic {_statisticsSO?.ID}";

    public override void Init(Structure data)
    {
        base.Init(data);
        if (_statisticType != StatisticType.UNIT_CONNECTED)
            return;
        _statisticsSO = Unit?.UnitSO?.StatisticsSO;
        if (_statisticsSO is null)
            GameLog.Log($"ACTION_STATISTICS_SetStatistic: cant find statistic in UnitSO {Unit?.UnitSO?.ID}");
    }

    protected override void Act() => _statisticsSO?.AddValue(_value);
}
