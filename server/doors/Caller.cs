using System.Net;
using System.Net.Sockets;

namespace SERVER;

/// <summary>An address, and what it has under way. What is beyond its share waits, and nobody elsewhere notices.</summary>
public sealed class Caller(IPAddress address)
{
    const int MostAnswers = 2, NetworkBytes = 8;
    const long MostBytes = 32 << 20;

    /// <summary>Whoever logs in waits long, and not in the way of who plays.</summary>
    readonly SemaphoreSlim _players = new(MostAnswers), _strangers = new(MostAnswers);

    /// <summary>For answers that aren't taken yet.</summary>
    readonly Room _untaken = new(MostBytes);

    public IPAddress Address => address;

    /// <summary>Whoever has one address of the longer kind has a whole network of them.</summary>
    public static IPAddress HomeOf(IPAddress address) =>
        address.IsIPv4MappedToIPv6 ? address.MapToIPv4()
        : address.AddressFamily == AddressFamily.InterNetworkV6 ? new([.. address.GetAddressBytes()[..NetworkBytes], .. new byte[NetworkBytes]]) : address;

    /// <summary>For requests that aren't answered yet.</summary>
    internal Room Unanswered { get; } = new(MostBytes);

    /// <summary>For <see cref="Callers"/> to count.</summary>
    internal int Connections { get; set; }

    /// <summary>Has an answer made when it is this one's turn, and sends it.</summary>
    public async Task Answer(bool isPlayer, Func<Task<string>> make, Func<string, Task> send, CancellationToken patience)
    {
        var turns = isPlayer ? _players : _strangers;
        await turns.WaitAsync(patience);
        string text;
        IDisposable place;
        try
        {
            text = await make();
            place = await _untaken.Take(text.Length, patience);
        }
        finally
        {
            turns.Release();
        }
        using (place)
            await send(text);
    }
}
