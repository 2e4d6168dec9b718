namespace ENGINE.SOUND;

/// <summary>Lets through what lies below or above a border, 12 decibels an octave.</summary>
struct Filter
{
    float _a1, _a2, _a3, _k, _s1, _s2;

    public void Set(float hertz, float resonance)
    {
        var g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, Mixer.Rate * 0.45f) / Mixer.Rate);
        _k = 1.414f - 1.35f * Math.Clamp(resonance, 0, 1);
        _a1 = 1 / (1 + g * (g + _k));
        _a2 = g * _a1;
        _a3 = g * _a2;
    }

    public float Below(float value)
    {
        Run(value, out _, out var low);
        return low;
    }

    public float Above(float value)
    {
        Run(value, out var band, out var low);
        return value - _k * band - low;
    }

    void Run(float value, out float band, out float low)
    {
        var rest = value - _s2;
        band = _a1 * _s1 + _a2 * rest;
        low = _s2 + _a2 * _s1 + _a3 * rest;
        _s1 = 2 * band - _s1;
        _s2 = 2 * low - _s2;
    }
}
