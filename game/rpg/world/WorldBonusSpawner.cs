using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>Lays a pickup where it stands.</summary>
public sealed class WorldBonusSpawner : BodySpawner<WorldBonus>
{
    WorldBonusSO? _worldBonusSO;

    /// <summary>A body of its own kind instead of the pool's.</summary>
    WorldBonus? _overrideWorldBonus;

    public WorldBonusSO? WorldBonusSO => _worldBonusSO;
    public WorldBonus? WorldObject => Body;

    public void SpawnObject() => SpawnObject(_worldBonusSO);
    public void SpawnObject(WorldBonusSO? worldBonusSO) => SpawnObject(worldBonusSO, Object.Position, Object.Rotation, _parent, OnWorldBonusSpawned);

    public void SpawnObject(WorldBonusSO? worldBonusSO, Vector3 position, Quaternion rotation, SceneObject? parent, Action<WorldBonus>? callback)
    {
        if (worldBonusSO is not null)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldBonus(worldBonusSO, position, rotation, parent, _overrideWorldBonus, callback));
    }

    public void OnWorldBonusSpawned(WorldBonus bonus)
    {
        Remember(bonus);
        OnInitEvent.Invoke(bonus);
    }

    /// <summary>Takes away what it laid last, if that still lies there.</summary>
    public void DisposeObject() => DisposeBody();

    protected override void Spawn() => SpawnObject();
}

/// <summary>Drops what its owner leaves behind.</summary>
public sealed class WorldBonusStorage : SceneComponent
{
    [NonSerialized] ICalculationSource? _source;

    public void Init(ICalculationSource? source) => _source = source;

    public void SpawnBonuses()
    {
        foreach (var bonus in _source?.Bonuses?.ToArray() ?? [])
            GameEventsSystem.Trigger(new EVENT_SpawnWorldBonus(bonus, Object.Position, default));
    }
}
