namespace ENGINE.SOUND;

/// <summary>How loud a strike is from its first frame to its last.</summary>
readonly struct Envelope
{
    readonly float _attack, _hold, _fade;
    readonly bool _evenly;

    /// <summary>A strike that fades evenly joins its own beginning without a dip.</summary>
    public Envelope(in Strike strike, bool evenly)
    {
        _attack = MathF.Max(1, strike.Layer.attack * Mixer.Rate);
        _hold = strike.Hold * Mixer.Rate;
        _fade = MathF.Max(1, strike.Fade * Mixer.Rate);
        _evenly = evenly;
        if (evenly)
            _attack = _fade = MathF.Min(MathF.Max(_attack, Mixer.Rate * 0.5f), _hold);
    }

    public int Frames => (int)(_evenly ? _hold + _fade : _attack + _hold + _fade);

    public float At(int frame)
    {
        if (frame < _attack)
            return MathF.Sin(frame / _attack * (MathF.PI / 2));
        var left = frame - _hold - (_evenly ? 0 : _attack);
        if (left <= 0)
            return 1;
        return _evenly ? MathF.Cos(MathF.Min(1, left / _fade) * (MathF.PI / 2))
            : MathF.Max(0, (MathF.Exp(-6.9078f * left / _fade) - 0.001f) / 0.999f);
    }
}
