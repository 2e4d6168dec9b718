/*
 * Writes the camera's sensitivity and inversion into PlayerData.Settings and calls OnChange after
 * either write. The controls get their starting values in OnStart, while the word for the
 * direction is told again on enabling, after SetInverse and when the language changes.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Sets how far the camera turns for a drag, and which way.</summary>
public sealed class UI_PANEL_CameraSettings : SceneComponent
{
    public SceneEvent<float> OnInitValueEvent = new();
    public SceneEvent<bool> OnInitInverseEvent = new();

    /// <summary>The word for the way it turns.</summary>
    public SceneEvent<string> OnInverseTextEvent = new();
    LocalizationTextData _onText = new();
    LocalizationTextData _offText = new();

    /// <summary>
    /// Raises no event of this panel, so a control that shows the sensitivity isn't told its own
    /// value back.
    /// </summary>
    public void SetSensitivity(float value)
    {
        PlayerData.Settings.sensabilityCamera = value;
        PlayerData.Settings.OnChange();
    }

    public void SetInverse(bool value)
    {
        PlayerData.Settings.inverseCamera = value;
        PlayerData.Settings.OnChange();
        SayInverse();
    }

    protected override void OnStart()
    {
        OnInitValueEvent.Invoke(PlayerData.Settings.sensabilityCamera);
        OnInitInverseEvent.Invoke(PlayerData.Settings.inverseCamera);
    }

    protected override void OnEnable()
    {
        SayInverse();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => SayInverse());
    }

    void SayInverse() => OnInverseTextEvent.Invoke((PlayerData.Settings.inverseCamera ? _onText : _offText).Text);
}
