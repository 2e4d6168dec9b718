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

    public static Work<bool> SendMail(GameMail mail) => NetworkSystem.SetHTTPTable(Sending(mail));

    /// <summary>Tells the server that somebody has opened it. From then on it comes to no other device by itself.</summary>
    public static Work<bool> UpdateMail(GameMail mail) => NetworkSystem.SetHTTPTable(new()
    {
        sqlCommand = Sql.Text($"UPDATE GameStatistics.dbo.GameMessages SET RecievedDate = {Time.LocalNow}, Recieved = {1} WHERE GameName = {App.Product} AND ID = {mail.ID} AND UserID = {mail.senderID} AND RecieverID = {mail.recieverID}"),
    });

    /// <summary>The letters from and to a guest go by the name that the guest has taken.</summary>
    public static async Work<bool> ConvertFromGuestProfile(PlayerProfile guestProfile, PlayerProfile constProfile)
    {
        var sent = await Move(Sql.Text(
            $"UPDATE GameStatistics.dbo.GameMessages SET UserID = {constProfile.ID} WHERE UserID = {guestProfile.ID} AND GameName = {App.Product}"));
        var recieved = await Move(Sql.Text(
            $"UPDATE GameStatistics.dbo.GameMessages SET RecieverID = {constProfile.ID} WHERE RecieverID = {guestProfile.ID} AND GameName = {App.Product}"));
        return sent || recieved;

        static Work<bool> Move(string sql) => NetworkSystem.SetHTTPTable(new() { sqlCommand = sql });
    }

    internal static NetworkQuery Sending(GameMail mail) => new()
    {
        getData = true,
        sqlCommand = Sql.Text($"INSERT INTO GameStatistics.dbo.GameMessages (ID, GameName, UserID, RecieverID, CreationTime, MsgHeader, MsgBody, Data, Price, Recieved) VALUES ({mail.ID}, {App.Product}, {mail.senderID}, {mail.recieverID}, {mail.time}, {mail.header}, {mail.body}, {mail.base64data}, {mail.price}, {mail.recieved})"),
    };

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

    public static async Work<bool> SendMail(GameMail mail) => await Deliver(mail) ?? false;

    public static async Work<bool> SendMailTCP(GameMail mail) => await DeliverTCP(mail) ?? false;

    /// <summary>True also for a letter that had arrived before, false for one that isn't taken. Where no answer comes there is none: it may have arrived.</summary>
    internal static async Work<bool?> Deliver(GameMail mail) => _serverType switch
    {
        ServerType.TCP => await DeliverTCP(mail),
        ServerType.HTTP => (await Post(GameMails.Sending(mail)))?.result,
        _ => false,
    };

    static async Work<bool?> DeliverTCP(GameMail mail)
    {
        var profile = new PlayerProfile(JSONSerializator.SerializeData(mail));
        if (string.IsNullOrEmpty(profile.ID))
            profile.ID = mail.senderID;
        var answer = await Send("SEND_MESSAGE", mail.senderID, profile);
        return Accepted(answer, "SEND MAIL") is not null ? answer!.IsTrue : answer?.result;
    }

    public static async Work<GameMails?> GetRecievedMailList(string? profileID, bool includeReaded) =>
        (await Command("GET_RECIEVED_MESSAGES", profileID, new PlayerProfile(includeReaded.ToString()), "GET RECIEVED MAIL LIST"))?.ReadJson<GameMails>();
}
