namespace ENGINE.DRAWING;

/// <summary>
/// Keeps the way free from a camera to what it must show: whatever stands there fades where it is in the way, but
/// for some layers, such as the walls that the camera keeps before.
/// </summary>
public readonly record struct Clearing(Vector3 Point, float Width, LayerMask Whole)
{
    /// <summary>A figure is taller than wide, and so is the way to it.</summary>
    const float WidthInHeight = 0.6f;

    /// <summary>Whether something in these bounds may have to fade.</summary>
    internal bool Meets(Vector3 eye, int layer, in Bounds bounds)
    {
        if (Width <= 0 || Whole.Has(layer))
            return false;
        var (near, far, way) = (0f, 1f, Point - eye);
        var reach = new Vector3(Width, Width / WidthInHeight, Width);
        var (low, high) = (bounds.Min - reach - eye, bounds.Max + reach - eye);
        for (var axis = 0; axis < 3; axis++)
        {
            var (from, to) = (low[axis] / way[axis], high[axis] / way[axis]);
            (near, far) = (MathF.Max(near, MathF.Min(from, to)), MathF.Min(far, MathF.Max(from, to)));
        }
        return near <= far;
    }

    internal void Apply(Shader shader)
    {
        shader.Set("clearing", new Vector4(Point, Width));
        shader.Set("clearingShape", WidthInHeight);
    }
}
