namespace SERVER;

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
    public string? senderName;
}
