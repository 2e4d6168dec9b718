using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>A character as it is shown: its colour where the text names one, and its place in its line.</summary>
struct Letter
{
    public char Sign;
    public bool IsBold;
    public Color? Color;

    /// <summary>From the line's start, for a text of size 1.</summary>
    public float X, Width;
}

readonly record struct TextLine(int Start, int End, float Width);

/// <summary>
/// A text with its marks taken out (color=#RRGGBBAA, color=name, b) and broken into lines. Lengths are for a
/// text of size 1, so that they hold at every size.
/// </summary>
sealed class RichText
{
    static readonly Dictionary<string, Color> _names = new()
    {
        ["white"] = Color.White, ["black"] = Color.Black, ["red"] = Of("ff5a4d"), ["green"] = Of("6fcf6a"), ["blue"] = Of("5aa9ff"),
        ["yellow"] = Of("ffd75a"), ["orange"] = Of("ff9a3c"), ["purple"] = Of("b78aff"), ["grey"] = Of("9a9a9a"), ["gray"] = Of("9a9a9a"),
    };

    /// <summary>Half the height of a capital letter, which stands in the middle of its line.</summary>
    public const float MiddleHeight = 0.3635f;

    readonly List<Letter> _letters = [];
    readonly List<TextLine> _lines = [];
    readonly Stack<Color?> _colors = new();

    public List<Letter> Letters => _letters;
    public List<TextLine> Lines => _lines;

    /// <summary>The widest line if nothing has to be broken.</summary>
    public float NaturalWidth { get; private set; }

    public static Font FontOf(bool isBold) => isBold ? Fonts.SemiBold : Fonts.Regular;

    public void Read(string text, bool isBold, bool isPlain = false)
    {
        _letters.Clear();
        _colors.Clear();
        var (bold, x, widest) = (0, 0f, 0f);
        for (var i = 0; i < text.Length; i++)
        {
            if (!isPlain && text[i] == '<' && TryTakeMark(text, ref i, ref bold))
                continue;
            if (text[i] == '\r' || (text[i] == Label.Silent && !isPlain))
                continue;
            var letter = new Letter { Sign = text[i], IsBold = isBold || bold > 0, Color = _colors.Count > 0 ? _colors.Peek() : null };
            letter.Width = letter.Sign == '\n' ? 0 : FontOf(letter.IsBold).WidthOf(letter.Sign);
            if (_letters.Count > 0 && _letters[^1].IsBold == letter.IsBold)
                CloseUp(FontOf(letter.IsBold).Kerning(_letters[^1].Sign, letter.Sign), ref x);
            _letters.Add(letter);
            x = letter.Sign == '\n' ? 0 : x + letter.Width;
            widest = Math.Max(widest, x);
        }
        NaturalWidth = widest;
        _lines.Clear();
    }

    /// <summary>Breaks at blanks, and inside a word only where it alone is too long.</summary>
    public void Break(float width)
    {
        _lines.Clear();
        var (start, blank, x) = (0, -1, 0f);
        var letters = System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_letters);
        for (var i = 0; i < letters.Length; i++)
        {
            ref var letter = ref letters[i];
            letter.X = x;
            if (letter.Sign == '\n')
            {
                End(letters, start, i);
                (start, blank, x) = (i + 1, -1, 0);
                continue;
            }
            x += letter.Width;
            if (letter.Sign == ' ')
                blank = i;
            else if (x > width + 0.001f && i > start)
            {
                var next = blank >= start ? blank + 1 : i;
                End(letters, start, blank >= start ? blank : i);
                (start, blank, x, i) = (next, -1, 0, next - 1);
            }
        }
        if (letters.Length > 0)
            End(letters, start, letters.Length);
    }

    void CloseUp(float kerning, ref float x)
    {
        if (kerning == 0)
            return;
        System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_letters)[^1].Width += kerning;
        x += kerning;
    }

    void End(Span<Letter> letters, int start, int end)
    {
        var last = end;
        while (last > start && letters[last - 1].Sign == ' ')
            last--;
        _lines.Add(new TextLine(start, end, last > start ? letters[last - 1].X + letters[last - 1].Width : 0));
    }

    bool TryTakeMark(string text, ref int at, ref int bold)
    {
        var end = text.IndexOf('>', at);
        if (end < 0)
            return false;
        var mark = text.AsSpan(at + 1, end - at - 1);
        if (mark is "b")
            bold++;
        else if (mark is "/b")
            bold = Math.Max(0, bold - 1);
        else if (mark is "/color")
            _colors.TryPop(out _);
        else if (mark.StartsWith("color=") && TryColor(mark[6..], out var color))
            _colors.Push(color);
        else
            return false;
        at = end;
        return true;
    }

    static bool TryColor(ReadOnlySpan<char> text, out Color color)
    {
        if (text.StartsWith("#"))
            return Color.TryParse(text[1..], out color);
        return _names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color)
            || Theme.Current.colors.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color);
    }

    static Color Of(string hex) => Color.TryParse(hex, out var color) ? color : Color.White;
}
