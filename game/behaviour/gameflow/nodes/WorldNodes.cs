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

/// <summary>Moves, turns or stretches everything that has a tag.</summary>
public sealed class GB_Node_WORLD_GameObjectSettings : GameBehaviourNodeSO
{
    TagSO _tagSO = null!;
    bool _setPosition;
    bool _localPosition;
    Vector3 _newPosition;
    bool _setRotation;
    bool _localRotation;
    Quaternion _newRotation;
    bool _setScale;
    Vector3 _newScale;

    public override string Title => "Game object settings";

    public override void Execute()
    {
        foreach (var tagObject in _tagSO.FindObjectsAll())
            Set(tagObject.Object);
        ExecuteNext();
    }

    void Set(SceneObject tagged)
    {
        if (_setPosition && _localPosition)
            tagged.LocalPosition = _newPosition;
        else if (_setPosition)
            tagged.Position = _newPosition;
        if (_setRotation && _localRotation)
            tagged.LocalRotation = _newRotation;
        else if (_setRotation)
            tagged.Rotation = _newRotation;
        if (_setScale)
            tagged.LocalScale = _newScale;
    }
}

/// <summary>Has everything with a tag answer as it is wired to.</summary>
public sealed class GB_Node_TAGS_EnableDisableTagObject : GameBehaviourNodeSO
{
    EnableDisableType _enableDisableType;
    TagSO _tagSO = null!;

    public override string Title => $"Tag {_tagSO?.ID} {_enableDisableType}";

    public override void Execute()
    {
        foreach (var tagObject in _tagSO.FindObjectsAll())
            tagObject.Invoke(_enableDisableType);
        ExecuteNext();
    }
}

/// <summary>The same for several tags, and for some of what has them.</summary>
public sealed class GB_Node_TAGS_EnableDisableMultiTagObject : GameBehaviourNodeSO
{
    List<TagObjectFinder> _tagsFinder = [];

    public override string Title => "Tag objects multi enable disable";

    public override void Execute()
    {
        foreach (var finder in _tagsFinder)
            finder.EnableDisableTagObject();
        ExecuteNext();
    }
}

/// <summary>Takes somebody, or everybody, off the list of those who can be found by tag or team.</summary>
public sealed class GB_Node_TARGETS_Clear : GameBehaviourNodeSO
{
    public enum CleatTargetType { ALL, EXACT }

    public enum SetIsAliveType { NONE, TRUE, FALSE }

    CleatTargetType _cleatTargetType;
    string _saveID = StructureKey.WORLD_UNIT;

    /// <summary>What becomes of them.</summary>
    SetIsAliveType _setIsAliveType;

    public override string Title => $"Clear {_cleatTargetType} targets";

    public override void Execute()
    {
        if (_cleatTargetType == CleatTargetType.ALL)
        {
            foreach (var target in TargetsCache.Targets.ToArray())
                SetIsAlive(target);
            TargetsCache.Clear();
        }
        else if (Find<WorldUnit>(_saveID) is { } worldUnit)
        {
            var target = worldUnit.Object.Get<WorldTarget>();
            SetIsAlive(target);
            TargetsCache.Remove(target);
        }
        else
            return;
        ExecuteNext();
    }

    void SetIsAlive(WorldTarget? target)
    {
        if (_setIsAliveType == SetIsAliveType.TRUE)
            target?.IsAliveTrue();
        else if (_setIsAliveType == SetIsAliveType.FALSE)
            target?.IsAliveFalse();
    }
}

/// <summary>Goes on when somebody is alive, or when they are dead.</summary>
public sealed class GB_Node_TARGETS_WorldUnitIsAive : WorldUnitNode
{
    bool _reverse;

    public override string Title => $"Is world unit {(_reverse ? "not" : "")} alive";

    protected override bool Act(WorldUnit worldUnit) => worldUnit.Object.Get<WorldTarget>() is { } target && target.isAlive != _reverse;
}
