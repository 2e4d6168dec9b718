using ENGINE;

namespace GAME.NET;

/// <summary>Something that the player did, for the server's statistics.</summary>
[Serializable]
public sealed class NetworkGameEvent
{
    public string? userID;
    public string deviceID;
    public string gameID;
    public string gameVersion;
    public string language;
    public string deviceType;
    public DateTime dateTime;
    public string eventName;
    public string eventParameter;
    public int eventValue;

    public NetworkGameEvent(string name, string parameter, int value)
    {
        userID = PlayerData.Data.ServerProfile.email;
        deviceID = PlayerData.Data.DeviceID;
        gameID = App.Product;
        gameVersion = App.Version;
        language = App.SystemLanguage;
        deviceType = App.DeviceType;
        dateTime = Time.LocalNow;
        (eventName, eventParameter, eventValue) = (name, parameter, value);
    }
}

/// <summary>The events that wait to be sent, oldest first.</summary>
[Serializable]
public sealed class NetworkGameEvents
{
    readonly List<NetworkGameEvent> _items = [];

    public IReadOnlyList<NetworkGameEvent> Items => _items;

    public void Add(NetworkGameEvent gameEvent) => _items.Add(gameEvent);

    /// <summary>Queues what was added to a statistic, if it is meant for the server.</summary>
    public void Add(StatisticsSO? statistic, string parameter, float value)
    {
        if (statistic is { IsUseServerEvents: true })
            Add(new(statistic.EventName, parameter, Maths.ToInt(value)));
    }

    public void Clear() => _items.Clear();
}
