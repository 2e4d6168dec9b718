/*
 * Asks the event system for a thing at its own place and remembers the body that comes back
 * through OnWorldObjectSpawned. The base class decides when Spawn runs by itself; other spawners
 * call SpawnObject with a kind of their choice.
 */
using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>Puts a thing where it stands.</summary>
public sealed class WorldObjectSpawner : BodySpawner<WorldObject>
{
    WorldObjectSO? _worldObjectSO;
    string _ID = "";
    bool _register;

    /// <summary>A body of its own kind instead of the pool's.</summary>
    WorldObject? _overrideWorldObject;

    public WorldObjectSO? WorldObjectSO => _worldObjectSO;
    public WorldObject? WorldObject => Body;

    public void SpawnObject() => SpawnObject(_worldObjectSO, _ID, _register);

    public void SpawnObject(WorldObjectSO? worldObjectSO, string ID, bool register) =>
        SpawnObject(worldObjectSO, ID, register, Object.Position, Object.Rotation, _parent, OnWorldObjectSpawned);

    /// <summary>
    /// The body is remembered only if the callback leads to OnWorldObjectSpawned; with another
    /// callback, DisposeObject knows nothing of it.
    /// </summary>
    public void SpawnObject(
        WorldObjectSO? worldObjectSO, string ID, bool register, Vector3 position, Quaternion rotation, SceneObject? parent, Action<WorldObject>? callback)
    {
        // Without a kind nothing is asked for, and the body remembered before stays.
        if (worldObjectSO is not null)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldObject(worldObjectSO, ID, register, position, rotation, parent, _overrideWorldObject, callback));
    }

    public void OnWorldObjectSpawned(WorldObject worldObject)
    {
        // Goes first, so that listeners already find the body in WorldObject and this spawner as
        // its Maker.
        Remember(worldObject);
        OnInitEvent.Invoke(worldObject);
    }

    /// <summary>Takes away what it put last, if that still stands.</summary>
    public void DisposeObject() => DisposeBody();

    protected override void Spawn() => SpawnObject();
}
