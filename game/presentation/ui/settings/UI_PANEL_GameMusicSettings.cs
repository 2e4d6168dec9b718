using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Sets the volume of the music, in decibels; heard at once.</summary>
public sealed class UI_PANEL_GameMusicSettings : SceneComponent
{
    public SceneEvent<float> OnInitValueEvent = new();

    public float GetValue() => PlayerData.Settings.musicVolume;

    public void SetVolume(float value)
    {
        PlayerData.Settings.musicVolume = value;
        SoundEngine.ChangeSettings();
    }

    protected override void OnStart() => OnInitValueEvent.Invoke(GetValue());
}
