namespace SERVER;

[Serializable]
public sealed class GameActivateCode
{
    public string? gameName;
    public string? codeID;
    public string? data;
    public DateTime start;
    public DateTime end;
}
