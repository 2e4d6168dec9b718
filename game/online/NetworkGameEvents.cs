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

    public NetworkGameEvent(StatisticsSO statistic, string parameter, float value) : this(statistic.EventName, parameter, Maths.ToInt(value)) { }
}

/// <summary>The events that wait to be sent, oldest first.</summary>
[Serializable]
public sealed class NetworkGameEvents
{
    /// <summary>The server takes no more in one command.</summary>
    const int MostAtOnce = 1000;

    readonly List<NetworkGameEvent> _items = [];

    [NonSerialized] bool _isSending;

    public IReadOnlyList<NetworkGameEvent> Items => _items;

    public void Add(NetworkGameEvent gameEvent) => _items.Add(gameEvent);

    /// <summary>Queues what was added to a statistic, if it is meant for the server.</summary>
    public void Add(StatisticsSO? statistic, string parameter, float value)
    {
        if (statistic is { IsUseServerEvents: true })
            Add(new(statistic, parameter, value));
    }

    public void Clear() => _items.Clear();

    /// <summary>What waits in a guest's name goes by the one that the guest has taken.</summary>
    public void Rename(string? from, string? to)
    {
        foreach (var one in _items)
            if ((one.userID ?? "") == (from ?? ""))
                one.userID = to;
    }

    /// <summary>Sends what waits. What has arrived waits no longer, also where the rest didn't.</summary>
    public async Work<bool> SendToServerAsync()
    {
        // Some were noted before there was an account.
        Rename("", PlayerData.Data.ServerProfile.email);
        if (!NetworkSystem.CanConnect || !NetworkSystem.IsLogined || _isSending || !Own.Any())
            return false;
        _isSending = true;
        try
        {
            return await NetworkSystem.SendEvents(this);
        }
        finally
        {
            _isSending = false;
        }
    }

    /// <summary>Who played here before with another account has to come back for theirs.</summary>
    IEnumerable<NetworkGameEvent> Own => _items.Where(static one => one.userID == PlayerData.Data.ServerProfile.email);

    /// <summary>One after the other, over the web.</summary>
    internal async Work<bool> SendEach()
    {
        foreach (var one in Own.ToArray())
        {
            if (!await NetworkSystem.SetHTTPTable(new() { sqlCommand = Sql.Text($"INSERT INTO GameStatistics.dbo.GameStatistics (UserID, GameName, EventName, EventParameter, EventValue, DateTime, Language, DeviceType, GameVersion, DeviceID) VALUES ({one.userID}, {one.gameID}, {one.eventName}, {one.eventParameter}, {one.eventValue}, {one.dateTime}, {one.language}, {one.deviceType}, {one.gameVersion}, {one.deviceID})") }))
                return false;
            _items.Remove(one);
        }
        return true;
    }

    /// <summary>As a command, which takes all it is given or none.</summary>
    internal async Work<bool> SendAll()
    {
        foreach (var sent in Own.ToArray().Chunk(MostAtOnce))
        {
            if (await NetworkSystem.Command("EVENTS", PlayerData.Data.ServerProfile.email, JSONSerializator.SerializeData(new { _items = sent })) is null)
                return false;
            _items.RemoveAll(sent.Contains);
        }
        return true;
    }
}

/// <summary>Lets a scene note something for the server's statistics.</summary>
public sealed class NetworkGameEventHandler : SceneComponent
{
    string _eventName = "EVENT";
    string _eventParameter = "COUNT";
    int _eventValue = 1;

    /// <summary>Sends at once whatever waits.</summary>
    bool _flush;

    public void Invoke() => Invoke(_eventName);
    public void Invoke(string eventName) => Invoke(eventName, _eventValue);
    public void Invoke(string eventName, int eventValue) => Invoke(eventName, _eventParameter, eventValue);
    public void Invoke(PremiumShopItemSO item) => Invoke(item.ProductID);

    public void Invoke(string eventName, string eventParameter, int eventValue)
    {
        PlayerData.NetData.NetworkGameEvents.Add(new(eventName, eventParameter, eventValue));
        if (_flush)
            FlushEvent();
    }

    public void FlushEvent() => _ = PlayerData.NetData.NetworkGameEvents.SendToServerAsync();
}

public static partial class NetworkSystem
{
    public static Work<bool> SendEvents(NetworkGameEvents data) => _serverType == ServerType.TCP ? data.SendAll() : data.SendEach();
}
