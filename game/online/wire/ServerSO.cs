namespace GAME.NET;

public enum ServerType { TCP, HTTP }

/// <summary>Where the game's server is, and which of its doors the game goes through.</summary>
public sealed class ServerSO : BaseSO
{
    ServerType _serverType;

    /// <summary>127.0.0.1 is the server of this machine, which the game starts by itself.</summary>
    string _IPAdress = "127.0.0.1";
    int _port = LocalServer.UsualPort;

    /// <summary>Milliseconds; -1 leaves it at the longest that the game ever waits.</summary>
    int _sendTimeOut = -1;
    int _receiveTimeOut = -1;

    string _httpURL = $"http://127.0.0.1:{LocalServer.UsualPort + 1}/api/DB/ExchangeData";

    /// <summary>Seconds.</summary>
    int _httpTimeout = 30;
    bool _httpDebug;

    public ServerType ServerType => _serverType;
    public string IPAdress => _IPAdress;
    public int Port => _port;
    public int SendTimeOut => _sendTimeOut;
    public int ReceiveTimeOut => _receiveTimeOut;
    public string HTTP_URL => _httpURL;
    public int HTTP_timeout => _httpTimeout;
    public bool HTTP_Debug => _httpDebug;
}
