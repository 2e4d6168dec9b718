using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Sets the volume of sounds, in decibels; heard at once.</summary>
public sealed class UI_PANEL_GameSoundSettings : SceneComponent
{
    public SceneEvent<float> OnInitValueEvent = new();

    public float GetValue() => PlayerData.Settings.soundVolume;

    public void SetVolume(float value)
    {
        PlayerData.Settings.soundVolume = value;
        SoundEngine.ChangeSettings();
    }

    protected override void OnStart() => OnInitValueEvent.Invoke(GetValue());
}
