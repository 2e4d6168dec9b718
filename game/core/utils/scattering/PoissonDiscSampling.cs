namespace GAME.UTILS;

/// <summary>Scatters points over a rectangle, dense but never closer to each other than a radius.</summary>
public static class PoissonDiscSampling
{
    const float Most = 10_000_000;

    /// <summary>So many tries are made around a point before it is given up. No points where the radius makes no sense.</summary>
    public static List<Vector2> GeneratePoints(float radius, Vector2 sampleRegionSize, int numSamplesBeforeRejection = 30)
    {
        var points = new List<Vector2>();
        var cellSize = radius / MathF.Sqrt(2);
        var (columns, rows) = (MathF.Ceiling(sampleRegionSize.X / cellSize), MathF.Ceiling(sampleRegionSize.Y / cellSize));
        if (!(radius > 0 && columns >= 0 && rows >= 0 && columns * rows <= Most))
        {
            GameLog.LogError($"PoissonDiscSampling: can't scatter with radius {radius} over {sampleRegionSize}");
            return points;
        }
        var grid = new int[(int)columns + 1, (int)rows + 1];
        var spawnPoints = new List<Vector2> { sampleRegionSize / 2 };
        while (spawnPoints.Count > 0)
        {
            var index = GameRandom.GetInt(0, spawnPoints.Count);
            if (Try(spawnPoints[index]) is { } point)
                spawnPoints.Add(point);
            else
                spawnPoints.RemoveAt(index);
        }
        return points;

        Vector2? Try(Vector2 center)
        {
            for (var i = 0; i < numSamplesBeforeRejection; i++)
            {
                var (sin, cos) = MathF.SinCos(GameRandom.GetFloat(0, 1) * MathF.Tau);
                var candidate = center + new Vector2(sin, cos) * GameRandom.GetFloat(radius, 2 * radius);
                if (!IsValid(candidate, sampleRegionSize, cellSize, radius, points, grid))
                    continue;
                points.Add(candidate);
                grid[(int)(candidate.X / cellSize), (int)(candidate.Y / cellSize)] = points.Count;
                return candidate;
            }
            return null;
        }
    }

    /// <summary>Whether a point lies inside and far enough from all others. The grid holds their numbers, from 1.</summary>
    public static bool IsValid(Vector2 candidate, Vector2 sampleRegionSize, float cellSize, float radius, List<Vector2> points, int[,] grid)
    {
        if (!(candidate.X >= 0 && candidate.X < sampleRegionSize.X && candidate.Y >= 0 && candidate.Y < sampleRegionSize.Y))
            return false;
        var (column, row) = ((int)(candidate.X / cellSize), (int)(candidate.Y / cellSize));
        for (var x = Math.Max(0, column - 2); x <= Math.Min(column + 2, grid.GetLength(0) - 1); x++)
            for (var y = Math.Max(0, row - 2); y <= Math.Min(row + 2, grid.GetLength(1) - 1); y++)
                if (grid[x, y] > 0 && Vector2.DistanceSquared(candidate, points[grid[x, y] - 1]) < radius * radius)
                    return false;
        return true;
    }

    /// <summary>Lays the points on the ground.</summary>
    public static List<Vector3> To3D(List<Vector2> points, Vector3 center) =>
        points.ConvertAll(point => new Vector3(center.X + point.X, center.Y, center.Z + point.Y));
}
