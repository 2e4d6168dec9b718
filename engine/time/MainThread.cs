using System.Collections.Concurrent;

namespace ENGINE;

/// <summary>Where the world runs. Other threads post to it; awaited tasks resume on it.</summary>
public sealed class MainThread : SynchronizationContext
{
    static readonly MainThread _context = new();
    static readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _posted = new();

    /// <summary>Runs something in the next update step; callable from any thread.</summary>
    public static void Post(Action action) => _posted.Enqueue((static state => ((Action)state!)(), action));

    public override void Post(SendOrPostCallback call, object? state) => _posted.Enqueue((call, state));
    public override void Send(SendOrPostCallback call, object? state) => call(state);

    internal static void Enter() => SetSynchronizationContext(_context);

    internal static void RunPosted()
    {
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var work); left--)
            Run(work.Call, work.State);

        static void Run(SendOrPostCallback call, object? state) => Guard.Run(() => call(state));
    }

    internal static void Clear() => _posted.Clear();
}
