using ENGINE;

namespace GAME.NET;

public sealed partial class GameMails
{
    /// <summary>None where the server doesn't answer.</summary>
    public static Work<List<GameMail>?> GetAllOnlyNotRecievedMails(string? userID) => Read(Sql.Text(
        $"SELECT * FROM GameStatistics.dbo.GameMessages WHERE GameName = {App.Product} AND RecieverID = {userID} AND Recieved = {0}"));

    public static Work<List<GameMail>?> GetAllOnlyRecievedMails(string? userID) => Read(Sql.Text(
        $"SELECT * FROM GameStatistics.dbo.GameMessages WHERE GameName = {App.Product} AND RecieverID = {userID} AND Recieved = {1}"));

    /// <summary>Those that nobody has read yet come first.</summary>
    public static async Work<GameMails?> GetAllMailsByFilter(string? userID, bool includeReaded)
    {
        if (await GetAllOnlyNotRecievedMails(userID) is not { } unread || (includeReaded ? await GetAllOnlyRecievedMails(userID) : []) is not { } read)
            return null;
        var mails = new GameMails();
        mails.Add([.. unread, .. read]);
        return mails;
    }

    public static Work<bool> SendMail(GameMail mail) => NetworkSystem.SetHTTPTable(new()
    {
        getData = true,
        sqlCommand = Sql.Text($"INSERT INTO GameStatistics.dbo.GameMessages (ID, GameName, UserID, RecieverID, CreationTime, MsgHeader, MsgBody, Data, Price, Recieved) VALUES ({mail.ID}, {App.Product}, {mail.senderID}, {mail.recieverID}, {mail.time}, {mail.header}, {mail.body}, {mail.base64data}, {mail.price}, {mail.recieved})"),
    });

    static async Work<List<GameMail>?> Read(string sql) =>
        (await NetworkSystem.GetDataTable(new() { getData = true, sqlCommand = sql }))?.Read(static (table, row) => new GameMail(table, row)).ToList();
}

public static partial class NetworkSystem
{
    /// <summary>The letters to an account. None where the server doesn't answer.</summary>
    public static async Work<GameMails?> CollectMails(string? profileID, bool includeReaded) => _serverType switch
    {
        ServerType.TCP => await GetRecievedMailList(profileID, includeReaded),
        ServerType.HTTP => await GameMails.GetAllMailsByFilter(profileID, includeReaded),
        _ => new GameMails(),
    };

    public static async Work<bool> SendMail(GameMail mail) => _serverType switch
    {
        ServerType.TCP => await SendMailTCP(mail),
        ServerType.HTTP => await GameMails.SendMail(mail),
        _ => false,
    };

    public static async Work<bool> SendMailTCP(GameMail mail) =>
        await Command("SEND_MESSAGE", mail.senderID, new PlayerProfile(JSONSerializator.SerializeData(mail)), "SEND MAIL") is { IsTrue: true };

    public static async Work<GameMails?> GetRecievedMailList(string? profileID, bool includeReaded) =>
        (await Command("GET_RECIEVED_MESSAGES", profileID, new PlayerProfile(includeReaded.ToString()), "GET RECIEVED MAIL LIST"))?.ReadJson<GameMails>();
}
