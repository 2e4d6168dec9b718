namespace GAME.WINDOWS;

/// <summary>Sets the volume of the music.</summary>
public sealed class UI_PANEL_GameMusicSettings : VolumePanel
{
    protected override float Volume { get => PlayerData.Settings.musicVolume; set => PlayerData.Settings.musicVolume = value; }
}
