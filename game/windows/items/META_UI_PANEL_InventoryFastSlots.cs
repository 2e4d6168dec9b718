using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The quick slots in the bag, as many as what is worn has room for.</summary>
public sealed class META_UI_PANEL_InventoryFastSlots : Follower<Equipment>
{
    public SceneEvent OnInitEvent = new();
    ScrollView _scrollView = null!;
    FastSlotsSO _fastSlotsSO = null!;

    [NonSerialized] FastSlots? _fastSlots;

    public void Init(Unit? unit)
    {
        _fastSlots = FastSlots.Get(_fastSlotsSO);
        Follow(unit?.Equipment);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_fastSlots?.Items ?? [], null);

    /// <summary>Another number of slots clears them all.</summary>
    public void Recalculate()
    {
        if (Followed is null || _fastSlots is null)
            return;
        _fastSlots.Fit(Followed);
        UpdateInfo();
    }

    protected override void Listen(Equipment equipment) => equipment.OnEquipmentChangeEvent += Recalculate;
    protected override void Leave(Equipment equipment) => equipment.OnEquipmentChangeEvent -= Recalculate;

    void Recalculate(Equipment equipment) => Recalculate();
}

/// <summary>One of them. What is dropped here stays in the bag, and is used from here.</summary>
public sealed class META_UI_NODE_InventoryFastSlot : Follower<FastSlot>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnSetEvent = new();
    public SceneEvent OnUnsetEvent = new();
    Image? _image_Icon;
    LocalizationText? _text_Amount;

    /// <summary>What one must be able to do with a thing for it to fit.</summary>
    ItemUseBaseSO _useLogicSO = null!;

    FastSlot? Slot => Followed;

    public void Init(object? data)
    {
        Follow(data as FastSlot);
        OnInitEvent.Invoke();
        Tell(Slot);
    }

    public void UpdateInfo()
    {
        _image_Icon?.Sprite = Slot?.ItemContainer?.ItemSO?.Icon;
        _text_Amount?.Set(0, Slot?.ItemContainer is { } stack ? ItemData.TextOf(stack.Amount) : "", false);
    }

    public void OnUnsetButtonClick()
    {
        if (Slot is null)
            OnUnsetEvent.Invoke();
        else
            Slot.Unset();
    }

    public void OnCanDrop(Structure? data, Action<bool>? callbackAction) => callbackAction?.Invoke(Fitting(data) is not null);

    /// <summary>What lies elsewhere comes along into the bag: from a chest nobody could use it on the way.</summary>
    public void OnDrop(Structure? data, Action<bool>? callbackAction)
    {
        if (Slot is null || Fitting(data) is not { } stack)
            return;
        // Before it moves, so that no free slot takes it by itself.
        Slot.Set(stack);
        if (Bag is not { } bag || stack.Storage == bag)
            return;
        ItemData.Move(stack, bag);
        if (bag.GetFirstByFilter(item => item.IsTwin(stack)) is { } carried)
            Slot.Set(carried);
        callbackAction?.Invoke(true);
    }

    protected override void Listen(FastSlot slot) => slot.OnChangeEvent += Tell;
    protected override void Leave(FastSlot slot) => slot.OnChangeEvent -= Tell;

    void Tell(FastSlot? slot) => (slot is null or { IsEmpty: true } ? OnUnsetEvent : OnSetEvent).Invoke();

    static Storage? Bag => Units.Instance.CurrentUnit?.Storage;

    /// <summary>What is worn lies in no storage, so there is nothing to point at.</summary>
    ItemContainer? Fitting(Structure? data) =>
        ItemData.StackOf(data) is { Storage: { } storage, ItemSO: { } itemSO } stack && itemSO.UseLogicSO.Exists(use => BaseSO.IsEqual(use, _useLogicSO))
            && (Bag is not { } bag || storage == bag || ItemData.HasRoom(bag, stack)) ? stack : null;
}
