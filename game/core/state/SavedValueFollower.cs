namespace GAME.CORE.STATE;

/// <summary>Shows something of the save while it is switched on, and of the next save when that takes its place.</summary>
public abstract class SavedValueFollower<T> : StartingFollower<T> where T : class
{
    /// <summary>Binds to the value in the loaded save and shows it.</summary>
    public abstract void Init();

    /// <summary>Shows the bound value as it is now.</summary>
    public abstract void UpdateInfo();

    protected override void Begin() => Init();

    protected override void OnCreate()
    {
        base.OnCreate();
        // Also while it is hidden: it would come back with a number of the old save.
        PlayerData.OnSaveReplaced += OnSaveReplaced;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (Followed is not null)
            UpdateInfo();
    }

    protected override void OnDestroy() => PlayerData.OnSaveReplaced -= OnSaveReplaced;

    void OnSaveReplaced()
    {
        if (Followed is not null)
            Init();
    }
}
