using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Base of windows that work with what the player has. They close when another save is loaded: what they did then would be lost.</summary>
public abstract class PlayersWindow : SceneComponent
{
    protected override void OnEnable() => PlayerData.OnSaveReplaced += Close;
    protected override void OnDisable() => PlayerData.OnSaveReplaced -= Close;

    protected virtual void Close() => Object.Get<UISO_Initializer>()?.Hide();
}
