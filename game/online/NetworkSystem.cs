using ENGINE;

namespace GAME.NET;

/// <summary>
/// The one way to the game's server. Its operations never fail: they say in the log what went wrong, and give false, none or an
/// empty text. Each thing that players share adds its own in a file of its folder.
/// </summary>
public static partial class NetworkSystem
{
    const string ExchangePath = "/api/DB/ExchangeData", HelloPath = "/api/DB/Hello", TimePath = "/api/DB/GetServerTime";

    static string _ip = "", _host = "";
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

    static string URL => _host + ExchangePath;

    /// <summary>Goes to another server, or through its other door. Without an asset everything stays.</summary>
    public static void Init(ServerSO? serverSO)
    {
        if (serverSO is null)
            return;
        _serverType = serverSO.ServerType;
        (_ip, _port) = (serverSO.IPAdress, TCPClient.IsThisMachine(serverSO.IPAdress) ? LocalServer.Port : serverSO.Port);
        _host = HostOf(serverSO.HTTP_URL);
        _tcpClient = new(_ip, _port) { sendConnectionTimeOut = serverSO.SendTimeOut, recieveConnectionTimeOut = serverSO.ReceiveTimeOut };
        if (_serverType == ServerType.HTTP)
            HTTPNetwork.Init(serverSO);
    }

    /// <summary>Until an asset says otherwise the server is this machine's own.</summary>
    static void Reset()
    {
        (_serverType, _tcpClient, CanConnect, IsLogined) = (ServerType.TCP, null, false, false);
        (_ip, _port, _host) = ("127.0.0.1", LocalServer.Port, LocalServer.Web);
        (_keeping, _next, OnCloudEvent, Cloud) = (null, null, null, default);
        ForgetClock();
    }

    /// <summary>The address without its path. All of the web door's paths follow it.</summary>
    static string HostOf(string url) => Uri.TryCreate(url, UriKind.Absolute, out var uri) && !uri.IsLoopback ? uri.GetLeftPart(UriPartial.Authority) : LocalServer.Web;
}
