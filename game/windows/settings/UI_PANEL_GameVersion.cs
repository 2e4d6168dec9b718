using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Shows the version of the program.</summary>
public sealed class UI_PANEL_GameVersion : SceneComponent
{
    LocalizationText _text = null!;

    protected override void OnStart() => _text.Set(App.Version, 0, false);
}

/// <summary>Shows the version that the save was made with.</summary>
public sealed class UI_PANEL_SaveFileVersion : SceneComponent
{
    LocalizationText _text = null!;

    protected override void OnStart() => _text.Set(PlayerData.Data.GameVersion, 0, false);
}
