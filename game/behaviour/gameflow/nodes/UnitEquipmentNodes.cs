namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Puts something on somebody, or takes it off. What the player's character loses by it is theirs to keep.</summary>
public sealed class GB_Node_UNITS_EquipUnequipItem : WorldUnitNode
{
    SetUnsetType _setUnsetType;
    EquipmentSlotSO _equipmentSlotSO = null!;
    GeneratedItemContainer? _generatedItem;

    public override string Title => $"{_setUnsetType} {_equipmentSlotSO?.ID} with {_generatedItem?.ItemSO?.ID}";

    protected override bool Act(WorldUnit worldUnit)
    {
        if (worldUnit.Equipment?.Get(_equipmentSlotSO) is not { } slot)
        {
            GameLog.Log($"GB_Node_UNITS_EquipUnequipItem: unit dont hase equipment slot {_equipmentSlotSO.ID}");
            return false;
        }
        var removed = _setUnsetType == SetUnsetType.SET ? slot.Set(_generatedItem?.Generate(), silent: false) : slot.Unset(silent: false);
        if (removed is not null && worldUnit.Unit == Units.Instance.CurrentUnit)
            MetaGameManager.MetaData.AddRewardToStorage(removed);
        return true;
    }
}

/// <summary>Puts what somebody wears in a slot on the blackboard.</summary>
public sealed class GB_Node_UNITS_EQUIPMENT_EquipedItemToParameter : GameBehaviourNodeSO
{
    string _unitSavedID = "WORLD_UNIT_1";
    EquipmentSlotSO _equipmentSlotSO = null!;

    /// <summary>As it is, it takes the place of the unit.</summary>
    string _itemSaveID = "WORLD_UNIT_1";

    public override string Title => $"Equiped {_equipmentSlotSO?.ID} item to parameter";

    public override void Execute()
    {
        if (Find<WorldUnit>(_unitSavedID) is not { } worldUnit)
            return;
        Data.Set(_itemSaveID, worldUnit.Equipment?.Get(_equipmentSlotSO)?.ItemContainer);
        ExecuteNext();
    }
}

/// <summary>Goes on when somebody wears something in a slot, or when they don't.</summary>
public sealed class GB_Node_UNITS_EQUIPMENT_WorldUnitEquipmentIsEmpty : WorldUnitNode
{
    EquipmentSlotSO _equipmentSlotSO = null!;

    /// <summary>Asks for an empty slot.</summary>
    bool _reverse;

    public override string Title => $"Is world unit equipment slot {_equipmentSlotSO?.ID} {(_reverse ? "" : "NOT")} empty?";

    protected override bool Act(WorldUnit worldUnit) => worldUnit.Equipment?.GetWorn(_equipmentSlotSO) is not null != _reverse;
}
