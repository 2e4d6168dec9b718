namespace GAME.UTILS;

public enum ComparsionType { MORE, LESS, EQUAL, MORE_OR_EQUAL, LESS_OR_EQUAL, NOT_EQUAL, BETWEEN }

public enum MathOperationType { MULTIPLICATE, DIVIDE, ADD, SUBTRACT, PERCENT, SET }

/// <summary>The comparisons and sums that content chooses by name, and angles and circles.</summary>
public static class MathUtils
{
    const float Degrees = 57.29578f;

    public static bool CompareValues(ComparsionType type, float a, float b, float c = 0) => type switch
    {
        ComparsionType.MORE => a > b,
        ComparsionType.LESS => a < b,
        ComparsionType.EQUAL => a == b,
        ComparsionType.MORE_OR_EQUAL => a >= b,
        ComparsionType.LESS_OR_EQUAL => a <= b,
        ComparsionType.NOT_EQUAL => a != b,
        ComparsionType.BETWEEN => b <= a && a <= c,
        _ => false,
    };

    public static float MathOperation(MathOperationType type, float value1, float value2) => type switch
    {
        MathOperationType.MULTIPLICATE => value1 * value2,
        MathOperationType.DIVIDE => value1 / value2,
        MathOperationType.ADD => value1 + value2,
        MathOperationType.SUBTRACT => value1 - value2,
        MathOperationType.PERCENT => value1 / 100 * value2,
        MathOperationType.SET => value2,
        _ => 0,
    };

    /// <summary>The same in whole numbers: percent divides first, and a division by 0 gives 0.</summary>
    public static int MathOperation(MathOperationType type, int value1, int value2) => type switch
    {
        MathOperationType.MULTIPLICATE => value1 * value2,
        MathOperationType.DIVIDE => value2 switch { 0 => 0, -1 => -value1, _ => value1 / value2 },
        MathOperationType.ADD => value1 + value2,
        MathOperationType.SUBTRACT => value1 - value2,
        MathOperationType.PERCENT => value1 / 100 * value2,
        MathOperationType.SET => value2,
        _ => 0,
    };

    /// <summary>One part of a place, a turn or a size; there is no W.</summary>
    public static float GetElement(this Vector3 vector, VectorElementType element) => element < VectorElementType.W ? vector[(int)element] : 0;

    /// <summary>The same place, turn or size, but for one part.</summary>
    public static Vector3 WithElement(this Vector3 vector, VectorElementType element, float value)
    {
        if (element < VectorElementType.W)
            vector[(int)element] = value;
        return vector;
    }

    /// <summary>Degrees from the y axis towards the x axis.</summary>
    public static float GetAngleRad(float x, float y) => MathF.Atan2(x, y) * Degrees;

    /// <summary>Degrees of the way from b to a in the x-y plane.</summary>
    public static float AngleBetweenTwoPoints(Vector3 a, Vector3 b) => MathF.Atan2(a.Y - b.Y, a.X - b.X) * Degrees;

    /// <summary>Points on a circle in the x-y plane; a closed one ends with its first point again.</summary>
    public static List<Vector3> GetPositionsOnRadiusByAngle(int sliceCount, float radius, float startAngle, Vector3 startPosition, bool closeCircle)
    {
        var points = new List<Vector3>();
        for (var i = 0; i < sliceCount; i++)
        {
            var angle = (startAngle + i * 360f / sliceCount) / Degrees;
            points.Add(startPosition + radius * new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0));
        }
        if (closeCircle && points.Count > 0)
            points.Add(points[0]);
        return points;
    }

    /// <summary>Degrees between two vectors, negative where the turn goes against the normal.</summary>
    public static float SignedVectorAngle(Vector3 referenceVector, Vector3 otherVector, Vector3 normal)
    {
        var lengths = MathF.Sqrt(referenceVector.LengthSquared() * otherVector.LengthSquared());
        if (lengths < 1e-15f)
            return 0;
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(referenceVector, otherVector) / lengths, -1, 1)) * Degrees;
        return Vector3.Dot(normal, Vector3.Cross(referenceVector, otherVector)) < 0 ? -angle : angle;
    }

    /// <summary>Radians between a vector and a plane, both given by vectors of length 1.</summary>
    public static float AngleVectorPlane(Vector3 vector, Vector3 normal) => MathF.PI / 2 - MathF.Acos(Vector3.Dot(vector, normal));
}
