/*
 * Adds to a statistic either a fixed number or the time since the previous run, with Init setting
 * the first starting point.
 */
using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Counts: so many more, or the time since it counted last.</summary>
public sealed class GB_Node_STATISTICS_AddStatistics : GameBehaviourNodeSO
{
    public enum StatisticType { NORMAL, TIME }

    StatisticsSO _statisticsSO = null!;
    float _value;
    StatisticType _statisticType;

    [NonSerialized] double _time;

    public override string Title => $"Add statistic {_statisticsSO?.ID}";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        _time = Time.Now;
    }

    public override void Execute()
    {
        // Bound at 10 and reached at 25 and 32, a TIME step adds 15, then 7.
        _statisticsSO.AddValue(_statisticType == StatisticType.NORMAL ? _value : (float)(Time.Now - _time));
        _time = Time.Now;
        ExecuteNext();
    }
}
