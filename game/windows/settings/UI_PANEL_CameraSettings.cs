using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Sets how far the camera turns for a drag, and which way.</summary>
public sealed class UI_PANEL_CameraSettings : SceneComponent
{
    public SceneEvent<float> OnInitValueEvent = new();
    public SceneEvent<bool> OnInitInverseEvent = new();

    public void SetSensitivity(float value)
    {
        PlayerData.Settings.sensabilityCamera = value;
        PlayerData.Settings.OnChange();
    }

    public void SetInverse(bool value)
    {
        PlayerData.Settings.inverseCamera = value;
        PlayerData.Settings.OnChange();
    }

    protected override void OnStart()
    {
        OnInitValueEvent.Invoke(PlayerData.Settings.sensabilityCamera);
        OnInitInverseEvent.Invoke(PlayerData.Settings.inverseCamera);
    }
}
