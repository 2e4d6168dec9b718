using ENGINE;

namespace GAME.WINDOWS;

/// <summary>A mark for as long as something waits where all goes that doesn't fit into the bag.</summary>
public sealed class META_UI_PANELGroundStorage : FollowingPanel<Storage>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnHasItemTrueEvent = new();
    public SceneEvent OnHasItemFalseEvent = new();
    public SceneEvent OnUpdateEvent = new();
    StorageSO _groundStorageSO = null!;

    public void Init()
    {
        Follow(_groundStorageSO.GetStorage());
        OnInitEvent.Invoke();
    }

    public override void UpdateInfo() => (Shown is { Count: > 0 } ? OnHasItemTrueEvent : OnHasItemFalseEvent).Invoke();

    protected override void OnStart() => Init();

    protected override void OnEnable()
    {
        base.OnEnable();
        PlayerData.OnSaveReplaced += Init;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        PlayerData.OnSaveReplaced -= Init;
    }

    protected override void Listen(Storage shown) => shown.OnStorageUpdate += Tell;
    protected override void Leave(Storage shown) => shown.OnStorageUpdate -= Tell;

    void Tell()
    {
        UpdateInfo();
        OnUpdateEvent.Invoke();
    }
}
