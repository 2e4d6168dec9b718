using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>The page of a <see cref="Tab"/>.</summary>
public sealed class TabPanel : UIBase
{
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();

    public bool isActive => Object.IsActive;

    public void Active(bool value)
    {
        if (value)
            Show();
        else
            Hide();
    }

    public override void Show()
    {
        Object.SetActive(true);
        OnShowEvent.Invoke();
    }

    public override void Hide()
    {
        OnHideEvent.Invoke();
        Object.SetActive(false);
    }
}
