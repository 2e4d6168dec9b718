using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Tells what happens with what the player writes and does. Whoever doesn't agree leaves the game.</summary>
public sealed class META_UI_PrivacyPolicyWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    public void Init(Structure? data) => OnInitEvent.Invoke();
    public void CloseApplicationButtonClick() => App.Quit();
}
