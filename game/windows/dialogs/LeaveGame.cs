using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Ends the program, as if its window were closed.</summary>
public sealed class LeaveGame : SceneComponent
{
    public void Invoke() => App.Quit();
}
