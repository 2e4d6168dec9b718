/*
 * Answers a request for a pickup at once: the event carries kind, place and callback, and the pool
 * manager takes a body, begins its life and hands it back through the callback.
 */
using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>Asks for a pickup.</summary>
public sealed class EVENT_SpawnWorldBonus(
    WorldBonusSO worldBonusSO, Vector3 position, Quaternion rotation, SceneObject? parent = null, WorldBonus? templateOverride = null,
    Action<WorldBonus>? callbackAction = null) : GameEvent
{
    public readonly WorldBonusSO worldBonusSO = worldBonusSO;
    public readonly Vector3 position = position;
    public readonly Quaternion rotation = rotation;
    public readonly SceneObject? parent = parent;
    public readonly WorldBonus? templateOverride = templateOverride;
    public readonly Action<WorldBonus>? callbackAction = callbackAction;
}

/// <summary>Lays pickups into the world.</summary>
public sealed class WorldBonusPoolManager : BodyPool<WorldBonusSO, WorldBonus, EVENT_SpawnWorldBonus>
{
    protected override void Spawn(EVENT_SpawnWorldBonus request)
    {
        var bonus = Take(request.worldBonusSO, request.templateOverride, request.position, request.rotation, request.parent);
        // Take has already placed the body and switched it on, so listeners of its OnInitEvent
        // find it where it will lie.
        bonus.Init(request.worldBonusSO, this);
        // A listener may have disposed of the bonus during Init; IsOut is then false and the
        // callback is not called.
        Give(bonus, request.callbackAction);
    }
}
