using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Says what falling costs here, and takes it. Whoever gets up again instead pays nothing.</summary>
public sealed class META_UI_DeadWindow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnDeathLogicCompleteEvent = new();

    /// <summary>The player chose to go on, and something was lost. It stands in the list until <see cref="GoOn"/>.</summary>
    public SceneEvent OnLossEvent = new();
    public SceneEvent OnLeaveEvent = new();
    public SceneEvent OnResetEvent = new();
    public SceneEvent OnResurectEvent = new();
    LocalizationText _text_inventoryLogic = null!;
    LocalizationText _text_equipmentLogic = null!;
    ScrollView? _scrollView_Lost;
    List<InventoryDeathLogicDyct> _inventoryLogicDyct = [];
    List<EquipmentDeathLogicDyct> _equipmentLogicDyct = [];

    /// <summary>Things with one of these are lost in spite of their defence.</summary>
    List<PropertySO> _excludePropertysSO = [];

    [NonSerialized] InventoryDeathLogicDyct? _inventoryDict;
    [NonSerialized] EquipmentDeathLogicDyct? _equipmentDict;
    [NonSerialized] Unit? _unit;
    [NonSerialized] readonly List<ItemContainer> _lost = [];
    [NonSerialized] SceneEvent? _way;

    /// <summary>It is paid once for each fall.</summary>
    [NonSerialized] bool _isDue;

    public void Init(Structure? data)
    {
        _unit = Units.Instance.CurrentUnit;
        _lost.Clear();
        _isDue = true;
        PlayerDeathLogic.Fall(_unit);
        _inventoryDict = InventoryDeathLogicDyct.Find(_inventoryLogicDyct);
        _equipmentDict = EquipmentDeathLogicDyct.Find(_equipmentLogicDyct);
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

    /// <summary>Pays, and leaves the place.</summary>
    public void Leave() => Choose(OnLeaveEvent);

    /// <summary>Pays, and begins anew here.</summary>
    public void BeginAnew() => Choose(OnResetEvent);

    /// <summary>On the chosen way, as good as new.</summary>
    public void GoOn()
    {
        Resurect();
        _way?.Invoke();
    }

    public void DeathLogicInvoke()
    {
        if (!_isDue)
            return;
        _isDue = false;
        InventoryDeathLogic();
        EquipmentLogic();
        PlayerDeathLogic.Settle();
        OnDeathLogicCompleteEvent.Invoke();
    }

    public void InventoryDeathLogic()
    {
        if (_unit is not null)
            _lost.AddRange(FallCost.TakeFromBag(_unit, _excludePropertysSO));
    }

    public void EquipmentLogic()
    {
        if (_unit is not null)
            _lost.AddRange(FallCost.TakeFromGear(_unit, _excludePropertysSO));
    }

    public bool HasDeathDefence(ItemContainer stack) => FallCost.HasDefence(stack, _excludePropertysSO);

    /// <summary>Takes a charge. True where there was none left, and the thing is lost.</summary>
    public bool SaveFromDeathDefence(ItemContainer stack) => FallCost.SpendDefence(stack);

    public void OnResurectButtonClick() => Resurect();
    public void OnResetButtonClick() => OnResetEvent.Invoke();

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());

    void Choose(SceneEvent way)
    {
        _way = way;
        DeathLogicInvoke();
        if (_lost.Count == 0)
        {
            GoOn();
            return;
        }
        _scrollView_Lost?.CreateNodes(_lost.ConvertAll(stack => new RewardData(stack.ItemSO, stack.ItemSO?.Icon, stack.Amount, stack)), null);
        OnLossEvent.Invoke();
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
