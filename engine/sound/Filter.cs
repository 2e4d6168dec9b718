namespace ENGINE.SOUND;

/// <summary>Lets through what lies below or above a border, 12 decibels an octave.</summary>
struct Filter
{
    /// <summary>Borders at the ends of hearing cut nothing.</summary>
    public const float Lowest = 20, Highest = 20000;

    float _hertz, _a1, _a2, _a3, _k, _s1, _s2;

    public void KeepBelow(Span<float> samples, float hertz, float resonance)
    {
        if (hertz >= Highest)
            return;
        Set(hertz, resonance);
        foreach (ref var sample in samples)
            (_, sample) = Run(sample);
    }

    public void KeepAbove(Span<float> samples, float hertz)
    {
        if (hertz <= Lowest)
            return;
        Set(hertz, 0);
        foreach (ref var sample in samples)
        {
            var (band, low) = Run(sample);
            sample -= _k * band + low;
        }
    }

    void Set(float hertz, float resonance)
    {
        if (_hertz == hertz)
            return;
        _hertz = hertz;
        var g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, Mixer.Rate * 0.45f) / Mixer.Rate);
        _k = 1.414f - 1.35f * Math.Clamp(resonance, 0, 1);
        _a1 = 1 / (1 + g * (g + _k));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    (float Band, float Low) Run(float value)
    {
        var rest = value - _s2;
        var band = _a1 * _s1 + _a2 * rest;
        var low = _s2 + _a2 * _s1 + _a3 * rest;
        _s1 = 2 * band - _s1;
        _s2 = 2 * low - _s2;
        return (band, low);
    }
}
