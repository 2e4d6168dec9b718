using ENGINE;

namespace GAME.META.UI.CLAN_WINDOW;

/// <summary>All clans, the player's own, and the way into one.</summary>
public sealed class META_UI_ClansListWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    public void Init(Structure? data) => OnInitEvent.Invoke();
}
