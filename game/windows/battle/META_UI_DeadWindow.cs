using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Says what falling costs here, and takes it. Whoever gets up again instead pays nothing.</summary>
public sealed class META_UI_DeadWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnDeathLogicCompleteEvent = new();
    public SceneEvent OnResetEvent = new();
    public SceneEvent OnResurectEvent = new();
    LocalizationText _text_inventoryLogic = null!;
    LocalizationText _text_equipmentLogic = null!;
    List<InventoryDeathLogicDyct> _inventoryLogicDyct = [];
    List<EquipmentDeathLogicDyct> _equipmentLogicDyct = [];

    /// <summary>Things with one of these are lost in spite of their defence.</summary>
    List<PropertySO> _excludePropertysSO = [];

    [NonSerialized] InventoryDeathLogicDyct? _inventoryDict;
    [NonSerialized] EquipmentDeathLogicDyct? _equipmentDict;
    [NonSerialized] Unit? _unit;

    /// <summary>It is paid once for each fall.</summary>
    [NonSerialized] bool _isDue;

    public void Init(Structure? data)
    {
        _unit = Units.Instance.CurrentUnit;
        _inventoryDict = InventoryDeathLogicDyct.Find(_inventoryLogicDyct);
        _equipmentDict = EquipmentDeathLogicDyct.Find(_equipmentLogicDyct);
        _isDue = true;
        if (data?.Contain(StructureKey.PROLOGUE) == true)
            Resurect();
        else
            OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_inventoryDict is not null)
            _text_inventoryLogic.Set(0, _inventoryDict.description.Text, false);
        if (_equipmentDict is not null)
            _text_equipmentLogic.Set(0, _equipmentDict.description.Text, false);
    }

    public void DeathLogicInvoke()
    {
        if (!_isDue)
            return;
        _isDue = false;
        InventoryDeathLogic();
        EquipmentLogic();
        OnDeathLogicCompleteEvent.Invoke();
    }

    public void InventoryDeathLogic()
    {
        if (_unit is null || PlayerDeathLogic.Inventory == PlayerInventoryDeathLogic.NO_DROP)
            return;
        foreach (var stack in _unit.Storage.Items)
            if ((PlayerDeathLogic.Inventory == PlayerInventoryDeathLogic.FULL_DROP || GameRandom.IsChance(0.5f)) && IsLost(stack))
                _unit.Storage.Subtract(stack);
    }

    public void EquipmentLogic()
    {
        if (_unit is null || PlayerDeathLogic.Equipment == PlayerEquipmentDeathLogic.NOTHING)
            return;
        foreach (var slot in _unit.Equipment)
            if (slot.Worn is { } worn)
                Suffer(slot, worn);
        // What is broken or gone no longer counts for its bearer.
        _unit.Equipment.Recalculate();
        _unit.Recalculate(true);
    }

    public bool HasDeathDefence(ItemContainer stack) =>
        stack.Stats.GetBaseValue(BaseParameterType.DEATH_DEFENCE) > 0 && !stack.HasOneOfPropertys(_excludePropertysSO);

    /// <summary>Takes a charge. True where there was none left, and the thing is lost.</summary>
    public bool SaveFromDeathDefence(ItemContainer stack)
    {
        if (stack.Stats.GetCurrent(BaseParameterType.DEATH_DEFENCE) is not { } charges)
            return false;
        var before = charges.Value;
        charges.Value = before - 1;
        return before <= 0;
    }

    public void OnResurectButtonClick() => Resurect();
    public void OnResetButtonClick() => OnResetEvent.Invoke();

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());

    bool IsLost(ItemContainer stack) => !HasDeathDefence(stack) || SaveFromDeathDefence(stack);

    void Suffer(EquipmentSlot slot, ItemContainer stack)
    {
        switch (PlayerDeathLogic.Equipment)
        {
            case PlayerEquipmentDeathLogic.BROKE_FULL:
                stack.Item.BrokeDurability(stack.Item.CurrentDurability);
                break;
            case PlayerEquipmentDeathLogic.BROKE_HALF:
                stack.Item.BrokeDurability(stack.Item.CurrentDurability / 2);
                break;
            case PlayerEquipmentDeathLogic.FULL_DROP:
            case PlayerEquipmentDeathLogic.RANDOM_DROP when GameRandom.IsChance(0.5f):
                if (IsLost(stack))
                    slot.Unset(silent: true);
                break;
        }
    }

    void Resurect()
    {
        if (_unit is null)
            return;
        _isDue = false;
        Resurrection.Raise(_unit, withEnergy: true);
        OnResurectEvent.Invoke();
    }
}
