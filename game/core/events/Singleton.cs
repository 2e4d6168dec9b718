using ENGINE;

namespace GAME.CORE.EVENTS;

/// <summary>A component of which a scene has one: the first stays, a later one is destroyed with its whole object.</summary>
public abstract class Singleton<T> : SceneComponent where T : Singleton<T>
{
    static T? _instance;

    public static T? instance => _instance is { IsGone: false } ? _instance : null;
    public static bool instanceExists => instance is not null;

    protected override void OnCreate()
    {
        if (instanceExists)
            Object.Destroy();
        else
            _instance = (T)this;
    }

    protected override void OnDestroy()
    {
        if (_instance == this)
            _instance = null;
    }
}

/// <summary>The same, and the one that stays outlives its scene.</summary>
public abstract class SingletonDontDestroyOnLoad<T> : Singleton<T> where T : SingletonDontDestroyOnLoad<T>
{
    protected override void OnCreate()
    {
        base.OnCreate();
        if (instance == this)
            Object.OutlivesScenes = true;
    }
}
