using System.Text.Json.Serialization;
using ENGINE;

namespace GAME.NET;

/// <summary>A letter from one account to another, with or without things in it.</summary>
[Serializable]
public sealed class GameMail
{
    public string? ID;
    public DateTime time;

    /// <summary>When it was opened; the zero date before that.</summary>
    public DateTime recievedTime;
    public string? senderID;
    public string? recieverID;
    public string? header;
    public string? body;

    /// <summary>What lies in it, as JSON.</summary>
    public string? base64data;

    /// <summary>The same as it came, if something was taken out since: another game of the player may not have had it yet.</summary>
    [JsonIgnore] public string? whole;

    /// <summary>The server hasn't taken it yet, and other devices don't know of it.</summary>
    [JsonIgnore] public bool isOnlyHere;
    public int price;
    public bool recieved;

    /// <summary>What the sender is called, as the server tells it.</summary>
    public string? senderName;

    public GameMail() { }

    public GameMail(string? senderID, string? recieverID, string? header, string? body, string? base64data, int price)
    {
        (ID, time) = (Guid.NewGuid().ToString(), Time.LocalNow);
        (this.senderID, this.recieverID, this.header, this.body, this.base64data, this.price) = (senderID, recieverID, header, body, base64data, price);
    }

    public GameMail(ResultTable table, int row)
    {
        (ID, senderID, senderName, recieverID) = (table.Text(row, "ID"), table.Text(row, "UserID"), table.NickName(row), table.Text(row, "RecieverID"));
        (header, body, base64data) = (table.Text(row, "MsgHeader"), table.Text(row, "MsgBody"), table.Text(row, "Data"));
        (time, price, recieved) = (table.Time(row, "CreationTime"), table.Number(row, "Price"), table.Flag(row, "Recieved"));
        if (table.Text(row, "RecievedDate").Length > 0)
            recievedTime = table.Time(row, "RecievedDate");
    }

    /// <summary>From the game to its player, who gets each once: the server knows it by its name, from however many devices it is asked for.</summary>
    public static GameMail Gift(string name, string? player, string header, string? things) => new(player, player, header, "", things, 0) { ID = $"GIFT {name}" };

    /// <summary>The game itself writes in the player's name: gifts, and what found no room.</summary>
    public bool IsOwn() => senderID == recieverID;

    /// <summary>Who wrote it, as its reader may know.</summary>
    public string Sender(string game) => string.IsNullOrEmpty(senderID) || IsOwn() ? game : Account.Shown(senderID, senderName);

    /// <summary>What lies in it now, in its places: what this game has taken out is gone.</summary>
    public List<GameMailAttachment> GetAttachments()
    {
        var things = whole ?? base64data;
        var attachments = string.IsNullOrEmpty(things) ? [] : JSONSerializator.DeserializeData<List<GameMailAttachment?>>(things)?.OfType<GameMailAttachment>().ToList() ?? [];
        for (var place = 0; place < attachments.Count; place++)
            if (TakenThings.Instance.Has(this, place))
                attachments[place].Clear();
        return attachments;
    }

    public override string ToString()
    {
        var text = $"{time}: from {senderID} to {recieverID} \r\n {header} \r\n {body} \r\n";
        if (string.IsNullOrEmpty(base64data))
            return text;
        var items = GetAttachments().Where(static attachment => !attachment.IsEmpty).Select(static attachment => $"Item: {attachment.GetItem()} \r\n");
        return $"{text}-------------ATTACHMENTS------------- \r\n{string.Concat(items)}";
    }
}
