using static StbTrueTypeSharp.StbTrueType;

namespace ENGINE.DRAWING;

/// <summary>One weight of a typeface: how wide its texts are, and the shapes of its letters.</summary>
public sealed unsafe class Font
{
    const int Common = 0x530;
    const float HeightOfCapitals = 0.75f;

    readonly stbtt_fontinfo _info;
    readonly float _unit;
    readonly Sign[] _common = new Sign[Common];
    readonly Dictionary<int, Sign> _rare = [];
    readonly Dictionary<int, float> _kerning = [];

    readonly record struct Sign(int Shape, float Width, bool IsKnown);

    internal Font(int number, byte[] file)
    {
        Number = number;
        _info = CreateFont(file, 0) ?? throw new InvalidDataException("This is no TrueType font.");
        _unit = stbtt_ScaleForMappingEmToPixels(_info, 1);
        int ascent, descent, gap;
        stbtt_GetFontVMetrics(_info, &ascent, &descent, &gap);
        (Ascent, Descent, LineHeight) = (ascent * _unit, -descent * _unit, (ascent - descent + gap) * _unit);
    }

    /// <summary>Above the base line, for size 1; so are all lengths here that take no size.</summary>
    public float Ascent { get; }

    /// <summary>Below the base line.</summary>
    public float Descent { get; }
    public float LineHeight { get; }

    internal int Number { get; }

    public float WidthOf(char sign) => Find(sign).Width;

    /// <summary>What two neighbours come closer, as a negative number.</summary>
    public float Kerning(char left, char right)
    {
        if (left <= ' ' || right <= ' ')
            return 0;
        var pair = left << 16 | right;
        if (!_kerning.TryGetValue(pair, out var kerning))
            _kerning[pair] = kerning = stbtt_GetGlyphKernAdvance(_info, ShapeOf(left), ShapeOf(right)) * _unit;
        return kerning;
    }

    /// <summary>The width of a text in one line.</summary>
    public float Measure(ReadOnlySpan<char> text, float size)
    {
        var (width, before) = (0f, '\0');
        foreach (var sign in text)
        {
            width += WidthOf(sign) + Kerning(before, sign);
            before = sign;
        }
        return width * size;
    }

    /// <summary>How many characters go into a line of this width: up to a blank, a line break or, in a long word, what fits.</summary>
    public int Fit(ReadOnlySpan<char> text, float size, float width)
    {
        var (room, before, blank) = (width / size, '\0', 0);
        for (var i = 0; i < text.Length; i++)
        {
            var sign = text[i];
            if (sign == '\n')
                return i + 1;
            room -= WidthOf(sign) + Kerning(before, sign);
            before = sign;
            if (sign == ' ')
                blank = i + 1;
            else if (room < 0)
                return blank > 0 ? blank : Math.Max(1, i);
        }
        return text.Length;
    }

    internal int ShapeOf(char sign) => Find(sign).Shape;

    /// <summary>The pixels that a letter covers around its pen: from the upper left corner, y down.</summary>
    internal (int X, int Y, int Width, int Height) Cover(int shape, float size, float shift)
    {
        int x0, y0, x1, y1;
        stbtt_GetGlyphBitmapBoxSubpixel(_info, shape, size * _unit, size * _unit, shift, 0, &x0, &y0, &x1, &y1);
        return (x0, y0, x1 - x0, y1 - y0);
    }

    internal void Paint(int shape, float size, float shift, Span<byte> pixels, int width, int height)
    {
        fixed (byte* first = pixels)
            stbtt_MakeGlyphBitmapSubpixel(_info, first, width, height, width, size * _unit, size * _unit, shift, 0, shape);
    }

    /// <summary>A letter by itself, white on nothing. Its picture is as high as a capital.</summary>
    internal Texture Picture(char sign)
    {
        const float size = 64;
        var (width, height) = ((int)MathF.Ceiling(WidthOf(sign) * size), (int)MathF.Ceiling(HeightOfCapitals * size));
        var (left, top, columns, rows) = Cover(ShapeOf(sign), size, 0);
        var cover = new byte[columns * rows];
        Paint(ShapeOf(sign), size, 0, cover, columns, rows);
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            var (column, row) = (i % width - left, i / width - height - top);
            pixels.AsSpan(i * 4, 3).Fill(255);
            pixels[i * 4 + 3] = column >= 0 && column < columns && row >= 0 && row < rows ? cover[row * columns + column] : (byte)0;
        }
        return new Texture(width, height, pixels);
    }

    Sign Find(char sign)
    {
        if (sign >= Common)
            return _rare.TryGetValue(sign, out var rare) ? rare : _rare[sign] = Read(sign);
        ref var known = ref _common[sign];
        if (!known.IsKnown)
            known = Read(sign);
        return known;
    }

    Sign Read(char sign)
    {
        if (sign < ' ')
            return new Sign(0, 0, true);
        int width, bearing;
        var shape = stbtt_FindGlyphIndex(_info, sign);
        stbtt_GetGlyphHMetrics(_info, shape, &width, &bearing);
        return new Sign(shape, width * _unit, true);
    }
}
