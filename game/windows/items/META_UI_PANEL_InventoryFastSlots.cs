using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The quick slots in the bag, as many as what is worn has room for.</summary>
public sealed class META_UI_PANEL_InventoryFastSlots : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;
    FastSlotsSO _fastSlotsSO = null!;

    [NonSerialized] Unit? _unit;
    [NonSerialized] FastSlots? _fastSlots;

    public void Init(Unit? unit)
    {
        Leave();
        (_unit, _fastSlots) = (unit, FastSlots.Get(_fastSlotsSO));
        Listen();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_fastSlots?.Items ?? [], null);

    /// <summary>Another number of slots clears them all.</summary>
    public void Recalculate()
    {
        if (_unit is null || _fastSlots is null)
            return;
        _fastSlots.Fit(_unit.Equipment);
        UpdateInfo();
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        if (_unit is not null)
            _unit.Equipment.OnEquipmentChangeEvent += Recalculate;
    }

    void Leave()
    {
        if (_unit is not null)
            _unit.Equipment.OnEquipmentChangeEvent -= Recalculate;
    }

    void Recalculate(Equipment equipment) => Recalculate();
}

/// <summary>One of them. What is dropped here stays in the bag, and is used from here.</summary>
public sealed class META_UI_NODE_InventoryFastSlot : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnSetEvent = new();
    public SceneEvent OnUnsetEvent = new();
    Image? _image_Icon;
    LocalizationText? _text_Amount;

    /// <summary>What one must be able to do with a thing for it to fit.</summary>
    ItemUseBaseSO _useLogicSO = null!;

    [NonSerialized] FastSlot? _fastSlot;

    public void Init(object? data)
    {
        Leave();
        _fastSlot = data as FastSlot;
        Listen();
        OnInitEvent.Invoke();
        Tell(_fastSlot);
    }

    public void UpdateInfo()
    {
        var stack = _fastSlot?.ItemContainer;
        _image_Icon?.Sprite = stack?.ItemSO?.Icon;
        _text_Amount?.Set(0, stack is null ? "" : ItemData.TextOf(stack.Amount), false);
    }

    public void OnUnsetButtonClick()
    {
        if (_fastSlot is null)
            OnUnsetEvent.Invoke();
        else
            _fastSlot.Unset();
    }

    public void OnCanDrop(Structure? data, Action<bool>? callbackAction) => callbackAction?.Invoke(Fitting(data) is not null);

    /// <summary>What lies elsewhere comes along into the bag: from a chest nobody could use it on the way.</summary>
    public void OnDrop(Structure? data, Action<bool>? callbackAction)
    {
        if (_fastSlot is null || Fitting(data) is not { } stack)
            return;
        // Before it moves, so that no free slot takes it by itself.
        _fastSlot.Set(stack);
        if (Bag is not { } bag || stack.Storage == bag)
            return;
        ItemData.Move(stack, bag);
        if (bag.GetFirstByFilter(item => item.IsTwin(stack)) is { } carried)
            _fastSlot.Set(carried);
        callbackAction?.Invoke(true);
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        if (_fastSlot is not null)
            _fastSlot.OnChangeEvent += Tell;
    }

    void Leave()
    {
        if (_fastSlot is not null)
            _fastSlot.OnChangeEvent -= Tell;
    }

    void Tell(FastSlot? slot) => (slot is null or { IsEmpty: true } ? OnUnsetEvent : OnSetEvent).Invoke();

    static Storage? Bag => Units.Instance.CurrentUnit?.Storage;

    /// <summary>What is worn lies in no storage, so there is nothing to point at.</summary>
    ItemContainer? Fitting(Structure? data) =>
        ItemData.StackOf(data) is { Storage: { } storage, ItemSO: { } itemSO } stack && itemSO.UseLogicSO.Exists(use => BaseSO.IsEqual(use, _useLogicSO))
            && (Bag is not { } bag || storage == bag || ItemData.HasRoom(bag, stack)) ? stack : null;
}
