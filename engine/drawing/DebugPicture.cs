namespace ENGINE.DRAWING;

/// <summary>Shows the lines of the development overlay in the world.</summary>
static class DebugPicture
{
    public static void Draw(Quads quads)
    {
        if (!DebugLines.IsShown)
            return;
        var eye = quads.Camera.Object.Position;
        foreach (var (start, end, color, _) in DebugLines.Current)
            quads.AddLine(start, end, Edge(start, end - start), Edge(end, end - start), color, color);

        // About as broad on the screen wherever the line is.
        Vector3 Edge(Vector3 point, Vector3 way) => quads.EdgeOf(point, way) * 0.0022f * (point - eye).Length();
    }
}
