using GAME.CORE.SAVES;

namespace GAME.CORE.STATE;

/// <summary>Shows something of the save while it is switched on, and of the next save when that takes its place.</summary>
public abstract class SavedValueFollower : SelfStarter
{
    protected abstract bool IsBound { get; }

    /// <summary>Binds to the value in the loaded save and shows it.</summary>
    public abstract void Init();

    /// <summary>Shows the bound value as it is now.</summary>
    public abstract void UpdateInfo();

    /// <summary>Takes the listener off the bound value, and puts it on again if asked.</summary>
    protected abstract void Follow(bool follow);

    protected override void Begin() => Init();

    protected override void OnEnable()
    {
        if (IsBound)
        {
            Follow(true);
            UpdateInfo();
        }
        PlayerData.OnSaveReplaced += OnSaveReplaced;
    }

    protected override void OnDisable()
    {
        if (IsBound)
            Follow(false);
        PlayerData.OnSaveReplaced -= OnSaveReplaced;
    }

    void OnSaveReplaced()
    {
        if (IsBound)
            Init();
    }
}
