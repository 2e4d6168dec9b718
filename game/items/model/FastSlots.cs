namespace GAME.ITEMS.MODEL;

/// <summary>Names a bar of quick slots.</summary>
public sealed class FastSlotsSO : BaseSO
{
    /// <summary>What goes into a free slot by itself, as long as it lies in none: the first into the first, if that is free.</summary>
    List<ItemSO> _items = [];

    public List<ItemSO> Items => _items;

    public static FastSlotsSO? Get(string ID) => GameResources.GetData<FastSlotsSO>(ID);
}

/// <summary>A bar of slots, each of which points at a stack in some storage.</summary>
[Serializable]
public sealed class FastSlots
{
    [field: NonSerialized] public event Action<FastSlot>? OnAddSlotEvent;
    [field: NonSerialized] public event Action<FastSlots>? OnChangeEvent;
    [field: NonSerialized] public event Action<FastSlots>? OnClearEvent;

    public string ID;
    readonly List<FastSlot> _items = [];

    FastSlots(string ID) => this.ID = ID;

    public List<FastSlot> Items => _items;

    /// <summary>The bar of the loaded save, made at the first question for it.</summary>
    public static FastSlots Get(FastSlotsSO fastSlotsSO)
    {
        if (GameServices.Get<FastSlots>(fastSlotsSO.ID) is { } known)
            return known;
        var created = new FastSlots(fastSlotsSO.ID);
        GameServices.Register(created, created.ID);
        return created;
    }

    public void AddSlots(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var slot = new FastSlot();
            _items.Add(slot);
            OnAddSlotEvent?.Invoke(slot);
        }
        OnChangeEvent?.Invoke(this);
    }

    /// <summary>As many slots as what is worn has room for. Another number empties them all, and fills them anew.</summary>
    public void Fit(Equipment equipment)
    {
        var count = Math.Max(0, ENGINE.Maths.ToInt(equipment.Stats.GetBaseValue(BaseParameterType.FAST_SLOT)));
        if (count == _items.Count)
            return;
        Clear();
        AddSlots(count);
        Fill(FastSlotsSO.Get(ID)?.Items ?? [], equipment.Storage);
    }

    /// <summary>Points free slots at those of the things that lie in the storage and in no slot yet. Each has a place of its own, so that it is found there again.</summary>
    public void Fill(List<ItemSO> things, Storage storage)
    {
        var places = FastSlotsSO.Get(ID)?.Items ?? [];
        foreach (var itemSO in things)
            if (!_items.Exists(slot => slot.ItemContainer?.SOID == itemSO.ID) && storage.GetFirstByFilter(stack => stack.SOID == itemSO.ID) is { } stack)
                (_items.ElementAtOrDefault(places.IndexOf(itemSO)) is { IsEmpty: true } own ? own : _items.Find(slot => slot.IsEmpty))?.Set(stack);
    }

    public void Clear()
    {
        _items.Clear();
        OnClearEvent?.Invoke(this);
        OnChangeEvent?.Invoke(this);
    }
}

/// <summary>Points at a stack, and is empty once that is gone.</summary>
[Serializable]
public sealed class FastSlot
{
    [field: NonSerialized] public event Action<FastSlot>? OnSetEvent;
    [field: NonSerialized] public event Action<FastSlot>? OnUnsetEvent;
    [field: NonSerialized] public event Action<FastSlot>? OnChangeEvent;

    /// <summary>Somebody wants to use it. Whoever listens does.</summary>
    [field: NonSerialized] public event Action<FastSlot>? OnUseEvent;

    string _storageID = "";
    string _itemContainerID = "";
    [NonSerialized] Storage? _storage;
    [NonSerialized] ItemContainer? _itemContainer;

    /// <summary>Points at nothing; a stack that is gone is only noticed when it is asked for.</summary>
    public bool IsEmpty => _itemContainerID == "" && ItemContainer.IsTotalEmpty(_itemContainer);

    public Storage? Storage
    {
        get
        {
            if (_storage is null && _storageID != "" && (_storage = Storage.Get(_storageID)) is null)
                Unset();
            return _storage;
        }
    }

    public ItemContainer? ItemContainer
    {
        get
        {
            if (_itemContainer is { Storage: not null } || _itemContainerID == "")
                return _itemContainer;
            _itemContainer = Find();
            if (_itemContainer is null && _itemContainerID != "")
                Unset();
            return _itemContainer;
        }
    }

    /// <summary>False for a stack that lies in no storage.</summary>
    public bool Set(ItemContainer itemContainer)
    {
        if (itemContainer.Storage is not { } storage)
            return false;
        (_storageID, _itemContainerID, _storage, _itemContainer) = (storage.ID, itemContainer.ID, storage, itemContainer);
        OnSetEvent?.Invoke(this);
        OnChangeEvent?.Invoke(this);
        return true;
    }

    public void Unset()
    {
        (_storageID, _itemContainerID, _storage, _itemContainer) = ("", "", null, null);
        OnUnsetEvent?.Invoke(this);
        OnChangeEvent?.Invoke(this);
    }

    public void Use()
    {
        OnUseEvent?.Invoke(this);
        OnChangeEvent?.Invoke(this);
    }

    /// <summary>Looks whether the stack is still there.</summary>
    public void CheckItem()
    {
        if (ItemContainer.IsTotalEmpty(ItemContainer))
            (_storage, _itemContainer) = (null, null);
        else if (Find() is not { } found || found != _itemContainer)
            Unset();
    }

    ItemContainer? Find() => Storage?.GetFirstByFilter(stack => stack.ID == _itemContainerID);
}
