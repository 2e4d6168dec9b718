namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Says a line in the log.</summary>
public sealed class GB_Node_DEBUG_ShowLog : GameBehaviourNodeSO
{
    string _text = "";

    public override string Title => "Show log";

    public override void Execute()
    {
        GameLog.Log(_text);
        ExecuteNext();
    }
}
