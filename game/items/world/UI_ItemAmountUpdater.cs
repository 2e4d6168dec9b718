using ENGINE;

namespace GAME.ITEMS.WORLD;

/// <summary>Counts one kind of thing in a storage, and goes on counting.</summary>
public sealed class UI_ItemAmountUpdater : FollowingPanel<Storage>
{
    public SceneEvent<float> OnValueFloatUpdateEvent = new();
    ItemSO _itemSO = null!;

    public void Init(IStorage? holder) => Init(holder?.Storage);

    public void Init(Storage? storage)
    {
        Follow(storage);
        UpdateInfo();
    }

    public override void UpdateInfo()
    {
        if (Shown is not null)
            OnValueFloatUpdateEvent.Invoke(Shown.GetAmount(_itemSO));
    }

    protected override void Listen(Storage storage) => storage.OnStorageUpdate += UpdateInfo;
    protected override void Leave(Storage storage) => storage.OnStorageUpdate -= UpdateInfo;
}
