namespace ENGINE.DRAWING;

/// <summary>A ramp that rises forward or, with its ridge in the middle, a roof.</summary>
public sealed class Wedge : Shape
{
    /// <summary>Where the upper edge lies, from 0 at the back to 1 at the front.</summary>
    public float ridge = 1;

    protected override void Build(Faces faces)
    {
        var (x, y, z) = (size.X / 2, size.Y / 2, size.Z / 2);
        var top = Math.Clamp(ridge, 0, 1) * size.Z - z;
        for (var side = -1; side <= 1; side += 2)
        {
            faces.AddOutward(new(side * x, -y, -z), new(side * x, y, top), new(side * x, -y, z));
            faces.AddOutward(new(-x, -y, side * z), new(-x, y, top), new(x, y, top), new(x, -y, side * z));
        }
        faces.AddOutward(new(-x, -y, -z), new(x, -y, -z), new(x, -y, z), new(-x, -y, z));
    }
}
