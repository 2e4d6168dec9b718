/*
 * Sorts the points once, gives each a slope, and lets Evaluate run a cubic Hermite piece between
 * the two points around the time asked for. The three arrays match index for index and are filled
 * only in the constructor, which is why the slopes stay valid.
 */
namespace ENGINE;

/// <summary>A value over time through authored points, smooth and never beyond them; flat before the first and after the last.</summary>
public sealed class Curve
{
    readonly float[] _times, _values, _slopes;

    public Curve(params (float Time, float Value)[] points)
    {
        var sorted = points.OrderBy(point => point.Time).ToArray();
        _times = [.. sorted.Select(point => point.Time)];
        _values = [.. sorted.Select(point => point.Value)];
        _slopes = new float[sorted.Length];
        for (var i = 0; i < sorted.Length; i++)
            _slopes[i] = SlopeAt(i);
    }

    public static Curve Linear => new((0, 0), (1, 1));

    public float Length => _times.Length == 0 ? 0 : _times[^1];
    public IEnumerable<(float Time, float Value)> Points => _times.Zip(_values);

    public float Evaluate(float time)
    {
        if (_times.Length == 0)
            return 0;
        if (time <= _times[0])
            return _values[0];
        if (time >= _times[^1])
            return _values[^1];
        var i = Array.BinarySearch(_times, time);
        if (i >= 0)
            return _values[i];
        // A miss returns the complement of the next larger index: with times 0, 1, 2 and time 1.5
        // that is ~2, so i becomes 1, the left end.
        i = ~i - 1;
        var width = _times[i + 1] - _times[i];
        var t = (time - _times[i]) / width;
        var (t2, t3) = (t * t, t * t * t);
        return (2 * t3 - 3 * t2 + 1) * _values[i] + (t3 - 2 * t2 + t) * width * _slopes[i]
            + (3 * t2 - 2 * t3) * _values[i + 1] + (t3 - t2) * width * _slopes[i + 1];
    }

    float SlopeAt(int i)
    {
        if (_times.Length < 2)
            return 0;
        if (i == 0)
            return Secant(0);
        if (i == _times.Length - 1)
            return Secant(i - 1);
        var (before, after) = (Secant(i - 1), Secant(i));
        // The harmonic mean leans to the flatter side, secants 1 and 3 giving 1.5, which prevents
        // overshoot; at a peak, valley or level stretch the slope is 0.
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    /// <summary>
    /// Points that share a time would divide by zero, so they count as level.
    /// </summary>
    float Secant(int i) => _times[i + 1] - _times[i] is var width && width > 0 ? (_values[i + 1] - _values[i]) / width : 0;
}
