using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>Draws the theme's surfaces, and sprites that keep their border where they have one.</summary>
static class Surface
{
    /// <summary>One surface in a rectangle, of which only a part may be seen; controls make it lighter or darker.</summary>
    public static void Draw(in Shown shown, Vector2 corner, Vector2 size, PanelStyle style, Color tint, (Vector2, Vector2)? part = null)
    {
        if (style.shadow > 0 && part is null)
            Draw2D.Box(corner - new Vector2(0, style.shadow / 3), size, Color.Black.WithAlpha(0.45f * tint.A * shown.Alpha), style.radius, softness: style.shadow);
        var top = Mix(style.color, tint).Faded(shown.Alpha);
        var bottom = style.colorBelow.A > 0 ? Mix(style.colorBelow, tint).Faded(shown.Alpha) : top;
        if (top.A > 0 || bottom.A > 0)
            Draw2D.Box(corner, size, top, bottom, style.radius, part: part);
        if (style.border > 0)
            Draw2D.Box(corner, size, Mix(style.borderColor, tint).Faded(shown.Alpha), style.radius, style.border);
        if (shown.Light != 0)
            Draw2D.Box(corner, size, (shown.Light > 0 ? Color.White : Color.Black).WithAlpha(MathF.Abs(shown.Light) * shown.Alpha), style.radius);
    }

    /// <summary>A sprite of which a part, from 0 to 1, may be filled.</summary>
    public static void Draw(Sprite sprite, Vector2 corner, Vector2 size, Color tint, (Vector2 From, Vector2 To) part)
    {
        if (sprite.Texture is not { } texture)
            return;
        (corner, size) = (corner + size * part.From, size * (part.To - part.From));
        if (sprite.border != Vector4.Zero)
            Draw2D.Slices(texture, corner, size, sprite.border, tint);
        else
            Draw2D.Picture(texture, corner, size, tint, part.From, part.To);
    }

    public static Color Mix(Color a, Color b) => (Vector4)a * (Vector4)b;
}
