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

    public static async Work<GameMails?> GetRecievedMailList(string? profileID, bool includeReaded) =>
        (await Command("GET_RECIEVED_MESSAGES", profileID, new PlayerProfile(includeReaded.ToString()), "GET RECIEVED MAIL LIST"))?.ReadJson<GameMails>();
}
