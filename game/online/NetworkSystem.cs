using ENGINE;

namespace GAME.NET;

/// <summary>
/// The one way to the game's server. Its operations never fail: they say in the log what went wrong, and give false, none or an
/// empty text. Each thing that players share adds its own in a file of its folder.
/// </summary>
public static partial class NetworkSystem
{
    const string ExchangePath = "/api/DB/ExchangeData", HelloPath = "/api/DB/Hello", TimePath = "/api/DB/GetServerTime";

    static string _ip = "", _host = "", _url = "";
    static int _port;
    static ServerType _serverType;

    static NetworkSystem()
    {
        Reset();
        World.Resetting += Reset;
    }

    /// <summary>The server has answered.</summary>
    public static bool CanConnect { get; set; }

    /// <summary>The server has taken the last login.</summary>
    public static bool IsLogined
    {
        get;
        set
        {
            field = value;
            if (value && Cloud == CloudState.FORGOTTEN)
                Cloud = CloudState.UNKNOWN;
        }
    }

    /// <summary>Goes to another server, or through its other door. Without an asset everything stays.</summary>
    public static void Init(ServerSO? serverSO)
    {
        if (serverSO is null)
            return;
        _serverType = serverSO.ServerType;
        (_ip, _port) = (serverSO.IPAdress, TCPClient.IsThisMachine(serverSO.IPAdress) ? LocalServer.Port : serverSO.Port);
        (_host, _url) = WebOf(serverSO.HTTP_URL);
        _tcpClient = new(_ip, _port) { sendConnectionTimeOut = serverSO.SendTimeOut, recieveConnectionTimeOut = serverSO.ReceiveTimeOut };
        if (_serverType == ServerType.HTTP)
            HTTPNetwork.Init(serverSO);
    }

    /// <summary>Until an asset says otherwise the server is this machine's own.</summary>
    static void Reset()
    {
        (_serverType, _tcpClient, CanConnect, IsLogined) = (ServerType.TCP, null, false, false);
        (_ip, _port) = ("127.0.0.1", LocalServer.Port);
        (_host, _url) = WebOf("");
        (_keeping, _next, OnCloudEvent, Cloud) = (null, null, null, default);
        ForgetClock();
    }

    /// <summary>What the web door's own paths follow, and the full address for statements, which is as it was given. A host alone has the usual path.</summary>
    public static (string Host, string URL) WebOf(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var uri) || uri.IsLoopback)
            return (LocalServer.Web, LocalServer.Web + ExchangePath);
        var host = uri.GetLeftPart(UriPartial.Authority);
        return uri.AbsolutePath == "/" ? (host, host + ExchangePath) : (url.EndsWith(ExchangePath, StringComparison.Ordinal) ? url[..^ExchangePath.Length] : host, url);
    }
}
