namespace GAME.PRESENTATION.UI;

/// <summary>Base of what shows one thing, and follows its changes as long as it can be seen itself.</summary>
public abstract class FollowingPanel<T> : Follower<T> where T : class
{
    protected T? Shown => Followed;

    public abstract void UpdateInfo();

    /// <summary>For events that hand over what has changed.</summary>
    protected void Tell(T shown) => UpdateInfo();

    /// <summary>Much may have changed while it was out of sight.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        if (Shown is not null)
            UpdateInfo();
    }
}
