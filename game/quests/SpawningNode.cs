using ENGINE;

namespace GAME.RPG.QUEST;

/// <summary>Where a step brings something: in the content each step has its own name for these.</summary>
enum SpawnPosition { EXACT, RANDOM_AROUND_POSITION, RANDOM_AROUND_PLAYER, RANDOM_AROUND_TAGOBJECT }

/// <summary>
/// Base of the steps that bring something into the world by a spawner of its own. Tags and sign go to the spawner, by which
/// other steps find it again.
/// </summary>
public abstract class SpawningNode : QuestNodeSO
{
    protected Vector3 _worldPosition;
    Vector3 _worldRotation;
    Vector3 _localScale = Vector3.One;

    /// <summary>Brings along what gives the sign; otherwise the template has it.</summary>
    bool _addEventComponent;
    QuestEventSO? _questEventSO;

    public override bool NeedsPlace => true;

    protected T Create<T>(T prefab, Vector3 position) where T : SceneComponent
    {
        var spawner = SceneObject.Create(prefab, position, Maths.Euler(_worldRotation));
        spawner.Object.LocalScale = _localScale;
        return spawner;
    }

    protected void Mark(SceneObject spawned, List<TagSO> tagsSO)
    {
        AddTags(spawned, tagsSO);
        if (_questEventSO is not null)
            (_addEventComponent ? spawned.Add<Quest_ExternalEvent_EventInvoke>() : spawned.GetBelow<Quest_ExternalEvent_EventInvoke>())?.Init(_questEventSO);
    }

    internal static void AddTags(SceneObject to, List<TagSO> tagsSO)
    {
        foreach (var tagSO in tagsSO)
            to.Add<TagObject>().Init(tagSO);
    }
}

/// <summary>Base of those that may leave the place to chance.</summary>
public abstract class ScatteringNode : SpawningNode
{
    /// <summary>So far from the middle; with the other at least so far, and at most that.</summary>
    float _radius = 1;
    bool _randomRadius;
    float _radiusMax = 1;
    TagSO? _spawnObjectTagSO;

    private protected Vector3 GetSpawnPosition(SpawnPosition type)
    {
        Vector3 middle;
        switch (type)
        {
            case SpawnPosition.RANDOM_AROUND_POSITION:
                middle = _worldPosition;
                break;
            case SpawnPosition.RANDOM_AROUND_PLAYER:
                if (Units.Instance.CurrentUnit?.WorldUnit is not { } player)
                    return default;
                middle = player.Object.Position;
                break;
            case SpawnPosition.RANDOM_AROUND_TAGOBJECT:
                middle = _spawnObjectTagSO?.FindObjectsAll() is [var first, ..] ? first.Object.Position : default;
                break;
            default:
                return _worldPosition;
        }
        var direction = Maths.Normalize(GameRandom.GetRandomDirectionOnSurface());
        return middle + direction * (_randomRadius ? GameRandom.GetFloat(_radius, _radiusMax) : _radius);
    }
}
