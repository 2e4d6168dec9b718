using System.Net;
using System.Net.Sockets;

namespace TESTS.ONLINE;

/// <summary>A way to both doors of a server on which questions get lost: by turns only their answer, when all is done already, and the whole question.</summary>
sealed class BadRoad : IDisposable
{
    readonly TcpListener[] _doors = Open();
    int _asked, _lost;

    public BadRoad(int server)
    {
        for (var door = 0; door < _doors.Length; door++)
            _ = Watch(_doors[door], server + door);
    }

    /// <summary>Which questions, counted from 1.</summary>
    public Func<int, bool> Loses { get; set; } = static _ => false;

    /// <summary>How late answers are.</summary>
    public TimeSpan Delay { get; set; }

    public int Port => ((IPEndPoint)_doors[0].LocalEndpoint).Port;

    public void Dispose() => Array.ForEach(_doors, static door => door.Stop());

    /// <summary>Two ports that follow each other.</summary>
    static TcpListener[] Open()
    {
        while (true)
        {
            var first = new TcpListener(IPAddress.Loopback, 0);
            first.Start();
            var second = new TcpListener(IPAddress.Loopback, ((IPEndPoint)first.LocalEndpoint).Port + 1);
            try
            {
                second.Start();
                return [first, second];
            }
            catch (SocketException)
            {
                first.Stop();
            }
        }
    }

    async Task Watch(TcpListener door, int server)
    {
        while (true)
            _ = Carry(await door.AcceptTcpClientAsync(), server);
    }

    async Task Carry(TcpClient player, int port)
    {
        using var server = new TcpClient("127.0.0.1", port);
        using (player)
        {
            var (near, far, isAsked, isLost) = (player.GetStream(), server.GetStream(), false, false);
            await Task.WhenAny(Copy(near, far, Ask, default), Copy(far, near, Answer, Delay));

            bool Ask()
            {
                if (isAsked)
                    return true;
                lock (_doors)
                {
                    (isAsked, isLost) = (true, Loses(++_asked));
                    return !isLost || ++_lost % 2 == 1;
                }
            }

            bool Answer()
            {
                isAsked = false;
                return !isLost;
            }
        }
    }

    static async Task Copy(Stream from, Stream to, Func<bool> goesOn, TimeSpan delay)
    {
        var buffer = new byte[1 << 20];
        for (int count; (count = await from.ReadAsync(buffer)) > 0 && goesOn();)
        {
            await Task.Delay(delay);
            await to.WriteAsync(buffer.AsMemory(0, count));
        }
    }
}
