using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Switches something that the settings keep under a name, and writes it down at once.</summary>
public sealed class UI_PANEL_BoolParameterSettings : SceneComponent
{
    /// <summary>The text for the present state.</summary>
    public SceneEvent<string> OnInitEvent = new();
    public SceneEvent<bool> OnInitValueEvent = new();
    public SceneEvent OnTrueValueEvent = new();
    public SceneEvent OnFalseValueEvent = new();
    LocalizationTextData _onText = new();
    LocalizationTextData _offText = new();
    string _parameterID = "PARAM_ID";

    public void UpdateInfo()
    {
        var isOn = GetSettings();
        OnInitEvent.Invoke((isOn ? _onText : _offText).Text);
        OnInitValueEvent.Invoke(isOn);
    }

    public bool GetSettings() => PlayerData.Settings.GetValue<bool>(_parameterID);

    public void ChangeSettings(bool value)
    {
        if (value)
            EnableParameter();
        else
            DisableParameter();
        UpdateInfo();
    }

    public void EnableParameter() => Set(true, OnTrueValueEvent);
    public void DisableParameter() => Set(false, OnFalseValueEvent);

    public void OnOnButtonClick() => ChangeSettings(true);
    public void OnOffButtonClick() => ChangeSettings(false);

    protected override void OnEnable()
    {
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }

    void Set(bool value, SceneEvent told)
    {
        PlayerData.Settings.SetValue(_parameterID, value);
        PlayerData.SaveData(onlyData: false);
        told.Invoke();
    }
}
