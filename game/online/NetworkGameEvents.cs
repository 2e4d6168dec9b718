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

    [NonSerialized] bool _isSending;

    public IReadOnlyList<NetworkGameEvent> Items => _items;

    public void Add(NetworkGameEvent gameEvent) => _items.Add(gameEvent);

    /// <summary>Queues what was added to a statistic, if it is meant for the server.</summary>
    public void Add(StatisticsSO? statistic, string parameter, float value)
    {
        if (statistic is { IsUseServerEvents: true })
            Add(new(statistic.EventName, parameter, Maths.ToInt(value)));
    }

    public void Clear() => _items.Clear();

    /// <summary>Sends what waits. What has arrived waits no longer, also where the rest didn't.</summary>
    public async Work<bool> SendToServerAsync()
    {
        if (!NetworkSystem.CanConnect || !NetworkSystem.IsLogined || _isSending || _items.Count == 0)
            return false;
        _isSending = true;
        // Some were noted before there was an account.
        foreach (var one in _items)
            if (string.IsNullOrEmpty(one.userID))
                one.userID = PlayerData.Data.ServerProfile.email;
        try
        {
            return await NetworkSystem.SendEvents(this);
        }
        finally
        {
            _isSending = false;
        }
    }

    /// <summary>One after the other, over the web.</summary>
    internal async Work<bool> SendEach()
    {
        foreach (var one in _items.ToArray())
        {
            if (!await NetworkSystem.SetHTTPTable(new() { sqlCommand = Sql.Text($"INSERT INTO GameStatistics.dbo.GameStatistics (UserID, GameName, EventName, EventParameter, EventValue, DateTime, Language, DeviceType, GameVersion, DeviceID) VALUES ({one.userID}, {one.gameID}, {one.eventName}, {one.eventParameter}, {one.eventValue}, {one.dateTime}, {one.language}, {one.deviceType}, {one.gameVersion}, {one.deviceID})") }))
                return false;
            _items.Remove(one);
        }
        return true;
    }

    /// <summary>All at once, or none, as a command.</summary>
    internal async Work<bool> SendAll()
    {
        var sent = _items.ToArray();
        if (await NetworkSystem.Command("EVENTS", PlayerData.Data.ServerProfile.email, JSONSerializator.SerializeData(new { _items = sent })) is null)
            return false;
        _items.RemoveAll(sent.Contains);
        return true;
    }
}

public static partial class NetworkSystem
{
    public static Work<bool> SendEvents(NetworkGameEvents data) => _serverType == ServerType.TCP ? data.SendAll() : data.SendEach();
}
