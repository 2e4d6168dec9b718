namespace ENGINE.DRAWING;

/// <summary>Lines in the world for whoever looks into its workings; each stays for some game seconds.</summary>
public static class DebugLines
{
    const int Most = 10_000;

    static readonly List<(Vector3 Start, Vector3 End, Color Color, double Until)> _lines = [];

    static DebugLines() => World.Resetting += _lines.Clear;

    /// <summary>Switched on by the development overlay.</summary>
    public static bool IsShown { get; set; }

    /// <summary>What is to be seen now.</summary>
    public static IReadOnlyList<(Vector3 Start, Vector3 End, Color Color, double Until)> Current
    {
        get
        {
            _lines.RemoveAll(static line => line.Until < Time.Now);
            return _lines;
        }
    }

    /// <summary>Adds a line; seconds of 0 show it for one frame.</summary>
    public static void Add(Vector3 start, Vector3 end, Color color, float seconds = 0)
    {
        if (_lines.Count >= Most && Current.Count >= Most)
            return;
        _lines.Add((start, end, color, Time.Now + seconds));
    }
}
