using ENGINE;

namespace GAME.UTILS;

/// <summary>Base of what listens to one thing, but only while it is switched on itself.</summary>
public abstract class Follower<T> : SceneComponent where T : class
{
    [NonSerialized] T? _followed;

    protected T? Followed => _followed;

    /// <summary>From now on it hears of this one, and no longer of the one before.</summary>
    protected void Follow(T? other)
    {
        StopListening();
        _followed = other;
        if (IsAwake && other is not null)
            Listen(other);
    }

    protected abstract void Listen(T followed);
    protected abstract void Leave(T followed);

    protected override void OnEnable() => Follow(_followed);
    protected override void OnDisable() => StopListening();

    void StopListening()
    {
        if (_followed is not null)
            Leave(_followed);
    }
}
