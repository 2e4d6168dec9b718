using System.Globalization;

namespace ENGINE;

/// <summary>A number, or a span from which each use draws one: "5" or "5..8".</summary>
public readonly record struct Amount(float Min, float Max)
{
    public static implicit operator Amount(float value) => new(value, value);

    /// <summary>The number at a share of the span, 0 to 1.</summary>
    public float At(float share) => Min + (Max - Min) * share;

    public static bool TryParse(string text, out Amount amount)
    {
        var dots = text.IndexOf("..", StringComparison.Ordinal);
        var isRead = float.TryParse(dots < 0 ? text : text[..dots], CultureInfo.InvariantCulture, out var min);
        var max = min;
        if (dots >= 0)
            isRead &= float.TryParse(text[(dots + 2)..], CultureInfo.InvariantCulture, out max);
        amount = new Amount(min, max);
        return isRead && min <= max;
    }

    public override string ToString() => Min == Max ? $"{Min}" : $"{Min}..{Max}";
}
