using ENGINE;
using ENGINE.DRAWING;

namespace GAME.DEBUG;

/// <summary>Shows what lies in a storage, and puts things in and takes them out.</summary>
public sealed class DEBUG_WorldStorage : SceneComponent
{
    public sealed class StorageRaw(ItemContainer itemContainer, Action<ItemContainer> callbackAction)
    {
        public Sprite? icon = itemContainer.ItemSO?.Icon;
        public string name = itemContainer.ItemSO?.Title ?? "";
        public float amount = itemContainer.Amount;
        [NonSerialized] public ItemContainer _itemContainer = itemContainer;
        public Action<ItemContainer> _callbackAction = callbackAction;
    }

    public SceneEvent<Stats> OnItemStatsSelectEvent = new();
    List<StorageRaw> _storageTable = [];
    [NonSerialized] Storage? _storage;

    /// <summary>What the buttons put in and take out.</summary>
    GeneratedItemContainer? _generatedItem;

    public List<StorageRaw> Table => _storageTable;

    public void Init(WorldStorage worldStorage) => Init(worldStorage.Storage, worldStorage.ID);
    public void Init(string ID) => Init(Storage.Get(ID), ID);

    public void UpdateInfo()
    {
        _storageTable.Clear();
        foreach (var container in _storage?.Items ?? [])
            _storageTable.Add(new(container, OnItemSelect));
    }

    public void UpdateButton() => UpdateInfo();

    public void AddItem()
    {
        if (_generatedItem is not null)
            _storage?.Add(_generatedItem, 0);
        UpdateInfo();
    }

    public void SubtractItem()
    {
        if (_generatedItem is not null)
            _storage?.Subtract(_generatedItem, 0);
        UpdateInfo();
    }

    public void OnItemSelect(ItemContainer itemContainer) => OnItemStatsSelectEvent.Invoke(itemContainer.Stats);

    void Init(Storage? storage, string ID)
    {
        _storage = storage;
        if (storage is null)
            GameLog.LogWarning($"DEBUG: WorldStorage: {ID} - is not found in services!");
        UpdateInfo();
    }
}
