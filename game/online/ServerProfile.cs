namespace GAME.NET;

/// <summary>The account that a save belongs to, as this device knows it.</summary>
[Serializable]
public sealed class ServerProfile
{
    public bool isServerSynchronized;
    public string? email;
    public string? nickname;
    public string? password;
    public string? role;
    public string? country;
    public bool isGuest;

    public string? ID => email;
}
