using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Switches the shadows on and off.</summary>
public sealed class UI_PANEL_ShadowSettings : SceneComponent
{
    /// <summary>The text for the present state.</summary>
    public SceneEvent<string> OnInitEvent = new();
    public SceneEvent<bool> OnInitValueEvent = new();
    LocalizationTextData _onText = new();
    LocalizationTextData _offText = new();

    public void UpdateInfo()
    {
        var isOn = GameGraphicSettings.GetShadows();
        OnInitEvent.Invoke((isOn ? _onText : _offText).Text);
        OnInitValueEvent.Invoke(isOn);
    }

    public void ChangeShadowSettings(bool value)
    {
        if (value)
            EnableShadows();
        else
            DisableShadows();
        UpdateInfo();
    }

    public void EnableShadows()
    {
        GameGraphicSettings.EnableShadow();
        GameGraphicSettings.SaveSettings();
    }

    public void DisableShadows()
    {
        GameGraphicSettings.DisableShadow();
        GameGraphicSettings.SaveSettings();
    }

    public void OnOnButtonClick() => ChangeShadowSettings(true);
    public void OnOffButtonClick() => ChangeShadowSettings(false);

    protected override void OnEnable()
    {
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }
}
