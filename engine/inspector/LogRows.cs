using ENGINE.CANVAS;

namespace ENGINE.INSPECTOR;

/// <summary>The latest lines of the log, the newest first.</summary>
public sealed class LogRows : SceneComponent
{
    const int Most = 40, Beginning = 400, End = 100;

    [NonSerialized] volatile bool _isStale = true;

    protected override void OnEnable() => Log.Written += Notice;
    protected override void OnDisable() => Log.Written -= Notice;

    void Notice(LogKind kind, string text) => _isStale = true;

    protected override void OnUpdate()
    {
        if (!_isStale)
            return;
        _isStale = false;
        foreach (var row in Object.Children)
            row.Destroy();
        foreach (var (kind, text) in Log.Recent.Reverse().Take(Most))
            Blocks.Text(Object, Shortened(text), ColorOf(kind), flow: TextFlow.WRAP);
    }

    /// <summary>A failure tells what it is at its beginning and where it was at its end.</summary>
    static string Shortened(string text) => text.Length > Beginning + End ? $"{text[..Beginning]} ... {text[^End..]}" : text;

    static Color ColorOf(LogKind kind) => kind switch
    {
        LogKind.INFORMATION => Blocks.Faint,
        LogKind.WARNING => Blocks.Accent,
        _ => Blocks.Bad,
    };
}
