using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The bar of quick slots: a tap uses what lies in one.</summary>
public sealed class META_UI_FastSlotsWindow : Follower<FastSlots>
{
    public SceneEvent<WorldUnit?> OnInitEvent = new();

    /// <summary>Somebody has tapped; whether the thing could be used, it says itself.</summary>
    public SceneEvent OnItemUseEvent = new();
    ScrollView _scrollView = null!;
    FastSlotsSO _fastSlotsSO = null!;
    ItemUseBaseSO _useItemSO = null!;

    [NonSerialized] Equipment? _equipment;
    [NonSerialized] Storage? _bag;
    [NonSerialized] Link<WorldUnit> _worldUnit;

    /// <summary>The kinds of things of which some have come into the bag or left it.</summary>
    [NonSerialized] readonly HashSet<string> _moved = [];

    public void Init(Structure? data)
    {
        Follow(null);
        _worldUnit = data?.Get(StructureKey.WORLD_UNIT) as WorldUnit;
        (_equipment, _bag) = (_worldUnit.Value?.Equipment, _worldUnit.Value?.Equipment?.Storage);
        var slots = FastSlots.Get(_fastSlotsSO);
        FitSlots(slots);
        Follow(slots);
        OnInitEvent.Invoke(_worldUnit.Value);
    }

    public void UpdateInfo() => _scrollView.CreateNodes(Followed?.Items ?? [], OnFastSlotCallback);

    public void OnFastSlotCallback(object? data)
    {
        if (data is FastSlot { ItemContainer: { } stack })
            UseItem(stack);
    }

    /// <summary>Taps a slot by its number, from 1 on.</summary>
    public void UseSlot(int number) => Followed?.Items.ElementAtOrDefault(number - 1)?.Use();

    public void UseItem(ItemContainer stack)
    {
        var data = new Structure();
        data.Set(StructureKey.UNIT, _worldUnit.Value?.Unit);
        data.Set(StructureKey.ITEM_CONTAINER, stack);
        data.Set(StructureKey.ITEM_USE_TYPE, ItemUseType.SELF_USE);
        if (_useItemSO.CanUse(data))
            _useItemSO.Use(data);
        OnItemUseEvent.Invoke();
    }

    protected override void OnEnable()
    {
        if (Followed is null)
            return;
        FitSlots(Followed);
        base.OnEnable();
        UpdateInfo();
    }

    protected override void Listen(FastSlots slots)
    {
        slots.OnChangeEvent += Tell;
        _equipment?.OnEquipmentChangeEvent += FitSlots;
        _bag?.OnItemChange += Note;
        _bag?.OnStorageUpdate += FillSlots;
    }

    protected override void Leave(FastSlots slots)
    {
        slots.OnChangeEvent -= Tell;
        _equipment?.OnEquipmentChangeEvent -= FitSlots;
        _bag?.OnItemChange -= Note;
        _bag?.OnStorageUpdate -= FillSlots;
    }

    void Tell(FastSlots fastSlots) => UpdateInfo();
    void FitSlots(Equipment equipment) => Followed?.Fit(equipment);

    /// <summary>The bag does the same, but perhaps nobody has opened it yet.</summary>
    void FitSlots(FastSlots slots)
    {
        if (_equipment is not null)
            slots.Fit(_equipment);
    }

    void Note(ItemContainer stack) => _moved.Add(stack.SOID);

    /// <summary>A slot that the player has cleared stays free until there are more or fewer of what lay in it.</summary>
    void FillSlots()
    {
        Followed?.Fill(_fastSlotsSO.Items.FindAll(itemSO => _moved.Contains(itemSO.ID)), _bag!);
        _moved.Clear();
    }
}

/// <summary>One of them.</summary>
public sealed class META_UI_FastSlotNode : Follower<FastSlot>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyTrueEvent = new();
    public SceneEvent OnEmptyFalseEvent = new();
    public SceneEvent OnChangeEvent = new();
    public SceneEvent OnUseEvent = new();
    Image _image_Icon = null!;
    LocalizationText _text_Amount = null!;

    [NonSerialized] Storage? _storage;

    public void Init(object? data)
    {
        (data as FastSlot)?.CheckItem();
        Follow(data as FastSlot);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (Followed is null or { IsEmpty: true })
            return;
        _image_Icon.Sprite = Followed.ItemContainer?.ItemSO?.Icon;
        _text_Amount.Set(0, Followed.ItemContainer is { } stack ? $"{stack.Amount}" : "", false);
    }

    public void CheckIsEmpty() => (Followed is null or { IsEmpty: true } ? OnEmptyTrueEvent : OnEmptyFalseEvent).Invoke();

    public void OnSelectButtonClick()
    {
        if (Followed is { IsEmpty: false } slot)
            slot.Use();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Followed is not null)
            Check();
    }

    /// <summary>Its thing can also be used up, sold or dropped elsewhere.</summary>
    protected override void Listen(FastSlot slot)
    {
        _storage = slot.Storage;
        slot.OnChangeEvent += TellChange;
        slot.OnUseEvent += TellUse;
        _storage?.OnStorageUpdate += Check;
    }

    protected override void Leave(FastSlot slot)
    {
        slot.OnChangeEvent -= TellChange;
        slot.OnUseEvent -= TellUse;
        _storage?.OnStorageUpdate -= Check;
    }

    void Check()
    {
        Followed!.CheckItem();
        OnChangeEvent.Invoke();
    }

    void TellChange(FastSlot slot)
    {
        Follow(slot);
        OnChangeEvent.Invoke();
    }

    void TellUse(FastSlot fastSlot) => OnUseEvent.Invoke();
}
