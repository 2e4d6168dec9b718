/*
 * Tells the state of one graphic parameter in several forms: as it is, reversed, and as one of two
 * plain events. ChangeBoolSettings stores, saves and tells it; EVENT_GameSettingsChange makes an
 * active panel read it again.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Switches a named part of the picture. Where that stands in the scene, the same follows what was chosen.</summary>
public sealed class UI_PANEL_ParameterSettings : SceneComponent
{
    public SceneEvent<bool> OnInitBoolEvent = new();
    public SceneEvent<bool> OnInitBoolReverseEvent = new();
    public SceneEvent OnInitBoolTrueEvent = new();
    public SceneEvent OnInitBoolFalseEvent = new();
    string _parameterName = "paramID";

    public void Init()
    {
        // Read once, so that the three events of one call agree. For true they are true, false and
        // OnInitBoolTrueEvent.
        var isOn = GetBoolSettings();
        OnInitBoolEvent.Invoke(isOn);
        OnInitBoolReverseEvent.Invoke(!isOn);
        (isOn ? OnInitBoolTrueEvent : OnInitBoolFalseEvent).Invoke();
    }

    public bool GetBoolSettings() => GameGraphicSettings.GetBoolParameter(_parameterName);

    public void ChangeBoolSettings(bool value)
    {
        GameGraphicSettings.SetBoolParameter(_parameterName, value);
        GameGraphicSettings.SaveSettings();
        Init();
    }

    protected override void OnEnable()
    {
        Init();
        GameEventsSystem.Listen<EVENT_GameSettingsChange>(WhileActive, _ => Init());
    }
}
