namespace ENGINE.CANVAS;

public class Sprite { public Vector2 Size => Vector2.One; }

sealed class Brush
{
    public void Fill(in Shown shown, Vector2 corner, Vector2 size, Color color) { }
    public void Panel(in Shown shown, Vector2 corner, Vector2 size, PanelStyle style, Color color, Area part) { }
    public void Sprite(in Shown shown, Vector2 corner, Vector2 size, Sprite sprite, Color color, Area part) { }
    public void Letter(in Shown shown, char sign, bool isBold, Vector2 pen, float size, Color color) { }
    public void Line(in Shown shown, RichText text, TextLine line, Vector2 pen, float size, Color color) { }
}
