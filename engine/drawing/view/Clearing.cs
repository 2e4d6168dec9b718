namespace ENGINE.DRAWING;

/// <summary>
/// What a camera must show: a figure, so far to the sides and up and down from its middle. Whatever hides a good part
/// of it makes way, but for some layers, such as the ground. A post or a stump hides too little.
/// </summary>
public readonly record struct Clearing(Vector3 Middle, Vector2 Reach, LayerMask Stays)
{
    /// <summary>Of the nine points looked at: a third, and of what has made way already, any two.</summary>
    const int HidesMuch = 3, StillHides = 2;

    /// <summary>Half the width of what is shown around the figure, in figures.</summary>
    const float Room = 6;

    /// <summary>Whether a thing is in the way, or still is.</summary>
    internal bool IsHiddenBy(SceneRenderer renderer, Vector3 eye)
    {
        if (Reach == Vector2.Zero || Stays.Has(renderer.Object.Layer) || !Meets(eye, renderer.Bounds))
            return false;
        var aside = Maths.Normalize(Vector3.Cross(Vector3.UnitY, Middle - eye)) * Reach.X;
        Span<Vector3> points = stackalloc Vector3[9];
        for (var i = 0; i < points.Length; i++)
        {
            // Rows are shifted, so that no post hides a point of each.
            var (column, row) = (i % 3 - 1, i / 3 - 1);
            points[i] = Middle + aside * (column + row / 2f) + Vector3.UnitY * (Reach.Y * row);
        }
        return renderer.CountHidden(eye, points) >= (renderer.Faded > 0 ? StillHides : HidesMuch);
    }

    /// <summary>What makes way does so only around the figure.</summary>
    internal void Apply(Shader shader)
    {
        shader.Set("figure", Middle);
        shader.Set("room", MathF.Max(Reach.X, 0.01f) * Room);
    }

    /// <summary>Whether a box reaches between the eye and the figure at all.</summary>
    bool Meets(Vector3 eye, in Bounds bounds)
    {
        var (near, far, way) = (0f, 1f, Middle - eye);
        var reach = new Vector3(Reach.X, Reach.Y, Reach.X);
        var (low, high) = (bounds.Min - reach - eye, bounds.Max + reach - eye);
        for (var axis = 0; axis < 3; axis++)
        {
            var (from, to) = (low[axis] / way[axis], high[axis] / way[axis]);
            (near, far) = (MathF.Max(near, MathF.Min(from, to)), MathF.Min(far, MathF.Max(from, to)));
        }
        return near <= far;
    }
}
