namespace SERVER;

/// <summary>Something that a player did.</summary>
public sealed class NetworkGameEvent
{
    public string? userID;
    public string? deviceID;
    public string? gameID;
    public string? gameVersion;
    public string? language;
    public string? deviceType;
    public DateTime dateTime;
    public string? eventName;
    public string? eventParameter;
    public int eventValue;
}

public sealed class NetworkGameEvents
{
    public List<NetworkGameEvent> _items = [];
}
