namespace SERVER;

[Serializable]
public sealed class PlayerProfile
{
    public string? ID;
    public string? name;
    public string? password;
    public string? gameName;
    public string? gameVersion;
    public string? deviceID;
    public string? deviceType;
    public string? role;
    public string? serverVersion;
    public string? language;
    public string? country;

    /// <summary>The save, or whatever else a command asks with.</summary>
    public string? base64data;
}
