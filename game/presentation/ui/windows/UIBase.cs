using ENGINE;

namespace GAME.UI.BASE;

/// <summary>Base of the parts of a window that can be shown and hidden: rows, tabs, pages.</summary>
public abstract class UIBase : SceneComponent
{
    public abstract void Show();
    public abstract void Hide();
}
