using ENGINE.GRAPHS;

namespace GAME.DIALOGUES;

/// <summary>Says a line in the log. Nothing follows it.</summary>
public sealed class CS_Node_DEBUG_ShowLog : DialogueNodeSO
{
    string _text = "";

    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override string Title => "Show log";
    public override void Execute() => GameLog.Log(_text);
}
