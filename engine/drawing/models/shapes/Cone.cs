namespace ENGINE.DRAWING;

/// <summary>A round body that ends in a point; with few sides it is a pyramid.</summary>
public sealed class Cone : Lathe
{
    protected override void Build(Faces faces) => Build(faces, [new(1, 0), new(0, 1)]);
}
