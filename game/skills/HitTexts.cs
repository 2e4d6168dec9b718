using ENGINE;

namespace GAME.SKILLS;

/// <summary>What the numbers over those who were hit say. Most harm was done before, so the last texts serve again.</summary>
static class HitTexts
{
    const int Most = 1000;

    static readonly Dictionary<(float Number, bool IsCrit, bool IsImmune, Color Color, string Words), string> _known = [];

    public static string Of(in CalculationData.CalculationStruct hit, Color color, LocalizationTextData critText, LocalizationTextData immuneText)
    {
        var number = MathF.Floor(hit.resultValue);
        var words = hit.isCrit ? critText.Text : hit.isImmune ? immuneText.Text : "{0}";
        var kind = (number, hit.isCrit, hit.isImmune, color, words);
        if (_known.TryGetValue(kind, out var known))
            return known;
        if (_known.Count == Most)
            _known.Clear();
        return _known[kind] = TextUtils.Color(string.Format(words, number), color);
    }
}
