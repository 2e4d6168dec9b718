using ENGINE;
using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Base of the actions that bring effects into the world, round the unit and its current target.</summary>
public abstract class EffectAction : InstantAction, IChecked
{
    /// <summary>Of the parts where it begins, hangs and shows.</summary>
    TagSO? _tagSO;

    /// <summary>SELF is the unit as a whole; else one effect comes for each tagged part, of the unit for SOURCE.</summary>
    SpawnType _spawnType;

    /// <summary>SELF is the unit, SOURCE its tagged part, OTHER that of the target.</summary>
    ParentingType _parentingType;

    /// <summary>A unit has no source of its own: these two count as NONE.</summary>
    PositionAndRotationType _positionAndRotationType;
    Vector3 _offsetPosition;

    protected abstract void Spawn(Vector3 position, Quaternion rotation, Vector3 direction, SceneObject? parent);

    protected override void Act()
    {
        if (Unit?.Object is not { } self)
            return;
        var place = new EffectPlace(_tagSO, self, self, Targets.Current?.Object);
        var parent = _parentingType switch
        {
            ParentingType.SOURCE => place.GetParent(ParentingType.SOURCE_TAG),
            ParentingType.SOURCE_TAG => null,
            _ => place.GetParent(_parentingType),
        };
        var type = _positionAndRotationType is PositionAndRotationType.SOURCE or PositionAndRotationType.SOURCE_TAG
            ? PositionAndRotationType.NONE
            : _positionAndRotationType;
        foreach (var point in _spawnType == SpawnType.SELF ? new([self]) : place.GetSpawnPoints(_spawnType))
            if (place.Find(type, point, out var position, out var rotation, out var direction) || type == PositionAndRotationType.CLOSEST_TO_TARGET_MESH)
                Spawn((parent?.ToLocal(position) ?? position) + _offsetPosition, rotation, direction, parent);
    }

    public void Check(Problems problems)
    {
        if (_tagSO is null && _spawnType != SpawnType.SELF)
            problems.Add($"with {_spawnType} an effect begins at tagged parts, and without a \"tagSO\" there are none: nothing would be seen or heard");
    }
}

/// <summary>Brings particles into the world.</summary>
public sealed class ACTION_VFX_SpawnParticles : EffectAction
{
    List<ParticleEffectSO> _particlesSO = [];

    public override string Title => "Spawn particles";

    protected override void Spawn(Vector3 position, Quaternion rotation, Vector3 direction, SceneObject? parent)
    {
        foreach (var particleSO in _particlesSO)
            EVENT_SpawnWorldParticle.Ask(particleSO, parent, position, rotation, direction, null);
    }
}

/// <summary>Lets sounds be heard in the world.</summary>
public sealed class ACTION_VFX_SpawnSounds : EffectAction
{
    List<SoundSO> _soundsSO = [];

    public override string Title => "Spawn sounds";

    protected override void Spawn(Vector3 position, Quaternion rotation, Vector3 direction, SceneObject? parent)
    {
        foreach (var soundSO in _soundsSO)
            EVENT_SpawnWorldSound.Ask(soundSO, position, rotation, direction, parent);
    }
}
