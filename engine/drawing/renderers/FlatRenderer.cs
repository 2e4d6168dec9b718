namespace ENGINE.DRAWING;

/// <summary>A renderer of pictures, lines or sparks, which are drawn over everything solid.</summary>
public abstract class FlatRenderer : SceneRenderer
{
    internal override bool IsSeeThrough => true;

    internal override void Collect(Picture picture) => Draw(picture.Quads);

    internal abstract void Draw(Quads quads);
}
