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
            quads.AddLine(start, end, Width(start), Width(end), color, color);

        // About as broad on the screen wherever the line is.
        float Width(Vector3 point) => 0.0022f * (point - eye).Length();
    }
}
