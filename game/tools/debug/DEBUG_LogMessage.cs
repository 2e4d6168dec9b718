using ENGINE;

namespace GAME.DEBUG;

/// <summary>Writes a line into the log, to see that something was called.</summary>
public sealed class DEBUG_LogMessage : SceneComponent
{
    string _text = "";

    public void Invoke() => Invoke(_text);
    public void Invoke(string text) => GameLog.Log(text);
}
