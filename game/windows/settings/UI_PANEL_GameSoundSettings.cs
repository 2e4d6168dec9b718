namespace GAME.WINDOWS;

/// <summary>Sets the volume of sounds.</summary>
public sealed class UI_PANEL_GameSoundSettings : VolumePanel
{
    protected override float Volume { get => PlayerData.Settings.soundVolume; set => PlayerData.Settings.soundVolume = value; }
}
