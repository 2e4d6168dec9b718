/*
 * Loads the auction's offers and lists them. Load asks for them, Take keeps the answer and fires
 * OnAuctionUpdateEvent, and UpdateInfo draws the rows from _items.
 */
using ENGINE;
using GAME.NET;

namespace GAME.META.UI.AUCTION_WINDOW;

/// <summary>The list of all offers, one's own among them.</summary>
public sealed class META_UI_PANEL_AuctionItemsPanel : OnlinePanel
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnAuctionUpdateEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] List<AuctionItem> _items = [];

    public void Init() => OnInitEvent.Invoke();

    public void UpdateAuctionItems() => Ask();

    public void UpdateInfo()
    {
        _scrollView.CreateNodes(_items, null);
        ShowRows(_items.Count > 0);
    }

    protected override void Ask() => _ = Load();

    async Work Load()
    {
        // A null answer leaves the former offers in place and fires no event; an empty list is an
        // answer and goes on to Take.
        if (await Newest(NetworkAuction.GetAuctionList()) is not { } items)
            return;
        Take(items);
    }

    internal void Take(List<AuctionItem> items)
    {
        _items = items;
        OnAuctionUpdateEvent.Invoke();
    }
}
