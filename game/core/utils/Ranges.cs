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

    public float GetValue() => Value;
    public float GetRangeValue() => ENGINE.Maths.ToInt(MathF.Floor(GameRandom.GetFloat(_minValue, _maxValue)));
    public RangeFloatValue Copy() => new(this);

    public static string Wanted => "a number, or a span like 5..8";

    /// <summary>Reads "5" or "5..8".</summary>
    public static RangeFloatValue? Read(string text)
    {
        var ends = new float[2];
        return !Ranges.TryRead(text, ends, out var isRange) ? null
            : isRange ? new() { _rangeType = RangeType.RANGE, _minValue = ends[0], _maxValue = ends[1] } : new() { _singleValue = ends[0] };
    }

    public override string ToString() => _rangeType == RangeType.SINGLE ? $"{_singleValue}" : $"{_minValue}-{_maxValue}";
}

/// <summary>The same in whole numbers; a range never gives its upper end.</summary>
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

    /// <summary>Reads "5" or "5..8".</summary>
    public static RangeIntValue? Read(string text)
    {
        var ends = new int[2];
        return !Ranges.TryRead(text, ends, out var isRange) ? null
            : isRange ? new() { _rangeType = RangeType.RANGE, _minValue = ends[0], _maxValue = ends[1] } : new() { _singleValue = ends[0] };
    }

    public override string ToString() => _rangeType == RangeType.SINGLE ? $"{_singleValue}" : $"{_minValue}-{_maxValue}";
}

static class Ranges
{
    public static bool TryRead<T>(string text, T[] ends, out bool isRange) where T : INumber<T>
    {
        var words = text.Split("..");
        isRange = words.Length == 2;
        return words.Length <= 2
            && T.TryParse(words[0], NumberStyles.Float, CultureInfo.InvariantCulture, out ends[0]!)
            && (!isRange || T.TryParse(words[1], NumberStyles.Float, CultureInfo.InvariantCulture, out ends[1]!));
    }
}
