using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME.META.UI.AUCTION_WINDOW;

/// <summary>A row for one offer.</summary>
public sealed class META_UI_NODE_AuctionItemNode : SceneComponent
{
    /// <summary>For its tip. None where nobody can tell what it is.</summary>
    public SceneEvent<ItemContainer?> OnItemEvent = new();
    LocalizationText? _text_Index;
    LocalizationText? _text_Name;
    LocalizationText? _text_Seller;
    LocalizationText? _text_Price;
    Image? _image_Icon;
    Image? _image_PriceIcon;
    LocalizationText? _text_Amount;
    LocalizationText? _text_Date;

    [NonSerialized] int _index;

    public void InitIndex(int index) => _index = index;

    public void Init(object? data)
    {
        if (data is not AuctionItem item)
            return;
        var stack = item.GetData();
        _text_Index?.Set(0, Text(_index), false);
        _text_Name?.Set(0, stack?.ItemSO?.Title ?? "", false);
        _text_Seller?.Set(0, Account.Shown(item.UserID, item.NickName), false);
        _text_Price?.Set(0, Text(item.ItemPrice), false);
        _text_Amount?.Set(0, Text(item.ItemAmount), false);
        _text_Date?.Set(0, TextUtils.Moment(item.UntilDate), false);
        _image_Icon?.Sprite = stack?.ItemSO?.Icon;
        _image_PriceIcon?.Sprite = SavedValueSO.Get(item.ItemPriceType)?.Icon;
        OnItemEvent.Invoke(stack);
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
