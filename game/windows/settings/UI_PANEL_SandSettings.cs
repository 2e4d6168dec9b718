using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Switches the dust in the air.</summary>
public sealed class UI_PANEL_SandSettings : SceneComponent
{
    /// <summary>The text for the present state.</summary>
    public SceneEvent<string> OnInitEvent = new();
    public SceneEvent<bool> OnInitValueEvent = new();
    LocalizationTextData _onText = new();
    LocalizationTextData _offText = new();
    string _parameterName = "sand";

    public void UpdateInfo()
    {
        var isOn = GetSandSettings();
        OnInitEvent.Invoke((isOn ? _onText : _offText).Text);
        OnInitValueEvent.Invoke(isOn);
    }

    public bool GetSandSettings() => GameGraphicSettings.GetBoolParameter(_parameterName);

    public void ChangeSandSettings(bool value)
    {
        if (value)
            EnableSand();
        else
            DisableSand();
        UpdateInfo();
    }

    public void EnableSand() => Set(true);
    public void DisableSand() => Set(false);

    public void OnOnButtonClick() => ChangeSandSettings(true);
    public void OnOffButtonClick() => ChangeSandSettings(false);

    protected override void OnEnable()
    {
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }

    void Set(bool value)
    {
        GameGraphicSettings.SetBoolParameter(_parameterName, value);
        GameGraphicSettings.SaveSettings();
    }
}
