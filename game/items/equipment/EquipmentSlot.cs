using SERIALIZATION;

namespace GAME.ITEMS.EQUIPMENT;

/// <summary>A slot of somebody's equipment. What is put in is copied; what comes out is the caller's.</summary>
[Serializable]
public sealed class EquipmentSlot : IStats, IAfterLoad
{
    /// <summary>What was put in, and what was there before.</summary>
    [field: NonSerialized] public event Action<ItemContainer, ItemContainer?>? OnSetEvent;
    [field: NonSerialized] public event Action<ItemContainer?>? OnUnsetEvent;
    [field: NonSerialized] public event Action<EquipmentSlot>? OnChangeEvent;

    public string ID = Guid.NewGuid().ToString();
    public string SOID;
    [NonSerialized] EquipmentSlotSO? _equipmentSlotSO;
    string _equipmentItem_SOID = "";
    [NonSerialized] EquipmentItemSO? _equipmentItemSO;
    ItemContainer? _itemContainer;
    readonly Action? _callbackAction;

    public EquipmentSlot(EquipmentSlotSO slotSO, Action? callback) => (SOID, _equipmentSlotSO, _callbackAction) = (slotSO.ID, slotSO, callback);

    EquipmentSlot(EquipmentSlot other, Action? callback)
    {
        (SOID, _equipmentSlotSO, _callbackAction) = (other.SOID, other._equipmentSlotSO, callback);
        (_equipmentItem_SOID, _equipmentItemSO) = (other._equipmentItem_SOID, other._equipmentItemSO);
        _itemContainer = other.IsEmpty ? null : other._itemContainer!.Copy();
    }

    public EquipmentSlotSO? EquipmentSlotSO => _equipmentSlotSO ??= EquipmentSlotSO.Get(SOID);
    public EquipmentItemSO? EquipmentItemSO => _equipmentItemSO ??= EquipmentItemSO.Get(_equipmentItem_SOID);
    public ItemContainer? ItemContainer => _itemContainer;

    /// <summary>What is worn here; none also where nothing is left of it.</summary>
    public ItemContainer? Worn => IsEmpty ? null : _itemContainer;
    public Stats? Stats => _itemContainer?.Item?.Stats;
    public bool IsEmpty => _itemContainer is null || _itemContainer.IsEmpty;
    public bool IsCalculateInTotal => EquipmentSlotSO?.CalculateInTotal == true;

    public EquipmentSlot Copy(Action? callback) => new(this, callback);

    /// <summary>Puts in a copy and gives what was there. What doesn't belong here changes nothing.</summary>
    public ItemContainer? Set(ItemContainer? container, bool silent)
    {
        if (container is null || EquipmentItemSO.GetByItemSO(container.ItemSO) is not { } worn || !worn.CanEquip(EquipmentSlotSO))
            return null;
        // The bearer is told once, with the new thing in place: a larger bag must not drop what a smaller one held.
        var previous = Unset(silent: true);
        (_equipmentItem_SOID, _equipmentItemSO, _itemContainer) = (worn.ID, worn, container.Copy());
        OnSetEvent?.Invoke(_itemContainer, previous);
        OnChangeEvent?.Invoke(this);
        if (!silent)
            _callbackAction?.Invoke();
        return previous;
    }

    public ItemContainer? Unset(bool silent)
    {
        var removed = ItemContainer.IsTotalEmpty(_itemContainer) ? null : _itemContainer!.Copy();
        (_itemContainer, _equipmentItem_SOID, _equipmentItemSO) = (null, "", null);
        OnUnsetEvent?.Invoke(removed);
        OnChangeEvent?.Invoke(this);
        if (!silent)
            _callbackAction?.Invoke();
        return removed;
    }

    /// <summary>Less than something, which only a damaged save has, would never be used up.</summary>
    void IAfterLoad.OnAfterLoad()
    {
        if (_itemContainer is not { Amount: > 0 and < float.PositiveInfinity })
            _itemContainer = null;
    }
}
