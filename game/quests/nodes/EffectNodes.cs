using ENGINE;
using GAME.PRESENTATION.COMPONENTS;

namespace GAME.RPG.QUEST;

/// <summary>Sets a number of the looks of what has a tag, such as its glow. Others of the same material stay as they are.</summary>
public sealed class Q_Node_SHADER_SetShaderValue : QuestNodeSO
{
    TagSO _tagOS = null!;
    string _shaderParameterID = "";
    float _value;

    public override string Title => $"Set shader {_shaderParameterID} value = {_value} on {_tagOS?.ID}";

    public override void Execute()
    {
        var hashID = NameHash.Of(_shaderParameterID);
        foreach (var changer in _tagOS.FindObjectsAllOfType<SHADER_ChangeValue>())
            changer?.SetShaderHashValue(hashID, _value);
        ExecuteNext();
    }
}

/// <summary>Base of the steps that bring an effect to everything with a tag, or take it away there.</summary>
public abstract class TaggedEffectNode : QuestNodeSO
{
    TagSO _tagSO = null!;
    SpawnDespawnType _spawnDespawnType;

    /// <summary>Hangs the effect on what has the tag; the offset then goes by its axes.</summary>
    bool _setParent;
    bool _setParentRotation = true;
    Vector3 _offsetPosition;

    /// <summary>Of the effect, by which others find it.</summary>
    List<TagSO> _addTagsSO = [];

    protected SpawnDespawnType Deed => _spawnDespawnType;

    /// <summary>The place and the turn are as seen from the parent, where there is one.</summary>
    protected abstract void Spawn(Vector3 position, Quaternion rotation, SceneObject? parent);

    /// <summary>Ends all effects of the kind on an object and below it.</summary>
    protected abstract void Despawn(SceneObject tagged);

    protected void AddTags(SceneObject effect)
    {
        foreach (var tagSO in _addTagsSO)
            GivenTags.Add(effect, tagSO);
    }

    public sealed override void Execute()
    {
        foreach (var tagObject in _tagSO.FindObjectsAll())
        {
            var point = tagObject.Object;
            if (_spawnDespawnType == SpawnDespawnType.DESPAWN)
                Despawn(point);
            else if (_setParent)
                Spawn(_offsetPosition, _setParentRotation ? Quaternion.Identity : Quaternion.Conjugate(point.Rotation), point);
            else
                Spawn(point.Position + _offsetPosition, _setParentRotation ? point.Rotation : Quaternion.Identity, null);
        }
        ExecuteNext();
    }
}

/// <summary>Shows particles, or ends them.</summary>
public sealed class Q_Node_VFX_SpawnParticle : TaggedEffectNode
{
    ParticleEffectSO _particleEffectSO = null!;

    /// <summary>In seconds; 0 or less leaves it to the asset.</summary>
    float _particleTime = -1;

    public override string Title => $"{Deed} particle {_particleEffectSO?.ID}";

    protected override void Spawn(Vector3 position, Quaternion rotation, SceneObject? parent) => GameEventsSystem.Trigger(new EVENT_SpawnWorldParticle(
        _particleEffectSO, parent, position, parent is null ? rotation : parent.Rotation * rotation, _particleTime, effect => AddTags(effect.Object)));

    protected override void Despawn(SceneObject tagged)
    {
        foreach (var effect in tagged.GetAllBelow<ParticleEffect>())
            if (BaseSO.IsEqual(effect.ParticleEffectSO, _particleEffectSO))
                effect.Return();
    }
}

/// <summary>Lets a sound be heard, or ends it.</summary>
public sealed class Q_Node_VFX_SpawnSound : TaggedEffectNode
{
    SoundSO _soundSO = null!;

    public override string Title => $"{Deed} sound {_soundSO?.Name}";

    protected override void Spawn(Vector3 position, Quaternion rotation, SceneObject? parent) =>
        GameEventsSystem.Trigger(new EVENT_SpawnWorldSound(_soundSO, position, rotation, parent, sound => AddTags(sound.Object)));

    protected override void Despawn(SceneObject tagged)
    {
        foreach (var sound in tagged.GetAllBelow<WorldSound>())
            if (BaseSO.IsEqual(sound.SoundSO, _soundSO))
                sound.Return();
    }
}
