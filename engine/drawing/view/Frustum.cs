namespace ENGINE.DRAWING;

/// <summary>What a camera can see: six planes that face inwards.</summary>
public readonly struct Frustum
{
    readonly Vector4 _left, _right, _bottom, _top, _near, _far;

    internal Frustum(in Matrix4x4 toScreen)
    {
        var m = Matrix4x4.Transpose(toScreen);
        var (x, y, z, w) = (Row(m.M11, m.M12, m.M13, m.M14), Row(m.M21, m.M22, m.M23, m.M24), Row(m.M31, m.M32, m.M33, m.M34), Row(m.M41, m.M42, m.M43, m.M44));
        (_left, _right, _bottom, _top, _near, _far) = (w + x, w - x, w + y, w - y, w + z, w - z);

        static Vector4 Row(float a, float b, float c, float d) => new(a, b, c, d);
    }

    /// <summary>The plane through which nothing leaves towards the eye; sun light comes through it.</summary>
    internal Frustum OpenInFront() => new(_left, _right, _bottom, _top, default, _far);

    Frustum(Vector4 left, Vector4 right, Vector4 bottom, Vector4 top, Vector4 near, Vector4 far) =>
        (_left, _right, _bottom, _top, _near, _far) = (left, right, bottom, top, near, far);

    /// <summary>Whether any of a box may be in sight.</summary>
    public bool Sees(in Bounds bounds) =>
        Reaches(_left, bounds) && Reaches(_right, bounds) && Reaches(_near, bounds) && Reaches(_far, bounds) && Reaches(_bottom, bounds) && Reaches(_top, bounds);

    static bool Reaches(Vector4 plane, in Bounds bounds)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        return Vector3.Dot(normal, bounds.Center) + plane.W + Vector3.Dot(Vector3.Abs(normal), bounds.Extents) >= 0;
    }
}
