namespace GAME.NET;

[Serializable]
public sealed class NetworkFriendProfile
{
    public string? ID;
    public string? Nickname;
    public string? Data;
}

/// <summary>The player's friends as last read from the server.</summary>
[Serializable]
public sealed class NetworkFriends
{
    readonly List<NetworkFriendProfile> _items = [];

    public List<NetworkFriendProfile> Items => _items;
}
