namespace ENGINE.SOUND;

/// <summary>What distance, direction and movement do to a sound.</summary>
static class Hearing
{
    const float SpeedOfSound = 343;

    /// <summary>Even a sound right beside one ear reaches the other.</summary>
    const float Sidemost = 0.85f;

    /// <summary>1 up to the nearest distance, silent from the farthest on.</summary>
    public static float Nearness(RolloffMode mode, float distance, float min, float max)
    {
        min = MathF.Max(min, 0.01f);
        if (distance <= min)
            return 1;
        if (distance >= max)
            return 0;
        return mode == RolloffMode.LINEAR ? (max - distance) / (max - min) : (min / distance - min / max) / (1 - min / max);
    }

    /// <summary>A flat sound keeps its sides: X and Y are what the left ear hears of left and right, Z and W the right ear.</summary>
    public static Vector4 Flat(float pan) => new(MathF.Min(1, 1 - pan), 0, 0, MathF.Min(1, 1 + pan));

    /// <summary>A sound at a place comes from one point, seen from the listener; the spread (in degrees) opens it again.</summary>
    public static Vector4 Placed(Vector3 seen, float spread)
    {
        var side = Maths.Normalize(seen).X * MathF.Min(1, seen.Length()) * (1 - Math.Clamp(spread, 0, 360) / 180) * Sidemost;
        var (left, right) = (MathF.Sqrt(1 - side) / 2, MathF.Sqrt(1 + side) / 2);
        return new Vector4(left, left, right, right);
    }

    /// <summary>Higher while they come closer, lower while they part.</summary>
    public static float Doppler(in Motion source, in Motion listener, float level)
    {
        var away = Maths.Normalize(source.Position - listener.Position);
        var coming = Vector3.Dot(listener.Velocity, away) * level;
        var leaving = Vector3.Dot(source.Velocity, away) * level;
        return Math.Clamp((SpeedOfSound + coming) / MathF.Max(1, SpeedOfSound + leaving), 0.5f, 2);
    }
}
