namespace GAME.WINDOWS;

/// <summary>Counts the used slots of a storage.</summary>
public sealed class META_UI_InventorySlotsLeft : FollowingPanel<Storage>
{
    string _storageID = "PLAYER";
    LocalizationText _text_InventorySlots = null!;

    public void Init()
    {
        Follow(Storage.Get(_storageID));
        UpdateInfo();
    }

    public override void UpdateInfo()
    {
        if (Shown is not null)
            _text_InventorySlots.Set(0, $"{Shown.Count}/{Shown.MaxStack}", false);
    }

    protected override void Listen(Storage shown)
    {
        shown.OnStorageUpdate += UpdateInfo;
        shown.OnMaxStackChange += UpdateInfo;
    }

    protected override void Leave(Storage shown)
    {
        shown.OnStorageUpdate -= UpdateInfo;
        shown.OnMaxStackChange -= UpdateInfo;
    }
}
