using ENGINE.CANVAS;

namespace ENGINE;

public sealed partial class SceneObject
{
    internal Rect? KnownRect;

    /// <summary>The object's rectangle, for parts of a canvas.</summary>
    public Rect Rect => KnownRect ??= GetOrAdd<Rect>();

    public bool IsOnCanvas => GetAbove<Canvas>() is not null;

    /// <summary>A part that comes below a laid out parent takes its place there.</summary>
    void EnterLayout(bool keepPlace)
    {
        if (_parent?.KnownRect is not { } parent)
            return;
        Rect.Rehang(keepPlace);
        parent.MarkStale();
    }
}
