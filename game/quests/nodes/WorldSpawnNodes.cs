using ENGINE;
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.RPG.QUEST;

/// <summary>Brings enemies: one of several kinds, or all of a list, one after the other.</summary>
public sealed class Q_Node_WORLD_SpawnEnemy : ScatteringNode
{
    public enum EnemySpawnType { RANDOM_ONE, ALL_FROM_LIST }

    public enum EnemySpawnPositionType { EXACT, RANDOM_AROUND_POSITION, RANDOM_AROUND_PLAYER, RANDOM_AROUND_TAGOBJECT }

    [Row("unitSO", "amount")]
    public sealed class UnitSpawnData
    {
        public UnitSO unitSO = null!;

        /// <summary>Empty: a new unit each time.</summary>
        public string ID = "";
        public bool register;

        /// <summary>For ALL_FROM_LIST, like all that follows.</summary>
        public int amount = 1;
        public bool isRespawnable;

        /// <summary>-1 is without end.</summary>
        public int respawnCount = -1;
        public float respawnTime;
    }

    EnemySpawnType _enemySpawnType;
    EnemySpawnPositionType _enemySpawnPosition;
    WorldUnitSpawner _prefabUnitSpawner = null!;
    List<UnitSpawnData> _unitsData = [];

    /// <summary>Here the quest's bag tells how many come with the whole list.</summary>
    string _amountParameterID = "KILL_ENEMY_AMOUNT_1";

    /// <summary>Seconds from one to the next.</summary>
    float _delayTime = 0.1f;
    List<TagSO> _tagsSO = [];

    public override string Title => "Spawn enemy";

    /// <summary>For whoever lists the enemies of a quest.</summary>
    public List<UnitSpawnData> UnitsData => _unitsData;
    public string AmountParameterID => _amountParameterID;

    public override void Execute()
    {
        if (_prefabUnitSpawner is null)
            return;
        if (_enemySpawnType == EnemySpawnType.ALL_FROM_LIST)
        {
            Quest.Data.Set(_amountParameterID, _unitsData.Sum(data => data.amount));
            Quest.UpdateQuest();
            if (_unitsData.Count > 0)
                _ = SpawnAll(Life);
            else
                ExecuteNext();
        }
        else if (_unitsData.Count > 0)
        {
            _ = SpawnUnit(CreateSpawner(), _unitsData[GameRandom.GetInt(0, _unitsData.Count)]);
            ExecuteNext();
        }
    }

    /// <summary>Nobody comes any more once the quest is over, or dropped.</summary>
    async Work SpawnAll(Lifetime life)
    {
        foreach (var data in _unitsData)
            for (var i = 0; i < data.amount; i++)
            {
                var spawner = CreateSpawner();
                await SpawnUnit(spawner, data);
                if (data.isRespawnable)
                    spawner.Object.Get<WorldTimeRespawner>()?.Init(data.respawnCount, data.respawnTime);
                await life.Milliseconds((int)(_delayTime * 1000));
                while (GamePauseManager.IsPause)
                    await life.Seconds(1);
            }
        Execution.Enter(this, _parent, life, static step => step.ExecuteNext());
    }

    WorldUnitSpawner CreateSpawner()
    {
        var spawner = Create(_prefabUnitSpawner, GetSpawnPosition((SpawnPosition)_enemySpawnPosition));
        Mark(spawner.Object, _tagsSO);
        return spawner;
    }

    static async Work SpawnUnit(WorldUnitSpawner spawner, UnitSpawnData data)
    {
        await Scenes.Life.NextFrame();
        if (!spawner.IsGone)
            spawner.SpawnUnit(data.unitSO, data.ID, data.register);
    }
}

/// <summary>Lays out a find.</summary>
public sealed class Q_Node_WORLD_SpawnWorldBonus : ScatteringNode
{
    public enum WorldBonusSpawnPositionType { EXACT, RANDOM_AROUND_POSITION, RANDOM_AROUND_PLAYER, RANDOM_AROUND_TAGOBJECT }

    WorldBonusSpawner _prefab = null!;
    WorldBonusSO _worldBonusSO = null!;
    WorldBonusSpawnPositionType _spawnPositionType;
    List<TagSO> _addTagsSO = [];

    public override string Title => $"Spawn world bonus {_worldBonusSO?.ID}";

    public override void Execute()
    {
        if (_prefab is null)
            return;
        var spawner = Create(_prefab, GetSpawnPosition((SpawnPosition)_spawnPositionType));
        spawner.SpawnObject(_worldBonusSO);
        Mark(spawner.Object, _addTagsSO);
        ExecuteNext();
    }
}

/// <summary>Puts up a thing that can be broken, and has the quest want one more broken.</summary>
public sealed class Q_Node_WORLD_SpawnWorldObject : SpawningNode
{
    WorldObjectSpawner _prefab = null!;
    WorldObjectSO _worldObjectSO = null!;

    /// <summary>Here the quest's bag tells how many this run has put up.</summary>
    string _amountParameterID = "DESTROY_OBJECT_AMOUNT_1";
    List<TagSO> _addTagsSO = [];

    public override string Title => $"Spawn world object {_worldObjectSO?.ID}";
    public string AmountParameterID => _amountParameterID;

    public override void Execute()
    {
        if (_prefab is null)
            return;
        var spawner = Create(_prefab, _worldPosition);
        spawner.SpawnObject(_worldObjectSO, "", false);
        Mark(spawner.Object, _addTagsSO);
        CountOne();
        ExecuteNext();
    }

    /// <summary>What an earlier run has put up is gone with its scene.</summary>
    void CountOne()
    {
        var countedHere = $"{_amountParameterID}_IN_THIS_RUN";
        var count = Data.Get<int>(countedHere) + 1;
        Data.Set(countedHere, count);
        Quest.Data.Set(_amountParameterID, count);
        Quest.UpdateQuest();
    }
}

/// <summary>Makes any object from its template.</summary>
public sealed class Q_Node_WORLD_SpawnGameObject : QuestNodeSO
{
    /// <summary>Hangs it below what has the tag; the offset then goes by its axes.</summary>
    bool _useParent;
    TagSO? _positionTagSO;
    string _name = "NEW GAME OBJECT";
    Template _prefab = null!;
    Vector3 _offsetPosition;
    Vector3 _offsetRotation;

    /// <summary>Starts what waits in it for a start.</summary>
    bool _initializeAuto;
    List<TagSO> _addedTags = [];

    public override string Title => "Spawn game object";
    public override bool NeedsPlace => true;

    public override void Execute()
    {
        if (_prefab is null)
            return;
        var created = _prefab.Create();
        created.Name = _name;
        if (_useParent)
            created.SetParent(_positionTagSO?.FindFirstOneOfType<SceneObject>());
        created.LocalPosition += _offsetPosition;
        created.LocalAngles += _offsetRotation;
        SpawningNode.AddTags(created, _addedTags);
        if (_initializeAuto)
            foreach (var initializer in created.GetAllBelow<CommonLogic_Initializer>())
                initializer.Init();
        ExecuteNext();
    }
}

/// <summary>Brings somebody to a tagged place, for the steps that follow.</summary>
public sealed class Q_Node_WORLD_SpawnWorldUnit : QuestNodeSO
{
    /// <summary>The unit of a kind, or that for which an item stands.</summary>
    public enum UnitGetType { STANDART, ITEM_CONNECTED }

    /// <summary>Takes the unit, or the item, from the graph's bag.</summary>
    bool _load;
    string _loadID = "RANDOM_UNIT_1";
    UnitGetType _unitGetType;
    UnitSO? _unitSO;
    ItemSO? _itemSO;

    /// <summary>Keeps a new unit with the save.</summary>
    bool _register;

    /// <summary>Without one it is called like its kind.</summary>
    string _unitID = "";
    bool _setAsCurrentUnit;
    TagSO _spawnPointTagSO = null!;
    Vector3 _offsetPosition;

    /// <summary>Hangs the body below its place, and puts it into the graph's bag.</summary>
    bool _save;
    string _saveID = "WORLD_UNIT_1";

    public override string Title => $"Spawn world unit {(_unitGetType == UnitGetType.ITEM_CONNECTED ? _itemSO?.ID : _unitSO?.ID)} ";
    public override bool NeedsPlace => true;

    /// <summary>For whoever lists the enemies of a quest.</summary>
    public UnitSO? UnitSO => _unitSO;

    public override void Execute()
    {
        UnitArrival.Bring(GetUnit, _spawnPointTagSO, _offsetPosition, _setAsCurrentUnit, _save ? worldUnit => Data.Set(_saveID, worldUnit) : null);
        ExecuteNext();
    }

    Unit? GetUnit()
    {
        if (_unitGetType == UnitGetType.ITEM_CONNECTED)
            return (_load ? (Data.Get(_loadID) as ItemContainer)?.ItemSO : _itemSO) is { } itemSO ? Unit.GetOrCreate(UnitSO.GetByItemSO(itemSO), _unitID, _register) : null;
        return _load ? Data.Get(_loadID) as Unit : Unit.GetOrCreate(_unitSO, _unitID, _register);
    }
}

/// <summary>Makes somebody into what the quest wants of them: their level, numbers, gear and bag.</summary>
public sealed class Q_Node_WORLD_WorldUnitSettings : QuestNodeSO
{
    /// <summary>What lies in the graph's bag: somebody's body, or the unit itself.</summary>
    public enum UnitType { WORLD_UNIT, UNIT }

    UnitType _unitType;
    string _saveID = "WORLD_UNIT_1";
    bool _setLevel;
    int _newLevel;

    /// <summary>From the level above to below the highest.</summary>
    bool _randomLevel;
    int _newLevelMax;

    /// <summary>Takes the level from the quest's bag, whatever stands above.</summary>
    bool _levelFromParameter;
    string _levelParameterID = "LEVEL_PARAMETER_ID";
    bool _setParameters;
    StatsOperationType _statsOperationType;
    List<GeneratedBaseParameter> _parameters = [];
    bool _setEquipment;
    EquipmentGeneratorSO? _equipmentGeneratorSO;
    bool _setStorage;
    bool _clearStorage;
    List<GeneratedItemContainer> _generatedItems = [];

    public override string Title => "World unit settings";

    public override void Execute()
    {
        if (GetUnit() is not { } unit)
            return;
        if (_setLevel)
            ProgressionSystem.GiveLevel(unit,
                _levelFromParameter ? Quest.Data.Get<int>(_levelParameterID)
                : _randomLevel ? GameRandom.GetInt(_newLevel, _newLevelMax)
                : _newLevel);
        if (_setParameters)
            unit.Stats.Set(_parameters, _statsOperationType);
        if (_setEquipment)
        {
            unit.Equipment.Clear();
            unit.Equipment.Generate(_equipmentGeneratorSO);
        }
        if (_setStorage)
        {
            if (_clearStorage)
                unit.Storage.Clear();
            unit.Storage.Add(_generatedItems);
        }
        unit.WorldUnit?.Init();
        ExecuteNext();
    }

    Unit? GetUnit() => _unitType == UnitType.UNIT
        ? Data.Get(_saveID) as Unit
        : Find<WorldUnit>(_saveID, "GB_Node_UNITS_WorldUnitSettings")?.Unit;
}
