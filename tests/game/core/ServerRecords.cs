namespace SERVER;

/// <summary>A record as another program would name it.</summary>
[Serializable]
public sealed class NetworkFriendProfile
{
    public string? ID;
    public string? Nickname;
}
