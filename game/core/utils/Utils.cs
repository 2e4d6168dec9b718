using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.UTILS;

public enum DirectionType { FORWARD_LEFT, FORWARD, FORWARD_RIGHT, LEFT, CENTER, RIGHT, BACKWARD_LEFT, BACKWARD, BACKWARD_RIGHT }

/// <summary>Small helps that all of the game uses: numbers and times as text, arcs, directions, names and classes.</summary>
public static partial class Utils
{
    static readonly (float Least, int Symbols)[] _bigValues = [(1e9f, 3), (1e6f, 2), (1e3f, 1)];
    static readonly Dictionary<Type, Type[]> _derived = [];

    /// <summary>The chosen parts of a time ("2d 05:03:09"), whatever its sign.</summary>
    public static string TimeSpanToString(TimeSpan timeLeft, bool seconds, bool minutes, bool hours, bool days)
    {
        var clock = new List<string>();
        if (hours)
            clock.Add($"{Math.Abs(timeLeft.Hours):00}");
        if (minutes)
            clock.Add($"{Math.Abs(timeLeft.Minutes):00}");
        if (seconds)
            clock.Add($"{Math.Abs(timeLeft.Seconds):00}");
        var text = string.Join(':', clock);
        return days ? $"{Math.Abs(timeLeft.Days)}d {text}".TrimEnd() : text;
    }

    public static TimeSpan SecondsToTimeSpan(float value) => TimeSpan.FromSeconds(value);

    /// <summary>1500 as "1.5K", 2500000 as "2.5KK".</summary>
    public static string FormatBigValueToString(float amount, int digits, string simbol)
    {
        foreach (var (least, symbols) in _bigValues)
            if (amount / least >= 1)
                return TextUtils.Number(Round(amount / least, digits)) + string.Concat(Enumerable.Repeat(simbol, symbols));
        return TextUtils.Number(Round(amount, digits));
    }

    /// <summary>Rounds to some decimals, halves to the even digit.</summary>
    public static float Round(float value, int digits)
    {
        var factor = MathF.Pow(10, digits);
        return MathF.Round(value * factor) / factor;
    }

    /// <summary>Three decimals, and 0 for anything below 0.001.</summary>
    public static float GetRoundedFloat(float value) => Round(value, 3) is var rounded && rounded < 0.001f ? 0 : rounded;

    /// <summary>A colour as RRGGBBAA.</summary>
    public static string GetHashFromColor(Color color)
    {
        return $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}";
        static int Byte(float part) => (int)MathF.Round(Math.Clamp(part, 0, 1) * 255);
    }

    public static float Dist(Vector3 a, Vector3 b) => Vector3.Distance(a, b);

    /// <summary>A point of the arc between two others; time runs from 0 to 1, and the arc is highest in the middle.</summary>
    public static Vector3 GetParabolaPoint(Vector3 start, Vector3 end, float height, float time)
    {
        var travel = end - start;
        var right = Vector3.Cross(travel, travel with { Y = 0 });
        var up = Maths.Normalize(Vector3.Cross(right, travel));
        if (end.Y > start.Y)
            up = -up;
        if (up == Vector3.Zero && (travel.X != 0 || travel.Z != 0))
            up = Vector3.UnitY;
        var side = 2 * time - 1;
        return start + travel * time + up * ((1 - side * side) * height);
    }

    /// <summary>The arc as so many points and its end.</summary>
    public static List<Vector3> GetParabolaPoints(Vector3 start, Vector3 end, float height, int pointCount)
    {
        var points = new List<Vector3>();
        for (var i = 0; i < pointCount; i++)
            points.Add(GetParabolaPoint(start, end, height, (float)i / pointCount));
        points.Add(end);
        return points;
    }

    /// <summary>A direction as seen from an object; diagonals are longer than 1.</summary>
    public static Vector3 GetTransformDirection(DirectionType type, SceneObject transform)
    {
        var (f, r) = (transform.Forward, transform.Right);
        return type switch
        {
            DirectionType.FORWARD_LEFT => f - r,
            DirectionType.FORWARD => f,
            DirectionType.FORWARD_RIGHT => f + r,
            DirectionType.LEFT => -r,
            DirectionType.RIGHT => r,
            DirectionType.BACKWARD_LEFT => -r - f,
            DirectionType.BACKWARD => -f,
            DirectionType.BACKWARD_RIGHT => r - f,
            _ => Vector3.Zero,
        };
    }

    public static string GetObjectFullPath(SceneObject part) => part.FullPath;

    public static void DrawDebugBox(Vector3 boxCenter, Vector3 hitBox, Quaternion rotation, Color color, float duration)
    {
        for (var corner = 0; corner < 8; corner++)
            for (var axis = 1; axis < 8; axis <<= 1)
                if ((corner & axis) == 0)
                    DrawLine(Corner(corner), Corner(corner | axis), color, duration);

        Vector3 Corner(int signs) => boxCenter + Vector3.Transform(
            hitBox * new Vector3((signs & 1) * 2 - 1, (signs & 2) - 1, (signs & 4) / 2 - 1), rotation);
    }

    public static void DrawLine(Vector3 start, Vector3 end, Color color, float duration) => DebugLines.Add(start, end, color, duration);

    /// <summary>The enum's value by its name or its number; anything else is an error.</summary>
    public static T GetEnumByName<T>(string _name) where T : struct, Enum =>
        Enum.TryParse<T>(_name, out var value) && Enum.IsDefined(value)
            ? value
            : throw new ArgumentException($"{typeof(T).Name} has no value \"{_name}\"");

    /// <summary>Every class below another, at any depth, in the order of their names.</summary>
    public static IEnumerable<Type> GetTypesDerivedFrom<T>()
    {
        if (_derived.TryGetValue(typeof(T), out var known))
            return known;
        return _derived[typeof(T)] = [.. Classes.Below(typeof(T)).OrderBy(type => type.FullName, StringComparer.Ordinal)];
    }
}
