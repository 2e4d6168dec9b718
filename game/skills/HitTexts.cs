using ENGINE;

namespace GAME.SKILLS;

/// <summary>What the numbers over those who were hit say. Most harm was done before, so the last texts serve again.</summary>
static class HitTexts
{
    const int Most = 1000;

    static readonly Dictionary<(float Number, bool IsCrit, bool IsImmune, Color Color), string> _known = [];

    public static string Of(in CalculationData.CalculationStruct hit, Color color)
    {
        var number = MathF.Floor(hit.resultValue);
        if (_known.TryGetValue((number, hit.isCrit, hit.isImmune, color), out var known))
            return known;
        if (_known.Count == Most)
            _known.Clear();
        var text = hit.isCrit ? $"CRIT {number}" : hit.isImmune ? "IMMUNE" : $"{number}";
        return _known[(number, hit.isCrit, hit.isImmune, color)] = TextUtils.Color(text, color);
    }
}
