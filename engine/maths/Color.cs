/*
 * Keeps a colour as plain floats, going through Vector4 for arithmetic and through hex digits for
 * text. Nothing bounds the parts when a colour is made; ToString clamps each one as it writes, so
 * text loses what lies outside 0 to 1.
 */
namespace ENGINE;

/// <summary>A colour as four numbers from 0 to 1.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };
    public readonly Color Faded(float factor) => this with { A = A * factor };
    public static Color Blend(Color a, Color b, float t) => (Vector4)a + ((Vector4)b - (Vector4)a) * Math.Clamp(t, 0, 1);

    public static implicit operator Vector4(Color c) => new(c.R, c.G, c.B, c.A);
    public static implicit operator Color(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    /// <summary>Reads "d04a2e" or, with alpha, "d04a2e80".</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        if (text.Length is not (6 or 8) || !uint.TryParse(text, System.Globalization.NumberStyles.AllowHexSpecifier, null, out var bits))
            return false;
        // Six digits move up a byte to make room for full alpha: d04a2e becomes d04a2eff, and both
        // forms unpack alike.
        if (text.Length == 6)
            bits = bits << 8 | 0xff;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 0xff) / 255f, (bits >> 8 & 0xff) / 255f, (bits & 0xff) / 255f);
        return true;
    }

    /// <summary>Six hex digits and, where it isn't opaque, two for alpha.</summary>
    public override readonly string ToString()
    {
        var opaque = $"{Byte(R):x2}{Byte(G):x2}{Byte(B):x2}";
        return A >= 1 ? opaque : $"{opaque}{Byte(A):x2}";
        // Rounds to the nearest step, so 0.5 gives 127.5, then 128, written as 80.
        static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
    }
}
