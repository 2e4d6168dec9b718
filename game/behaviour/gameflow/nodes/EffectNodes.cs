using ENGINE;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Base of the steps that bring effects into the world, at everything that has a tag.</summary>
public abstract class TaggedEffectNode : GameBehaviourNodeSO
{
    public enum PositionAndRotationType { NONE, SPAWN_POINT }

    TagSO _tagSO = null!;

    /// <summary>Hangs the effect on what has the tag; the offset then goes by its axes.</summary>
    bool _setParent;
    PositionAndRotationType _positionAndRotationType;
    Vector3 _offsetPosition;

    protected abstract void Spawn(Vector3 position, Quaternion rotation, SceneObject? parent);

    public sealed override void Execute()
    {
        foreach (var tagObject in _tagSO.FindObjectsAll())
        {
            var point = tagObject.Object;
            var (position, rotation) = _positionAndRotationType == PositionAndRotationType.SPAWN_POINT ? (point.Position, point.Rotation) : (default, Quaternion.Identity);
            Spawn((_setParent ? point.ToLocal(position) : position) + _offsetPosition, rotation, _setParent ? point : null);
        }
        ExecuteNext();
    }
}

/// <summary>Brings particles into the world.</summary>
public sealed class GB_Node_VFX_SpawnParticles : TaggedEffectNode
{
    List<ParticleEffectSO> _particlesSO = [];

    public override string Title => "Spawn particles";

    protected override void Spawn(Vector3 position, Quaternion rotation, SceneObject? parent)
    {
        foreach (var particleSO in _particlesSO)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldParticle(particleSO, parent, position, rotation, -1, null));
    }
}

/// <summary>Lets sounds be heard in the world.</summary>
public sealed class GB_Node_VFX_SpawnSounds : TaggedEffectNode
{
    List<SoundSO> _soundsSO = [];

    public override string Title => "Spawn sounds";

    protected override void Spawn(Vector3 position, Quaternion rotation, SceneObject? parent)
    {
        foreach (var soundSO in _soundsSO)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldSound(soundSO, position, rotation, parent, null));
    }
}
