using ENGINE.DRAWING;

namespace ENGINE.CANVAS;

/// <summary>
/// Throws copies of a sprite out of its own place and lets them fly to an attractor, as coins do to their
/// counter. Runs in game time.
/// </summary>
public sealed class BurstEffect : Graphic
{
    public SceneEvent OnLastParticleEvent = new();
    public SceneEvent OnEndEvent = new();

    Sprite? _sprite;

    /// <summary>Where the particles go.</summary>
    Link<SceneObject> _attractor;

    /// <summary>How many there are unless a burst is set.</summary>
    int _count = 10;

    /// <summary>Rises from the place of the burst.</summary>
    string _text = "";
    float _size = 44;

    /// <summary>How far the particles are thrown before they turn towards the attractor.</summary>
    float _spread = 140;
    float _flightTime = 0.8f;

    /// <summary>Seconds between one particle and the next.</summary>
    float _delay = 0.04f;

    [NonSerialized] readonly List<Particle> _particles = [];
    [NonSerialized] readonly List<(float Time, int Count)> _bursts = [];
    [NonSerialized] Vector2 _target;
    [NonSerialized] float _clock, _length;
    [NonSerialized] bool _isPlaying;

    readonly record struct Particle(float Start, Vector2 Throw);

    public Sprite? Sprite { get => _sprite; set => _sprite = value; }
    public string Text { get => _text; set => _text = value ?? ""; }
    public SceneObject? Attractor { get => _attractor.Value; set => _attractor = value; }
    public bool IsPlaying => _isPlaying;

    /// <summary>Sets how many particles come out when: bursts are counted from 0.</summary>
    public void SetBurst(int index, float time, int count)
    {
        while (_bursts.Count <= index)
            _bursts.Add((0, 0));
        _bursts[index] = (time, Math.Max(0, count));
    }

    /// <summary>Starts afresh. A burst of nothing has arrived and ended by the next update.</summary>
    public void Play()
    {
        (_isPlaying, _clock, _length) = (true, 0, 0);
        _target = Vector2.Zero;
        _particles.Clear();
        if (_bursts.Count == 0)
            SetBurst(0, 0, _count);
        foreach (var (time, count) in _bursts)
            for (var i = 0; i < count; i++)
            {
                var angle = 2.399963f * _particles.Count;
                var distance = _spread * (0.5f + 0.5f * (i + 1) / count);
                _particles.Add(new Particle(time + i * _delay, distance * new Vector2(MathF.Cos(angle), MathF.Sin(angle))));
                _length = Math.Max(_length, time + i * _delay + _flightTime);
            }
    }

    protected override void OnUpdate()
    {
        if (!_isPlaying)
            return;
        _clock += Time.Delta;
        if (_attractor.Value is { } attractor && TryToScreen(attractor, out var place) && Canvas.TryToLocal(Object, place, out var target))
            _target = target;
        if (_clock >= _length)
            End();
    }

    protected override void OnDisable() => _isPlaying = false;

    /// <summary>Particles fly to somebody in the world too.</summary>
    static bool TryToScreen(SceneObject attractor, out Vector2 place)
    {
        place = attractor.IsOnCanvas ? Canvas.ScreenPointOf(attractor) : default;
        return attractor.IsOnCanvas || Camera.Main?.TryToScreen(attractor.Position, out place) == true;
    }

    void End()
    {
        _isPlaying = false;
        OnLastParticleEvent.Invoke();
        OnEndEvent.Invoke();
    }

    internal override void Draw(in Shown shown)
    {
        if (!_isPlaying)
            return;
        foreach (var particle in _particles)
        {
            var t = (_clock - particle.Start) / _flightTime;
            if (t is < 0 or >= 1 || _sprite is null)
                continue;
            var place = Vector2.Lerp(particle.Throw * Out(Math.Min(1, t * 2.5f)), _target, t * t * t);
            var size = new Vector2(_size) * Math.Min(1, t * 8) * (1 - 0.3f * t);
            Surface.Draw(_sprite, place - size / 2, size, Color.White.WithAlpha(shown.Alpha), (Vector2.Zero, Vector2.One));
        }
        var shownFor = Math.Clamp(_clock / Math.Max(0.01f, _length), 0, 1);
        Draw2D.Text(Fonts.Bold, _text, new Vector2(-Fonts.Bold.Measure(_text, 30) / 2, 30 + 50 * Out(shownFor)), 30, Color.White.WithAlpha((1 - shownFor * shownFor) * shown.Alpha));

        static float Out(float t) => 1 - (1 - t) * (1 - t);
    }
}
