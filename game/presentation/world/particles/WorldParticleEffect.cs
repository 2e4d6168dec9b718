using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Brings effects into the world, when the scene asks or by itself. Without an effect of its own it brings none.</summary>
public sealed class WorldParticleEffect : PlacedSpawner
{
    /// <summary>Once for each effect that is over.</summary>
    public SceneEvent OnDisposeEvent = new();
    ParticleEffectSO? _particleEffectSO;

    /// <summary>In seconds; -1 leaves it to the effect.</summary>
    float _delayTime = -1;
    InitializeType _initializeType;

    public ParticleEffectSO? ParticleEffectSO => _particleEffectSO;

    public void Spawn() => Spawn(_particleEffectSO);
    public void Spawn(Action<ParticleEffect>? callbackAction) => Request(_particleEffectSO, SpawnParent, SpawnPosition, SpawnRotation, _delayTime, callbackAction);
    public void Spawn(ParticleEffectSO? particleEffectSO) => Spawn(particleEffectSO, SpawnParent);
    public void Spawn(ParticleEffectSO? particleEffectSO, SceneObject? parent) => Spawn(particleEffectSO, parent, SpawnPosition, SpawnRotation);
    public void Spawn(SceneObject? parent) => Spawn(_particleEffectSO, parent);

    public void Spawn(ParticleEffectSO? particleEffectSO, SceneObject? parent, Vector3 position, Quaternion rotation) =>
        Spawn(particleEffectSO, parent, position, rotation, _delayTime);

    /// <summary>Hangs the effect on the parent that is written, whatever the kind of parenting.</summary>
    public void Spawn(Vector3 position, Quaternion rotation) => Spawn(_particleEffectSO, _parent, position, rotation);

    public void Spawn(ParticleEffectSO? particleEffectSO, SceneObject? parent, Vector3 position, Quaternion rotation, float time) =>
        Request(particleEffectSO, parent, position, rotation, time, null);

    public void Init(ParticleEffectSO particleEffectSO) => (_particleEffectSO, _delayTime) = (particleEffectSO, particleEffectSO.DelayTime);

    /// <summary>A time of 0 is the effect's own.</summary>
    public void Init(ParticleEffectSO particleEffectSO, Vector3 position, Quaternion rotation, float time) =>
        (_particleEffectSO, _position, _rotation, _delayTime) = (particleEffectSO, position, rotation, time == 0 ? particleEffectSO.DelayTime : time);

    public void Init(ParticleEffectSO particleEffectSO, SceneObject? parent, Vector3 position, Quaternion rotation, float time)
    {
        Init(particleEffectSO, position, rotation, time);
        _parent = parent;
    }

    protected override void OnCreate()
    {
        if (_initializeType == InitializeType.ON_AWAKE)
            Spawn();
    }

    protected override void OnStart()
    {
        if (_initializeType == InitializeType.ON_START)
            Spawn();
    }

    void Request(ParticleEffectSO? particleEffectSO, SceneObject? parent, Vector3 position, Quaternion rotation, float time, Action<ParticleEffect>? callbackAction)
    {
        if (_particleEffectSO is null || particleEffectSO is null)
            return;
        GameEventsSystem.Trigger(new EVENT_SpawnWorldParticle(particleEffectSO, parent, position, rotation, time, effect =>
        {
            effect.OnDispose += _ => OnDisposeEvent.Invoke();
            callbackAction?.Invoke(effect);
        }));
    }
}
