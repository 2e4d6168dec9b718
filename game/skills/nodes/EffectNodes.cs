using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Base of the steps that bring effects into the world.</summary>
public abstract class EffectNode : SkillNodeSO, IChecked
{
    /// <summary>Of the parts where it begins, hangs and shows.</summary>
    protected TagSO? _tagSO;

    /// <summary>Whose tagged parts it begins at: one effect comes for each.</summary>
    SpawnType _spawnType;
    ParentingType _parentingType;
    PositionAndRotationType _positionAndRotationType;
    protected Vector3 _offsetPosition;

    public override bool PilesUp => true;

    /// <summary>Without a place of its own it is where it hangs.</summary>
    protected bool HasPlace => _positionAndRotationType != PositionAndRotationType.NONE;

    protected abstract void Spawn(Vector3 position, Quaternion rotation, Vector3 direction, SceneObject? parent);

    protected void SpawnFor(WorldTarget? target)
    {
        var place = new EffectPlace(_tagSO, WorldSkill.Object, Source?.SceneObject, target?.Object);
        var parent = place.GetParent(_parentingType);
        foreach (var point in place.GetSpawnPoints(_spawnType))
            if (place.Find(_positionAndRotationType, point, out var position, out var rotation, out var direction))
                Spawn(position, rotation, direction, parent);
    }

    public void Check(Problems problems)
    {
        if (_tagSO is null)
            problems.Add("an effect begins at tagged parts, and without a \"tagSO\" there are none: nothing would be seen or heard");
    }
}

/// <summary>Brings particles into the world.</summary>
public sealed class SkillNode_VFX_SpawnParticles : EffectNode
{
    /// <summary>For each target, not only for the current one.</summary>
    bool _allTargets;
    List<ParticleEffectSO> _particlesSO = [];

    /// <summary>What hangs on something shows at the place in the world all the same.</summary>
    bool _inverseTransform;

    /// <summary>Remembers them for a step that changes them.</summary>
    bool _saveToParams;
    string _saveID = "PARTICLES";

    public override string Title => "Spawn particles";

    public override void Execute()
    {
        if (_allTargets)
            foreach (var target in Targets.Items.Snapshot())
                SpawnFor(target);
        else
            SpawnFor(Targets.Current);
        ExecuteNext();
    }

    protected override void Spawn(Vector3 position, Quaternion rotation, Vector3 direction, SceneObject? parent)
    {
        if (_inverseTransform && parent is not null)
            position = parent.ToLocal(position);
        position += _offsetPosition;
        var remember = _saveToParams ? Remember : (Action<ParticleEffect>?)null;
        foreach (var particleSO in _particlesSO)
            EVENT_SpawnWorldParticle.Ask(particleSO, parent, position, rotation, direction, remember);
    }

    void Remember(ParticleEffect effect)
    {
        if (Data.Get(_saveID) is not List<Link<ParticleEffect>> remembered)
            Data.Set(_saveID, remembered = []);
        remembered.Add(effect);
    }
}

/// <summary>Lets sounds be heard in the world.</summary>
public sealed class SkillNode_VFX_SpawnSounds : EffectNode
{
    List<SoundSO> _soundsSO = [];

    public override string Title => "Spawn sounds";

    public override void Execute()
    {
        SpawnFor(Targets.Current);
        ExecuteNext();
    }

    protected override void Spawn(Vector3 position, Quaternion rotation, Vector3 direction, SceneObject? parent)
    {
        if (HasPlace && parent is not null)
            position = parent.ToLocal(position);
        position += _offsetPosition;
        foreach (var soundSO in _soundsSO)
            EVENT_SpawnWorldSound.Ask(soundSO, position, rotation, direction, parent);
    }
}

/// <summary>Shows a text in the world, where whoever uses the skill stands.</summary>
public sealed class SkillNode_VFX_SpawnWorldPopup : SkillNodeSO
{
    WorldPopupSO _worldPopupSO = null!;
    LocalizationTextData _textData = new();

    public override string Title => "Spawn world popup";
    public override bool PilesUp => true;

    public override void Execute()
    {
        if (Source?.SceneObject is { } place)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldPopup(_worldPopupSO, _textData.Text, place.Position, place.Rotation, null));
        ExecuteNext();
    }
}

/// <summary>Lets remembered particles turn the way they were drawn, and forgets them.</summary>
public sealed class SkillNode_VFX_ParticleSettings : SkillNodeSO
{
    const float Unflipped = -1;

    string _saveID = "PARTICLES";

    public override string Title => "Particle settings";

    public override void Execute()
    {
        if (Data.Get(_saveID) is List<Link<ParticleEffect>> remembered)
        {
            foreach (var effect in remembered)
                effect.Value?.SetFlipRotation(Unflipped);
            remembered.Clear();
        }
        ExecuteNext();
    }
}
