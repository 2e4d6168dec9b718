using ENGINE;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.GAMEFLOW;

namespace GAME.BEHAVIOUR.BALANCE;

/// <summary>A place for what fits the enemies to the player, and nothing by itself.</summary>
public sealed class GB_Node_META_EnemyBalanceLogic : GameBehaviourNodeSO
{
    public override string Title => "Enemy balance logic";
    public override void Execute() => ExecuteNext();
}

/// <summary>An enemy to try oneself on.</summary>
[Row("unitSO", "level")]
public sealed class BalanceUnitData
{
    public UnitSO unitSO = null!;
    public int level;

    /// <summary>The state that the player is in while fighting it.</summary>
    public ObjectStateSO? objectStateSO;

    /// <summary>Against those of the others.</summary>
    public float spawnChance = 1;
}

/// <summary>Sends one enemy after another, round and round, and runs its children once the next is there.</summary>
public sealed class GB_Node_BALANCE_SpawnWorldUnits : GameBehaviourNodeSO
{
    sealed record BalancedUnit(Unit unit, ObjectStateSO? objectStateSO);

    /// <summary>As many enemies are drawn from it as it has entries.</summary>
    List<BalanceUnitData> _balanceDatas = [];
    string _enemyWorldUnit_SaveID = "ENEMY_WORLD_UNIT";
    string _playerWorldUnit_SaveID = "PLAYER_WORLD_UNIT";
    TagSO _spawnPointTagSO = null!;

    [NonSerialized] List<BalancedUnit> _balancedUnits = [];
    [NonSerialized] int _counter;

    public override string Title => "BALANCE Spawn units by settings";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        int[] weights = [.. _balanceDatas.Select(entry => Maths.ToInt(entry.spawnChance * 100))];
        (_balancedUnits, _counter) = (_balanceDatas.ConvertAll(_ => Create(_balanceDatas[GameRandom.GetRandomChanceIndex(weights)])), 0);
    }

    public override void Execute()
    {
        if (_balancedUnits.Count == 0)
            GameLog.LogError("GB_Node_BALANCE_SpawnWorldUnits: no units to spawn");
        else if (_spawnPointTagSO.FindFirstOneOfType<SceneObject>() is not { } point)
            GameLog.LogError($"GB_Node_BALANCE_SpawnWorldUnits: Cant find spawn position by tag {_spawnPointTagSO.ID}");
        else
        {
            var next = _balancedUnits[_counter++ % _balancedUnits.Count];
            // Each time a copy: whoever has fallen comes again as they were, and may meet those who still stand.
            var unit = new Unit(next.unit, next.unit.ID);
            GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(unit, point.Position, point.Rotation, worldUnit => OnSpawned(worldUnit, next)));
        }
    }

    static BalancedUnit Create(BalanceUnitData entry)
    {
        var unit = new Unit(entry.unitSO);
        ProgressionSystem.AddExactLevel(unit, entry.level);
        ProgressionSystem.AddLevelBonus(unit, 0, entry.level);
        return new(unit, entry.objectStateSO);
    }

    void OnSpawned(WorldUnit worldUnit, BalancedUnit spawned)
    {
        Data.Set(_enemyWorldUnit_SaveID, worldUnit);
        (Data.Get(_playerWorldUnit_SaveID) as WorldUnit)?.States?.Add(spawned.objectStateSO);
        ExecuteNext();
    }
}
