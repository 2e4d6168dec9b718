using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Lists everything of somebody's that is worn, and what it costs to have it mended.</summary>
public sealed class META_UI_RepairWindow : PlayersWindow
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnRepairEvent = new();

    /// <summary>For each thing that was mended; the other comes also when the money was enough for none.</summary>
    public SceneEvent OnMendedEvent = new();

    /// <summary>For the button that has all of it mended; nothing is left to do at 0.</summary>
    public SceneEvent<float> OnTotalPriceEvent = new();
    public SceneEvent OnNoMoneyEvent = new();
    ScrollView _scrollView = null!;
    LocalizationText? _text_totalPrice;

    [NonSerialized] Unit? _unit;
    [NonSerialized] List<ItemContainer> _itemsForRepair = [];
    [NonSerialized] float _totalPrice;

    public void Init(Structure? data)
    {
        _unit = data?.Get(StructureKey.UNIT) as Unit ?? Units.Instance.CurrentUnit;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _itemsForRepair = _unit is null ? [] : Repairs.WornThingsOf(_unit);
        _totalPrice = _itemsForRepair.Sum(Repairs.PriceOf);
        _scrollView.CreateNodes(_itemsForRepair.ConvertAll(Row), null);
        _text_totalPrice?.Set(0, ItemData.TextOf(_totalPrice), false);
        OnTotalPriceEvent.Invoke(_totalPrice);
    }

    /// <summary>It may have been mended, sold or lost while the window was open.</summary>
    public void RepaitItem(ItemContainer itemContainer, float price, bool silent)
    {
        if (_unit is null || !Repairs.WornThingsOf(_unit).Contains(itemContainer))
            return;
        if (!Repairs.Mend(itemContainer, price))
        {
            if (!silent)
                OnNoMoneyEvent.Invoke();
            return;
        }
        OnMendedEvent.Invoke();
        if (!silent)
            EndRepair();
    }

    public void RepairAllButtonClick() => RepairAll();

    /// <summary>Each as far as the money goes: what is too dear waits, and what comes after it may still be mended.</summary>
    public void RepairAll()
    {
        foreach (var worn in _itemsForRepair)
            RepaitItem(worn, Repairs.PriceOf(worn), silent: true);
        EndRepair();
    }

    /// <summary>What was broken counts again for whoever wears it.</summary>
    void EndRepair()
    {
        _unit?.Equipment.Recalculate();
        OnRepairEvent.Invoke();
    }

    static Structure Row(ItemContainer worn)
    {
        var row = new Structure();
        row.Set(StructureKey.ITEM_CONTAINER, worn);
        row.Set(StructureKey.PRICE, Repairs.PriceOf(worn));
        return row;
    }
}

/// <summary>One of the things.</summary>
public sealed class META_UI_NODE_RepairNode : SceneComponent
{
    public SceneEvent<ItemContainer> OnInitEvent = new();

    /// <summary>The thing, the price, and whether it is to be done without a word.</summary>
    public SceneEvent<ItemContainer, float, bool> OnRepairEvent = new();

    /// <summary>For a button that knows whether one can pay.</summary>
    public SceneEvent<float> OnPriceEvent = new();
    Image? _image_Icon;
    LocalizationText? _text_ItemName;
    Bar? _durabiliti_bar;
    LocalizationText? _text_Durability;
    LocalizationText? _text_PriceText;

    [NonSerialized] ItemContainer? _itemContainer;
    [NonSerialized] float _price;

    public void Init(object? data)
    {
        if (data is not Structure row || row.Get(StructureKey.ITEM_CONTAINER) is not ItemContainer worn)
            return;
        (_itemContainer, _price) = (worn, row.Get<float>(StructureKey.PRICE));
        _image_Icon?.Sprite = worn.ItemSO?.Icon;
        _text_ItemName?.Set(0, worn.ItemSO?.Title, false);
        _durabiliti_bar?.Set(worn.Item.DurabiltyPercent);
        _text_Durability?.Set(0, $"{ItemData.TextOf(worn.Item.CurrentDurability)}/{ItemData.TextOf(worn.Item.MaxDurability)}", false);
        _text_PriceText?.Set(0, Utils.FormatBigValueToString(_price, 2, "K"), false);
        OnPriceEvent.Invoke(_price);
        OnInitEvent.Invoke(worn);
    }

    public void OnRepairButtonClick() => Ask(_price);

    /// <summary>For whoever pays in another way: by listening to an advert.</summary>
    public void OnFreeRepairButtonClick() => Ask(0);

    void Ask(float price)
    {
        if (_itemContainer is not null)
            OnRepairEvent.Invoke(_itemContainer, price, false);
    }
}
