namespace GAME.PRESENTATION.WORLD;

// Objects of one tag that are told apart by a key.

public sealed class BaseSOTagObject : TagObject
{
    BaseSO? _baseSO;

    public BaseSO? BaseSO => _baseSO;

    /// <summary>A tag is an asset too, but given as one it is meant as the tag.</summary>
    public new void Init(TagSO tagSO) => base.Init(tagSO);

    public void Init(BaseSO? baseSO) => _baseSO = baseSO;
    public bool IsSameObject(BaseSO? other) => _baseSO?.GetType() == other?.GetType() && BaseSO.IsEqual(_baseSO, other);
}

public sealed class EquipmentTagObject : TagObject
{
    EquipmentSlotSO? _equipmentSlotSO;

    public EquipmentSlotSO? ItemSO => _equipmentSlotSO;

    public void Init(EquipmentSlotSO? equipmentSlotSO) => _equipmentSlotSO = equipmentSlotSO;
    public void Init(EquipmentSlot? equipmentSlot) => Init(equipmentSlot?.EquipmentSlotSO);
    public bool IsSameObject(BaseSO? other) => BaseSO.IsEqual(_equipmentSlotSO, other);
}

public sealed class ItemTagObject : TagObject
{
    ItemSO? _itemSO;

    public ItemSO? ItemSO => _itemSO;

    public void Init(ItemSO? itemSO) => _itemSO = itemSO;
    public void Init(Item? item) => Init(item?.ItemSO);
    public void Init(ItemContainer? itemContainer) => Init(itemContainer?.ItemSO);
    public bool IsSameObject(BaseSO? other) => BaseSO.IsEqual(_itemSO, other);
}

public sealed class StringTagObject : TagObject
{
    string _text = "";

    public string Text => _text;

    public void Init(string text) => _text = text;
    public bool IsSameObject(string text) => _text == text;
}
