using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Ties a thing in the world, a chest or a stall, to a storage. What no longer fits falls out beside it.</summary>
public sealed class WorldStorage : StartingFollower<Storage>, IStorage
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

    public Storage? Storage => Followed;
    public string ID => _storageSO?.ID ?? _ID;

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
        Follow(storage);
        OnWorldStorageInitEvent.Invoke(this);
    }

    /// <summary>-1 means all of it.</summary>
    public void AddItem(ItemContainer container, float amount) => Storage?.Add(container, amount == -1 ? container.Amount : amount);
    public void AddItem(ItemContainer container) => AddItem(container, -1);
    public void AddItem(ItemSO itemSO, float amount) => Storage?.Add(itemSO, amount);
    public void SubtractItem(ItemContainer container, float amount) => Storage?.Subtract(container, amount == -1 ? container.Amount : amount);
    public void SubtractItem(ItemSO itemSO, float amount) => Storage?.Subtract(itemSO, amount);

    /// <summary>Lays a copy beside the chest. The storage keeps its stack.</summary>
    public void DropItem(ItemContainer container) => DropItem(container, container.Amount);

    public void DropItem(ItemContainer container, float amount) =>
        SpawnWorldItem(new(container, amount), Object.Position, OnWorldItemSpawnedEvent.Invoke);

    public void SpawnWorldItem(ItemContainer container, Vector3 position, Action<WorldItem>? callback) =>
        GameEventsSystem.Trigger(new EVENT_SpawnWorldItem(container, position, callback));

    /// <summary>Empties the storage onto the ground; what finds no place there stays in it.</summary>
    public void DropItems()
    {
        foreach (var item in Storage?.Items ?? [])
            Drop(item);
        // The stacks have left without a word.
        if (Storage?.Count == 0)
            Storage.Clear();
    }

    public void InvokeStorageItemsListEvent() => OnStorateItemsListEvent.Invoke([.. Storage?.Items ?? []]);

    protected override void Begin()
    {
        if (_storageSO is not null)
            Init(_storageSO);
        else
            Init(_ID, _maxStack, _register);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        PlayerData.OnSaveReplaced += BindAnew;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        PlayerData.OnSaveReplaced -= BindAnew;
    }

    /// <summary>Another save has a chest of its own under the same ID.</summary>
    void BindAnew()
    {
        if (Storage is not { } old)
            return;
        if (old.ID == _storageSO?.ID || old.ID == _ID)
            Init(old.ID, old.BaseStack, _storageSO?.Register ?? _register);
        else if (Storage.Get(old.ID) is { } known)
            Init(known);
    }

    protected override void Listen(Storage storage)
    {
        storage.OnItemDropFromInventory += Drop;
        storage.OnItemAdd += TellAdded;
        storage.OnItemSubtract += TellSubtracted;
        storage.OnStorageUpdate += TellChange;
    }

    protected override void Leave(Storage storage)
    {
        storage.OnItemDropFromInventory -= Drop;
        storage.OnItemAdd -= TellAdded;
        storage.OnItemSubtract -= TellSubtracted;
        storage.OnStorageUpdate -= TellChange;
    }

    /// <summary>The stack leaves the storage once it lies in the world, or it would be there twice.</summary>
    void Drop(ItemContainer container)
    {
        var storage = Storage!;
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
