using ENGINE;
using ENGINE.CANVAS;
using GAME.RPG.GRADE;

namespace GAME.WINDOWS;

/// <summary>Asks the player for one thing out of the bag, of those that a window can work on.</summary>
public sealed class META_UI_PANEL_SelectItemPanel : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<ItemContainer> OnSelectItemTrueEvent = new();
    public SceneEvent OnSelectItemFalseEvent = new();

    /// <summary>For the window in which the player chooses.</summary>
    public SceneEvent<Structure> OnStartItemSelectionEvent = new();
    LocalizationText? _text_ItemName;
    Image? _image_Icon;
    Image? _image_Tier;
    GradesSO? _gradesSO;

    /// <summary>Said where nothing in the bag will do.</summary>
    LocalizationTextData _nothingFits = new();

    [NonSerialized] Predicate<ItemContainer> _filter = static _ => true;
    [NonSerialized] ItemContainer? _selectedItem;
    [NonSerialized] Unit? _unit;

    public void Init(Predicate<ItemContainer> filter)
    {
        (_filter, _unit) = (filter, Units.Instance.CurrentUnit);
        OnInitEvent.Invoke();
    }

    public void OnStartSelectItemButtonClick() =>
        OnStartItemSelectionEvent.Invoke(ItemData.Choice(_unit?.Storage.GetByFilter(_filter) ?? [], OnItemSelected, _nothingFits.Text));

    public void OnItemSelected(ItemContainer? itemContainer)
    {
        _selectedItem = itemContainer;
        if (itemContainer is not null)
            OnSelectItemTrueEvent.Invoke(itemContainer);
        else
            OnSelectItemFalseEvent.Invoke();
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

    /// <summary>After it was used, the thing may not do any more.</summary>
    public void CheckSelected()
    {
        if (_selectedItem is { } stack && !(_unit?.Storage.Items.Contains(stack) == true && _filter(stack)))
            OnUnselectItem();
        else
            OnItemSelected(_selectedItem);
    }

    protected override void OnDisable() => OnUnselectItem();
}
