using ENGINE;

namespace GAME.DIALOGUES;

/// <summary>Goes on after some seconds of game time, unless the talk is over by then.</summary>
public sealed class CS_Node_TIME_Wait : DialogueNodeSO
{
    float _seconds;

    public override string Title => $"Wait for {_seconds} s.";

    /// <summary>In whole milliseconds.</summary>
    public override void Execute() => After(Maths.ToInt(_seconds * 1000) / 1000.0);
}
