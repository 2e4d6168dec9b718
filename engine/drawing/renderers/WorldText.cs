namespace ENGINE.DRAWING;

/// <summary>A text that stands in the world: a number over a head, a name over a door.</summary>
public sealed class WorldText : FlatRenderer
{
    string _text = "";

    /// <summary>The height of a line's letters in world units.</summary>
    float _size = 0.5f;
    bool _bold = true;

    /// <summary>Turns to the camera, wherever the object looks.</summary>
    bool _facesCamera = true;

    /// <summary>Drawn around the letters, so that they can be read before everything.</summary>
    Color _outline = new(0.1f, 0.08f, 0.07f, 0.75f);

    public string Text { get => _text; set => _text = value ?? ""; }
    public float Size { get => _size; set => _size = value; }
    public Color Outline { get => _outline; set => _outline = value; }
    public bool FacesCamera { get => _facesCamera; set => _facesCamera = value; }

    Font Font => _bold ? Fonts.Bold : Fonts.Regular;

    /// <summary>The longest line and all lines, in the object's own frame.</summary>
    public Vector2 Extent
    {
        get
        {
            var (width, lines) = (0f, 0);
            foreach (var line in _text.AsSpan().EnumerateLines())
                (width, lines) = (Math.Max(width, Font.Measure(line, _size)), lines + 1);
            return new Vector2(width, lines * Font.LineHeight * _size);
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
        var (right, up) = _facesCamera
            ? (quads.Right * Object.WorldScale.X, quads.Up * Object.WorldScale.Y)
            : (Vector3.TransformNormal(Vector3.UnitX, Object.World), Vector3.TransformNormal(Vector3.UnitY, Object.World));
        var top = Extent.Y / 2 - Font.Ascent * _size;
        var thickness = _size * 0.045f;
        if (_outline.A > 0)
            for (var corner = 0; corner < 4; corner++)
                DrawLines(new Vector2((corner & 1) * 2 - 1, (corner >> 1) * 2 - 1) * thickness, _outline.Faded(Tint.A));
        DrawLines(Vector2.Zero, Tint);

        void DrawLines(Vector2 shift, Color color)
        {
            var y = top;
            foreach (var line in _text.AsSpan().EnumerateLines())
            {
                quads.AddText(Font, line, Object.Position, right, up, new Vector2(-Font.Measure(line, _size) / 2, y) + shift, _size, color, new Paint(Glow: Shown.Values.X));
                y -= Font.LineHeight * _size;
            }
        }
    }
}
