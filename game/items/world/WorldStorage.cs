using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Ties a thing in the world, a chest or a stall, to a storage. What no longer fits falls out beside it.</summary>
public sealed class WorldStorage : SelfStarter, IStorage
{
    public SceneEvent<WorldStorage> OnWorldStorageInitEvent = new();
    public SceneEvent<ItemContainer, float> OnItemAddedEvent = new();
    public SceneEvent<ItemContainer, float> OnItemSubtractedEvent = new();
    public SceneEvent<WorldItem> OnWorldItemSpawnedEvent = new();
    public SceneEvent OnWorldStorageChangeEvent = new();
    public SceneEvent<List<object>> OnStorateItemsListEvent = new();
    StorageSO? _storageSO;

    /// <summary>Counts where there is no asset; so do the two below.</summary>
    string _ID = "";
    int _maxStack = int.MaxValue;
    bool _register = true;

    [NonSerialized] Storage? _storage;

    public Storage? Storage => _storage;

    public void Init(StorageSO storageSO)
    {
        _storageSO = storageSO;
        Init(storageSO.ID, storageSO.MaxStack, storageSO.Register);
    }

    public void Init(string ID) => Init(ID == "" ? _ID : ID, _maxStack, _register);
    public void Init(string ID, int maxStack, bool register) => Init(Storage.Get(ID) ?? new Storage(ID, maxStack, register));
    public void Init(IStorage holder) => Init(holder.Storage);

    public void Init(Storage? storage)
    {
        Leave();
        _storage = storage;
        Listen();
        OnWorldStorageInitEvent.Invoke(this);
    }

    /// <summary>-1 means all of it.</summary>
    public void AddItem(ItemContainer container, float amount) => _storage?.Add(container, amount == -1 ? container.Amount : amount);
    public void AddItem(ItemContainer container) => AddItem(container, -1);
    public void AddItem(ItemSO itemSO, float amount) => _storage?.Add(itemSO, amount);
    public void SubtractItem(ItemContainer container, float amount) => _storage?.Subtract(container, amount == -1 ? container.Amount : amount);
    public void SubtractItem(ItemSO itemSO, float amount) => _storage?.Subtract(itemSO, amount);

    /// <summary>Lays a copy beside the chest. The storage keeps its stack.</summary>
    public void DropItem(ItemContainer container) => DropItem(container, container.Amount);

    public void DropItem(ItemContainer container, float amount) =>
        SpawnWorldItem(new(container, amount), Object.Position, OnWorldItemSpawnedEvent.Invoke);

    public void SpawnWorldItem(ItemContainer container, Vector3 position, Action<WorldItem>? callback) =>
        GameEventsSystem.Trigger(new EVENT_SpawnWorldItem(container, position, callback));

    /// <summary>Empties the storage onto the ground; what finds no place there stays in it.</summary>
    public void DropItems()
    {
        foreach (var item in _storage?.Items ?? [])
            Drop(item);
        // The stacks have left without a word.
        if (_storage?.Count == 0)
            _storage.Clear();
    }

    public void InvokeStorageItemsListEvent() => OnStorateItemsListEvent.Invoke([.. _storage?.Items ?? []]);

    protected override void Begin()
    {
        if (_storageSO is not null)
            Init(_storageSO);
        else
            Init(_ID, _maxStack, _register);
    }

    protected override void OnEnable()
    {
        Listen();
        PlayerData.OnSaveReplaced += BindAnew;
    }

    protected override void OnDisable()
    {
        Leave();
        PlayerData.OnSaveReplaced -= BindAnew;
    }

    /// <summary>Another save has a chest of its own under the same ID.</summary>
    void BindAnew()
    {
        if (_storage is not { } old)
            return;
        if (old.ID == _storageSO?.ID || old.ID == _ID)
            Init(old.ID, old.BaseStack, _storageSO?.Register ?? _register);
        else if (Storage.Get(old.ID) is { } known)
            Init(known);
    }

    void Listen()
    {
        Leave();
        if (_storage is null)
            return;
        _storage.OnItemDropFromInventory += Drop;
        _storage.OnItemAdd += TellAdded;
        _storage.OnItemSubtract += TellSubtracted;
        _storage.OnStorageUpdate += TellChange;
    }

    void Leave()
    {
        if (_storage is null)
            return;
        _storage.OnItemDropFromInventory -= Drop;
        _storage.OnItemAdd -= TellAdded;
        _storage.OnItemSubtract -= TellSubtracted;
        _storage.OnStorageUpdate -= TellChange;
    }

    /// <summary>The stack leaves the storage once it lies in the world, or it would be there twice.</summary>
    void Drop(ItemContainer container)
    {
        var storage = _storage!;
        SpawnWorldItem(container.Copy(), Object.Position, item =>
        {
            storage.RemoveExactItemContainer(container);
            OnWorldItemSpawnedEvent.Invoke(item);
        });
    }

    void TellAdded(ItemContainer container, float amount) => OnItemAddedEvent.Invoke(container, amount);
    void TellSubtracted(ItemContainer container, float amount) => OnItemSubtractedEvent.Invoke(container, amount);
    void TellChange() => OnWorldStorageChangeEvent.Invoke();
}
