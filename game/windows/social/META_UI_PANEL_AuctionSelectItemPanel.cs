using ENGINE;
using ENGINE.CANVAS;
using GAME.RPG.GRADE;
using GAME.WINDOWS;

namespace GAME.META.UI.AUCTION_SET_ITEM_WINDOW;

/// <summary>Asks the player for the thing to put up. It stays in the bag.</summary>
public sealed class META_UI_PANEL_AuctionSelectItemPanel : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<ItemContainer> OnSelectItemTrueEvent = new();
    public SceneEvent OnSelectItemFalseEvent = new();

    /// <summary>Opens the window in which the player chooses.</summary>
    public SceneEvent<Structure> OnStartItemSelectionEvent = new();
    LocalizationText? _text_ItemName;
    Image? _image_Icon;
    Image? _image_Tier;
    GradesSO? _gradesSO;

    /// <summary>Said where the bag is empty.</summary>
    LocalizationTextData _nothingThere = new();

    [NonSerialized] ItemContainer? _selectedItem;

    public void Init() => OnInitEvent.Invoke();

    public void OnStartSelectItemButtonClick() => OnStartItemSelectionEvent.Invoke(ItemData.Choice(Units.Instance.CurrentUnit?.Storage.Items ?? [], OnItemSelected, _nothingThere.Text));

    public void OnItemSelected(ItemContainer? itemContainer)
    {
        _selectedItem = itemContainer;
        OnItemSelectCheck();
    }

    public void OnUnselectItem() => OnItemSelected(null);
    public void OnUnsetItemButtonClick() => OnUnselectItem();

    public void UpdateInfo()
    {
        if (_selectedItem is not { } stack)
            return;
        _text_ItemName?.Set(0, stack.ItemSO?.Title, false);
        _image_Icon?.Sprite = stack.ItemSO?.Icon;
        _image_Tier?.Color = _gradesSO?.GetColor(ItemData.TierOf(stack)) ?? default;
    }

    protected override void OnDisable() => OnUnselectItem();

    void OnItemSelectCheck()
    {
        if (_selectedItem is { } stack)
            OnSelectItemTrueEvent.Invoke(stack);
        else
            OnSelectItemFalseEvent.Invoke();
    }
}
