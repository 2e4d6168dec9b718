namespace ENGINE.SOUND;

/// <summary>What a strike is made of, before it is shaped.</summary>
abstract class Tone
{
    public static Tone Of(in Strike strike) => strike.Layer.wave switch
    {
        Wave.NOISE => new Noise(strike.Seed),
        Wave.STRING => new Struck(strike, [(1, 1, 1), (2, 0.55f, 1.3f), (3, 0.3f, 1.8f), (4.01f, 0.16f, 2.4f), (5.02f, 0.1f, 3.2f), (6.04f, 0.05f, 4.5f), (7.06f, 0.03f, 6)]),
        Wave.WOOD => new Struck(strike, [(1, 1, 1), (2.57f, 0.35f, 4.5f), (3.98f, 0.25f, 3.5f), (6.2f, 0.12f, 8), (9.8f, 0.08f, 10)]),
        Wave.BELL => new Struck(strike, [(1, 1, 1), (2.01f, 0.35f, 1.2f), (2.76f, 0.22f, 2.4f), (5.4f, 0.18f, 3), (8.93f, 0.07f, 5)]),
        _ => new Oscillator(strike.Layer.wave, strike.Seed),
    };

    /// <summary>Gives the next samples at a pitch, which is a share of the rate.</summary>
    public abstract void Fill(Span<float> samples, float pitch);
}

/// <summary>Hiss: all pitches at once.</summary>
sealed class Noise(uint seed) : Tone
{
    Dice _dice = new(seed);

    public override void Fill(Span<float> samples, float pitch)
    {
        foreach (ref var sample in samples)
            sample = _dice.Share() * 2 - 1;
    }
}

/// <summary>The plain waves, with their corners rounded where they would ring false.</summary>
sealed class Oscillator(Wave wave, uint seed) : Tone
{
    float _phase = wave == Wave.SINE ? 0 : new Dice(seed).Share();

    public override void Fill(Span<float> samples, float pitch)
    {
        pitch = MathF.Min(pitch, 0.45f);
        foreach (ref var sample in samples)
        {
            _phase += pitch;
            if (_phase >= 1)
                _phase--;
            sample = wave switch
            {
                Wave.SINE => MathF.Sin(_phase * MathF.Tau),
                Wave.TRIANGLE => 1 - 4 * MathF.Abs(_phase - 0.5f),
                Wave.SAW => 2 * _phase - 1 - Corner(_phase, pitch),
                _ => (_phase < 0.5f ? 1 : -1) + Corner(_phase, pitch) - Corner((_phase + 0.5f) % 1, pitch),
            };
        }
    }

    static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            var t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }
}

/// <summary>A struck body: a few sines, the higher ones gone sooner.</summary>
sealed class Struck : Tone
{
    const float Inaudible = 0.0001f, Highest = 0.4f;

    readonly (float Ratio, float Level, float Haste)[] _parts;
    readonly (float Sin, float Cos)[] _states, _steps;
    readonly float _seconds;
    float _pitch;
    int _sounding;

    public Struck(in Strike strike, (float Ratio, float Level, float Haste)[] parts)
    {
        (_parts, _seconds) = (parts, MathF.Max(strike.Fade, 0.001f));
        _states = [.. parts.Select(part => (0f, part.Level))];
        _steps = new (float, float)[parts.Length];
        _sounding = parts.Length;
    }

    public override void Fill(Span<float> samples, float pitch)
    {
        if (_pitch != pitch)
            Tune(pitch);
        samples.Clear();
        for (var i = 0; i < _sounding; i++)
        {
            var ((sin, cos), (stepSin, stepCos)) = (_states[i], _steps[i]);
            foreach (ref var sample in samples)
            {
                (sin, cos) = (sin * stepCos + cos * stepSin, cos * stepCos - sin * stepSin);
                sample += sin;
            }
            _states[i] = (sin, cos);
        }
        var (lastSin, lastCos) = _states[_sounding - 1];
        if (_sounding > 1 && MathF.Abs(lastSin) + MathF.Abs(lastCos) < Inaudible)
            _sounding--;
    }

    void Tune(float pitch)
    {
        _pitch = pitch;
        for (var i = 0; i < _parts.Length; i++)
        {
            // The envelope takes everything down in the strike's own time; only the haste beyond it is added here.
            var shrink = MathF.Pow(0.001f, (_parts[i].Haste - 1) / (_seconds * Mixer.Rate));
            var (sin, cos) = MathF.SinCos(MathF.Tau * pitch * _parts[i].Ratio);
            _steps[i] = (sin * shrink, cos * shrink);
            if (pitch * _parts[i].Ratio > Highest)
                _states[i] = default;
        }
    }
}
