using ENGINE.CANVAS;

namespace ENGINE.DRAWING;

/// <summary>A text that stands in the world: a number over a head, a name over a door. It understands the marks of a <see cref="Label"/>.</summary>
public sealed class WorldText : FlatRenderer
{
    string _text = "";

    /// <summary>The height of a line's letters in world units.</summary>
    float _size = 0.5f;
    bool _bold = true;

    /// <summary>Turns to the camera, wherever the object looks.</summary>
    bool _facesCamera = true;

    /// <summary>How far before its place it is drawn, just as large: whoever stands there hides no letter.</summary>
    float _before;

    /// <summary>Drawn around the letters, so that they can be read before everything.</summary>
    Color _outline = new(0.1f, 0.08f, 0.07f, 0.75f);

    [NonSerialized] readonly RichText _rich = new();
    [NonSerialized] string? _read;

    public string Text { get => _text; set => _text = value ?? ""; }
    public float Size { get => _size; set => _size = value; }
    public Color Outline { get => _outline; set => _outline = value; }
    public bool FacesCamera { get => _facesCamera; set => _facesCamera = value; }

    /// <summary>The longest line and all lines, in the object's own frame.</summary>
    public Vector2 Extent
    {
        get
        {
            var width = 0f;
            foreach (var line in Rich.Lines)
                width = Math.Max(width, line.Width);
            return new Vector2(width, Rich.Lines.Count * Fonts.Regular.LineHeight) * _size;
        }
    }

    RichText Rich
    {
        get
        {
            if (_read == _text)
                return _rich;
            _rich.Read(_read = _text, _bold);
            _rich.Break(float.MaxValue);
            return _rich;
        }
    }

    public override Bounds Bounds
    {
        get
        {
            var half = new Vector3(Extent / 2, 0);
            return _facesCamera ? new Bounds(Object.Position, new Vector3(half.Length()) * Object.WorldScale) : Bounds.Of(Vector3.Zero, half, Object.World);
        }
    }

    internal override void Draw(Quads quads)
    {
        if (_text.Length == 0 || Tint.A <= 0)
            return;
        var (right, up) = quads.AxesOf(Object, _facesCamera);
        var drawnSize = quads.DrawnSizeOf(Object.Position, up.Length() * _size);
        var toCamera = quads.Camera.Object.Position - Object.Position;
        var nearer = Math.Min(_before / Math.Max(toCamera.Length(), 0.01f), 0.5f);
        (right, up) = (right * (1 - nearer), up * (1 - nearer));
        var origin = Object.Position + toCamera * nearer;
        var thickness = _size * 0.045f;
        if (_outline.A > 0)
            for (var corner = 0; corner < 4; corner++)
                Write(new Vector2((corner & 1) * 2 - 1, (corner >> 1) * 2 - 1) * thickness, _outline.Faded(Tint.A), isOutline: true);
        Write(Vector2.Zero, Tint, isOutline: false);

        void Write(Vector2 shift, Color color, bool isOutline)
        {
            var (rich, paint) = (Rich, new Paint(Glow: Shown.Values.X));
            var pen = shift + new Vector2(0, Extent.Y / 2 - Fonts.Regular.Ascent * _size);
            foreach (var line in rich.Lines)
            {
                for (var at = line.Start; at < line.End; at++)
                {
                    var letter = rich.Letters[at];
                    var place = pen + new Vector2(letter.X - line.Width / 2, 0) * _size;
                    var shown = letter.Color is { } own && !isOutline ? own.Faded(color.A) : color;
                    quads.AddSign(RichText.FontOf(letter.IsBold), letter.Sign, origin, right, up, place, _size, drawnSize, shown, paint);
                }
                pen.Y -= Fonts.Regular.LineHeight * _size;
            }
        }
    }
}
