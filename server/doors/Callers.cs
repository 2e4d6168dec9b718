using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;

namespace SERVER;

/// <summary>
/// Whoever is connected. A process that may open no more files ends, and each connection is one: a door lets in only so many that the
/// other door and the database have enough, and no address fills it alone.
/// </summary>
sealed class Callers : IConnectionListenerFactory
{
    /// <summary>From one address. A whole school may sit behind it.</summary>
    const int MostOfOne = 1000;

    /// <summary>Before a door, until they are let in or turned away. Whoever finds no room there tries again after a second.</summary>
    const int MostWaiting = 4096;

    /// <summary>Bytes of a connection that have come and aren't looked at yet.</summary>
    const int MostUnread = 64 << 10;

    static readonly int _most = OpenFiles.Most / 3;
    static readonly TimeSpan _pause = TimeSpan.FromMinutes(1);

    readonly SocketConnectionContextFactory _connections = new(new() { MaxReadBufferSize = MostUnread }, NullLogger.Instance);
    readonly Dictionary<IPAddress, Caller> _known = [];
    readonly Dictionary<int, int> _inside = [];
    DateTime _toldOfAll, _toldOfOne;

    public ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellation = default)
    {
        try
        {
            var socket = SocketTransportOptions.CreateDefaultBoundListenSocket(endpoint);
            socket.Listen(MostWaiting);
            return new(new Door(socket, this));
        }
        catch (SocketException failure) when (failure.SocketErrorCode == SocketError.AddressAlreadyInUse)
        {
            throw new AddressInUseException(failure.Message, failure);
        }
    }

    /// <summary>Stands around all that a door does with a connection: its caller leaves when that is over.</summary>
    public ConnectionDelegate Around(ConnectionDelegate next) => async connection =>
    {
        try
        {
            await next(connection);
        }
        finally
        {
            Leave(connection);
        }
    };

    /// <summary>None where there are too many.</summary>
    Caller? Enter(IPAddress address, int port)
    {
        lock (_known)
        {
            var (all, caller) = (_inside.GetValueOrDefault(port), _known.GetValueOrDefault(address));
            if (all >= _most)
                return Refuse(ref _toldOfAll, $"{all} connections are open at {port}, and no more are let in: the system lets the server open {OpenFiles.Most} files (ulimit -n).");
            if (caller?.Connections >= Math.Min(MostOfOne, _most / 4))
                return Refuse(ref _toldOfOne, $"{address} has {caller.Connections} connections, and gets no more.");
            caller = _known[address] = caller ?? new(address);
            caller.Connections++;
            _inside[port] = all + 1;
            return caller;
        }
    }

    void Leave(ConnectionContext connection)
    {
        var caller = connection.Features.GetRequiredFeature<Caller>();
        lock (_known)
        {
            _inside[((IPEndPoint)connection.LocalEndPoint!).Port]--;
            if (--caller.Connections == 0)
                _known.Remove(caller.Address);
        }
    }

    static Caller? Refuse(ref DateTime told, string why)
    {
        if (DateTime.UtcNow - told > _pause)
        {
            told = DateTime.UtcNow;
            Notes.Add(why);
        }
        return null;
    }

    /// <summary>Turns away whoever is too many before anything else is done for them: thousands may come at once, and others stand behind them.</summary>
    sealed class Door(Socket socket, Callers callers) : IConnectionListener
    {
        public EndPoint EndPoint { get; } = socket.LocalEndPoint!;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellation = default)
        {
            while (true)
                try
                {
                    var caller = await socket.AcceptAsync(cancellation);
                    caller.NoDelay = true;
                    if (callers.Enter(((IPEndPoint)caller.RemoteEndPoint!).Address, ((IPEndPoint)EndPoint).Port) is { } known)
                    {
                        var connection = callers._connections.Create(caller);
                        connection.Features.Set(known);
                        return connection;
                    }
                    caller.Close(0);
                }
                catch (Exception failure) when (failure is ObjectDisposedException or SocketException { SocketErrorCode: SocketError.OperationAborted })
                {
                    return null;
                }
                catch (SocketException)
                {
                    // Whoever it was has gone again.
                }
        }

        public ValueTask UnbindAsync(CancellationToken cancellation = default)
        {
            socket.Dispose();
            return default;
        }

        public ValueTask DisposeAsync() => UnbindAsync();
    }
}
