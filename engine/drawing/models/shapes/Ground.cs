using System.Runtime.CompilerServices;

namespace ENGINE.DRAWING;

/// <summary>A piece of land around height 0: hills, a flat middle, and spots of other colours.</summary>
public sealed class Ground : Shape
{
    /// <summary>The length of one field of the land's grid.</summary>
    public float cell = 1;

    /// <summary>How far it is from one hill to the next; the size's height says how high they are.</summary>
    public float hillWidth = 12;

    /// <summary>Around the middle the land stays flat this far, and rises over the same distance again.</summary>
    public float flat;
    public List<GroundSpot> spots = [];

    protected override void Build(Faces faces)
    {
        var (columns, rows) = (CountOf(size.X), CountOf(size.Z));
        var points = new Vector3[(columns + 1) * (rows + 1)];
        for (var i = 0; i < points.Length; i++)
            points[i] = Rise(size.X * ((float)(i % (columns + 1)) / columns - 0.5f), size.Z * ((float)(i / (columns + 1)) / rows - 0.5f));
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var (a, b, c, d) = (Point(column, row), Point(column, row + 1), Point(column + 1, row + 1), Point(column + 1, row));
                if ((column + row) % 2 == 0)
                {
                    faces.Add(a, b, c);
                    faces.Add(a, c, d);
                }
                else
                {
                    faces.Add(a, b, d);
                    faces.Add(b, c, d);
                }
            }

        int CountOf(float length) => Math.Clamp((int)MathF.Round(length / Math.Max(0.1f, cell)), 1, 250);

        Vector3 Point(int column, int row) => points[row * (columns + 1) + column];

        Vector3 Rise(float x, float z)
        {
            var rise = flat <= 0 ? 1 : Math.Clamp(new Vector2(x, z).Length() / flat - 1, 0, 1);
            return new Vector3(x, size.Y / 2 * Scatter.Hills(x / hillWidth, z / hillWidth) * Maths.Smooth(rise), z);
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    protected override Color ColorAt(Vector3 point, float height)
    {
        var painted = base.ColorAt(point, height);
        foreach (var spot in spots)
        {
            var distance = ((new Vector2(point.X, point.Z) - spot.at) / Vector2.Max(spot.size / 2, new Vector2(0.01f))).Length();
            painted = Color.Blend(painted, spot.color, Math.Clamp((1 - distance) / 0.35f, 0, 1));
        }
        return painted;
    }
}

/// <summary>A round piece of another colour: a trodden place, a meadow.</summary>
public sealed class GroundSpot
{
    /// <summary>To the right and forward.</summary>
    public Vector2 at;
    public Vector2 size = new(4);
    public Color color = Color.White;
}
