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
    BaseSO? _equipmentSlotSO;

    public BaseSO? ItemSO => _equipmentSlotSO;

    public void Init(BaseSO? equipmentSlotSO) => _equipmentSlotSO = equipmentSlotSO;
    public bool IsSameObject(BaseSO? other) => BaseSO.IsEqual(_equipmentSlotSO, other);
}

public sealed class ItemTagObject : TagObject
{
    BaseSO? _itemSO;

    public BaseSO? ItemSO => _itemSO;

    public void Init(BaseSO? itemSO) => _itemSO = itemSO;
    public bool IsSameObject(BaseSO? other) => BaseSO.IsEqual(_itemSO, other);
}

public sealed class StringTagObject : TagObject
{
    string _text = "";

    public string Text => _text;

    public void Init(string text) => _text = text;
    public bool IsSameObject(string text) => _text == text;
}
