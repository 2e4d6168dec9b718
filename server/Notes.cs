using System.Collections.Concurrent;

namespace SERVER;

/// <summary>What the host reads while the server runs. Nobody waits for it: where it isn't taken, as behind "| less", the next lines are dropped.</summary>
static class Notes
{
    const int MostWaiting = 1000;

    static readonly BlockingCollection<string> _lines = new(MostWaiting);

    static Notes() => new Thread(Write) { IsBackground = true }.Start();

    public static void Add(string line) => _lines.TryAdd($"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {line}");

    static void Write()
    {
        foreach (var line in _lines.GetConsumingEnumerable())
            try
            {
                Console.WriteLine(line);
            }
            catch (IOException)
            {
            }
    }
}
