using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Base of the game's windows. The template wires the initializer to it.</summary>
public abstract class Window : SceneComponent
{
    public abstract void Show();
    public abstract void Hide();

    /// <summary>Takes what the window was opened with; none where nothing was given.</summary>
    public virtual void Init(Structure? data) { }
}
