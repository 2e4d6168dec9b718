using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>Points a quick slot at something in somebody's bag, or empties it.</summary>
public sealed class Q_Node_FASTSLOTS_AddRemoveItemToFastSlotFromInventory : QuestNodeSO
{
    SetUnsetType _setUnsetType;
    UnitFinder _unitFinder = new();
    FastSlotsSO _fastSlotsSO = null!;
    int _slotIndex;

    /// <summary>For SET.</summary>
    ItemSO? _itemSO;

    public override string Title => $"{_setUnsetType} item {_itemSO?.ID} to fast slot {_slotIndex}";

    public override void Execute()
    {
        if (_unitFinder.GetUnit(create: false, register: false, Data) is not { } unit)
            GameLog.LogError("Q_Node_FASTSLOTS_AddItemToSlotFromInventory: Unit not found!");
        else if (FastSlots.Get(_fastSlotsSO).Items.ElementAtOrDefault(_slotIndex) is not { } slot)
            GameLog.LogError($"Q_Node_FASTSLOTS_AddItemToSlotFromInventory: No slot index {_slotIndex} detected!");
        else if (Act(unit, slot))
            ExecuteNext();
    }

    bool Act(Unit unit, FastSlot slot)
    {
        if (_setUnsetType == SetUnsetType.UNSET)
        {
            slot.Unset();
            return true;
        }
        if (unit.Storage.GetFirstByFilter(stack => stack.SOID == _itemSO?.ID) is { IsEmpty: false } stack)
            return slot.Set(stack);
        GameLog.Log($"Q_Node_FASTSLOTS_AddItemToSlotFromInventory: item {_itemSO?.ID} - not found in inventory!");
        return false;
    }
}

/// <summary>Adds as many quick slots as one of the player's numbers says.</summary>
public sealed class Q_Node_FASTSLOTS_AddSlots : QuestNodeSO
{
    StatsGetter _slotsGetter = new();
    FastSlotsSO _fastSlotsSO = null!;

    public override string Title => $"Add fast slots from {_slotsGetter.BaseParameterSO?.ID}";

    public override void Execute()
    {
        FastSlots.Get(_fastSlotsSO).AddSlots(Maths.ToInt(_slotsGetter.GetValue(Units.Instance.CurrentUnit)));
        ExecuteNext();
    }
}

/// <summary>Takes all quick slots away.</summary>
public sealed class Q_Node_FASTSLOTS_ClearAll : QuestNodeSO
{
    FastSlotsSO _fastSlotsSO = null!;

    public override string Title => "Clear fast slots";

    public override void Execute()
    {
        FastSlots.Get(_fastSlotsSO).Clear();
        ExecuteNext();
    }
}
