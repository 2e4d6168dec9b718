using ENGINE;
using GAME.NET;

namespace GAME.META.UI.AUCTION_SET_ITEM_WINDOW;

/// <summary>Puts something up for all to see.</summary>
public sealed class META_UI_AuctionSetItemWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnCompleteEvent = new();
    public SceneEvent OnFailEvent = new();

    [NonSerialized] AuctionItem? _auctionItem;
    [NonSerialized] readonly Question _question;

    public META_UI_AuctionSetItemWindow() => _question = new(this);

    public void Init() => OnInitEvent.Invoke();

    public void OnRegisterAuctionItem(AuctionItem auctionItem)
    {
        if (_question.IsOpen)
            return;
        _auctionItem = auctionItem;
        _ = _question.Ask(() => NetworkAuction.SetAuctionItem(auctionItem), OnCompleteEvent, OnFailEvent);
    }
}
