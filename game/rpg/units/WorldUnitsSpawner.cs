using ENGINE;

namespace GAME.RPG.UNIT;

/// <summary>Scatters spawners over the places that it is given, each with a unit of one of its kinds.</summary>
public sealed class WorldUnitsSpawner : SceneComponent
{
    SceneObject? _container;
    WorldUnitSpawner _template = null!;
    List<UnitSO> _objectsSO = [];
    int _amount = 1;

    public void Init(List<Vector3> positions) => Spawn(positions, _amount);

    /// <summary>A place may be drawn more than once.</summary>
    public void Spawn(List<Vector3> positions, int count)
    {
        if (positions.Count == 0 || _objectsSO.Count == 0)
        {
            GameLog.LogError("WorldUnitsSpawner: no place or no kind to choose from", this);
            return;
        }
        for (var i = 0; i < count; i++)
        {
            var position = positions[GameRandom.GetInt(0, positions.Count)];
            SceneObject.Create(_template, position, GetRandomRotation(), _container).SpawnUnit(GetRandomUnitSO(), "", false);
        }
    }

    public UnitSO GetRandomUnitSO() => _objectsSO[GameRandom.GetInt(0, _objectsSO.Count)];
    public Quaternion GetRandomRotation() => Maths.Euler(new(0, GameRandom.GetFloat(0, 360), 0));
}
