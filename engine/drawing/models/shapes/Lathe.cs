/*
 * Turns an outline of widths and heights around the y axis into faces. Each pair of neighbouring
 * outline points, taken from bottom to top, gives one ring, and an end wider than 0 gets a lid.
 * Cone and Cylinder hand outlines of their own to the shared Build.
 */
namespace ENGINE.DRAWING;

/// <summary>A body turned around its upright axis, like a pot.</summary>
public class Lathe : Shape
{
    /// <summary>From the lower end to the upper: width and height, each as a share of the size.</summary>
    public List<Vector2> profile = [new(1, 0), new(1, 1)];
    public int sides = 10;

    protected override void Build(Faces faces) => Build(faces, [.. profile]);

    protected void Build(Faces faces, ReadOnlySpan<Vector2> outline)
    {
        if (outline.Length < 2)
            return;
        var count = Math.Clamp(sides, 3, 64);
        for (var ring = 1; ring < outline.Length; ring++)
            for (var side = 0; side < count; side++)
            {
                var (low, high) = (outline[ring - 1], outline[ring]);
                if (low.X <= 0 && high.X <= 0)
                    continue;
                // At width 0 the ring's corners fall together into a tip, so triangles take the
                // place of four-cornered faces.
                if (low.X <= 0)
                    faces.Add(Point(low, side), Point(high, side), Point(high, side + 1));
                else if (high.X <= 0)
                    faces.Add(Point(low, side), Point(high, side), Point(low, side + 1));
                else
                    faces.Add(Point(low, side), Point(high, side), Point(high, side + 1), Point(low, side + 1));
            }
        Span<Vector3> lid = stackalloc Vector3[count];
        if (outline[^1].X > 0)
        {
            // Runs against the numbering of the sides, the lower lid with it, so that both lids
            // face outward.
            for (var side = 0; side < count; side++)
                lid[side] = Point(outline[^1], count - side);
            faces.Add(lid);
        }
        if (outline[0].X > 0)
        {
            for (var side = 0; side < count; side++)
                lid[side] = Point(outline[0], side);
            faces.Add(lid);
        }

        Vector3 Point(Vector2 share, int side)
        {
            // The half step puts the corners of four sides at 45, 135, 225 and 315 degrees, so the
            // faces look along the axes. The remainder closes the ring on exactly its first
            // corners.
            var angle = (side % count + 0.5f) * MathF.Tau / count;
            return new Vector3(MathF.Cos(angle) * share.X / 2, share.Y - 0.5f, MathF.Sin(angle) * share.X / 2) * size;
        }
    }
}
