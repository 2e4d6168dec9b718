using System.Net;

namespace SERVER;

/// <summary>An address, and what it has under way. Beyond its share it waits or is refused, and nobody elsewhere notices.</summary>
public sealed class Caller(IPAddress address)
{
    const int MostAnswers = 2;

    /// <summary>Of requests that aren't answered yet, and of answers that aren't taken.</summary>
    const long MostBytes = 32 << 20;

    /// <summary>Whoever logs in waits long, and not in the way of who plays.</summary>
    readonly SemaphoreSlim _players = new(MostAnswers), _strangers = new(MostAnswers);

    long _bytes;

    public IPAddress Address => address;

    /// <summary>For <see cref="Callers"/> to count.</summary>
    internal int Connections { get; set; }

    /// <summary>Counts them as under way until it is disposed.</summary>
    public IDisposable Hold(long bytes)
    {
        var held = new Held(this, bytes);
        if (Interlocked.Add(ref _bytes, bytes) <= MostBytes)
            return held;
        held.Dispose();
        throw new Refusal(Refusal.Busy);
    }

    /// <summary>Has an answer made when it is this one's turn, and sends it.</summary>
    public async Task Answer(bool isPlayer, Func<Task<string>> make, Func<string, Task> send, CancellationToken patience)
    {
        var turns = isPlayer ? _players : _strangers;
        await turns.WaitAsync(patience);
        string text;
        IDisposable held;
        try
        {
            // Nothing is made that would only lie there.
            if (Interlocked.Read(ref _bytes) > MostBytes / 2)
                throw new Refusal(Refusal.Busy);
            text = await make();
            held = Hold(text.Length);
        }
        finally
        {
            turns.Release();
        }
        using (held)
            await send(text);
    }

    sealed class Held(Caller caller, long bytes) : IDisposable
    {
        public void Dispose() => Interlocked.Add(ref caller._bytes, -bytes);
    }
}
