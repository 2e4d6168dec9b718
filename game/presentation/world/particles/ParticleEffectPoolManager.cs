using ENGINE;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Asks for an effect in the world.</summary>
public sealed class EVENT_SpawnWorldParticle : GameEvent
{
    public ParticleEffectSO particleEffectSO;

    /// <summary>As seen from the parent, where there is one.</summary>
    public Vector3 position;
    public Vector3 direction;

    /// <summary>In the world; counts where there is no direction.</summary>
    public Quaternion rotation = Quaternion.Identity;

    /// <summary>In seconds; 0 or less leaves it to the asset.</summary>
    public float time;
    public SceneObject? parent;
    public Action<ParticleEffect>? callbackAction;

    public EVENT_SpawnWorldParticle() => particleEffectSO = null!;

    public EVENT_SpawnWorldParticle(
        ParticleEffectSO particleEffectSO, SceneObject? parent, Vector3 position, Quaternion rotation, float time, Action<ParticleEffect>? callbackAction) =>
        (this.particleEffectSO, this.parent, this.position, this.rotation, this.time, this.callbackAction) =
        (particleEffectSO, parent, position, rotation, time, callbackAction);

    public EVENT_SpawnWorldParticle(
        ParticleEffectSO particleEffectSO, SceneObject? parent, Vector3 position, Vector3 direction, float time, Action<ParticleEffect>? callbackAction) =>
        (this.particleEffectSO, this.parent, this.position, this.direction, this.time, this.callbackAction) =
        (particleEffectSO, parent, position, direction, time, callbackAction);

    /// <summary>For those who ask all the time. Whoever hears it doesn't keep the event.</summary>
    public static void Ask(
        ParticleEffectSO particleEffectSO, SceneObject? parent, Vector3 position, Quaternion rotation, Vector3 direction, Action<ParticleEffect>? callbackAction)
    {
        var asked = Spare<EVENT_SpawnWorldParticle>.Take();
        (asked.particleEffectSO, asked.parent, asked.position, asked.rotation, asked.direction, asked.time, asked.callbackAction) =
            (particleEffectSO, parent, position, rotation, direction, -1, callbackAction);
        GameEventsSystem.Trigger(asked);
        Spare<EVENT_SpawnWorldParticle>.GiveBack(asked);
    }
}

/// <summary>Shows the effects that the world is asked for.</summary>
public sealed class ParticleEffectPoolManager : SpawningPool<ParticleEffectSO, ParticleEffect, EVENT_SpawnWorldParticle>
{
    public void SpawnParticle(EVENT_SpawnWorldParticle e)
    {
        if (e.parent is { IsGone: true })
            return;
        var effect = Get(e.particleEffectSO);
        // It stands in its place before it begins, or its first particles would fly up elsewhere.
        var place = effect.Object;
        place.SetParent(e.parent, keepWorldPlace: false);
        place.LocalPosition = e.position;
        place.Rotation = PlacedSpawner.Facing(e.direction, e.rotation);
        place.LocalScale = Vector3.One;
        effect.Init(this, e.particleEffectSO, e.time);
        e.callbackAction?.Invoke(effect);
    }

    protected override void Spawn(EVENT_SpawnWorldParticle request) => SpawnParticle(request);
    protected override ParticleEffect GetTemplate(ParticleEffectSO sourceObject) => sourceObject.Template;
    protected override void Reset(ParticleEffect resultObject) => resultObject.Object.SetParent(Object, keepWorldPlace: false);
}
