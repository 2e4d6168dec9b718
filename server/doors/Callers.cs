using System.Net;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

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

    readonly SocketTransportFactory _sockets = new(new OptionsWrapper<SocketTransportOptions>(new() { Backlog = MostWaiting, MaxReadBufferSize = MostUnread }), NullLoggerFactory.Instance);
    readonly Dictionary<IPAddress, Caller> _known = [];
    readonly Dictionary<int, int> _inside = [];
    DateTime _toldOfAll, _toldOfOne;

    public async ValueTask<IConnectionListener> BindAsync(EndPoint endpoint, CancellationToken cancellation = default) =>
        new Door(await _sockets.BindAsync(endpoint, cancellation), this);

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

    /// <summary>Tells a connection's caller to whatever is behind the door. False where there are too many.</summary>
    bool Enter(ConnectionContext connection)
    {
        var (address, port) = (Caller.HomeOf(((IPEndPoint)connection.RemoteEndPoint!).Address), PortOf(connection));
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
            connection.Features.Set(caller);
            return true;
        }
    }

    void Leave(ConnectionContext connection)
    {
        var caller = connection.Features.GetRequiredFeature<Caller>();
        lock (_known)
        {
            _inside[PortOf(connection)]--;
            if (--caller.Connections == 0)
                _known.Remove(caller.Address);
        }
    }

    static bool Refuse(ref DateTime told, string why)
    {
        if (DateTime.UtcNow - told > _pause)
        {
            told = DateTime.UtcNow;
            Notes.Add(why);
        }
        return false;
    }

    static int PortOf(ConnectionContext connection) => ((IPEndPoint)connection.LocalEndPoint!).Port;

    /// <summary>Turns away whoever is too many before anything else is done for them: thousands may come at once, and others stand behind them.</summary>
    sealed class Door(IConnectionListener door, Callers callers) : IConnectionListener
    {
        public EndPoint EndPoint => door.EndPoint;

        public async ValueTask<ConnectionContext?> AcceptAsync(CancellationToken cancellation = default)
        {
            var connection = await door.AcceptAsync(cancellation);
            while (connection is not null && !callers.Enter(connection))
            {
                connection.Abort();
                _ = connection.DisposeAsync().AsTask();
                connection = await door.AcceptAsync(cancellation);
            }
            return connection;
        }

        public ValueTask UnbindAsync(CancellationToken cancellation = default) => door.UnbindAsync(cancellation);
        public ValueTask DisposeAsync() => door.DisposeAsync();
    }
}
