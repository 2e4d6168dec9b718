using ENGINE;

namespace GAME.PRESENTATION.WORLD;

public enum SpawnPositionType { NONE, SELF, VECTOR }

public enum SpawnRotationType { NONE, SELF, QUATERNION }

public enum ParentingType { NONE, SELF, OTHER, SOURCE, SOURCE_TAG }

/// <summary>Base of what brings sounds and effects into the world, at a place that the content chooses.</summary>
public abstract class PlacedSpawner : SceneComponent
{
    SpawnPositionType _spawnPositionType;

    /// <summary>As seen from the parent, where there is one; so is the rotation.</summary>
    protected Vector3 _position;
    SpawnRotationType _spawnRotationType;
    protected Quaternion _rotation = Quaternion.Identity;
    ParentingType _parentingType;
    protected SceneObject? _parent;
    TagSO? _tagSO;

    protected Vector3 SpawnPosition => _spawnPositionType switch
    {
        SpawnPositionType.SELF => Object.Position,
        SpawnPositionType.VECTOR => _position,
        _ => Vector3.Zero,
    };

    protected Quaternion SpawnRotation => _spawnRotationType switch
    {
        SpawnRotationType.SELF => Object.Rotation,
        SpawnRotationType.QUATERNION => _rotation,
        _ => Quaternion.Identity,
    };

    protected SceneObject? SpawnParent => _parentingType switch
    {
        ParentingType.SELF => Object,
        ParentingType.OTHER => _parent,
        ParentingType.SOURCE_TAG => _tagSO?.FindFirstOneOfType<SceneObject>(),
        _ => null,
    };

    /// <summary>Looks along a direction; the rotation counts where there is none.</summary>
    internal static Quaternion Facing(Vector3 direction, Quaternion rotation) =>
        direction.LengthSquared() < 1e-10f ? rotation : Maths.Look(direction);
}
