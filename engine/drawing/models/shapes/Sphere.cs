/*
 * Splits the 20 triangles of an icosahedron into smaller ones and pushes their corners onto a ball
 * stretched to the size. Split calls itself until no steps are left, then hands the face over
 * through Out. Detail 0 gives 20 faces, 1 gives 80 and 4 gives 5120.
 */
namespace ENGINE.DRAWING;

/// <summary>A ball of triangles; rough ones make stones and leaves.</summary>
public sealed class Sphere : Shape
{
    /// <summary>0 to 4: each step makes four faces out of one.</summary>
    public int detail = 1;

    protected override void Build(Faces faces)
    {
        var g = (1 + MathF.Sqrt(5)) / 2;
        Vector3[] corners =
        [
            new(-1, g, 0), new(1, g, 0), new(-1, -g, 0), new(1, -g, 0), new(0, -1, g), new(0, 1, g),
            new(0, -1, -g), new(0, 1, -g), new(g, 0, -1), new(g, 0, 1), new(-g, 0, -1), new(-g, 0, 1),
        ];
        int[] triangles =
        [
            0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
            3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
        ];
        for (var i = 0; i < triangles.Length; i += 3)
            Split(corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]], Math.Clamp(detail, 0, 4));

        void Split(Vector3 a, Vector3 b, Vector3 c, int left)
        {
            if (left == 0)
            {
                faces.AddOutward(Out(a), Out(b), Out(c));
                return;
            }
            // Triangles on both sides of an edge work out the same middle, so no gap opens between
            // them. The sum of two corners points midway only if both are equally long, hence the
            // normalizing before the next step.
            var (ab, bc, ca) = (Vector3.Normalize(a + b), Vector3.Normalize(b + c), Vector3.Normalize(c + a));
            (a, b, c) = (Vector3.Normalize(a), Vector3.Normalize(b), Vector3.Normalize(c));
            Split(a, ab, ca, left - 1);
            Split(ab, b, bc, left - 1);
            Split(ca, bc, c, left - 1);
            Split(ab, bc, ca, left - 1);
        }

        Vector3 Out(Vector3 direction) => Vector3.Normalize(direction) * size / 2;
    }
}
