using ENGINE.GRAPHS;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Counts something of the player's life.</summary>
public sealed class SkillNode_STATISTICS_SetStatistic : SkillNodeSO
{
    StatisticsSO _statisticsSO = null!;
    float _value;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override bool PilesUp => true;
    public override string Title => $"Set statistic {_statisticsSO?.ID}";
    public override void Execute() => _statisticsSO.AddValue(_value);
}
