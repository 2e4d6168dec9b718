using System.Buffers.Binary;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;

namespace GAME.NET;

/// <summary>One request and its answer over a new connection. Each is a length of four bytes, the lowest first, and a text of so many.</summary>
public sealed class TCPClient(string _address, int _port)
{
    /// <summary>Milliseconds; -1 leaves it at the longest that the game ever waits.</summary>
    public int sendConnectionTimeOut = -1;
    public int recieveConnectionTimeOut = -1;

    /// <summary>A longer answer is refused. So long is a whole save, packed three times.</summary>
    public const int MostBytes = 16 << 20;

    static readonly TimeSpan _patience = TimeSpan.FromSeconds(30);

    public string Address => _address;
    public int Port => _port;

    /// <summary>The answer, or an empty text where nobody is there.</summary>
    public async Task<string> SendData(string message)
    {
        using var client = new TcpClient();
        using var patience = new CancellationTokenSource(_patience);
        try
        {
            await client.ConnectAsync(_address, _port, patience.Token).ConfigureAwait(false);
        }
        catch (Exception failure) when (failure is SocketException or OperationCanceledException)
        {
            return "";
        }
        await using var stream = await Secure(client.GetStream(), patience.Token).ConfigureAwait(false);
        await WriteMsg(stream, message, Limit(patience, sendConnectionTimeOut)).ConfigureAwait(false);
        return await ReadMsg(stream, Limit(patience, recieveConnectionTimeOut)).ConfigureAwait(false);
    }

    public static async Task WriteMsg(Stream stream, string message, CancellationToken patience = default)
    {
        var bytes = ConvertToBytes(message);
        await stream.WriteAsync(ConvertToBytes(bytes.Length), patience).ConfigureAwait(false);
        await stream.WriteAsync(bytes, patience).ConfigureAwait(false);
    }

    public static async Task<string> ReadMsg(Stream stream, CancellationToken patience = default)
    {
        var length = ConverBytestToInt(await ReadData(stream, sizeof(int), patience).ConfigureAwait(false));
        if (length > MostBytes)
            throw new IOException($"An answer of {length} bytes is too long.");
        return length <= 0 ? "" : Encoding.UTF8.GetString(await ReadData(stream, length, patience).ConfigureAwait(false));
    }

    public static async Task<byte[]> ReadData(Stream stream, int size, CancellationToken patience = default)
    {
        var bytes = new byte[size];
        await stream.ReadExactlyAsync(bytes, patience).ConfigureAwait(false);
        return bytes;
    }

    public static byte[] ConvertToBytes(string text) => Encoding.UTF8.GetBytes(text);

    public static byte[] ConvertToBytes(int number)
    {
        var bytes = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, number);
        return bytes;
    }

    public static int ConverBytestToInt(byte[] bytes) => BinaryPrimitives.ReadInt32LittleEndian(bytes);

    /// <summary>Beyond this machine nobody may listen in.</summary>
    async Task<Stream> Secure(NetworkStream stream, CancellationToken patience)
    {
        if (IsThisMachine(_address))
            return stream;
        var secure = new SslStream(stream);
        await secure.AuthenticateAsClientAsync(new SslClientAuthenticationOptions { TargetHost = _address }, patience).ConfigureAwait(false);
        return secure;
    }

    public static bool IsThisMachine(string host) => host == "localhost" || IPAddress.TryParse(host, out var address) && IPAddress.IsLoopback(address);

    static CancellationToken Limit(CancellationTokenSource patience, int milliseconds)
    {
        patience.CancelAfter(milliseconds < 0 ? _patience : TimeSpan.FromMilliseconds(Math.Min(milliseconds, _patience.TotalMilliseconds)));
        return patience.Token;
    }
}
