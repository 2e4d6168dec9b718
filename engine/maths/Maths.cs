namespace ENGINE;

/// <summary>
/// The world's own geometry: x right, y up, z forward; yaw turns +z towards +x, positive pitch looks down.
/// Vectors are compared and normalised only through here.
/// </summary>
public static class Maths
{
    const float Degrees = 180 / MathF.PI;

    public static bool Same(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool Same(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 1e-10f;

    /// <summary>Length 1, or zero where there is no direction to speak of.</summary>
    public static Vector3 Normalize(Vector3 v) => v.LengthSquared() switch
    {
        1 => v,
        > 1e-10f and var square => v / MathF.Sqrt(square),
        _ => Vector3.Zero,
    };
    public static Vector2 Normalize(Vector2 v) => v.Length() is var length && length > 1e-5f ? v / length : Vector2.Zero;

    /// <summary>Degrees about x, y and z; the turn about z comes first, then x, then y.</summary>
    public static Quaternion Euler(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y / Degrees, angles.X / Degrees, angles.Z / Degrees);

    public static Quaternion Euler(float x, float y, float z) => Euler(new Vector3(x, y, z));

    /// <summary>The degrees of a rotation, each from 0 to below 360.</summary>
    public static Vector3 Angles(Quaternion q)
    {
        var sinPitch = 2 * (q.W * q.X - q.Y * q.Z);
        if (MathF.Abs(sinPitch) > 0.99999f)
        {
            var yaw = 2 * MathF.Atan2(q.Y, q.W);
            return new Vector3(Turn(MathF.CopySign(90, sinPitch)), Turn(yaw * Degrees), 0);
        }
        return new Vector3(
            Turn(MathF.Asin(sinPitch) * Degrees),
            Turn(MathF.Atan2(2 * (q.X * q.Z + q.W * q.Y), 1 - 2 * (q.X * q.X + q.Y * q.Y)) * Degrees),
            Turn(MathF.Atan2(2 * (q.X * q.Y + q.W * q.Z), 1 - 2 * (q.X * q.X + q.Z * q.Z)) * Degrees));
    }

    /// <summary>An angle brought to 0 to below 360.</summary>
    public static float Turn(float degrees)
    {
        var turned = degrees % 360;
        if (turned < 0)
            turned += 360;
        return turned >= 360 ? 0 : turned;
    }

    /// <summary>The shortest way from one angle to another, -180 to 180.</summary>
    public static float AngleBetween(float from, float to) => Turn(to - from + 180) - 180;

    /// <summary>The rotation that looks along a direction; none where there is no direction.</summary>
    public static Quaternion Look(Vector3 direction, Vector3? up = null)
    {
        var forward = Normalize(direction);
        if (forward == Vector3.Zero)
            return Quaternion.Identity;
        var right = Normalize(Vector3.Cross(up ?? Vector3.UnitY, forward));
        if (right == Vector3.Zero)
            right = Normalize(Vector3.Cross(MathF.Abs(forward.Y) > 0.9f ? -MathF.Sign(forward.Y) * Vector3.UnitZ : Vector3.UnitY, forward));
        var top = Vector3.Cross(forward, right);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            right.X, right.Y, right.Z, 0, top.X, top.Y, top.Z, 0, forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1)));
    }

    public static float Blend(float a, float b, float t) => a + (b - a) * Math.Clamp(t, 0, 1);
    public static Vector3 Blend(Vector3 a, Vector3 b, float t) => Vector3.Lerp(a, b, Math.Clamp(t, 0, 1));
    public static Quaternion Blend(Quaternion a, Quaternion b, float t) => Quaternion.Slerp(a, b, Math.Clamp(t, 0, 1));

    /// <summary>From 0 to 1 like its argument, but slowly at both ends.</summary>
    public static float Smooth(float t) => t * t * (3 - 2 * t);

    /// <summary>Towards the target by at most one step, stopping on it.</summary>
    public static float Approach(float from, float to, float step) =>
        MathF.Abs(to - from) <= step ? to : from + MathF.CopySign(step, to - from);

    /// <summary>The one way from float to int: towards zero; not a number gives 0, what is too large the smallest int.</summary>
    public static int ToInt(float value) => ToInt((double)value);

    public static int ToInt(double value) =>
        double.IsNaN(value) ? 0 : value is >= 2147483648.0 or <= -2147483649.0 ? int.MinValue : (int)value;
}
