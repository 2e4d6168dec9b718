using System.Collections.Concurrent;
using System.Net;

namespace SERVER;

/// <summary>
/// Lets answers out. One that is asked for and not taken stays in memory: an address that leaves too much there gets no more
/// until it has taken some.
/// </summary>
public sealed class Outlet
{
    const int MostLetters = 64 << 20;

    readonly ConcurrentDictionary<IPAddress, long> _waiting = new();

    public async Task Send(IPAddress? address, string text, Func<string, Task> write)
    {
        var to = address ?? IPAddress.None;
        try
        {
            if (_waiting.AddOrUpdate(to, text.Length, (_, before) => before + text.Length) > MostLetters)
                throw new Refusal(Refusal.Busy);
            await write(text);
        }
        finally
        {
            if (_waiting.AddOrUpdate(to, 0, (_, before) => before - text.Length) == 0)
                _waiting.TryRemove(new(to, 0));
        }
    }
}
