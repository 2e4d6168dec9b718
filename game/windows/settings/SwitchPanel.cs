using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Base of what switches something on and off, and has a word for either.</summary>
public abstract class SwitchPanel : SceneComponent
{
    /// <summary>The text for the present state.</summary>
    public SceneEvent<string> OnInitEvent = new();
    public SceneEvent<bool> OnInitValueEvent = new();
    LocalizationTextData _onText = new();
    LocalizationTextData _offText = new();

    protected abstract bool IsOn { get; set; }

    public void UpdateInfo()
    {
        OnInitEvent.Invoke((IsOn ? _onText : _offText).Text);
        OnInitValueEvent.Invoke(IsOn);
    }

    public void OnOnButtonClick() => Change(true);
    public void OnOffButtonClick() => Change(false);

    protected void Change(bool value)
    {
        IsOn = value;
        UpdateInfo();
    }

    protected override void OnEnable()
    {
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }
}
