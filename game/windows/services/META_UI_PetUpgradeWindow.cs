using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;

namespace GAME.WINDOWS;

/// <summary>The pet itself, alive, with what it has learned. It is fed here, and gets something to wear.</summary>
public sealed class META_UI_PetUpgradeWindow : BenchWindow
{
    public SceneEvent<Unit> OnInitEvent = new();
    public SceneEvent<Stats> OnStatsEvent = new();
    public SceneEvent OnItemSelectChangeEvent = new();
    public SceneEvent OnItemSelectTrueEvent = new();
    public SceneEvent OnItemSelectFalseEvent = new();

    /// <summary>For the window in which the player chooses the food.</summary>
    public SceneEvent<Structure> OnItemSelectEvent = new();

    /// <summary>It has learned all that it can, and needs no more food.</summary>
    public SceneEvent<bool> OnGrownEvent = new();

    /// <summary>Goes where the pet stands, with a camera that looks at it.</summary>
    Template _cameraTemplate = null!;

    /// <summary>A body without weight or wishes: there is no ground where the pet stands.</summary>
    WorldUnit? _bodyTemplate;
    LocalizationText? _text_Name;
    LocalizationText? _text_Level;
    LocalizationText? _text_Expirience;
    Image? _icon_FoodIcon;
    LocalizationText? _text_FoodAmount;
    LocalizationText? _text_AddEXP;
    PropertySO _foodPropertySO = null!;

    /// <summary>Said where the bag holds nothing that it eats.</summary>
    LocalizationTextData _noFood = new();

    /// <summary>Far away from everything else.</summary>
    Vector3 _spawnPosition = new(500, 0, 0);

    [NonSerialized] Unit? _petUnit;
    [NonSerialized] Link<WorldUnit> _pet;
    [NonSerialized] Link<SceneObject> _petCamera;
    [NonSerialized] ItemContainer? _foodItemContainer;
    [NonSerialized] float _expAmount;

    public void Init(Structure? data)
    {
        ShowCamera();
        _pet.Value?.DisposeUnit();
        Take(data);
        _foodItemContainer = null;
        _petUnit = Pets.Of(_itemContainer?.ItemSO);
        if (_petUnit is null)
            return;
        // One that runs about in the world keeps its body: here stands its likeness.
        var shown = _petUnit.WorldUnit is null ? _petUnit : new Unit(_petUnit);
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(shown, _spawnPosition, default, body => _pet = body, _bodyTemplate));
        OnInitEvent.Invoke(_petUnit);
    }

    public void OnHide()
    {
        _pet.Value?.DisposeUnit();
        _petCamera.Value?.SetActive(false);
        (_pet, _itemContainer) = (default, null);
    }

    public void UpdateInfo()
    {
        if (_petUnit is not { } pet)
            return;
        var isGrown = Pets.IsGrown(pet);
        _text_Name?.Set(0, pet.UnitSO?.GetName(), false);      // its own is in the language in which it came
        _text_Level?.Set(0, ItemData.TextOf(Maths.ToInt(pet.Stats.GetCurrentResultValue(BaseParameterType.LEVEL))), false);
        _text_Expirience?.Set(0, isGrown ? "-" : $"{ItemData.TextOf(pet.Stats.GetCurrentResultValue(BaseParameterType.EXPIRIENCE))}/{ItemData.TextOf(pet.Stats.GetBaseResultValue(BaseParameterType.EXPIRIENCE))}", false);
        OnStatsEvent.Invoke(pet.Stats);
        OnGrownEvent.Invoke(isGrown);
        if (!HasFood())
        {
            _foodItemContainer = null;
            OnItemSelectFalseEvent.Invoke();
            return;
        }
        var food = _foodItemContainer!;
        _expAmount = food.Stats.GetCurrentResultValue(BaseParameterType.EXPIRIENCE_PET);
        _icon_FoodIcon?.Sprite = food.ItemSO?.Icon;
        _text_AddEXP?.Set(0, ItemData.TextOf(_expAmount), false);
        _text_FoodAmount?.Set(0, ItemData.TextOf(food.Amount), false);
        OnItemSelectTrueEvent.Invoke();
    }

    public void OnAddItemToSelected() =>
        OnItemSelectEvent.Invoke(ItemData.Choice(_unit?.Storage.GetByFilter(stack => stack.HasProperty(_foodPropertySO)) ?? [], OnItemSelectCallback, _noFood.Text));

    public void OnItemSelectCallback(ItemContainer itemContainer)
    {
        _foodItemContainer = itemContainer;
        OnItemSelectChangeEvent.Invoke();
    }

    public void RemoveItemFromSelected()
    {
        _foodItemContainer = null;
        OnItemSelectChangeEvent.Invoke();
    }

    /// <summary>One at a time.</summary>
    public void OnFeedButtonClick()
    {
        if (_petUnit is not null && HasFood() && Pets.Feed(_petUnit, _foodItemContainer!, _expAmount))
            OnItemSelectChangeEvent.Invoke();
    }

    protected override void OnDestroy()
    {
        _pet.Value?.DisposeUnit();
        _petCamera.Value?.Destroy();
    }

    /// <summary>The stack may have been sold or eaten by somebody else.</summary>
    bool HasFood() => _foodItemContainer is { IsEmpty: false } food && _unit?.Storage.Items.Contains(food) == true;

    void ShowCamera()
    {
        if (_petCamera.Value is null)
            _petCamera = _cameraTemplate.Create();
        var camera = _petCamera.Value!;
        camera.Position = _spawnPosition + 2 * Vector3.UnitY - 10 * Vector3.UnitZ;
        camera.SetActive(true);
    }
}

/// <summary>One place on a pet where something can be worn.</summary>
public sealed class META_UI_NODE_PetEquipmentSlotNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyTrueEvent = new();
    public SceneEvent OnEmptyFalseEvent = new();
    public SceneEvent OnChangeEvent = new();

    /// <summary>For the window in which the player chooses what it is to wear.</summary>
    public SceneEvent<Structure> OnShowItemSelectionEvent = new();
    EquipmentSlotSO _equipmentSlotSO = null!;
    PropertySO _petEquipmentPropertySO = null!;
    Image? _icon;

    /// <summary>Said where the bag holds nothing for this place.</summary>
    LocalizationTextData _nothingFits = new();

    [NonSerialized] Unit? _player, _unit;
    [NonSerialized] EquipmentSlot? _equipmentSlot;

    public void Init(Unit pet)
    {
        (_player, _unit, _equipmentSlot) = (Units.Instance.CurrentUnit, pet, pet.Equipment.Get(_equipmentSlotSO));
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_equipmentSlot?.Worn is not { } worn)
        {
            OnEmptyTrueEvent.Invoke();
            return;
        }
        _icon?.Sprite = worn.ItemSO?.Icon;
        OnEmptyFalseEvent.Invoke();
    }

    public void OnSelectButtonClick()
    {
        if (_equipmentSlot is { } slot)
            OnShowItemSelectionEvent.Invoke(ItemData.Choice(
                _player?.Storage.GetByFilter(stack => stack.HasProperty(_petEquipmentPropertySO) && Pets.CanWear(slot, stack)) ?? [], OnItemSelectCallback, _nothingFits.Text));
    }

    public void OnItemSelectCallback(ItemContainer itemContainer)
    {
        if (_unit is not null && _equipmentSlot is not null && _player?.Storage.Items.Contains(itemContainer) == true && Pets.PutOn(_unit, _equipmentSlot, itemContainer))
            OnChangeEvent.Invoke();
    }

    public void OnUnequipButtonClick()
    {
        if (_unit is not null && _equipmentSlot is not null && Pets.TakeOff(_unit, _equipmentSlot))
            OnChangeEvent.Invoke();
    }
}
