using ENGINE;

namespace GAME.CORE.SAVES;

/// <summary>The way to the objects of the loaded save.</summary>
public static class GameServices
{
    static ServiceLocator? _serviceLocator;

    static GameServices() => World.Resetting += static () => _serviceLocator = null;

    public static bool isInit => _serviceLocator is not null;

    public static void Init(ServiceLocator? serviceLocator)
    {
        _serviceLocator = serviceLocator;
        GameLog.Log("GameServices: Inititialized");
    }

    public static T? Get<T>(string ID) where T : class => _serviceLocator?.Get<T>(ID);

    /// <summary>False before a save is loaded; the first object under an ID stays.</summary>
    public static bool Register<T>(T obj, string ID) where T : class
    {
        _serviceLocator?.Register(obj, ID);
        return isInit;
    }

    public static bool Unregister<T>(T obj, string ID) where T : class
    {
        _serviceLocator?.Unregister(obj, ID);
        return isInit;
    }

    /// <summary>The one object of a class that a save has under a fixed ID, made at the first question for it.</summary>
    public static T GetOrCreate<T>(string ID) where T : class, new()
    {
        if (Get<T>(ID) is { } found)
            return found;
        var created = new T();
        Register(created, ID);
        return created;
    }
}
