namespace GAME.NET;

/// <summary>Somebody whom the player lists as a friend.</summary>
[Serializable]
public sealed class NetworkFriendProfile
{
    public string? ID;
    public string? Nickname;

    /// <summary>Their character as it was last seen, as text.</summary>
    public string? Data;

    public NetworkFriendProfile() { }
    public NetworkFriendProfile(ResultTable table, int row) => (ID, Nickname) = (table.Text(row, "ID"), table.Text(row, "NickName"));

    public void Update(NetworkFriendProfile friendProfile) => Nickname = friendProfile.Nickname;

    public override string ToString() => $"ID: {ID} NICK: {Nickname}";
}

/// <summary>The player's friends as last read from the server, each once.</summary>
[Serializable]
public sealed partial class NetworkFriends
{
    readonly List<NetworkFriendProfile> _items = [];

    public List<NetworkFriendProfile> Items => _items;

    public NetworkFriendProfile? Get(string? ID) => _items.Find(friend => friend.ID == ID);

    /// <summary>Whoever is listed already only gets the new nickname.</summary>
    public void Add(NetworkFriendProfile friendProfile)
    {
        if (Get(friendProfile.ID) is { } known)
            known.Update(friendProfile);
        else
            _items.Add(friendProfile);
    }

    public void Remove(NetworkFriendProfile friendProfile)
    {
        if (Get(friendProfile.ID) is { } known)
            _items.Remove(known);
    }

    /// <summary>Takes the others in. Whom they lack stays.</summary>
    public void UpdateFriends(NetworkFriends networkFriends) => networkFriends._items.ForEach(Add);
}
