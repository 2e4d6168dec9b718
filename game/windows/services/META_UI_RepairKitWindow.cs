using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Mends one thing out of the bag with another, which is used up by it.</summary>
public sealed class META_UI_RepairKitWindow : BenchWindow
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent<ItemContainer> OnRepairItemSelectEvent = new();
    public SceneEvent OnRepairCompleteEvent = new();

    /// <summary>Whether there is anything to mend on the chosen thing.</summary>
    public SceneEvent<bool> OnWornEvent = new();
    ScrollView _scrollView = null!;

    [NonSerialized] ItemContainer? _selectedItemContainer;

    public void Init(Structure? data)
    {
        Take(data);
        _selectedItemContainer = null;
        OnInitEvent.Invoke();
        _scrollView.Nodes.Find(node => Chosen is not null && node.GetData<ItemContainer>() == Chosen)?.OnAction();
    }

    public override bool Joins(ItemContainer dropped, ItemContainer thing) => thing.Storage is not null && thing.Item.HasDurability();

    public void UpdateInfo()
    {
        _scrollView.CreateNodes(_unit?.Storage.GetByFilter(static stack => stack.Item.HasDurability()) ?? [], OnItemSelect);
        TellWorn();
    }

    /// <summary>Both must still be there: things are sold and dropped while the window is open.</summary>
    public void OnRepairButtonClick()
    {
        if (_selectedItemContainer is not { } worn || _unit is null || !_unit.Storage.Items.Contains(worn) || !IsHeld || !Repairs.MendWith(_itemContainer!, worn))
            return;
        _unit.Equipment.Recalculate();
        OnRepairCompleteEvent.Invoke();
    }

    void OnItemSelect(object? data)
    {
        _selectedItemContainer = data as ItemContainer;
        if (_selectedItemContainer is not null)
            OnRepairItemSelectEvent.Invoke(_selectedItemContainer);
        TellWorn();
    }

    void TellWorn() => OnWornEvent.Invoke(_selectedItemContainer is { } chosen && Repairs.IsWorn(chosen));
}

/// <summary>One of the things that wear out.</summary>
public sealed class META_UI_NODE_RepairKitNode : SceneComponent
{
    Image? _image_Icon;
    LocalizationText? _text_ItemName;
    Bar? _durabiliti_bar;

    [NonSerialized] ItemContainer? _itemContainer;

    public void Init(object? data)
    {
        _itemContainer = data as ItemContainer;
        if (_itemContainer is not { } stack)
            return;
        _image_Icon?.Sprite = stack.ItemSO?.Icon;
        _text_ItemName?.Set(0, stack.ItemSO?.Title, false);
        _durabiliti_bar?.Set(stack.Stats.GetBaseValue(BaseParameterType.DURABILITY) is > 0 and var whole ? stack.Stats.GetCurrentValue(BaseParameterType.DURABILITY) / whole : 0);
    }
}
