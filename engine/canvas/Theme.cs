using ENGINE.CONTENT;

namespace ENGINE.CANVAS;

/// <summary>The face of the interface: its colours by name, and how controls answer.</summary>
public sealed class Theme : Asset, IPalette
{
    /// <summary>Every colour that the content names.</summary>
    public Dictionary<string, Color> colors = [];

    /// <summary>The size of a text that doesn't name its own.</summary>
    public float textSize = 24;

    /// <summary>How much lighter a control is while the pointer is on it, and how much darker while it is pressed.</summary>
    public float pointedAt = 0.1f;
    public float pressed = 0.18f;

    /// <summary>What is left of a control that can't be used now.</summary>
    public float outOfUse = 0.38f;

    /// <summary>Seconds that a change of state takes.</summary>
    public float quick = 0.1f;

    /// <summary>Width of the ring around the part that the keys mean, and its distance from the part.</summary>
    public float ring = 3;
    public float ringGap = 3;

    static readonly Theme _plain = new();
    static Theme _current = _plain;
    static string _readFrom = "";

    /// <summary>The theme MAIN of the content; a plain one while there is none.</summary>
    public static Theme Current
    {
        get
        {
            if (_readFrom != Content.Folder)
                (_current, _readFrom) = (Content.Get<Theme>("MAIN") ?? _plain, Content.Folder);
            return _current;
        }
    }

    public IReadOnlyDictionary<string, Color> Colors => colors;

    public Color this[string name, Color other] => colors.TryGetValue(name, out var color) ? color : other;
}
