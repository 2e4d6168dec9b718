using ENGINE;

namespace GAME.META.UI.AUCTION_WINDOW;

/// <summary>What all players offer.</summary>
public sealed class META_UI_AuctionWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    public void Init(Structure? data) => Init();
    public void Init() => OnInitEvent.Invoke();
}
