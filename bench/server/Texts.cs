/*
 * Builds the SQL texts that a game would send and posts them to the server's HTTP interface. The
 * text methods only return a string; Ask wraps it with the session token in a query object, posts
 * that as a form field and reads the answer back into the same type. All calls share one client,
 * whose connections are opened by Connect.
 */
using System.Net;
using System.Net.Sockets;
using SERVER;

namespace BENCH.SERVER;

/// <summary>What games write to a server, sent without a game.</summary>
static class Texts
{
    const string Game = "Far Camp";

    static readonly HttpClient _web = new(new SocketsHttpHandler { MaxConnectionsPerServer = 512, ConnectCallback = Connect }) { Timeout = TimeSpan.FromSeconds(30) };

    public static async Task<NetworkQuery> Ask(int port, string? token, string sql)
    {
        // The token is null until a player has registered; the answer to that first query carries
        // the session for later ones.
        var form = new FormUrlEncodedContent([new("data", Payloads.Json(new NetworkQuery { getData = true, sqlCommand = sql, session = token }))]);
        // The HTTP interface listens one port above the one passed in: for port 5000 the request
        // goes to 5001.
        using var answer = await _web.PostAsync($"http://127.0.0.1:{port + 1}/api/DB/ExchangeData", form);
        return Payloads.FromJson<NetworkQuery>(await answer.Content.ReadAsStringAsync());
    }

    public static string Register(string name) =>
        "INSERT INTO GameStatistics.dbo.UserProfiles (UserID, NickName, Password, LastUpdateTime, GameName, GameVersion, DeviceID, DeviceType, Role, RegisterDate, Language, Country) "
        + $"VALUES ('{name}', '{name}', '{name}', '{Now}', '{Game}', '0', 'd', 'Desktop', 'CLIENT', '{Now}', 'English', '')";

    public static string LogIn(string name) => $"SELECT UserID FROM GameStatistics.dbo.UserProfiles WHERE GameName = '{Game}' AND UserID = '{name}' AND Password = '{name}'";

    /// <summary>
    /// The time is cut to whole seconds and the comparison is strict. For a since of 12:00:05.7 the
    /// text says 12:00:05, so a line stamped 12:00:05 is left out and one stamped 12:00:06 is asked
    /// for.
    /// </summary>
    public static string Poll(DateTime since) => $"SELECT * FROM GameStatistics.dbo.GameChat WHERE GameName = '{Game}' AND Time > '{since:yyyy-MM-dd HH:mm:ss}'";

    public static string Say(string name, string text) =>
        $"INSERT INTO GameStatistics.dbo.GameChat (GameName, UserID, RecieverID, NickName, RecieverNickName, Text, Time) VALUES ('{Game}', '{name}', '', '{name}', '', '{text}', '{Now}')";

    public static string Letters(string name) => $"SELECT * FROM GameStatistics.dbo.GameMessages WHERE GameName = '{Game}' AND RecieverID = '{name}' AND Recieved = '0'";

    public static string Save(string name, string save) =>
        $"UPDATE GameStatistics.dbo.UserProfiles SET LastUpdateTime = '{Now}', SaveData = '{save}' WHERE GameName = '{Game}' AND UserID = '{name}' AND Password = ''";

    /// <summary>Players come from many addresses, and each has its limits. Linux has as many within this machine.</summary>
    static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken patience)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        // The upper bound of Next is exclusive, so the last byte is 1 to 254. The address is drawn
        // per connection, not per player, and two connections may draw the same. Port 0 lets the
        // system pick a free one.
        if (OperatingSystem.IsLinux())
            socket.Bind(new IPEndPoint(new IPAddress([127, 0, 1, (byte)Random.Shared.Next(1, 255)]), 0));
        await socket.ConnectAsync(IPAddress.Loopback, context.DnsEndPoint.Port, patience);
        // The stream owns the socket, so the connection closes when the client disposes the
        // stream.
        return new NetworkStream(socket, ownsSocket: true);
    }

    static string Now => $"{DateTime.Now:yyyy-MM-dd HH:mm:ss}";
}
