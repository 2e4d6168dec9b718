using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>The page of a <see cref="Tab"/>.</summary>
public sealed class TabPanel : TabPart
{
    public bool isActive => Object.IsActive;

    public void Active(bool value)
    {
        if (value)
            Show();
        else
            Hide();
    }
}

/// <summary>What a tab and its page have in common: both tell when they come and go.</summary>
public abstract class TabPart : UIBase
{
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();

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
