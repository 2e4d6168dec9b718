using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Counts the used slots of a storage.</summary>
public sealed class META_UI_InventorySlotsLeft : SceneComponent
{
    string _storageID = "PLAYER";
    LocalizationText _text_InventorySlots = null!;

    [NonSerialized] Storage? _storage;

    public void Init()
    {
        Leave();
        _storage = Storage.Get(_storageID);
        Listen();
        UpdateInfo();
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

    void UpdateInfo()
    {
        if (_storage is not null)
            _text_InventorySlots.Set(0, $"{_storage.Count}/{_storage.MaxStack}", false);
    }

    void Listen()
    {
        Leave();
        if (_storage is not null)
            _storage.OnStorageUpdate += UpdateInfo;
    }

    void Leave()
    {
        if (_storage is not null)
            _storage.OnStorageUpdate -= UpdateInfo;
    }
}
