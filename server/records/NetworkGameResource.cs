namespace SERVER;

[Serializable]
public sealed class NetworkGameResource
{
    public string? gameName;
    public string? gameVersion;
    public string? ID;
    public string? base64data;
    public string? extension;
    public DateTime updateTime;
}
