namespace GAME.UTILS;

/// <summary>A follower that begins by itself, when it is created or in its first frame, if its content says so.</summary>
public abstract class StartingFollower<T> : Follower<T> where T : class
{
    InitializeType _initializeType;

    protected abstract void Begin();

    protected override void OnCreate()
    {
        if (_initializeType == InitializeType.ON_AWAKE)
            Begin();
    }

    protected override void OnStart()
    {
        if (_initializeType == InitializeType.ON_START)
            Begin();
    }
}
