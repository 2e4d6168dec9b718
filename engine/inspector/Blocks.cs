using ENGINE.CANVAS;

namespace ENGINE.INSPECTOR;

/// <summary>What the inspector is put together from. It has a plain look of its own, whatever the game's theme is.</summary>
static class Blocks
{
    public const float TextSize = 20, RowHeight = 34;

    public static readonly Color Bright = new(0.92f, 0.91f, 0.88f), Faint = new(0.62f, 0.63f, 0.66f), Accent = new(1, 0.72f, 0.35f), Bad = new(1, 0.5f, 0.42f);

    static readonly PanelStyle _ground = new() { color = new Color(0.07f, 0.08f, 0.1f, 0.94f), radius = 0 };
    static readonly PanelStyle _field = new() { color = new Color(0.16f, 0.17f, 0.2f), radius = 5 };
    static readonly PanelStyle _button = new() { color = new Color(0.24f, 0.25f, 0.3f), radius = 5 };

    /// <summary>A strip along the right side, with its parts one below the other.</summary>
    public static SceneObject Strip(SceneObject canvas, float width)
    {
        var strip = SceneObject.Create("Strip", canvas);
        strip.Rect.Anchor = new Anchor(Vector2.UnitX, Vector2.One);
        strip.Rect.OwnSize = new Vector2(width, 0);
        strip.Add<Image>().Panel = _ground;
        var stack = strip.Add<Stack>();
        (stack.padding, stack.gap) = (new Vector4(14), 8);
        return strip;
    }

    /// <summary>A list that scrolls; a height of 0 takes what the others leave.</summary>
    public static SceneObject Rows(SceneObject above, string name, float height = 0)
    {
        var view = SceneObject.Create(name, above);
        (view.Rect.Anchor, view.Rect.OwnSize) = height > 0 ? (Anchor.Center, new Vector2(0, height)) : (Anchor.Fill, Vector2.Zero);
        var rows = SceneObject.Create("Rows", view);
        rows.Rect.Anchor = new Anchor(Vector2.UnitY, Vector2.One);
        rows.Add<Stack>().gap = 3;
        view.Add<ScrollArea>().Content = rows;
        return rows;
    }

    public static SceneObject Row(SceneObject above)
    {
        var row = SceneObject.Create("Row", above);
        row.Rect.Height = RowHeight;
        var stack = row.Add<Stack>();
        (stack.direction, stack.gap) = (Direction.HORIZONTAL, 6);
        return row;
    }

    /// <summary>A text; a width of 0 takes what the others leave.</summary>
    public static Label Text(SceneObject above, string text, Color color, float width = 0, TextFlow flow = TextFlow.SHRINK)
    {
        var label = Sized(SceneObject.Create("Text", above), width).Add<Label>();
        (label.PlainText, label.Size, label.Color, label.flow) = (text, TextSize, color, flow);
        return label;
    }

    public static Button Press(SceneObject above, string text, Action click, float width = 0)
    {
        var part = Sized(SceneObject.Create(text, above), width);
        part.Rect.Height = RowHeight;
        part.Add<Image>().Panel = _button;
        var button = part.Add<Button>();
        button.OnClickEvent.Raised += click;
        Filling(Text(part, text, Bright));
        return button;
    }

    /// <summary>A line to write in, with a word for what belongs there.</summary>
    public static InputField Field(SceneObject above, string hint, Action<string> done)
    {
        var part = Sized(SceneObject.Create("Field", above), 0);
        part.Rect.Height = RowHeight;
        part.Add<Image>().Panel = _field;
        var words = Text(part, hint, Faint);
        Filling(words);
        var view = SceneObject.Create("View", part);
        view.Rect.Margin = new Vector4(10, 0, 10, 0);
        view.Add<Clip>();
        var field = part.Add<InputField>();
        (field.placeholder, field.label) = (words.Object, Text(view, "", Bright, flow: TextFlow.OVERFLOW));
        field.OnEndEditEvent.Raised += done;
        return field;
    }

    static void Filling(Label label) => (label.Object.Rect.Anchor, label.Object.Rect.Margin) = (Anchor.Fill, new Vector4(10, 0, 10, 0));

    static SceneObject Sized(SceneObject part, float width)
    {
        if (width > 0)
            part.Rect.Width = width;
        else
            part.Rect.Anchor = new Anchor(new Vector2(0, 0.5f), new Vector2(1, 0.5f));
        return part;
    }
}
