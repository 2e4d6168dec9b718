using ENGINE;
using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Base of the steps that need a unit: the one that the save knows, or a new one.</summary>
public abstract class UnitMakingNode : GameBehaviourNodeSO
{
    protected UnitSO? _unitSO;

    /// <summary>Keeps a new unit with the save.</summary>
    bool _register;

    /// <summary>Without one it is called like its kind.</summary>
    protected string _unitID = "";

    protected Unit? GetUnit(UnitSO? unitSO, string ID) => Unit.GetOrCreate(unitSO, ID, _register);
}

/// <summary>Puts a unit on the blackboard.</summary>
public sealed class GB_Node_SPAWN_CreateRandomUnit : UnitMakingNode
{
    string _saveID = "RANDOM_UNIT_1";

    public override string Title => "Create random unit";

    public override void Execute()
    {
        Data.Set(_saveID, GetUnit(_unitSO, _unitID));
        ExecuteNext();
    }
}

/// <summary>Brings a unit into the world at a tagged place, before its children run.</summary>
public sealed class GB_Node_SPAWN_WorldUnit : UnitMakingNode
{
    /// <summary>The unit of a kind, or that for which an item stands.</summary>
    public enum UnitGetType { STANDART, ITEM_CONNECTED }

    /// <summary>Takes the unit, or the item, from the blackboard.</summary>
    bool _load;
    string _loadID = "RANDOM_UNIT_1";
    UnitGetType _unitGetType;
    ItemSO? _itemSO;
    bool _setAsCurrentUnit;
    TagSO? _spawnPointTagSO;
    Vector3 _offsetPosition;
    bool _save;
    string _saveID = "WORLD_UNIT_1";

    public override string Title => $"Spawn world unit {(_unitGetType == UnitGetType.ITEM_CONNECTED ? _itemSO?.ID : _unitSO?.ID)} ";

    /// <summary>For whoever lists the enemies of a level.</summary>
    public UnitSO? UnitSO => _unitSO;

    public override void Execute()
    {
        UnitArrival.Bring(GetUnit, _spawnPointTagSO, _offsetPosition, _setAsCurrentUnit, _save ? worldUnit => Data.Set(_saveID, worldUnit) : null);
        ExecuteNext();
    }

    Unit? GetUnit()
    {
        if (_unitGetType == UnitGetType.ITEM_CONNECTED)
            return (_load ? (Data.Get(_loadID) as ItemContainer)?.ItemSO : _itemSO) is { } itemSO ? GetUnit(UnitSO.GetByItemSO(itemSO), "") : null;
        return _load ? Data.Get(_loadID) as Unit : GetUnit(_unitSO, _unitID);
    }
}

/// <summary>Makes an object from a template, below a tagged one.</summary>
public sealed class GB_Node_SPAWN_SpawnGameObject : GameBehaviourNodeSO
{
    Template? _prefab;
    TagSO? _parentTagSO;

    /// <summary>When the graph is bound, and not when the step is reached.</summary>
    bool _spawnOnInit;
    Vector3 _offsetPosition;
    bool _save;
    string _saveID = "GAME_OBJECT";

    public override string Title => "Spawn game object";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        if (_spawnOnInit)
            Spawn();
    }

    public override void Execute()
    {
        if (!_spawnOnInit)
            Spawn();
        ExecuteNext();
    }

    void Spawn()
    {
        if (_prefab?.Create(_parentTagSO?.FindFirstOneOfType<SceneObject>()) is not { } created)
            return;
        created.LocalPosition += _offsetPosition;
        if (_save)
            Data.Set(_saveID, created);
        created.Get<CommonLogic_Initializer>()?.Init();
    }
}

/// <summary>Lays things into the world.</summary>
public sealed class GB_Node_SPAWN_SpawnWorldItem : GameBehaviourNodeSO
{
    public enum WorldItemSpawnPositionType { WORLD_UNIT, TAG_SO }

    public enum WorldItemListType { FROM_SAVED_WORLD_UNIT, FROM_UNIT_SO, FROM_LIST }

    /// <summary>What it carries, or what its kind begins with.</summary>
    public enum UnitItemsFromType { UNIT_STORAGE, UNIT_SO_ITEMS }

    WorldItemSpawnPositionType _spawnPositionType;
    string _saveID = "WORLD_UNIT_1";
    TagSO? _tagSO;
    WorldItemListType _itemListType;
    UnitSO? _unitSO;

    /// <summary>Whose things these are. They stay in its storage too, so empty that afterwards.</summary>
    string _worldUnitSaveID = "";
    UnitItemsFromType _unitItemsFromType;
    List<GeneratedItemContainer> _generatedItems = [];

    /// <summary>Each thing lies so far from the one before.</summary>
    bool _useRandomOffset;
    Vector3 _minOffset;
    Vector3 _maxOffset;

    /// <summary>With an empty entry for whatever chance was against.</summary>
    bool _saveDropList;
    string _saveListID = "ITEM_DROP_LIST";

    public override string Title => "Spawn world item";

    public override void Execute()
    {
        var position = GetPosition();
        var dropped = GetItems();
        foreach (var item in dropped)
        {
            if (ItemContainer.IsTotalEmpty(item))
                continue;
            if (_useRandomOffset)
                position += GameRandom.GetRandomPointFromVectors(_minOffset, _maxOffset);
            GameEventsSystem.Trigger(new EVENT_SpawnWorldItem(item!, position));
        }
        if (_saveDropList)
            Data.Set(_saveListID, dropped);
        ExecuteNext();
    }

    Vector3 GetPosition() =>
        (_spawnPositionType == WorldItemSpawnPositionType.WORLD_UNIT ? Find<WorldUnit>(_saveID)?.Object : _tagSO?.FindFirstOneOfType<SceneObject>())?.Position ?? default;

    List<ItemContainer?> GetItems()
    {
        if (_itemListType == WorldItemListType.FROM_LIST)
            return Generate(_generatedItems);
        if (_itemListType == WorldItemListType.FROM_UNIT_SO)
            return Generate(_unitSO?.Items);
        var worldUnit = Find<WorldUnit>(_worldUnitSaveID);
        return _unitItemsFromType == UnitItemsFromType.UNIT_SO_ITEMS ? Generate(worldUnit?.UnitSO?.Items) : [.. worldUnit?.Storage?.Items ?? []];
    }

    static List<ItemContainer?> Generate(List<GeneratedItemContainer>? generators) => generators?.ConvertAll(generator => generator.Generate()) ?? [];
}

/// <summary>Puts something into the world that fires a skill by itself, and has it fire.</summary>
public sealed class GB_Node_SPAWN_WorldSkill : GameBehaviourNodeSO
{
    WorldSkillSpawner _prefab = null!;
    SkillSO _skillSO = null!;
    TeamSO? _teamSO;
    List<GeneratedBaseParameter> _parameters = [];
    bool _save;
    string _saveID = "WORLD_SKILL_SPAWNER_1";

    public override string Title => $"Spawn world skill {_skillSO?.ID} with team {_teamSO?.ID}";

    public override void Execute()
    {
        var spawner = SceneObject.Create(_prefab);
        spawner.Init(_skillSO, _teamSO, _parameters);
        spawner.Spawn();
        if (_save)
            Data.Set(_saveID, spawner);
        ExecuteNext();
    }
}
