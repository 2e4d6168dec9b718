using System.Collections.Concurrent;
using System.Net;

namespace SERVER;

/// <summary>How much of something has come from each address since the minute began.</summary>
sealed class Tally
{
    const int Minute = 60_000;

    readonly ConcurrentDictionary<IPAddress, long> _sums = new();
    long _minute;

    public long Add(IPAddress address, long amount)
    {
        var minute = Environment.TickCount64 / Minute;
        if (Interlocked.Exchange(ref _minute, minute) != minute)
            _sums.Clear();
        return _sums.AddOrUpdate(address, amount, (_, sum) => sum + amount);
    }
}
