using ENGINE.CONTENT;

namespace ENGINE;

/// <summary>A number, or a span from which each use draws one: "5" or "5..8".</summary>
public sealed record Amount(float Min, float Max) : IWritten<Amount>
{
    public static implicit operator Amount(float value) => new(value, value);

    /// <summary>The number at a share of the span, 0 to 1.</summary>
    public float At(float share) => Min + (Max - Min) * share;

    public override string ToString() => Min == Max ? $"{Min}" : $"{Min}..{Max}";

    public static string Wanted => "a number, or a span like 5..8";

    public static Amount? Read(string text)
    {
        var ends = text.Split("..");
        return ends.Length <= 2
            && Words.TryNumber<float>(ends[0], out var min)
            && Words.TryNumber<float>(ends[^1], out var max)
            && min <= max ? new Amount(min, max) : null;
    }
}
