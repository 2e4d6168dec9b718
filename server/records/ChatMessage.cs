namespace SERVER;

public sealed class ChatMessage
{
    public string? UserID;
    public string? RecieverID;
    public string? nickName;
    public string? nickNameReciever;
    public string? text;
    public DateTime time;
}

/// <summary>Which lines are wanted.</summary>
[Serializable]
public sealed class ChatSettings
{
    public string? gameName;
    public DateTime start;
    public DateTime end;
}
