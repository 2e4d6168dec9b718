/*
 * Gathers the terms of an auction offer and hands them out as an AuctionItem. Init fills the list
 * of days, and OnItemSelected sets the defaults for a new item and fires OnShowEvent. The handlers
 * for toggles, inputs and the dropdown then write into private fields, while UpdateInfo writes the
 * prices back into the inputs. OnRegisterItemButtonClick builds the offer from the fields, not
 * from the controls.
 */
using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;
using GAME.NET;

namespace GAME.META.UI.AUCTION_SET_ITEM_WINDOW;

/// <summary>What the chosen thing shall cost, in which money, and for how long.</summary>
public sealed class META_UI_PANEL_AuctionItemParameterPanel : SceneComponent
{
    const string SoftMoney = "PLAYER_SOFT_MONEY", HardMoney = "PLAYER_HARD_MONEY";

    /// <summary>
    /// The dropdown's index points into this array, so index 1 means 7 days. Init adds the options
    /// in the same order, and the first entry is the default.
    /// </summary>
    static readonly int[] _choices = [3, 7, 14];

    public SceneEvent OnInitEvent = new();
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();
    public SceneEvent<bool> OnIsBIDEvent = new();
    public SceneEvent<AuctionItem> OnRegisterAuctionItemEvent = new();
    Toggle _toggle_softMoney = null!;
    Toggle _toggle_hardMoney = null!;
    Toggle _toggle_isBID = null!;
    InputField _input_ItemPrice = null!;
    InputField _input_ItemBuyoutPrice = null!;
    DropDown _dropdown_Days = null!;

    [NonSerialized] ItemContainer? _selectedItem;
    [NonSerialized] string _moneyTypeID = "";
    [NonSerialized] int _price, _priceBuyout, _days = _choices[0];
    [NonSerialized] bool _isBID;

    public void Init()
    {
        // Without this a second Init would list the choices twice, and OnDaysDropdown would get
        // indexes past the end of _choices.
        _dropdown_Days.Clear();
        foreach (var days in _choices)
            _dropdown_Days.Add(Text(days));
        OnInitEvent.Invoke();
    }

    public void OnItemSelected(ItemContainer itemContainer)
    {
        _selectedItem = itemContainer;
        // Both prices start from the item's own. The cap comes before the cast, so 3000000000
        // becomes 2147483647 instead of overflowing; an item without ItemSO starts at 0.
        _price = _priceBuyout = (int)Math.Min(itemContainer.ItemSO?.PriceStruct.Price ?? 0, int.MaxValue);
        (_toggle_hardMoney.IsOn, _toggle_softMoney.IsOn, _toggle_isBID.IsOn) = (false, true, false);
        (_moneyTypeID, _isBID, _days) = (SoftMoney, false, _choices[0]);
        OnIsBIDEvent.Invoke(false);
        OnShowEvent.Invoke();
    }

    public void OnItemUnselected()
    {
        (_selectedItem, _moneyTypeID, _price) = (null, "", 0);
        OnHideEvent.Invoke();
    }

    public void UpdateInfo()
    {
        // Set without an event, because the number comes from the field and needn't be reported
        // back to it.
        _input_ItemPrice.SetWithoutEvent(Text(_price));
        _input_ItemBuyoutPrice.SetWithoutEvent(Text(_priceBuyout));
        // Index 0 matches the _choices[0] that OnItemSelected puts into _days.
        _dropdown_Days.Value = 0;
    }

    public void OnSoftMoneyTypeToggleSwitch() => Choose(SoftMoney, _toggle_softMoney, _toggle_hardMoney);
    public void OnHardMoneyTypeToggleSwitch() => Choose(HardMoney, _toggle_hardMoney, _toggle_softMoney);

    public void OnIsBIDToggleSwitch()
    {
        _isBID = _toggle_isBID.IsOn;
        OnIsBIDEvent.Invoke(_isBID);
    }

    /// <summary>
    /// NumberStyles.None takes digits alone: "250" gives 250, while "", "-5", "1 000" or a number
    /// too large for an int keep the former price.
    /// </summary>
    public void OnPriceChange(string text) => _price = NumberIn(text, _price);
    public void OnBuyoutPriceChange(string text) => _priceBuyout = NumberIn(text, _priceBuyout);

    public void OnDaysDropdown(int index) => _days = _choices[index];

    public void OnRegisterItemButtonClick()
    {
        if (_selectedItem is not { } stack)
            return;
        // The end is counted from the server's time, so a wrong clock on the device doesn't shift
        // it.
        OnRegisterAuctionItemEvent.Invoke(new(stack)
        {
            isBID = _isBID, ItemPrice = _price, ItemPriceType = _moneyTypeID, BuyoutPrice = _priceBuyout, UntilDate = NetworkSystem.ServerTime.AddDays(_days),
        });
    }

    /// <summary>One of the two is on: switching it off chooses the other only by a click on that.</summary>
    void Choose(string money, Toggle chosen, Toggle other)
    {
        if (!chosen.IsOn)
        {
            // With both off no money would be chosen, so this toggle goes back on and _moneyTypeID
            // stays. If the other is on, it has already been chosen.
            if (!other.IsOn)
                chosen.SetWithoutEvent(true);
            return;
        }
        // Silent, so that switching the other off doesn't run its own handler.
        other.SetWithoutEvent(false);
        _moneyTypeID = money;
    }

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    static int NumberIn(string text, int otherwise) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
}
