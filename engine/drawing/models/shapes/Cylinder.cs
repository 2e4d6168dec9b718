namespace ENGINE.DRAWING;

/// <summary>An upright round body with flat ends.</summary>
public sealed class Cylinder : Lathe
{
    /// <summary>Takes the sharpness from both rims.</summary>
    public float bevel;

    internal override bool HasFineFaces => bevel is > 0 and < 0.07f;

    protected override void Build(Faces faces)
    {
        if (bevel <= 0 || faces.AreCoarse && HasFineFaces)
        {
            Build(faces, [new(1, 0), new(1, 1)]);
            return;
        }
        var (inward, up) = (1 - 2 * bevel / Math.Max(bevel * 4, Math.Min(size.X, size.Z)), bevel / Math.Max(bevel * 3, size.Y));
        Build(faces, [new(inward, 0), new(1, up), new(1, 1 - up), new(inward, 1)]);
    }
}
