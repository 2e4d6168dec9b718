/*
 * Builds a fixed, wavy height field as a triangle mesh, so that physics can be tested on uneven
 * ground of known height. Corner is the one formula behind both the mesh and HeightAt, which lets
 * a test compare a hit on the mesh with a calculated height. The corners reach from -20 to 20 on
 * both axes.
 */
using ENGINE;

namespace TESTS.ENGINE.PHYSICS;

/// <summary>Uneven ground of triangles a metre wide.</summary>
sealed class Hills : ISurface
{
    const int Side = 40;

    readonly Vector3[] _corners = [.. from z in Enumerable.Range(0, Side + 1) from x in Enumerable.Range(0, Side + 1) select Corner(x - Side / 2, z - Side / 2)];
    readonly int[] _triangles = [.. from z in Enumerable.Range(0, Side) from x in Enumerable.Range(0, Side) let a = z * (Side + 1) + x from i in (int[])[a, a + Side + 1, a + 1, a + 1, a + Side + 1, a + Side + 2] select i];

    public ReadOnlySpan<Vector3> Corners => _corners;
    public ReadOnlySpan<int> Triangles => _triangles;

    static Vector3 Corner(float x, float z) => new(x, MathF.Sin(x) * 0.3f + MathF.Cos(z * 0.9f + x) * 0.2f, z);

    /// <summary>
    /// Interpolates within the triangle under the point, cutting each cell along the same diagonal
    /// as the mesh, since Corner alone matches the mesh only at its corners.
    /// </summary>
    public static float HeightAt(float x, float z)
    {
        var (a, b) = (MathF.Floor(x), MathF.Floor(z));
        var (right, forward) = (x - a, z - b);
        var (near, far) = (Corner(a + 1, b).Y, Corner(a, b + 1).Y);
        return right + forward < 1
            ? Corner(a, b).Y * (1 - right - forward) + near * right + far * forward
            : Corner(a + 1, b + 1).Y * (right + forward - 1) + near * (1 - forward) + far * (1 - right);
    }
}
