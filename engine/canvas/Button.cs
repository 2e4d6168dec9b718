using ENGINE.INPUT;

namespace ENGINE.CANVAS;

/// <summary>Does something when it is clicked.</summary>
public sealed class Button : Control, IPointerClick
{
    public SceneEvent OnClickEvent = new();

    /// <summary>Clicks it as the player would; nothing happens while it is out of use.</summary>
    public void Click()
    {
        if (IsUsable)
            OnClickEvent.Invoke();
    }

    internal override void Activate() => Click();

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.LEFT)
            Click();
    }
}
