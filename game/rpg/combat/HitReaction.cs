using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.DRAWING;
using ENGINE.PHYSICS;

namespace GAME.RPG.COMBAT;

/// <summary>
/// Lets a body feel a blow: it flashes white, bends away and stands still for a moment, then it is thrown back a little.
/// Each of these can be called by itself.
/// </summary>
public sealed class HitReaction : SceneComponent
{
    /// <summary>What a grown human weighs. Who weighs less gives way more.</summary>
    const float Usual = 80;

    static readonly int _flashHash = NameHash.Of("flash");

    /// <summary>Seconds until the flash is gone, and how white it begins, 0 to 1.</summary>
    float _flashTime = 0.14f;
    float _flash = 0.85f;

    /// <summary>Seconds, in which neither its animator nor its legs go on.</summary>
    float _standstillTime = 0.06f;

    /// <summary>Metres on level ground, for somebody of the usual weight. Its legs don't work against it.</summary>
    float _throwDistance = 0.5f;

    /// <summary>The part that bends, by so many degrees, and the seconds until it is upright again.</summary>
    SceneObject? _looks;
    float _bend = 16;
    float _bendTime = 0.3f;
    BaseParameterSO? _weightParameterSO;

    /// <summary>Whoever has any of it stays where they are.</summary>
    BaseParameterSO? _immuneParameterSO;

    [NonSerialized] readonly List<MeshRenderer> _flashing = [];
    [NonSerialized] readonly List<SceneComponent> _still = [], _legs = [];
    [NonSerialized] float _flashLeft, _stillLeft, _thrownLeft, _bendLeft;
    [NonSerialized] Vector3 _throw, _bendAxis;

    /// <summary>All of it, away from a place.</summary>
    public void Play(Vector3 from)
    {
        Flash();
        StandStill();
        Bend(from);
        ThrowBack(from);
    }

    public void Play(SceneObject from) => Play(from.Position);

    public void Flash()
    {
        EndFlash();
        Object.GetAllBelow(_flashing);
        _flashLeft = _flashTime;
        Whiten();
    }

    public void StandStill()
    {
        Stop<Animator>(_still);
        Stop<LocomotionControllerBase>(_legs);
        Stop<RotationControllerBase>(_legs);
        _stillLeft = _standstillTime;
    }

    public void Bend(Vector3 from) => (_bendAxis, _bendLeft) = (Vector3.Cross(Vector3.UnitY, Object.ToLocalDirection(AwayFrom(from))), _bendTime);

    /// <summary>Comes when it no longer stands still.</summary>
    public void ThrowBack(Vector3 from)
    {
        if (Stats?.GetCurrentResultValue(_immuneParameterSO) > 0)
            return;
        _throw = AwayFrom(from) * (_throwDistance * Lightness);
    }

    protected override void OnUpdate()
    {
        if (_flashLeft > 0)
        {
            _flashLeft -= Time.Delta;
            Whiten();
        }
        if (_bendLeft > 0)
            Straighten();
        _stillLeft -= Time.Delta;
        _thrownLeft -= Time.Delta;
        if (_stillLeft > 0)
            return;
        GoOn(_still);
        if (_throw != Vector3.Zero)
            Throw();
        if (_thrownLeft <= 0)
            GoOn(_legs);
    }

    /// <summary>Whoever comes out of the pool again knows nothing of it.</summary>
    protected override void OnDisable()
    {
        (_flashLeft, _stillLeft, _thrownLeft, _bendLeft, _throw) = (0, 0, 0, 0, Vector3.Zero);
        _looks?.LocalRotation = Quaternion.Identity;
        EndFlash();
        GoOn(_still);
        GoOn(_legs);
    }

    Stats? Stats => Object.Get<ICalculationSource>()?.Stats;

    float Lightness => Stats?.GetBaseValue(_weightParameterSO) is > 0 and var weight ? Math.Clamp(Usual / weight, 0.3f, 1.5f) : 1;

    Vector3 AwayFrom(Vector3 place)
    {
        var away = Maths.Normalize((Object.Position - place) with { Y = 0 });
        return away == Vector3.Zero ? -Object.Forward : away;
    }

    /// <summary>At once all the way, and slowly back.</summary>
    void Straighten()
    {
        var left = Maths.Smooth(Math.Max(0, _bendLeft / _bendTime));
        _looks?.LocalRotation = Quaternion.CreateFromAxisAngle(_bendAxis, _bend * Lightness * left * MathF.PI / 180);
        _bendLeft -= Time.Delta;
    }

    void Throw()
    {
        Stop<LocomotionControllerBase>(_legs);
        _thrownLeft = Object.Get<RigidBody>()?.Slide(_throw) ?? 0;
        _throw = Vector3.Zero;
    }

    void Whiten()
    {
        if (_flashLeft <= 0)
            EndFlash();
        foreach (var renderer in _flashing)
            renderer.Material.SetFloat(_flashHash, _flash * _flashLeft / _flashTime);
    }

    void EndFlash()
    {
        foreach (var renderer in _flashing)
            renderer.Material.SetFloat(_flashHash, 0);
        _flashing.Clear();
    }

    void Stop<T>(List<SceneComponent> stopped) where T : SceneComponent
    {
        var found = Found<T>.Items;
        Object.GetAllBelow(found);
        foreach (var component in found)
            if (component.Enabled)
            {
                component.Enabled = false;
                stopped.Add(component);
            }
        found.Clear();
    }

    /// <summary>Used again and again: in a fight somebody is struck all the time. Left full, it would keep a scene that is gone.</summary>
    static class Found<T>
    {
        public static readonly List<T> Items = [];
    }

    static void GoOn(List<SceneComponent> stopped)
    {
        foreach (var component in stopped)
            component.Enabled = true;
        stopped.Clear();
    }
}
