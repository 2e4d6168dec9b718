namespace ENGINE.DRAWING;

/// <summary>A box; a bevel takes the sharpness from its edges and lets them catch the light.</summary>
public sealed class Box : Shape
{
    public float bevel;

    internal override bool HasFineFaces => bevel is > 0 and < 0.07f;

    protected override float Crease => bevel > 0 ? 70 : base.Crease;

    protected override void Build(Faces faces)
    {
        var half = size / 2;
        var b = Math.Min(bevel, 0.98f * Math.Min(half.X, Math.Min(half.Y, half.Z)));
        // Without its bevel the box shrinks into the one that has it, which it else would shade.
        if (faces.AreCoarse && HasFineFaces)
            (half, b) = (half - new Vector3(b / 2), 0);
        for (var side = -1; side <= 1; side += 2)
        {
            faces.AddOutward(X(side, -1, -1), X(side, 1, -1), X(side, 1, 1), X(side, -1, 1));
            faces.AddOutward(Y(-1, side, -1), Y(1, side, -1), Y(1, side, 1), Y(-1, side, 1));
            faces.AddOutward(Z(-1, -1, side), Z(1, -1, side), Z(1, 1, side), Z(-1, 1, side));
            if (b <= 0)
                continue;
            for (var other = -1; other <= 1; other += 2)
            {
                faces.AddOutward(X(side, other, -1), X(side, other, 1), Y(side, other, 1), Y(side, other, -1));
                faces.AddOutward(Y(-1, side, other), Y(1, side, other), Z(1, side, other), Z(-1, side, other));
                faces.AddOutward(Z(side, -1, other), Z(side, 1, other), X(side, 1, other), X(side, -1, other));
                for (var third = -1; third <= 1; third += 2)
                    faces.AddOutward(X(side, other, third), Y(side, other, third), Z(side, other, third));
            }
        }

        // The corner of the face to that side; the bevel keeps it away from the neighbouring faces.
        Vector3 X(int x, int y, int z) => new Vector3(x, y, z) * (half - new Vector3(0, b, b));
        Vector3 Y(int x, int y, int z) => new Vector3(x, y, z) * (half - new Vector3(b, 0, b));
        Vector3 Z(int x, int y, int z) => new Vector3(x, y, z) * (half - new Vector3(b, b, 0));
    }
}
