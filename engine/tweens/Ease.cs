namespace ENGINE.TWEENS;

/// <summary>How a change spreads over its time.</summary>
public enum Ease
{
    LINEAR,

    /// <summary>Starts slowly.</summary>
    IN,

    /// <summary>Ends slowly.</summary>
    OUT,
    IN_OUT,

    /// <summary>Goes a little too far and comes back.</summary>
    OVERSHOOT,

    /// <summary>Swings around its end.</summary>
    SPRING,

    /// <summary>Falls onto its end and hops.</summary>
    BOUNCE,
}

static class Easing
{
    /// <summary>From 0 at the start to 1 at the end.</summary>
    public static float At(this Ease ease, float t) => ease switch
    {
        Ease.IN => t * t * t,
        Ease.OUT => 1 - Cube(1 - t),
        Ease.IN_OUT => t < 0.5f ? 4 * Cube(t) : 1 - 4 * Cube(1 - t),
        Ease.OVERSHOOT => 1 + 2.7f * Cube(t - 1) + 1.7f * (t - 1) * (t - 1),
        Ease.SPRING => t >= 1 ? 1 : 1 - MathF.Exp(-7 * t) * MathF.Cos(t * 4.5f * MathF.PI),
        Ease.BOUNCE => Bounce(t),
        _ => t,
    };

    static float Cube(float t) => t * t * t;

    /// <summary>Four parabolas, each hop half as long as the one before.</summary>
    static float Bounce(float t)
    {
        var (middle, height) = t switch
        {
            < 1 / 2.75f => (0, 0),
            < 2 / 2.75f => (1.5f / 2.75f, 0.75f),
            < 2.5f / 2.75f => (2.25f / 2.75f, 0.9375f),
            _ => (2.625f / 2.75f, 0.984375f),
        };
        return 7.5625f * (t - middle) * (t - middle) + height;
    }
}
