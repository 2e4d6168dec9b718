using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.WORLD;

/// <summary>Puts groups of things at its places, each group only so often.</summary>
public sealed class WorldObjectGroupSpawner : SelfStarter
{
    [Row("groupSO", "amount")]
    public sealed class WOG_Data
    {
        public WorldObjectGroupSO groupSO = null!;

        /// <summary>How many places may get it.</summary>
        public int amount = 1;
    }

    List<WOG_Data> _groupsSO = [];
    List<Vector3> _spawnPositions = [];
    WorldObjectSpawner _templateSpawner = null!;

    [NonSerialized] readonly List<WOG_Data> _currentGroups = [];

    public void Init() => Spawn();

    public void Init(List<Vector3> positions)
    {
        _spawnPositions = positions;
        Spawn();
    }

    public void Spawn()
    {
        _currentGroups.Clear();
        _currentGroups.AddRange(_groupsSO.Select(row => new WOG_Data { groupSO = row.groupSO, amount = row.amount }));
        foreach (var position in _spawnPositions.ToArray())
        {
            var rotation = Maths.Euler(new(0, GameRandom.GetFloat(0, 360), 0));
            SpawnGroupObjects(GetRandomGroup(), position, rotation);
        }
    }

    /// <summary>None once all are used up.</summary>
    public WorldObjectGroupSO? GetRandomGroup()
    {
        if (_currentGroups.Count == 0)
            return null;
        var row = _currentGroups[GameRandom.GetInt(0, _currentGroups.Count)];
        if (--row.amount <= 0)
            _currentGroups.Remove(row);
        return row.groupSO;
    }

    /// <summary>Each thing is turned with the group; its place in it is not.</summary>
    public void SpawnGroupObjects(WorldObjectGroupSO? group, Vector3 position, Quaternion rotation)
    {
        foreach (var row in group?.Groups ?? [])
            SceneObject.Create(_templateSpawner, position + row.localPosition, row.rotation * rotation, Object).SpawnObject(row.worldObjectSO, "", false);
    }

    protected override void Begin() => Spawn();
}
