namespace GAME.UTILS;

/// <summary>The one random source of the game.</summary>
public static class GameRandom
{
    static Random _random = new();

    /// <summary>Makes the draws that follow repeatable.</summary>
    public static void Init(int seed) => _random = new Random(seed);

    /// <summary>A number between two others, both included.</summary>
    public static float GetFloat(float min, float max) => (float)(min + ((double)max - min) * _random.Next(0x1000001) / 0x1000000);

    /// <summary>A whole number from min to below max; min where there is none between.</summary>
    public static int GetInt(int min, int max) => max > min ? (int)_random.NextInt64(min, max) : min;

    /// <summary>A chance of 0 never happens, 1 always does; the sign doesn't count.</summary>
    public static bool IsChance(float chanceValue) => MathF.Abs(chanceValue) > _random.NextSingle();

    /// <summary>The place of one of the weights, the heavier the likelier; 0 where none weighs anything.</summary>
    public static int GetRandomChanceIndex(int[] mas_chance)
    {
        var sum = 0;
        foreach (var weight in mas_chance)
            sum += weight;
        var drawn = GetInt(0, sum);
        for (int i = 0, running = 0; i < mas_chance.Length; i++)
            if ((running += mas_chance[i]) > drawn)
                return i;
        return 0;
    }

    /// <summary>A level direction of no particular length.</summary>
    public static Vector3 GetRandomDirectionOnSurface() => new(GetFloat(-1, 1), 0, GetFloat(-1, 1));

    public static Vector3 GetRandomPointFromVectors(Vector3 vector1, Vector3 vector2) =>
        new(GetFloat(vector1.X, vector2.X), GetFloat(vector1.Y, vector2.Y), GetFloat(vector1.Z, vector2.Z));
}
