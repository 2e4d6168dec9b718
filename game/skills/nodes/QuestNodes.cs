using ENGINE.GRAPHS;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Makes running quests want more kills, or fewer.</summary>
public sealed class SkillNode_QUEST_ChangeEnemyCount : SkillNodeSO
{
    MathOperationType _mathOperation;
    int _value;

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override bool PilesUp => true;
    public override string Title => $"Change enemy count: {_mathOperation} {_value}";
    public override void Execute() => GameEventsSystem.Trigger(new EVENT_Quest_KillEnemyCountUpdate(_value, _mathOperation));
}
