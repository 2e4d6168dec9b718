using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

public enum TextAlign { LEFT, CENTER, RIGHT }

/// <summary>What happens to a text that is too long for its part: it takes more lines, gets smaller and at last ends in dots, or goes on beyond the edge.</summary>
public enum TextFlow { WRAP, SHRINK, OVERFLOW }

/// <summary>Where a text stands in a rectangle that is higher.</summary>
public enum TextStand { MIDDLE, TOP, BOTTOM }

/// <summary>
/// A text. Marks in it colour a part of it or make it bold: color=#RRGGBBAA or a colour's name, and b, between
/// angle brackets.
/// </summary>
public sealed class Label : Graphic, IMeasured
{
    /// <summary>Isn't shown. Behind an angle bracket, it keeps that from beginning a mark.</summary>
    public const char Silent = '\u200B';

    const float LineHeight = 1.3f, Smallest = 0.6f;
    const char Dots = '…';

    string _text = "";

    /// <summary>0 takes the theme's.</summary>
    float _size;
    Color _color = Color.White;
    public bool bold;
    public TextFlow flow;

    /// <summary>Sets it off from a ground that may be bright.</summary>
    public bool shadow;
    TextAlign _align;
    public TextStand stand;

    [Unwritten] bool _isPlain;
    [NonSerialized] readonly RichText _rich = new();
    [NonSerialized] string? _read;
    [NonSerialized] bool _readBold, _readPlain;
    [NonSerialized] float _brokenAt = -1;

    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (_text == value && !_isPlain)
                return;
            (_text, _isPlain) = (value, false);
            Object.Rect.MarkStale();
        }
    }

    /// <summary>The same, with nothing in it read as a mark: for what players write.</summary>
    public string PlainText
    {
        set
        {
            Text = value;
            _isPlain = true;
        }
    }

    public float Size
    {
        get => _size > 0 ? _size : Theme.Current.textSize;
        set
        {
            _size = value;
            Object.Rect.MarkStale();
        }
    }

    public Color Color { get => _color; set => _color = value; }
    public TextAlign Align { get => _align; set => _align = value; }

    /// <summary>How many characters show, marks not counted.</summary>
    [field: NonSerialized] public int MaxVisible { get; set; } = int.MaxValue;

    public int LineCount => Broken(Object.Rect.Size.X).Lines.Count;

    /// <summary>The room that the text would like: its longest line, and the height of its lines in the part's width.</summary>
    public Vector2 PreferredSize => new(MeasureWidth(), MeasureHeight(Object.Rect.Size.X));

    public float MeasureWidth() => MathF.Ceiling(Read().NaturalWidth * Size);
    public float MeasureHeight(float width) => Math.Max(1, Broken(width).Lines.Count) * Size * LineHeight;

    internal RichText Letters => Broken(Object.Rect.Laid.X);

    /// <summary>How far the text reaches beyond its part, at most.</summary>
    internal Vector2 Beyond => Vector2.Max(Vector2.Zero, new Vector2(flow == TextFlow.OVERFLOW ? MeasureWidth() : 0, MeasureHeight(Object.Rect.Laid.X)) - Object.Rect.Laid);

    float ShownSize => flow == TextFlow.SHRINK && Read().NaturalWidth * Size is var width && width > Object.Rect.Laid.X
        ? Size * Math.Max(Smallest, Object.Rect.Laid.X / width) : Size;

    /// <summary>Where the pen stands before a character, in the part's own frame: on the base line.</summary>
    internal Vector2 PenAt(int index)
    {
        var rich = Letters;
        var line = 0;
        while (line < rich.Lines.Count - 1 && index >= rich.Lines[line + 1].Start)
            line++;
        var letters = rich.Letters;
        var x = rich.Lines.Count == 0 || letters.Count == 0 ? 0
            : index < letters.Count ? letters[index].X
            : letters[^1].Sign == '\n' ? 0 : letters[^1].X + letters[^1].Width;
        return LineStart(rich, line) + new Vector2(x * ShownSize, 0);
    }

    internal override void Draw(in Shown shown)
    {
        if (shadow)
            Draw(new Vector2(0, -0.07f * ShownSize), Color.Black.WithAlpha(0.75f * _color.A * shown.Alpha), isShadow: true);
        Draw(Vector2.Zero, _color.Faded(shown.Alpha), isShadow: false);
    }

    void Draw(Vector2 offset, Color color, bool isShadow)
    {
        var rich = Letters;
        var (size, left) = (ShownSize, MaxVisible);
        for (var i = 0; i < rich.Lines.Count && left > 0; i++)
        {
            var (line, pen) = (rich.Lines[i], LineStart(rich, i) + offset);
            var isTooLong = flow == TextFlow.SHRINK && line.Width * size > Object.Rect.Laid.X + 0.5f;
            var end = isTooLong ? Object.Rect.Laid.X / size - RichText.FontOf(bold).WidthOf(Dots) : float.MaxValue;
            for (var at = line.Start; at < line.End && left > 0; at++, left--)
            {
                var letter = rich.Letters[at];
                var isEnd = letter.X + letter.Width > end;
                if (isEnd || letter.Sign != ' ')
                    Draw2D.Sign(RichText.FontOf(letter.IsBold), isEnd ? Dots : letter.Sign, pen + new Vector2(letter.X * size, 0), size, letter.Color is { } own && !isShadow ? own.Faded(color.A) : color);
                if (isEnd)
                    break;
            }
        }
    }

    /// <summary>Where a line's text begins, on its base line.</summary>
    Vector2 LineStart(RichText rich, int line)
    {
        var (corner, room, size) = (Object.Rect.Corner, Object.Rect.Laid, ShownSize);
        var (height, width) = (size * LineHeight, line < rich.Lines.Count ? rich.Lines[line].Width * size : 0);
        if (flow == TextFlow.SHRINK)
            width = Math.Min(width, room.X);
        var all = Math.Max(1, rich.Lines.Count) * height;
        var top = stand switch { TextStand.TOP => room.Y, TextStand.BOTTOM => all, _ => (room.Y + all) / 2 };
        var left = _align switch { TextAlign.LEFT => 0, TextAlign.RIGHT => room.X - width, _ => (room.X - width) / 2 };
        return corner + new Vector2(left, top - (line + 0.5f) * height - size * RichText.MiddleHeight);
    }

    RichText Read()
    {
        if (_read == _text && _readBold == bold && _readPlain == _isPlain)
            return _rich;
        (_read, _readBold, _readPlain, _brokenAt) = (_text, bold, _isPlain, -1);
        _rich.Read(_text, bold, _isPlain);
        return _rich;
    }

    RichText Broken(float width)
    {
        Read();
        var room = flow == TextFlow.WRAP ? width / Size + 0.01f : float.MaxValue;
        if (_brokenAt == room)
            return _rich;
        _rich.Break(_brokenAt = room);
        return _rich;
    }
}
