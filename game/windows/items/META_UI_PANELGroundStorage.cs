using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A mark for as long as something waits where all goes that doesn't fit into the bag.</summary>
public sealed class META_UI_PANELGroundStorage : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnHasItemTrueEvent = new();
    public SceneEvent OnHasItemFalseEvent = new();
    public SceneEvent OnUpdateEvent = new();
    StorageSO _groundStorageSO = null!;

    [NonSerialized] Storage? _storage;

    public void Init()
    {
        Leave();
        _storage = _groundStorageSO.GetStorage();
        Listen();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => (_storage is { Count: > 0 } ? OnHasItemTrueEvent : OnHasItemFalseEvent).Invoke();

    protected override void OnStart() => Init();

    protected override void OnEnable()
    {
        PlayerData.OnSaveReplaced += Init;
        if (_storage is null)
            return;
        Listen();
        UpdateInfo();
    }

    protected override void OnDisable()
    {
        Leave();
        PlayerData.OnSaveReplaced -= Init;
    }

    void Listen()
    {
        Leave();
        if (IsLive && _storage is not null)
            _storage.OnStorageUpdate += Tell;
    }

    void Leave()
    {
        if (_storage is not null)
            _storage.OnStorageUpdate -= Tell;
    }

    void Tell()
    {
        UpdateInfo();
        OnUpdateEvent.Invoke();
    }
}
