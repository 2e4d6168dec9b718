namespace ENGINE.CANVAS;

/// <summary>A part as it stands in the picture of this frame.</summary>
readonly record struct Shown(SceneObject Part, Matrix3x2 ToScreen, Area Clip, float Alpha, float Light, bool BlocksPointer)
{
    public Rect Rect => Part.Rect;
    public Area Area => Area.Of(Rect.Corner, Rect.Laid, ToScreen);

    public bool IsUnder(Vector2 screenPoint) =>
        Clip.Contains(screenPoint) && Matrix3x2.Invert(ToScreen, out var toPart) && Rect.Contains(Vector2.Transform(screenPoint, toPart));
}
