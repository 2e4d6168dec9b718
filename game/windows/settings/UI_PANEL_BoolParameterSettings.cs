/*
 * Keeps one yes or no in the player's settings under _parameterID. A write is stored and saved
 * first, then told through the event for its value.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Switches something that the settings keep under a name, and writes it down at once.</summary>
public sealed class UI_PANEL_BoolParameterSettings : SwitchPanel
{
    public SceneEvent OnTrueValueEvent = new();
    public SceneEvent OnFalseValueEvent = new();
    string _parameterID = "PARAM_ID";

    protected override bool IsOn
    {
        get => PlayerData.Settings.GetValue<bool>(_parameterID);
        set
        {
            PlayerData.Settings.SetValue(_parameterID, value);
            PlayerData.SaveData(onlyData: false);
            (value ? OnTrueValueEvent : OnFalseValueEvent).Invoke();
        }
    }

    public bool GetSettings() => IsOn;
    public void ChangeSettings(bool value) => Change(value);
    /// <summary>
    /// Goes through the setter alone, so OnTrueValueEvent comes but the text and value events of
    /// the base don't, as they would after ChangeSettings.
    /// </summary>
    public void EnableParameter() => IsOn = true;
    public void DisableParameter() => IsOn = false;
}
