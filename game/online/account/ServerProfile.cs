namespace GAME.NET;

/// <summary>The account that a save belongs to, as this device knows it.</summary>
[Serializable]
public sealed class ServerProfile
{
    public bool isServerSynchronized;
    public string? email;
    public string? nickname;

    /// <summary>The token that the last login left; what was typed is kept nowhere.</summary>
    public string? password;
    public string? role;
    public string? country;
    public bool isGuest;

    public string? ID => email;

    public void SetFromProfile(PlayerProfile playerProfile) =>
        (email, nickname, password, role) = (playerProfile.ID, playerProfile.name, playerProfile.password, playerProfile.role);
}
