namespace GAME.NET;

[Serializable]
public sealed class GameMail
{
    public string? ID;
    public DateTime time;
    public DateTime recievedTime;
    public string? senderID;
    public string? recieverID;
    public string? header;
    public string? body;
    public string? base64data;
    public int price;
    public bool recieved;
}

/// <summary>Mails that this device keeps.</summary>
[Serializable]
public sealed class GameMails
{
    readonly List<GameMail> _items = [];

    public List<GameMail> Items => _items;
}
