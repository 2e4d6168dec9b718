using ENGINE;
using ENGINE.PHYSICS;

namespace GAME.PRESENTATION.WORLD;

/// <summary>Where an effect of a graph shows.</summary>
public enum PositionAndRotationType
{
    NONE, SPAWN_POINT, TARGET, TARGET_TAG, SELF, SELF_TAG, SOURCE, SOURCE_TAG,

    /// <summary>On the surface of the target, looking back at whatever struck it.</summary>
    CLOSEST_TO_TARGET_MESH,
}

/// <summary>Finds the place of an effect among those who take part: what spawns it, who uses that, and whom it is meant for.</summary>
public readonly struct EffectPlace(TagSO? tagSO, SceneObject self, SceneObject? source, SceneObject? target)
{
    /// <summary>Empty but during a search.</summary>
    static readonly List<SceneObject> _places = [];

    /// <summary>One effect comes for each of these: the parts with the tag.</summary>
    public Snapshot<SceneObject> GetSpawnPoints(SpawnType spawnType) => spawnType switch
    {
        SpawnType.SELF => Tagged(self),
        SpawnType.SOURCE => Tagged(source),
        SpawnType.TARGET => Tagged(target),
        _ => new([self]),
    };

    public SceneObject? GetParent(ParentingType parentingType) => parentingType switch
    {
        ParentingType.SELF => self,
        ParentingType.OTHER => First(target),
        ParentingType.SOURCE => source,
        ParentingType.SOURCE_TAG => First(source),
        _ => null,
    };

    /// <summary>False where it depends on something that isn't there. A direction goes before the rotation.</summary>
    public bool Find(PositionAndRotationType type, SceneObject point, out Vector3 position, out Quaternion rotation, out Vector3 direction)
    {
        (position, rotation, direction) = (default, Quaternion.Identity, default);
        if (type == PositionAndRotationType.NONE)
            return true;
        if (type == PositionAndRotationType.CLOSEST_TO_TARGET_MESH)
        {
            if (target?.Get<Collider>() is not { } surface)
                return false;
            position = surface.ClosestPoint(self.Position);
            direction = Maths.Normalize(self.Position - position);
            return true;
        }
        var at = type switch
        {
            PositionAndRotationType.SPAWN_POINT => point,
            PositionAndRotationType.TARGET => target,
            PositionAndRotationType.TARGET_TAG => First(target),
            PositionAndRotationType.SELF => self,
            PositionAndRotationType.SELF_TAG => First(self),
            PositionAndRotationType.SOURCE => source,
            _ => First(source),
        };
        if (at is null)
            return false;
        (position, rotation) = (at.Position, at.Rotation);
        return true;
    }

    Snapshot<SceneObject> Tagged(SceneObject? holder)
    {
        if (holder is null || tagSO is null)
            return default;
        foreach (var tagged in tagSO.Below(holder))
            _places.Add(tagged.Object);
        var found = _places.Snapshot();
        _places.Clear();
        return found;
    }

    SceneObject? First(SceneObject? holder) => tagSO?.FindFirst(holder)?.Object;
}
