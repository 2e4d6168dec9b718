using ENGINE;

namespace GAME.NET;

/// <summary>Lines as the server gives them, oldest first.</summary>
[Serializable]
public sealed class ChatMessages
{
    public List<ChatMessage> items = [];

    public void Add(ChatMessage chatMessage) => items.Add(chatMessage);

    public static Work<bool> SendMessage(ChatMessage chatMessage) => NetworkSystem.SetHTTPTable(new() { sqlCommand = Sql.Text(
        $"INSERT INTO GameStatistics.dbo.GameChat (GameName, UserID, RecieverID, NickName, RecieverNickName, Text, Time) VALUES ({App.Product}, {chatMessage.UserID}, {chatMessage.RecieverID}, {chatMessage.nickName}, {chatMessage.nickNameReciever}, {chatMessage.text}, {chatMessage.time})") });

    /// <summary>None where the server doesn't answer.</summary>
    public static async Work<ChatMessages?> GetMessages(ChatSettings settings)
    {
        var sql = Sql.Text($"SELECT * FROM GameStatistics.dbo.GameChat WHERE GameName = {settings.gameName} AND Time > {settings.start}");
        if (await NetworkSystem.GetHTTPTable(new() { getData = true, sqlCommand = sql }) is not { } table)
            return null;
        var messages = new ChatMessages();
        foreach (var message in table.Read(static (table, row) => new ChatMessage(table, row)))
            messages.Add(message);
        return messages;
    }
}

/// <summary>One room for all who play.</summary>
public static partial class NetworkSystem
{
    public static async Work<bool> SendChatMessage(ChatMessage chatMessage) => _serverType == ServerType.TCP
        ? await Command("SEND_CHAT_MESSAGE", OwnID, new PlayerProfile(JSONSerializator.SerializeData(chatMessage))) is { IsTrue: true }
        : await ChatMessages.SendMessage(chatMessage);

    /// <summary>None where the server doesn't answer.</summary>
    public static async Work<ChatMessages?> GetChatMessages(ChatSettings chatSettings) => _serverType == ServerType.TCP
        ? (await Command("GET_CHAT_MESSAGE", OwnID, chatSettings, "GET CHAT MESSAGES"))?.ReadJson<ChatMessages>()
        : await ChatMessages.GetMessages(chatSettings);
}
