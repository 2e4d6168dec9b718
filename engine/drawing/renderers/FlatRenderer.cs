namespace ENGINE.DRAWING;

/// <summary>A renderer of pictures, lines or sparks, which are drawn from far to near over everything solid.</summary>
public abstract class FlatRenderer : SceneRenderer
{
    internal override void Collect(Picture picture) => picture.Add(this);

    internal abstract void Draw(Quads quads);
}
