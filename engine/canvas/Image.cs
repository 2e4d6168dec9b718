namespace ENGINE.CANVAS;

/// <summary>Which side a partly filled image grows from.</summary>
public enum FillFrom { LEFT, RIGHT, BOTTOM, TOP }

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
    public PanelStyle? Panel { get => _panel; set => _panel = value; }

    /// <summary>Multiplies the colours of the picture.</summary>
    public Color Color { get => _color; set => _color = value; }

    /// <summary>The share that is drawn, 0 to 1; what is no number draws nothing.</summary>
    public float FillAmount { get => _fillAmount; set => _fillAmount = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : 0; }

    internal override bool BlocksPointer => _sprite is not null || _panel is not null;

    internal override void Draw(in Shown shown, Brush brush)
    {
        if (_fillAmount <= 0 || _color.A <= 0)
            return;
        var (corner, size) = (shown.Rect.Corner, shown.Rect.Laid);
        if (_panel is not null)
            brush.Panel(shown, corner, size, _panel, _color, Part(corner, size));
        if (_sprite is null)
            return;
        if (keepShape)
        {
            var own = _sprite.Size;
            var fitted = own * Math.Min(size.X / own.X, size.Y / own.Y);
            (corner, size) = (corner + (size - fitted) / 2, fitted);
        }
        brush.Sprite(shown, corner, size, _sprite, _color, Part(corner, size));
    }

    /// <summary>The filled part of the rectangle.</summary>
    Area Part(Vector2 corner, Vector2 size)
    {
        var (low, high, rest) = (corner, corner + size, (1 - _fillAmount) * size);
        return fillFrom switch
        {
            FillFrom.LEFT => new Area(low, high - new Vector2(rest.X, 0)),
            FillFrom.RIGHT => new Area(low + new Vector2(rest.X, 0), high),
            FillFrom.BOTTOM => new Area(low, high - new Vector2(0, rest.Y)),
            _ => new Area(low + new Vector2(0, rest.Y), high),
        };
    }
}
