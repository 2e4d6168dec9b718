using System.Globalization;
using ENGINE.CONTENT;

namespace GAME.UTILS;

public enum RangeType { SINGLE, RANGE }

/// <summary>An amount: one number, or a whole number drawn anew from a range at every reading.</summary>
[Serializable]
public sealed class RangeFloatValue : IWritten<RangeFloatValue>
{
    RangeType _rangeType;
    float _minValue;
    float _maxValue = 1;
    float _singleValue;

    public RangeFloatValue() { }
    public RangeFloatValue(float value) => _singleValue = value;

    public RangeFloatValue(RangeFloatValue other) =>
        (_rangeType, _minValue, _maxValue, _singleValue) = (other._rangeType, other._minValue, other._maxValue, other._singleValue);

    public float Value => _rangeType switch
    {
        RangeType.SINGLE => _singleValue,
        RangeType.RANGE => GetRangeValue(),
        _ => 0,
    };

    /// <summary>The least and the most that it can be.</summary>
    public (float Least, float Most) Ends => _rangeType == RangeType.SINGLE ? (_singleValue, _singleValue) : (_minValue, MathF.Floor(_maxValue));

    public float GetValue() => Value;
    public float GetRangeValue() => ENGINE.Maths.ToInt(MathF.Floor(GameRandom.GetFloat(_minValue, _maxValue)));
    public RangeFloatValue Copy() => new(this);

    public static string Wanted => "a number, or a span of whole numbers like 5..8";

    /// <summary>Reads "5" or "5..8". The 8 comes as often as the others, so the range ends just below 9.</summary>
    public static RangeFloatValue? Read(string text) => Ranges.Read<float>(text) switch
    {
        null => null,
        (var value, null) => new(value),
        (var first, { } last) => new() { _rangeType = RangeType.RANGE, _minValue = first, _maxValue = MathF.Max(last, MathF.BitDecrement(last + 1)) },
    };

    string IWritten.Written => _rangeType == RangeType.SINGLE ? $"{_singleValue}" : $"{_minValue}..{MathF.Floor(_maxValue)}";

    public override string ToString() => _rangeType == RangeType.SINGLE ? $"{_singleValue}" : $"{_minValue}-{MathF.Floor(_maxValue)}";
}

/// <summary>The same in whole numbers; a range ends before its upper end.</summary>
[Serializable]
public sealed class RangeIntValue : IWritten<RangeIntValue>
{
    RangeType _rangeType;
    int _minValue;
    int _maxValue = 1;
    int _singleValue;

    public RangeIntValue() { }

    public RangeIntValue(RangeIntValue other) =>
        (_rangeType, _minValue, _maxValue, _singleValue) = (other._rangeType, other._minValue, other._maxValue, other._singleValue);

    public int Value => _rangeType switch
    {
        RangeType.SINGLE => _singleValue,
        RangeType.RANGE => GetRangeValue(),
        _ => 0,
    };

    public int GetValue() => Value;
    public int GetRangeValue() => GameRandom.GetInt(_minValue, _maxValue);
    public RangeIntValue Copy() => new(this);

    public static string Wanted => "a whole number, or a span like 5..8";

    /// <summary>Reads "5" or "5..8". The 8 is drawn too, so the range ends at 9.</summary>
    public static RangeIntValue? Read(string text) => Ranges.Read<int>(text) switch
    {
        null or (_, int.MaxValue) => null,
        (var value, null) => new() { _singleValue = value },
        (var first, { } last) => new() { _rangeType = RangeType.RANGE, _minValue = first, _maxValue = last + 1 },
    };

    string IWritten.Written => _rangeType == RangeType.SINGLE ? $"{_singleValue}" : $"{_minValue}..{_maxValue - 1}";

    public override string ToString() => _rangeType == RangeType.SINGLE ? $"{_singleValue}" : $"{_minValue}-{_maxValue - 1}";
}

static class Ranges
{
    /// <summary>One number, or the first and last of a span; none where they don't fit.</summary>
    public static (T First, T? Last)? Read<T>(string text) where T : struct, INumber<T>
    {
        var words = text.Split("..");
        if (words.Length > 2 || !TryNumber(words[0], out T first))
            return null;
        if (words.Length == 1)
            return (first, null);
        return TryNumber(words[1], out T last) && first <= last && T.IsInteger(first) && T.IsInteger(last) ? (first, last) : null;
    }

    static bool TryNumber<T>(string word, out T number) where T : struct, INumber<T> =>
        T.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && T.IsFinite(number);
}
