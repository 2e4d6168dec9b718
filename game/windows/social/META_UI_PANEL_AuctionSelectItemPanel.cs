using GAME.WINDOWS;

namespace GAME.META.UI.AUCTION_SET_ITEM_WINDOW;

/// <summary>Asks the player for the thing to put up. It stays in the bag.</summary>
public sealed class META_UI_PANEL_AuctionSelectItemPanel : ItemSelectPanel
{
    protected override List<ItemContainer> Offered => Units.Instance.CurrentUnit?.Storage.Items ?? [];

    public void Init() => OnInitEvent.Invoke();
}
