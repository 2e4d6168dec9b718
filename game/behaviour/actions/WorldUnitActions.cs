namespace GAME.BEHAVIOUR.TREE;

/// <summary>Ends the life of the unit's body, at once or after so many seconds.</summary>
public sealed class ACTION_WORLDUNIT_Dispose : InstantAction
{
    public enum DisposeUnitType { STANDART, WITH_DELAY }

    DisposeUnitType _disposeUnitType;
    StatsGetter _disposeTimeGetter = new();

    public override string Title => "Dispose world unit";

    protected override void Act()
    {
        if (_disposeUnitType == DisposeUnitType.STANDART)
            Unit?.Dispose();
        else
            Unit?.Dispose(_disposeTimeGetter.GetValue(Unit));
    }
}

/// <summary>Dresses the unit in other looks of its kind, or in none.</summary>
public sealed class ACTION_WORLDUNIT_SetVisual : InstantAction
{
    SetUnsetType _setUnsetType;
    int _index;

    public override string Title => $"{_setUnsetType} visual";

    protected override void Act()
    {
        if (_setUnsetType == SetUnsetType.UNSET)
            Unit?.UnsetVisual();
        else
            Unit?.SetVisual(_index);
    }
}

/// <summary>Base of the actions that test what the unit wears in a slot.</summary>
public abstract class SlotTestAction : TestAction
{
    protected EquipmentSlotSO _equipmentSlotSO = null!;

    protected ItemContainer? Worn => Unit?.Equipment?.GetWorn(_equipmentSlotSO);
}

/// <summary>Asks whether the unit wears nothing in a slot.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlotEmpty : SlotTestAction
{
    bool _reverse;

    public override string Title => $"Is {_equipmentSlotSO?.ID} {(_reverse ? "not" : "")} empty";
    protected override bool Test() => Worn is null != _reverse;
}

/// <summary>Asks whether what the unit wears in a slot isn't worn out. An empty slot fails either way.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlotIsUsable : SlotTestAction
{
    bool _reverse;
    ModeType _modeType;

    public override string Title => $"Is {_equipmentSlotSO?.ID} {(_reverse ? "not" : "")} usable";

    public override void Init(Structure data)
    {
        base.Init(data);
        if (_modeType == ModeType.DEBUG && Unit?.Equipment?.Has(_equipmentSlotSO) != true)
            GameLog.LogError($"Equip slot on {Unit?.UnitSO?.ID} - {_equipmentSlotSO.ID} - not found!");
    }

    protected override bool Test() => Worn is { } worn && worn.Item.isUsable() != _reverse;
}

/// <summary>Asks whether what the unit wears in a slot has a property.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlot_ItemHasProperty : SlotTestAction
{
    PropertySO _propertySO = null!;

    public override string Title => $"Equiped {_equipmentSlotSO?.ID} item has property {_propertySO?.ID}";
    protected override bool Test() => Worn?.HasProperty(_propertySO) == true;
}

/// <summary>Asks whether something with a property lies in each of several slots.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlot_HasSameProperty : TestAction
{
    List<EquipmentSlotSO> _equipmentSlotsSO = [];
    PropertySO _propertySO = null!;

    public override string Title => $"All equiped slots item has property {_propertySO?.ID}";
    protected override bool Test() => _equipmentSlotsSO.TrueForAll(slotSO => Unit?.Equipment?.GetWorn(slotSO)?.HasProperty(_propertySO) == true);
}

/// <summary>Asks in every tick whether so much lies in a slot. An empty one fails either way.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlot_ItemAmount_Compare : SlotTestAction
{
    ComparsionType _comparsionType;
    StatsGetter _valueMinGetter = new();
    StatsGetter _valueMaxGetter = new();
    bool _reverse;

    public override string Title => $"Equip slot: {_equipmentSlotSO?.ID} compare {_comparsionType}";
    public override BehaviourState OnUpdate() => Result(Test());

    protected override bool Test() => Worn is { } worn
        && MathUtils.CompareValues(_comparsionType, worn.Amount, _valueMinGetter.GetValue(Unit), _valueMaxGetter.GetValue(Unit)) != _reverse;
}

/// <summary>Reckons with how much lies in a slot, down to 0. An empty one fails.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlot_ItemAmount_Change : SlotTestAction
{
    MathOperationType _mathOperationType;
    StatsGetter _valueGetter = new();

    public override string Title => $"Equip slot: {_equipmentSlotSO?.ID} item {_mathOperationType}";

    protected override bool Test()
    {
        if (Worn is not { } worn)
            return false;
        worn.Amount = Utils.GetRoundedFloat(MathUtils.MathOperation(_mathOperationType, worn.Amount, _valueGetter.GetValue(Unit)));
        return true;
    }
}

/// <summary>Puts a copy of what lies in one slot into another.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlot_CopyFrom : InstantAction
{
    EquipmentSlotSO _setEquipmentSlotSO = null!;
    EquipmentSlotSO _getEquipmentSlotSO = null!;
    float _amount = 1;

    public override string Title => $"Copy item from {_getEquipmentSlotSO?.ID} to {_setEquipmentSlotSO?.ID}";

    protected override void Act()
    {
        if (Unit?.Equipment is { } equipment && equipment.GetWorn(_getEquipmentSlotSO) is { } source)
            equipment.Get(_setEquipmentSlotSO)?.Set(new(source, _amount), silent: false);
    }
}

/// <summary>Fills one slot up from another: a magazine from the cartridges. It succeeds also if there was nothing to fill.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlot_ExchangeAmount : TestAction
{
    EquipmentSlotSO _fromEquipmentSlotSO = null!;
    EquipmentSlotSO _toEquipmentSlotSO = null!;

    /// <summary>How much the slot holds.</summary>
    StatsGetter _amountMaxGetter = new();

    public override string Title => $"Exchange amount from {_fromEquipmentSlotSO?.ID} to {_toEquipmentSlotSO?.ID}";

    protected override bool Test()
    {
        var most = _amountMaxGetter.GetValue(Unit);
        if (Unit?.Equipment is not { } equipment || equipment.GetWorn(_fromEquipmentSlotSO) is not { } source || most == 0 || equipment.Get(_toEquipmentSlotSO) is not { } reciever)
            return false;
        var held = reciever.Worn;
        if (held is not null && !held.isEqual(source))
            return false;
        var moved = Math.Min(source.Amount, most - (held?.Amount ?? 0));
        if (moved <= 0 || EquipmentItemSO.GetByItemSO(source.ItemSO)?.CanEquip(_toEquipmentSlotSO) != true)
            return true;
        var filled = new ItemContainer(source, (held?.Amount ?? 0) + moved);
        source.Subtract(moved);
        reciever.Set(filled, silent: false);
        if (source.Amount == 0)
            equipment.Get(_fromEquipmentSlotSO)!.Unset(silent: false);
        return true;
    }
}

/// <summary>Fills a slot up from the unit's bag: with more of what lies in it, or with the first thing that belongs there. It fails if the slot stays empty.</summary>
public sealed class ACTION_WORLDUNIT_EquipedSlot_FillFromStorage : SlotTestAction
{
    /// <summary>How much the slot holds.</summary>
    StatsGetter _amountMaxGetter = new();

    public override string Title => $"Fill {_equipmentSlotSO?.ID} from storage";

    protected override bool Test()
    {
        if (Unit?.Equipment is not { } equipment || equipment.Get(_equipmentSlotSO) is not { } slot)
            return false;
        var most = _amountMaxGetter.GetValue(Unit);
        while (most - (slot.Worn?.Amount ?? 0) is > 0 and var room && equipment.Storage.GetFirstByFilter(stack => Fits(stack, slot.Worn)) is { } source)
        {
            var moved = Math.Min(source.Amount, room);
            var incoming = new ItemContainer(source, moved);
            equipment.Storage.Subtract(source, moved);
            if (slot.Worn is { } worn)
                worn._Add(moved);
            else
                slot.Set(incoming, silent: false);
        }
        return slot.Worn is not null;
    }

    bool Fits(ItemContainer stack, ItemContainer? worn) =>
        worn?.IsTwin(stack) ?? EquipmentItemSO.GetByItemSO(stack.ItemSO)?.CanEquip(_equipmentSlotSO) == true;
}

/// <summary>Waits until something about the unit's equipment changes.</summary>
public sealed class ACTION_WORLDUNIT_OnEquipmentChange : BehaviourActionSO
{
    [NonSerialized] BehaviourState _state;

    public override string Title => "On equipment change";

    public override void Init(Structure data)
    {
        base.Init(data);
        if (Unit?.Equipment is not { } equipment)
            return;
        equipment.OnEquipmentChangeEvent += Hear;
        Life.OnEnd(() => equipment.OnEquipmentChangeEvent -= Hear);
    }

    public override void OnStart() => _state = BehaviourState.Running;
    public override BehaviourState OnUpdate() => _state;

    void Hear(Equipment equipment) => _state = BehaviourState.Success;
}

/// <summary>Waits until something is put into one of several slots, or taken out.</summary>
public sealed class ACTION_WORLDUNIT_OnEquipmentSlotChange : BehaviourActionSO
{
    List<EquipmentSlotSO> _equipmentSlotSO = [];

    [NonSerialized] BehaviourState _state;

    public override string Title => "On equipment slot change";

    public override void Init(Structure data)
    {
        base.Init(data);
        foreach (var slotSO in _equipmentSlotSO)
        {
            if (Unit?.Equipment?.Get(slotSO) is not { } slot)
                continue;
            slot.OnChangeEvent += Hear;
            Life.OnEnd(() => slot.OnChangeEvent -= Hear);
        }
    }

    public override void OnStart() => _state = BehaviourState.Running;
    public override BehaviourState OnUpdate() => _state;

    void Hear(EquipmentSlot slot) => _state = BehaviourState.Success;
}
