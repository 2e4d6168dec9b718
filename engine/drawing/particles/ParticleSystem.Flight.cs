/*
 * Lets out particles and moves them, one Step for each span of time. Step first calls Send, which
 * adds what bursts and rate have due, then ages, moves and removes particles and measures the area
 * they fill. Places and speeds are in the object's frame when _local is set, else in the world's.
 */
namespace ENGINE.DRAWING;

public sealed partial class ParticleSystem
{
    const float WorldPull = 9.81f;

    static readonly Random _random = new();

    /// <summary>
    /// Only the first _count entries are alive; clearing just sets the count to 0, and later
    /// particles overwrite the rest.
    /// </summary>
    [NonSerialized] Particle[] _particles = [];
    [NonSerialized] int _count;
    [NonSerialized] float _clock, _debt;
    [NonSerialized] bool _isPlaying;
    [NonSerialized] Bounds _area;

    /// <summary>Where its object was in the step before.</summary>
    [NonSerialized] Vector3 _place;

    /// <summary>All of it grows with its object: the places, the sizes and the speeds.</summary>
    float Scale => MathF.Abs(Object.WorldScale.X);

    struct Particle
    {
        /// <summary>
        /// Speed holds neither wind nor unrest nor the object's scale; these come in only when the
        /// particle is moved. Angle and Spin are in radians.
        /// </summary>
        public Vector3 Place, Speed;
        public float Age, Life, Size, Angle, Spin, Phase;
    }

    void Step(float delta)
    {
        if (delta <= 0)
            return;
        if (_isPlaying)
            Send(delta);
        // Has to follow Send, which needs the earlier place to spread new particles along the
        // object's way.
        _place = Object.Position;
        var step = _local ? delta : delta * Scale;
        // The power makes the loss independent of the step's length: with a drag of 0.5, half the
        // speed is left after one second, however many steps that took.
        var slowing = MathF.Pow(1 - Math.Clamp(_drag, 0, 0.999f), delta);
        var pull = new Vector3(0, -_gravity * WorldPull * delta, 0);
        if (_local)
            pull = Object.ToLocalDirection(pull);
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = 0; i < _count; i++)
        {
            ref var particle = ref _particles[i];
            particle.Age += delta;
            if (particle.Age >= particle.Life)
            {
                // The last living particle fills the gap, and stepping back lets it have its turn
                // in this step too. The order of particles is therefore not kept.
                particle = _particles[--_count];
                i--;
                continue;
            }
            particle.Speed = particle.Speed * slowing + pull;
            var way = particle.Speed + _wind;
            if (_unrest > 0)
            {
                var time = particle.Age * 2.3f + particle.Phase;
                way += _unrest * new Vector3(MathF.Sin(time * 1.7f), MathF.Sin(time * 1.1f + 2) * 0.4f, MathF.Cos(time * 1.3f + particle.Phase));
            }
            particle.Place += way * step;
            particle.Angle += particle.Spin * delta;
            (min, max) = (Vector3.Min(min, particle.Place), Vector3.Max(max, particle.Place));
        }
        // In the object's frame the scale is left out, because Bounds brings it in with the
        // object's matrix. With no particles left, min and max still hold their extreme starting
        // values, so the area is reset instead.
        var reach = new Vector3(_startSize.Max * (_local ? 1 : Scale));
        _area = _count == 0 ? default : Bounds.Between(min - reach, max + reach);
    }

    /// <summary>Lets out what is due in this span of the round.</summary>
    void Send(float delta)
    {
        var end = _clock + delta;
        foreach (var burst in _bursts)
            if (burst.time >= _clock && burst.time < Math.Min(end, _duration))
                Emit((int)MathF.Round(burst.count.At(_random.NextSingle())));
        // Carries fractions over: at rate 10 and steps of 0.016 seconds, 0.16 is added each time
        // and the seventh step sends one. At rate 0 the loop is not entered, so nothing is divided
        // by it.
        _debt += _rate * delta;
        var way = _local ? Vector3.Zero : Object.Position - _place;
        for (; _debt >= 1; _debt--)
        {
            // Each begins where and when it was due, so that a fast object leaves a trail instead of heaps.
            var ago = Math.Min((_debt - 1) / _rate, delta);
            // With a step of 0.1 at rate 20 and a debt of 2, the first particle starts halfway
            // back at age -0.05, the second at the present place at age -0.1. The movement that
            // follows brings their ages to 0.05 and 0.
            Add(way * (-ago / delta), ago - delta);
        }
        _clock = end;
        if (_clock < _duration)
            return;
        _clock = _duration <= 0 ? 0 : _clock % _duration;
        _isPlaying = _loop;
    }

    /// <summary>The step that follows lasts longer than the particle has flown: its age is below 0 by that much.</summary>
    void Add(Vector3 shift = default, float age = 0)
    {
        if (_count >= _maxParticles)
            return;
        // Grows from 16 by doubling, up to the limit. The inner Max keeps the upper bound from
        // falling below 16, on which Clamp would throw.
        if (_count == _particles.Length)
            Array.Resize(ref _particles, Math.Clamp(_count * 2, 16, Math.Max(16, _maxParticles)));
        // The cube root makes up for a ball having more room further out; without it particles
        // would crowd in the middle.
        var inside = RandomDirection() * MathF.Cbrt(_random.NextSingle()) * _radius
            + _box * new Vector3(_random.NextSingle() - 0.5f, _random.NextSingle() - 0.5f, _random.NextSingle() - 0.5f);
        var way = Stray() * Draw(_startSpeed);
        // The speed is only turned, not scaled, since the scale already enters through the step.
        if (!_local)
            (inside, way) = (Object.ToWorld(inside) + shift, Vector3.Transform(way, Object.Rotation));
        _particles[_count++] = new Particle
        {
            Place = inside + way * (_local ? age : age * Scale),
            Speed = way,
            Age = age,
            Life = Math.Max(0.01f, Draw(_startLifetime)),
            Size = Draw(_startSize),
            Angle = Draw(_startAngle) * MathF.PI / 180,
            Spin = Draw(_spin) * MathF.PI / 180 * (_random.NextSingle() < _flipRotation ? -1 : 1),
            Phase = _random.NextSingle() * 20,
        };
    }

    static float Draw(Amount amount) => amount.At(_random.NextSingle());

    /// <summary>A direction within the spread around the forward axis.</summary>
    Vector3 Stray()
    {
        // Equal slices of height cover equal areas of a sphere, so directions are spread evenly: 0
        // degrees gives only 1, 180 gives -1 to 1.
        var height = 1 - _random.NextSingle() * (1 - MathF.Cos(Math.Clamp(_spread, 0, 180) * MathF.PI / 180));
        var (sin, cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        var width = MathF.Sqrt(Math.Max(0, 1 - height * height));
        return new Vector3(cos * width, sin * width, height);
    }

    static Vector3 RandomDirection() =>
        Maths.Normalize(new Vector3(_random.NextSingle() - 0.5f, _random.NextSingle() - 0.5f, _random.NextSingle() - 0.5f));
}
