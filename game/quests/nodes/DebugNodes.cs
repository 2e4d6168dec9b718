using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Writes to the log.</summary>
public sealed class Q_Node_DEBUG_ShowConsoleMessage : QuestNodeSO
{
    string _text = "";

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => "Show message";
    public override void Execute() => GameLog.Log(_text);
}
