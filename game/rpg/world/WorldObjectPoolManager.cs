/*
 * Answers a request for a thing within the call that raises it. The event carries the kind, the
 * place, the callback and also the ID and whether to register the bag, which go on to the thing's
 * Init. Spawn takes a body, begins its life and hands it over, in that order.
 */
using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>Asks for a thing that can be struck.</summary>
public sealed class EVENT_SpawnWorldObject(
    WorldObjectSO worldObjectSO, string ID, bool register, Vector3 position, Quaternion rotation, SceneObject? parent = null,
    WorldObject? templateOverride = null, Action<WorldObject>? callbackAction = null) : GameEvent
{
    public readonly WorldObjectSO worldObjectSO = worldObjectSO;
    public readonly string ID = ID;
    public readonly bool register = register;
    public readonly Vector3 position = position;
    public readonly Quaternion rotation = rotation;
    public readonly SceneObject? parent = parent;
    public readonly WorldObject? templateOverride = templateOverride;
    public readonly Action<WorldObject>? callbackAction = callbackAction;
}

/// <summary>Puts things into the world that can be struck.</summary>
public sealed class WorldObjectPoolManager : BodyPool<WorldObjectSO, WorldObject, EVENT_SpawnWorldObject>
{
    protected override void Spawn(EVENT_SpawnWorldObject request)
    {
        var thing = Take(request.worldObjectSO, request.templateOverride, request.position, request.rotation, request.parent);
        // Take only places the body; until this call a reused one still holds the stats and the
        // bag of its last life.
        thing.Init(request.worldObjectSO, this, request.ID, request.register);
        // Skips the callback if a listener ended the life during Init, so no spawner remembers a
        // dead body.
        Give(thing, request.callbackAction);
    }
}
