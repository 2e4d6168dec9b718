namespace ENGINE.CANVAS;

/// <summary>Something that is seen on a canvas, inside its object's rectangle.</summary>
public abstract class Graphic : SceneComponent
{
    internal virtual void Draw(in Shown shown) { }

    /// <summary>Whether the pointer can't reach what lies beneath.</summary>
    internal virtual bool BlocksPointer => false;
}
