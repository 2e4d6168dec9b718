using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Counts one kind of thing in a storage, and goes on counting.</summary>
public sealed class UI_ItemAmountUpdater : SceneComponent
{
    public SceneEvent<float> OnValueFloatUpdateEvent = new();
    ItemSO _itemSO = null!;

    [NonSerialized] Storage? _storage;

    public void Init(IStorage? holder) => Init(holder?.Storage);

    public void Init(Storage? storage)
    {
        Leave();
        _storage = storage;
        Listen();
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (_storage is not null)
            OnValueFloatUpdateEvent.Invoke(_storage.GetAmount(_itemSO));
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

    void Listen()
    {
        Leave();
        if (IsLive && _storage is not null)
            _storage.OnStorageUpdate += UpdateInfo;
    }

    void Leave()
    {
        if (_storage is not null)
            _storage.OnStorageUpdate -= UpdateInfo;
    }
}
