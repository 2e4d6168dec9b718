using ENGINE.CONTENT;
using GAME.RPG.VISUAL;

namespace GAME.ITEMS.EQUIPMENT;

/// <summary>Where a thing is worn, and what it looks like there.</summary>
public sealed class EquipmentItemSO : LocalizationSO, IChecked
{
    ItemSO? _itemSO;
    EquipmentSlotSO? _equipmentSlotSO;

    /// <summary>Where else it may go.</summary>
    List<EquipmentSlotSO> equipmentSlots = [];
    List<VisualObjectSO> _prefabs = [];

    public ItemSO? ItemSO => _itemSO;
    public EquipmentSlotSO? EquipmentSlotSO => _equipmentSlotSO;
    public List<EquipmentSlotSO> EquipmentSlotsSO => equipmentSlots;
    public List<VisualObjectSO> Prefabs => _prefabs;

    public static EquipmentItemSO? Get(string? ID) => GameResources.GetData<EquipmentItemSO>(ID);

    public static EquipmentItemSO? GetByItemSO(ItemSO? itemSO)
    {
        foreach (var entry in GameResources.GetResourceList<EquipmentItemSO>())
            if (entry._itemSO is null)
                GameLog.LogError($"{entry._equipmentSlotSO} - error in file!");
            else if (IsEqual(entry._itemSO, itemSO))
                return entry;
        return null;
    }

    public static bool IsEquipable(ItemSO? itemSO) => GetByItemSO(itemSO) is not null;

    public bool CanEquip(EquipmentSlotSO? slotSO) => slotSO is not null && (equipmentSlots.Contains(slotSO) || IsEqual(_equipmentSlotSO, slotSO));

    public void Check(Problems problems)
    {
        if (_itemSO is null)
            problems.Add("nothing is worn: \"itemSO\" is missing");
        else if (Content.All<EquipmentItemSO>().FirstOrDefault(entry => IsEqual(entry._itemSO, _itemSO)) is { } first && first != this)
            problems.Add($"\"{_itemSO.ID}\" is worn as \"{first.ID}\" says already");
    }
}

/// <summary>The slots of a new unit, and what lies in them.</summary>
public sealed class EquipmentGeneratorSO : BaseSO
{
    [Row("equipmentSlotSO", "itemsSO")]
    public sealed class EquipmentData
    {
        public EquipmentSlotSO equipmentSlotSO = null!;

        /// <summary>One of these; none leaves the slot empty.</summary>
        public List<GeneratedItemContainer> itemsSO = [];

        public ItemContainer? GetItem() => itemsSO.Count == 0 ? null : itemsSO[GameRandom.GetInt(0, itemsSO.Count)].Generate();
    }

    List<EquipmentData> _equipmentData = [];

    public List<EquipmentData> Equipments => _equipmentData;
}
