using ENGINE;

namespace GAME.CORE.SCENES;

/// <summary>Lets the scene end the program.</summary>
public sealed class QuitHandler : SceneComponent
{
    public void Invoke() => App.Quit();
}
