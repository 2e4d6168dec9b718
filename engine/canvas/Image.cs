using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>Which side a partly filled image grows from; AROUND, it grows clockwise from the top, like the hand of a clock.</summary>
public enum FillFrom { LEFT, RIGHT, BOTTOM, TOP, AROUND }

/// <summary>A sprite, or a surface of the theme. With neither, it draws nothing.</summary>
public sealed class Image : Graphic
{
    Sprite? _sprite;
    PanelStyle? _panel;
    Color _color = Color.White;
    float _fillAmount = 1;
    public FillFrom fillFrom;

    /// <summary>Keeps the sprite's proportions inside the rectangle.</summary>
    public bool keepShape;

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }

    /// <summary>Shows a picture made while the game runs, such as what a camera sees.</summary>
    public Texture? Texture { get => _sprite?.Texture; set => _sprite = value is null ? null : new Sprite(value); }
    public PanelStyle? Panel { get => _panel; set => _panel = value; }

    /// <summary>Multiplies the colours of the picture.</summary>
    public Color Color { get => _color; set => _color = value; }

    /// <summary>The share that is drawn, 0 to 1; what is no number draws nothing.</summary>
    public float FillAmount { get => _fillAmount; set => _fillAmount = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0; }

    internal override bool BlocksPointer => _sprite is not null || _panel is not null;

    internal override void Draw(in Shown shown)
    {
        if (_fillAmount <= 0 || _color.A <= 0 && shown.Light == 0)
            return;
        var (corner, size) = (shown.Rect.Corner, shown.Rect.Laid);
        Draw2D.Turn = fillFrom == FillFrom.AROUND ? _fillAmount : 1;
        if (_panel is not null)
            DrawPanel(shown, corner, size, _panel);
        if (_sprite is not null)
            DrawSprite(shown, corner, size, _sprite);
        Draw2D.Turn = 1;
    }

    void DrawSprite(in Shown shown, Vector2 corner, Vector2 size, Sprite sprite)
    {
        if (keepShape)
        {
            var fitted = sprite.Size * Math.Min(size.X / sprite.Size.X, size.Y / sprite.Size.Y);
            (corner, size) = (corner + (size - fitted) / 2, fitted);
        }
        Surface.Draw(sprite, corner, size, _color.Faded(shown.Alpha), Filled(Vector2.Zero, Vector2.One));
    }

    /// <summary>A filled part ends round like the whole, down to a drop that is cut off.</summary>
    void DrawPanel(in Shown shown, Vector2 corner, Vector2 size, PanelStyle panel)
    {
        if (_fillAmount >= 1 || fillFrom == FillFrom.AROUND)
        {
            Surface.Draw(shown, corner, size, panel, _color);
            return;
        }
        var (from, to) = Filled(corner, corner + size);
        var drop = Vector2.Min(size, Vector2.Max(to - from, new Vector2(2 * Math.Min(panel.radius, Math.Min(size.X, size.Y) / 2))));
        Surface.Draw(shown, from == corner ? corner : to - drop, drop, panel, _color, (from, to));
    }

    /// <summary>The filled part between two corners.</summary>
    (Vector2, Vector2) Filled(Vector2 low, Vector2 high)
    {
        var rest = (1 - _fillAmount) * (high - low);
        return fillFrom switch
        {
            FillFrom.LEFT => (low, high - new Vector2(rest.X, 0)),
            FillFrom.RIGHT => (low + new Vector2(rest.X, 0), high),
            FillFrom.BOTTOM => (low, high - new Vector2(0, rest.Y)),
            FillFrom.TOP => (low + new Vector2(0, rest.Y), high),
            _ => (low, high),
        };
    }
}
