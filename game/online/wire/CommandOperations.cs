using System.Net.NetworkInformation;
using ENGINE;

namespace GAME.NET;

/// <summary>Commands: a code with one object for the server, and its answer.</summary>
public static partial class NetworkSystem
{
    static TCPClient? _tcpClient;

    static string? OwnID => PlayerData.Data.ServerProfile.email;

    /// <summary>Sends a command. None where nobody answers, and where the server refuses: that is said in the log, with these words.</summary>
    public static async Work<NetPackage?> Command(string code, string? ID, object payload, string? words = null, string? session = null, bool isSave = false) =>
        Accepted(await Send(code, ID, payload, session, isSave), words ?? code.Replace('_', ' '));

    static NetPackage? Accepted(NetPackage? answer, string words)
    {
        if (answer is not { result: false })
            return answer;
        GameLog.LogError($"NetworkSystem: {words} error: {answer.errorCode}");
        return null;
    }

    /// <summary>The same, with a refusal as an answer. The device's own token goes along unless another is given.</summary>
    static Work<NetPackage?> Send(string code, string? ID, object payload, string? session = null, bool isSave = false) =>
        SendRecieveData(BinarySerializator.SerializeData(new NetPackage(ID, payload, code) { session = session ?? PlayerData.Data.ServerProfile.password }), isSave);

    /// <summary>Sends a package as text. None where no answer comes that can be read. A save has more time than the rest.</summary>
    public static async Work<NetPackage?> SendRecieveData(string base64data, bool isSave = false)
    {
        if (_serverType == ServerType.HTTP)
            GameLog.LogError("NetworkSystem: TCP connection !!!");
        var client = isSave ? new(_ip, _port) : _tcpClient ??= new(_ip, _port);
        if (client.Port == 0)
            return null;
        if (!IsReachable(client.Address))
        {
            CanConnect = false;
            GameLog.LogError("NetworkSystem: No internet connection!");
            return null;
        }
        return await World.Life.For(Task.Run(() => Exchange(client, base64data)));
    }

    static async Task<NetPackage?> Exchange(TCPClient client, string message)
    {
        try
        {
            var answer = await client.SendData(message).ConfigureAwait(false);
            if (answer.Length == 0 && TCPClient.IsThisMachine(client.Address) && await LocalServer.Start().ConfigureAwait(false))
                answer = await client.SendData(message).ConfigureAwait(false);
            return answer.Length == 0 ? null : BinarySerializator.DeserializeData<NetPackage>(answer, externalData: true);
        }
        catch (Exception failure) when (failure is IOException or OperationCanceledException or System.Security.Authentication.AuthenticationException)
        {
            Log.Error($"The server's answer didn't come: {(failure is OperationCanceledException ? "no answer in time" : failure.Message)}");
            return null;
        }
    }

    /// <summary>The server of this machine needs no network.</summary>
    static bool IsReachable(string host) => TCPClient.IsThisMachine(host) || NetworkInterface.GetIsNetworkAvailable();
}
