/*
 * Ties the switch of the base to one named graphic parameter, and saves the graphic settings after
 * a write.
 */
namespace GAME.WINDOWS;

/// <summary>Switches the dust in the air.</summary>
public sealed class UI_PANEL_SandSettings : SwitchPanel
{
    string _parameterName = "sand";

    protected override bool IsOn
    {
        get => GameGraphicSettings.GetBoolParameter(_parameterName);
        set
        {
            GameGraphicSettings.SetBoolParameter(_parameterName, value);
            GameGraphicSettings.SaveSettings();
        }
    }

    public bool GetSandSettings() => IsOn;
    public void ChangeSandSettings(bool value) => Change(value);
    /// <summary>
    /// Stores and saves without UpdateInfo, so no event of the base is raised.
    /// </summary>
    public void EnableSand() => IsOn = true;
    public void DisableSand() => IsOn = false;
}
