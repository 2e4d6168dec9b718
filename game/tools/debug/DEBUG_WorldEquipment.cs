using ENGINE;
using ENGINE.DRAWING;

namespace GAME.DEBUG;

/// <summary>Shows what somebody wears, slot by slot.</summary>
public sealed class DEBUG_WorldEquipment : SceneComponent
{
    public sealed class EquipmentTableRow(EquipmentSlot equipmentSlot, Action<EquipmentSlot> callbackAction)
    {
        public EquipmentSlotSO? equipmentSlotSO = equipmentSlot.EquipmentSlotSO;
        public Sprite? slotIcon = equipmentSlot.EquipmentSlotSO?.Icon;
        public ItemSO? itemSO = equipmentSlot.ItemContainer?.ItemSO;
        public Sprite? itemIcon = equipmentSlot.ItemContainer?.ItemSO?.Icon;
        [NonSerialized] public EquipmentSlot _equipmentSlot = equipmentSlot;
        public Action<EquipmentSlot> _callbackAction = callbackAction;
    }

    public SceneEvent<EquipmentSlot> OnEquipmentSlotSelectEvent = new();
    List<EquipmentTableRow> _equipmentTable = [];
    [NonSerialized] Equipment? _equipment;

    public List<EquipmentTableRow> Table => _equipmentTable;

    public void Init(Equipment equipment)
    {
        _equipment = equipment;
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (_equipment is null)
            return;
        _equipmentTable.Clear();
        foreach (var slot in _equipment.Slots)
            _equipmentTable.Add(new(slot, OnEquipmentSlotSelected));
    }

    /// <summary>The table shows it after the next look.</summary>
    public void AddSlot(EquipmentSlotSO equipmentSlotSO) => _equipment?.AddSlot(equipmentSlotSO, silent: false);

    public void OnEquipmentSlotSelected(EquipmentSlot equipmentSlot) => OnEquipmentSlotSelectEvent.Invoke(equipmentSlot);
}
