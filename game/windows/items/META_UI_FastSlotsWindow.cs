using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>The bar of quick slots: a tap uses what lies in one.</summary>
public sealed class META_UI_FastSlotsWindow : SceneComponent
{
    public SceneEvent<WorldUnit?> OnInitEvent = new();

    /// <summary>Somebody has tapped; whether the thing could be used, it says itself.</summary>
    public SceneEvent OnItemUseEvent = new();
    ScrollView _scrollView = null!;
    FastSlotsSO _fastSlotsSO = null!;
    ItemUseBaseSO _useItemSO = null!;

    [NonSerialized] FastSlots? _fastSlots;
    [NonSerialized] Equipment? _equipment;
    [NonSerialized] Storage? _bag;
    [NonSerialized] Link<WorldUnit> _worldUnit;

    /// <summary>The kinds of things of which some have come into the bag or left it.</summary>
    [NonSerialized] readonly HashSet<string> _moved = [];

    public void Init(Structure? data)
    {
        Leave();
        _worldUnit = data?.Get(StructureKey.WORLD_UNIT) as WorldUnit;
        _fastSlots = FastSlots.Get(_fastSlotsSO);
        (_equipment, _bag) = (_worldUnit.Value?.Equipment, _worldUnit.Value?.Equipment?.Storage);
        FitSlots();
        Listen();
        OnInitEvent.Invoke(_worldUnit.Value);
    }

    public void UpdateInfo() => _scrollView.CreateNodes(_fastSlots?.Items ?? [], OnFastSlotCallback);

    public void OnFastSlotCallback(object? data)
    {
        if (data is FastSlot { ItemContainer: { } stack })
            UseItem(stack);
    }

    /// <summary>Taps a slot by its number, from 1 on.</summary>
    public void UseSlot(int number) => _fastSlots?.Items.ElementAtOrDefault(number - 1)?.Use();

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
        if (_fastSlots is null)
            return;
        FitSlots();
        Listen();
        UpdateInfo();
    }

    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        if (!IsLive)
            return;
        if (_fastSlots is not null)
            _fastSlots.OnChangeEvent += Tell;
        if (_equipment is not null)
            _equipment.OnEquipmentChangeEvent += FitSlots;
        if (_bag is null)
            return;
        _bag.OnItemChange += Note;
        _bag.OnStorageUpdate += FillSlots;
    }

    void Leave()
    {
        if (_fastSlots is not null)
            _fastSlots.OnChangeEvent -= Tell;
        if (_equipment is not null)
            _equipment.OnEquipmentChangeEvent -= FitSlots;
        if (_bag is null)
            return;
        _bag.OnItemChange -= Note;
        _bag.OnStorageUpdate -= FillSlots;
    }

    void Tell(FastSlots fastSlots) => UpdateInfo();
    void FitSlots(Equipment equipment) => FitSlots();

    /// <summary>The bag does the same, but perhaps nobody has opened it yet.</summary>
    void FitSlots()
    {
        if (_equipment is not null)
            _fastSlots?.Fit(_equipment);
    }

    void Note(ItemContainer stack) => _moved.Add(stack.SOID);

    /// <summary>A slot that the player has cleared stays free until there are more or fewer of what lay in it.</summary>
    void FillSlots()
    {
        _fastSlots?.Fill(_fastSlotsSO.Items.FindAll(itemSO => _moved.Contains(itemSO.ID)), _bag!);
        _moved.Clear();
    }
}

/// <summary>One of them.</summary>
public sealed class META_UI_FastSlotNode : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEmptyTrueEvent = new();
    public SceneEvent OnEmptyFalseEvent = new();
    public SceneEvent OnChangeEvent = new();
    public SceneEvent OnUseEvent = new();
    Image _image_Icon = null!;
    LocalizationText _text_Amount = null!;

    [NonSerialized] FastSlot? _fastSlot;
    [NonSerialized] Storage? _storage;

    public void Init(object? data)
    {
        Leave();
        _fastSlot = data as FastSlot;
        _fastSlot?.CheckItem();
        Listen();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_fastSlot is null or { IsEmpty: true })
            return;
        var stack = _fastSlot.ItemContainer;
        _image_Icon.Sprite = stack?.ItemSO?.Icon;
        _text_Amount.Set(0, stack is null ? "" : $"{stack.Amount}", false);
    }

    public void CheckIsEmpty() => (_fastSlot is null or { IsEmpty: true } ? OnEmptyTrueEvent : OnEmptyFalseEvent).Invoke();

    public void OnSelectButtonClick()
    {
        if (_fastSlot is { IsEmpty: false })
            _fastSlot.Use();
    }

    protected override void OnEnable()
    {
        if (_fastSlot is null)
            return;
        Listen();
        Check();
    }

    protected override void OnDisable() => Leave();

    /// <summary>Its thing can also be used up, sold or dropped elsewhere.</summary>
    void Listen()
    {
        Leave();
        if (!IsLive || _fastSlot is null)
            return;
        _storage = _fastSlot.Storage;
        _fastSlot.OnChangeEvent += TellChange;
        _fastSlot.OnUseEvent += TellUse;
        if (_storage is not null)
            _storage.OnStorageUpdate += Check;
    }

    void Leave()
    {
        if (_fastSlot is null)
            return;
        _fastSlot.OnChangeEvent -= TellChange;
        _fastSlot.OnUseEvent -= TellUse;
        if (_storage is not null)
            _storage.OnStorageUpdate -= Check;
    }

    void Check()
    {
        _fastSlot!.CheckItem();
        OnChangeEvent.Invoke();
    }

    void TellChange(FastSlot fastSlot)
    {
        Listen();
        OnChangeEvent.Invoke();
    }

    void TellUse(FastSlot fastSlot) => OnUseEvent.Invoke();
}
