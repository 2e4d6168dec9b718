/*
 * Ties the switch of the base to the shadows, and saves the graphic settings after they are turned
 * on or off.
 */
namespace GAME.WINDOWS;

/// <summary>Switches the shadows on and off.</summary>
public sealed class UI_PANEL_ShadowSettings : SwitchPanel
{
    protected override bool IsOn
    {
        get => GameGraphicSettings.GetShadows();
        set
        {
            if (value)
                GameGraphicSettings.EnableShadow();
            else
                GameGraphicSettings.DisableShadow();
            GameGraphicSettings.SaveSettings();
        }
    }

    public void ChangeShadowSettings(bool value) => Change(value);
    /// <summary>
    /// Uses the setter alone; ChangeShadowSettings also tells the new state.
    /// </summary>
    public void EnableShadows() => IsOn = true;
    public void DisableShadows() => IsOn = false;
}
