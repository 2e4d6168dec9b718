using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Base of what shows one thing, and follows its changes as long as it can be seen itself.</summary>
public abstract class FollowingPanel<T> : SceneComponent where T : class
{
    [NonSerialized] T? _shown;

    protected T? Shown => _shown;

    public abstract void UpdateInfo();

    protected void Follow(T? shown)
    {
        StopFollowing();
        _shown = shown;
        if (IsLive && shown is not null)
            Listen(shown);
    }

    /// <summary>From now on, each change is to call <see cref="Tell"/>.</summary>
    protected abstract void Listen(T shown);
    protected abstract void Leave(T shown);

    protected void Tell(T shown) => UpdateInfo();

    /// <summary>Much may have changed while it was out of sight.</summary>
    protected override void OnEnable()
    {
        if (_shown is null)
            return;
        Follow(_shown);
        UpdateInfo();
    }

    protected override void OnDisable() => StopFollowing();

    void StopFollowing()
    {
        if (_shown is not null)
            Leave(_shown);
    }
}
