using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Hands a value from the blackboard of the runner beside or above it to the scene, as a text.</summary>
public sealed class GameBehaviourParameterHandler : SceneComponent
{
    public SceneEvent<string> OnTextEvent = new();
    string _parameterID = "TEXT_1";

    public void Invoke()
    {
        if (Object.GetAbove<GameBehaviourTree>()?.Data?.Get(_parameterID)?.ToString() is { } text)
            OnTextEvent.Invoke(text);
    }
}
