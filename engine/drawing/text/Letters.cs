using Raylib_cs;

namespace ENGINE.DRAWING;

/// <summary>Where a letter's picture lies in the texture, and where it stands around the pen, in pixels with y down.</summary>
readonly record struct Letter(Vector2 From, Vector2 To, Vector2 Offset, Vector2 Size, float Scale);

/// <summary>
/// One texture with every letter that is on the screen, in the sizes it is shown in. A small letter is kept in up to
/// four versions, a quarter of a pixel apart, so that texts are both crisp and evenly spaced.
/// </summary>
static class Letters
{
    const int FirstSide = 2048, LaterSide = 4096, Gap = 1, Shifts = 4;
    const float Small = 40, Largest = 200;

    static readonly Dictionary<(int Font, int Shape, int Halves, int Shift), Letter> _letters = [];
    static byte[] _pixels = [];
    static uint _texture;
    static int _side = FirstSide;
    static int _x, _y, _rowHeight;
    static bool _isFull;

    /// <summary>A point of the texture that is plain white.</summary>
    public static Vector2 White => new(1.5f / _side);

    public static uint Texture
    {
        get
        {
            if (_texture == 0)
                Clear();
            return _texture;
        }
    }

    /// <summary>Makes room where the last picture found none: a large window with many sizes of text needs more for good.</summary>
    public static void BeginFrame()
    {
        if (!_isFull)
            return;
        if (_side < LaterSide)
        {
            Rlgl.UnloadTexture(_texture);
            (_texture, _side) = (0, LaterSide);
        }
        Clear();
    }

    /// <summary>The letter's picture for a pen at this fraction of a pixel.</summary>
    public static Letter Find(Font font, char sign, float size, float fraction)
    {
        _ = Texture;
        var (halves, shift) = size < Small ? ((int)MathF.Round(Math.Max(1, size) * 2), (int)(fraction * Shifts)) : ((int)MathF.Round(Math.Min(size, Largest)) * 2, 0);
        var key = (font.Number, font.ShapeOf(sign), halves, shift);
        if (!_letters.TryGetValue(key, out var letter))
            _letters[key] = letter = Add(font, key.Item2, halves / 2f, (float)shift / Shifts);
        return size > Largest ? letter with { Scale = size / Largest } : letter;
    }

    static unsafe Letter Add(Font font, int shape, float size, float shift)
    {
        var (left, top, width, height) = font.Cover(shape, size, shift);
        if (width <= 0 || height <= 0)
            return default;
        if (_x + width + Gap > _side)
            (_x, _y, _rowHeight) = (0, _y + _rowHeight + Gap, 0);
        if (_y + height + Gap > _side)
        {
            _isFull = true;
            return default;
        }
        if (_pixels.Length < width * height * 3)
            _pixels = new byte[width * height * 3];
        var cover = _pixels.AsSpan(0, width * height);
        cover.Clear();
        font.Paint(shape, size, shift, cover, width, height);
        var pixels = _pixels.AsSpan(width * height, width * height * 2);
        for (var i = 0; i < cover.Length; i++)
            (pixels[2 * i], pixels[2 * i + 1]) = (255, cover[i]);
        fixed (byte* first = pixels)
            Rlgl.UpdateTexture(_texture, _x, _y, width, height, PixelFormat.UncompressedGrayAlpha, first);
        var corner = new Vector2(_x, _y);
        (_x, _rowHeight) = (_x + width + Gap, Math.Max(_rowHeight, height));
        return new Letter(corner / _side, (corner + new Vector2(width, height)) / _side, new Vector2(left, top), new Vector2(width, height), 1);
    }

    static unsafe void Clear()
    {
        var empty = new byte[_side * _side * 2];
        for (var y = 0; y < 3; y++)
            empty.AsSpan(y * _side * 2, 6).Fill(255);
        fixed (byte* first = empty)
            if (_texture == 0)
                _texture = DRAWING.Texture.Load(first, _side, _side, PixelFormat.UncompressedGrayAlpha);
            else
                Rlgl.UpdateTexture(_texture, 0, 0, _side, _side, PixelFormat.UncompressedGrayAlpha, first);
        _letters.Clear();
        (_x, _y, _rowHeight, _isFull) = (4, 0, 4, false);
    }
}
