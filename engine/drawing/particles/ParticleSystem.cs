namespace ENGINE.DRAWING;

/// <summary>Throws particles along its object's forward axis: sparks, smoke, dust, chips. Runs in game time.</summary>
public sealed partial class ParticleSystem : FlatRenderer
{
    /// <summary>Seconds of one round; bursts come again in each.</summary>
    float _duration = 1;
    bool _loop = true;
    bool _playOnEnable = true;

    /// <summary>As if it had run for a while already when it starts.</summary>
    bool _prewarm;

    /// <summary>Particles a second.</summary>
    float _rate = 10;
    List<ParticleBurst> _bursts = [];
    int _maxParticles = 300;

    Amount _startLifetime = 1;
    Amount _startSpeed = 1;
    Amount _startSize = 0.1f;

    /// <summary>Degrees, and the degrees that each particle turns in a second.</summary>
    Amount _startAngle = new(0, 360);
    Amount _spin = 0;

    /// <summary>The share of the particles that turn the other way round, 0 to 1.</summary>
    float _flipRotation;

    /// <summary>How far directions stray from the forward axis, in degrees; 180 means everywhere.</summary>
    float _spread = 20;

    /// <summary>The box around the object in which particles begin.</summary>
    Vector3 _box;
    float _radius;

    /// <summary>Parts of the world's pull; below 0 particles rise.</summary>
    float _gravity;

    /// <summary>What a particle loses of its speed in a second, 0 to 1.</summary>
    float _drag;

    /// <summary>A steady wind, in the world's axes.</summary>
    Vector3 _wind;

    /// <summary>How far particles are pushed about on their way.</summary>
    float _unrest;

    /// <summary>Particles stay with the object when it moves.</summary>
    bool _local;

    /// <summary>Without alpha, the colour goes on unchanged.</summary>
    Color _endColor = Color.Clear;
    Curve _sizeOverLife = new((0, 1), (1, 1));
    Curve _alphaOverLife = new((0, 0), (0.1f, 1), (0.6f, 1), (1, 0));

    /// <summary>None is a soft round dot.</summary>
    Sprite? _sprite;

    /// <summary>Small bodies instead of pictures; the size is a scale then.</summary>
    Model? _model;

    /// <summary>Light that adds up, 0 to 1, as that of flames does.</summary>
    float _adds;

    /// <summary>Draws particles out along their way, by this many seconds of it.</summary>
    float _stretch;

    public float Duration { get => _duration; set => _duration = value; }
    public bool Loop { get => _loop; set => _loop = value; }
    public float Rate { get => _rate; set => _rate = value; }
    public float StartLifetime { get => _startLifetime.Max; set => _startLifetime = value; }
    public float StartSpeed { get => _startSpeed.Max; set => _startSpeed = value; }
    public float FlipRotation { get => _flipRotation; set => _flipRotation = Math.Clamp(value, 0, 1); }

    /// <summary>Sends out new particles.</summary>
    public bool IsPlaying => _isPlaying;
    public int Count => _count;

    /// <summary>Where its particles are now, in the world.</summary>
    internal IEnumerable<Vector3> Places => _particles.Take(_count).Select(particle => PlaceOf(particle));

    /// <summary>Starts afresh: nothing of an earlier run is left.</summary>
    public void Play()
    {
        Clear();
        (_isPlaying, _clock, _debt, _place) = (true, 0, 0, Object.Position);
        if (_prewarm)
            for (var time = 0f; time < _startLifetime.Max; time += 0.1f)
                Step(0.1f);
    }

    /// <summary>Sends out no more; what flies goes on to its end.</summary>
    public void Stop() => _isPlaying = false;

    public void Clear() => _count = 0;

    /// <summary>Sends out some at once, playing or not.</summary>
    public void Emit(int count)
    {
        for (var i = 0; i < count; i++)
            Add();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (_playOnEnable)
            Play();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        (_isPlaying, _count) = (false, 0);
    }

    protected override void OnUpdate() => Step(Time.Delta);
}

/// <summary>Many particles at one moment of the round.</summary>
[CONTENT.Row("time", "count")]
public sealed class ParticleBurst
{
    public float time;
    public Amount count = 10;
}
