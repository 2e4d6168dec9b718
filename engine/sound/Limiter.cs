namespace ENGINE.SOUND;

/// <summary>Turns down what is too loud, at once, and lets it come back slowly: nothing clips, however high the volume.</summary>
sealed class Limiter
{
    const float Knee = 0.7f, Return = 0.2f;

    static readonly float _keep = MathF.Exp(-1 / (Return * Mixer.Rate));

    float _loudness;

    public void Run(Span<Vector2> frames)
    {
        for (var i = 0; i < frames.Length; i++)
        {
            var now = MathF.Max(MathF.Abs(frames[i].X), MathF.Abs(frames[i].Y));
            _loudness = MathF.Max(now, _loudness * _keep);
            if (_loudness > Knee)
                frames[i] *= (Knee + (1 - Knee) * MathF.Tanh((_loudness - Knee) / (1 - Knee))) / _loudness;
        }
    }

    public void Reset() => _loudness = 0;
}
