using System.Collections.Concurrent;

namespace ENGINE;

public enum LogKind { INFORMATION, WARNING, ERROR, ASSERTION, EXCEPTION }

/// <summary>The engine's log: every line goes to the console and to whoever listens.</summary>
public static class Log
{
    const int Kept = 500, LongestTrace = 60;
    static readonly ConcurrentQueue<(LogKind Kind, string Text)> _recent = new();
    static readonly List<(string Text, object? Context, int Frame)> _failing = [];

    public static event Action<LogKind, string>? Written;

    /// <summary>The latest lines, oldest first, for an overlay or a test.</summary>
    public static IReadOnlyCollection<(LogKind Kind, string Text)> Recent => _recent;

    public static void Info(string text, object? context = null) => Write(LogKind.INFORMATION, text, context);
    public static void Warning(string text, object? context = null) => Write(LogKind.WARNING, text, context);
    public static void Error(string text, object? context = null) => Write(LogKind.ERROR, text, context);

    /// <summary>Says what should have held and doesn't.</summary>
    public static void Assert(bool holds, string text, object? context = null)
    {
        if (!holds)
            Write(LogKind.ASSERTION, text, context);
    }

    /// <summary>Says what failed where; the failure ends with the call that was guarded. What fails in frame after frame is said once.</summary>
    public static void Failure(Exception failure, object? context)
    {
        var text = string.Join('\n', failure.ToString().Split('\n').Take(LongestTrace));
        if (IsNews(text, context))
            Write(LogKind.EXCEPTION, text, context);
    }

    public static void Clear()
    {
        _recent.Clear();
        lock (_failing)
            _failing.Clear();
    }

    static bool IsNews(string text, object? context)
    {
        lock (_failing)
        {
            _failing.RemoveAll(static known => known.Frame < Time.Frame - 1);
            var count = _failing.RemoveAll(known => known.Context == context && known.Text == text);
            _failing.Add((text, context, Time.Frame));
            return count == 0;
        }
    }

    static void Write(LogKind kind, string text, object? context)
    {
        if (context is not null)
            text = $"{text} [{Describe(context)}]";
        _recent.Enqueue((kind, text));
        if (_recent.Count > Kept)
            _recent.TryDequeue(out _);
        (kind >= LogKind.ERROR ? Console.Error : Console.Out).WriteLine(text);
        Written?.Invoke(kind, text);
    }

    static string Describe(object context) => context switch
    {
        SceneObject part => part.FullPath,
        SceneComponent component => $"{component.Object.FullPath}.{component.GetType().Name}",
        _ => context.ToString() ?? context.GetType().Name,
    };
}
