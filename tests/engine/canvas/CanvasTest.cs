using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;

namespace TESTS.ENGINE;

/// <summary>A canvas of 1920 x 1080 units in a window of the same size, used as a player would.</summary>
public abstract class CanvasTest : WorldTest
{
    protected readonly SceneObject Sheet;

    protected CanvasTest()
    {
        Window.Size = Canvas.Reference;
        Sheet = SceneObject.Create("Canvas");
        Sheet.Add<Canvas>();
    }

    public override void Dispose()
    {
        Window.Size = new Vector2(1280, 720);
        base.Dispose();
    }

    protected static SceneObject Part(SceneObject parent, string anchor = "", float width = 0, float height = 0, string name = "Part")
    {
        var part = SceneObject.Create(name, parent);
        if (anchor != "")
            part.Rect.Anchor = Anchor.TryRead(anchor, out var read) ? read : throw new ArgumentException(anchor);
        part.Rect.OwnSize = new Vector2(width, height);
        return part;
    }

    /// <summary>A part at a place counted from the lower left of the window.</summary>
    protected SceneObject At(float x, float y, float width, float height)
    {
        var part = Part(Sheet, "bottom left", width, height);
        part.Rect.AnchoredPosition = new Vector2(x, y);
        return part;
    }

    /// <summary>Left, bottom, width and height in the window.</summary>
    protected static string PlaceOf(SceneObject part)
    {
        var (size, middle) = (part.Rect.Size, Canvas.ScreenPointOf(part));
        return FormattableString.Invariant($"{middle.X - size.X / 2:0.#} {middle.Y - size.Y / 2:0.#} {size.X:0.#} {size.Y:0.#}");
    }

    protected static void Click(SceneObject part)
    {
        Input.Click(Canvas.ScreenPointOf(part));
        World.Step();
        World.Step();
    }

    protected static void Tap(params Key[] keys)
    {
        foreach (var key in keys)
        {
            Input.Tap(key);
            World.Step();
            World.Step();
        }
    }
}
