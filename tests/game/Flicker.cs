/*
 * Gathers the triangles of placed meshes and reports where two of different colour overlap in
 * nearly one plane. In takes the faces from FacesOf, moves them with At, groups them by the
 * rounded direction of their normals and sweeps through each group in the order in which the faces
 * begin. Extent, colour and height are compared first, as that is cheap; then Overlap cuts one
 * triangle by the other and gives the shared area and its middle.
 */
using ENGINE.DRAWING;

namespace TESTS.GAME;

/// <summary>Finds faces of two colours that lie in one plane, one over the other: the picture can't decide between them.</summary>
static class Flicker
{
    /// <summary>Metres that two faces must lie apart, and square metres that may overlap unnoticed.</summary>
    const float Apart = 0.0015f, Unnoticed = 0.0004f;

    readonly record struct Face(Vector3 A, Vector3 B, Vector3 C, uint Color)
    {
        /// <summary>
        /// Worked out when the face is made, so At gets the normal of the moved corners by making a
        /// new face. Corners in one line give NaN, which fails the comparison in FacesOf and drops
        /// the triangle.
        /// </summary>
        public Vector3 Normal { get; } = Vector3.Normalize(Vector3.Cross(B - A, C - A));
        public float Height => Vector3.Dot(Normal, A);

        public Face At(Matrix4x4 place) => new(Vector3.Transform(A, place), Vector3.Transform(B, place), Vector3.Transform(C, place), Color);

        public (float From, float To) Span(Vector3 along)
        {
            var (a, b, c) = (Vector3.Dot(A, along), Vector3.Dot(B, along), Vector3.Dot(C, along));
            return (MathF.Min(a, MathF.Min(b, c)), MathF.Max(a, MathF.Max(b, c)));
        }
    }

    /// <summary>Where bodies that stand together flicker, and over how many square metres.</summary>
    public static List<(Vector3 Place, float Area)> In(params IEnumerable<(Mesh Mesh, Matrix4x4 Place)> bodies)
    {
        var found = new List<(Vector3, float)>();
        foreach (var direction in bodies.SelectMany(body => FacesOf(body.Mesh).Select(face => face.At(body.Place))).GroupBy(face => Rounded(face.Normal)))
        {
            // The slanting vector is parallel to none of the axes, so its cross product with the
            // normal of an upright wall or a level floor is a usable direction in their plane.
            var along = Vector3.Normalize(Vector3.Cross(direction.First().Normal, new Vector3(0.3f, 0.5f, 0.8f)));
            var across = Vector3.Cross(direction.First().Normal, along);
            // Sorted by where they begin, so that the inner loop can stop at the first face that
            // begins beyond the end of face i.
            var row = direction.Select(face => (Face: face, Length: face.Span(along), Width: face.Span(across))).OrderBy(item => item.Length.From).ToArray();
            for (var i = 0; i < row.Length; i++)
                for (var j = i + 1; j < row.Length && row[j].Length.From < row[i].Length.To; j++)
                    if (row[i].Width.From < row[j].Width.To && row[j].Width.From < row[i].Width.To
                        && row[i].Face.Color != row[j].Face.Color && MathF.Abs(row[i].Face.Height - row[j].Face.Height) < Apart
                        && Overlap(row[i].Face, row[j].Face, out var middle) is > Unnoticed and var area)
                        found.Add((middle, area));
        }
        return found;
    }

    /// <summary>
    /// Steps of 0.02 forgive small errors of rotation: 0.995 and 1 both become 50. Opposite normals
    /// differ in sign, so faces back to back are not compared.
    /// </summary>
    static (int, int, int) Rounded(Vector3 normal) =>
        ((int)MathF.Round(normal.X * 50), (int)MathF.Round(normal.Y * 50), (int)MathF.Round(normal.Z * 50));

    /// <summary>Without those that a thing stands on, which nobody sees.</summary>
    static IEnumerable<Face> FacesOf(Mesh mesh) => mesh.Indices.Chunk(3)
        .Select(corners => (A: mesh.Vertices[corners[0]], B: mesh.Vertices[corners[1]], C: mesh.Vertices[corners[2]]))
        .Select(face => new Face(face.A.Position, face.B.Position, face.C.Position, face.A.Color))
        .Where(face => face.Normal.Y > -0.99f);

    /// <summary>Cuts one triangle by the sides of the other.</summary>
    static float Overlap(in Face one, in Face other, out Vector3 middle)
    {
        var rest = new List<Vector3> { one.A, one.B, one.C };
        Vector3[] sides = [other.A, other.B, other.C, other.A];
        for (var s = 0; s < 3 && rest.Count > 0; s++)
        {
            // Points into the other triangle, whichever way its corners run, since its normal
            // comes from the same corners. Its length doesn't matter: below, the sign and a ratio
            // count.
            var inward = Vector3.Cross(other.Normal, sides[s + 1] - sides[s]);
            var start = sides[s];
            var cut = new List<Vector3>();
            for (var i = 0; i < rest.Count; i++)
            {
                var (from, to) = (rest[i], rest[(i + 1) % rest.Count]);
                var (before, after) = (Vector3.Dot(from - start, inward), Vector3.Dot(to - start, inward));
                if (before >= 0)
                    cut.Add(from);
                // The side crosses the cutting line: with 3 before and -1 after, the new corner
                // lies at 3 / 4 of the way.
                if (before >= 0 != after >= 0)
                    cut.Add(Vector3.Lerp(from, to, before / (before - after)));
            }
            rest = cut;
        }
        var area = Vector3.Zero;
        for (var i = 2; i < rest.Count; i++)
            area += Vector3.Cross(rest[i - 1] - rest[0], rest[i] - rest[0]) / 2;
        // With nothing left this stays zero, and nothing is divided by the count of 0.
        middle = rest.Aggregate(Vector3.Zero, (sum, point) => sum + point / rest.Count);
        return area.Length();
    }
}
