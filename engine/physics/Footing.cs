/*
 * Solves for the greatest height at which a ball sinking from its start touches the shapes given
 * to TryShape. Boxes are split into triangles; a triangle is tried as a face, then by its edges,
 * and those by their corners, and each candidate ends in Rest. Height and Normal build up over the
 * calls, so read them after the last shape.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace ENGINE.PHYSICS;

/// <summary>
/// Finds where a ball that sinks straight down comes to rest on flat faces and their edges. Whoever walks asks this
/// in every frame, and it takes a fraction of a general sweep.
/// </summary>
ref struct Footing(Vector3 start, float radius)
{
    /// <summary>The height of the ball's middle, if it rests anywhere.</summary>
    public float Height { get; private set; } = float.NegativeInfinity;
    /// <summary>
    /// Points from the surface to the ball's middle; stays zero while nothing holds the ball.
    /// </summary>
    public Vector3 Normal { get; private set; }

    public void TryShape(RigidBodyShape shape)
    {
        if (shape is TriangleShape triangle)
        {
            triangle.GetWorldVertices(out var a, out var b, out var c);
            TryTriangle(a, b, c);
        }
        else if (shape is BoxShape box)
            TryBox(box.RigidBody.Position, box.RigidBody.Orientation, (Vector3)box.Size / 2);
        else if (shape.Sweep(SupportPrimitives.CreateSphere(radius), JQuaternion.Identity, start, -JVector.UnitY, out _, out _, out var towards, out var depth) && towards != JVector.Zero)
            Rest(start.Y - depth, -(Vector3)towards);
    }

    void TryBox(Vector3 middle, Quaternion rotation, Vector3 extents)
    {
        var x = Vector3.Transform(new Vector3(extents.X, 0, 0), rotation);
        var y = Vector3.Transform(new Vector3(0, extents.Y, 0), rotation);
        var z = Vector3.Transform(new Vector3(0, 0, extents.Z), rotation);
        TryFace(middle, x, y, z);
        TryFace(middle, y, z, x);
        TryFace(middle, z, x, y);
    }

    /// <summary>Of two opposite faces the upper one.</summary>
    void TryFace(Vector3 middle, Vector3 outwards, Vector3 side, Vector3 other)
    {
        if (MathF.Abs(outwards.Y) < 1e-4f)
            return;
        // The sign picks the upper face: an axis that points down is followed backwards.
        middle += outwards * MathF.Sign(outwards.Y);
        TryTriangle(middle - side - other, middle + side - other, middle + side + other);
        TryTriangle(middle - side - other, middle + side + other, middle - side + other);
    }

    void TryTriangle(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Maths.Normalize(Vector3.Cross(b - a, c - a));
        // Winding doesn't matter, as either side of a face can hold the ball.
        if (normal.Y < 0)
            normal = -normal;
        if (normal.Y > 1e-3f)
        {
            // Puts the middle one radius from the plane: with radius 0.5 and normal (0.6, 0.8, 0),
            // straight over a, that is 0.5 / 0.8 = 0.625 above a.
            var height = a.Y + (radius - normal.X * (start.X - a.X) - normal.Z * (start.Z - a.Z)) / normal.Y;
            if (IsAbove(start with { Y = height } - normal * radius, a, b, c))
            {
                Rest(height, normal);
                return;
            }
        }
        TryEdge(a, b);
        TryEdge(b, c);
        TryEdge(c, a);
    }

    void TryEdge(Vector3 from, Vector3 to)
    {
        var edge = to - from;
        var square = edge.LengthSquared();
        var away = (start - from) with { Y = 0 };
        var along = Vector3.Dot(away, edge);
        // 1 for a level edge, 0 for an upright one, which only its upper end can hold and which
        // would divide by zero below.
        var steepness = 1 - edge.Y * edge.Y / square;
        if (steepness < 1e-4f)
        {
            TryCorner(from.Y > to.Y ? from : to);
            return;
        }
        var half = along * edge.Y / square;
        // The ball touches the edge's line where a quadratic in the rise is zero; a negative root
        // means it passes by. A level edge 0.3 aside of a ball of radius 0.5 gives 0.4.
        var root = half * half - steepness * (away.LengthSquared() - along * along / square - radius * radius);
        if (root < 0)
            return;
        var rise = (half + MathF.Sqrt(root)) / steepness;
        // Where the touch lies, from 0 at one end to 1 at the other; beyond them only the corner
        // is left.
        var part = (along + rise * edge.Y) / square;
        if (part is < 0 or > 1)
            TryCorner(part < 0 ? from : to);
        else
            Rest(from.Y + rise, (away with { Y = rise } - edge * part) / radius);
    }

    void TryCorner(Vector3 corner)
    {
        var away = (start - corner) with { Y = 0 };
        var square = radius * radius - away.LengthSquared();
        if (square > 0)
            Rest(corner.Y + MathF.Sqrt(square), away with { Y = MathF.Sqrt(square) } / radius);
    }

    /// <summary>What would hold the ball above its start lies beside or over it.</summary>
    void Rest(float height, Vector3 normal)
    {
        // The highest rest wins, as a sinking ball stops there first.
        if (height > start.Y || height <= Height)
            return;
        (Height, Normal) = (height, normal);
    }

    static bool IsAbove(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        // Seen from above, a point inside has the same sign for all sides, whichever the winding;
        // zero, on an edge, counts as inside.
        var (ab, bc, ca) = (Side(a, b), Side(b, c), Side(c, a));
        return (ab >= 0 && bc >= 0 && ca >= 0) || (ab <= 0 && bc <= 0 && ca <= 0);

        float Side(Vector3 from, Vector3 to) => (to.X - from.X) * (point.Z - from.Z) - (to.Z - from.Z) * (point.X - from.X);
    }
}
