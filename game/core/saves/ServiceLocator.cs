namespace GAME.CORE.SAVES;

/// <summary>The objects of one saved game, by their exact class and then by ID.</summary>
[Serializable]
public sealed class ServiceLocator
{
    readonly Dictionary<Type, ServiceLocatorData> _serviceLocatorList = [];

    /// <summary>
    /// Files an object under its own class, which must be marked [Serializable], or nothing could be saved from
    /// then on. The first one under an ID stays.
    /// </summary>
    public void Register<T>(T obj, string ID) where T : class
    {
        var type = obj.GetType();
        if (!type.IsSerializable)
            throw new ArgumentException($"{type} is not marked [Serializable], so no save can hold \"{ID}\".");
        if (_serviceLocatorList.GetValueOrDefault(type) is not { } data)
            _serviceLocatorList[type] = data = (ServiceLocatorData)Activator.CreateInstance(typeof(ServiceLocatorData<>).MakeGenericType(type))!;
        data.Register(obj, ID);
    }

    /// <summary>Removes whatever of the object's class lies under the ID.</summary>
    public void Unregister<T>(T obj, string ID) where T : class
    {
        _serviceLocatorList.GetValueOrDefault(obj.GetType())?.Unregister(ID);
    }

    public T? Get<T>(string ID) where T : class => Of<T>()?.Get(ID);

    /// <summary>All objects of exactly this class in a list of its own; none where the class never had any.</summary>
    public List<T>? GetList<T>() where T : class => Of<T>()?.GetList();

    public void Clear() => _serviceLocatorList.Clear();

    ServiceLocatorData<T>? Of<T>() where T : class => _serviceLocatorList.GetValueOrDefault(typeof(T)) as ServiceLocatorData<T>;
}

/// <summary>The objects of one class, whichever it is.</summary>
[Serializable]
public abstract class ServiceLocatorData
{
    public abstract void Register(object obj, string ID);
    public abstract void Unregister(string ID);
}

[Serializable]
public sealed class ServiceLocatorData<T> : ServiceLocatorData where T : class
{
    readonly Dictionary<string, T> _serviceLocator = [];

    public override void Register(object obj, string ID) => _serviceLocator[ID] = Get(ID) ?? (T)obj;
    public override void Unregister(string ID) => _serviceLocator.Remove(ID);
    public T? Get(string ID) => _serviceLocator.GetValueOrDefault(ID);
    public List<T> GetList() => [.. _serviceLocator.Values];
}
