using ENGINE;

namespace GAME.RPG.UNIT;

/// <summary>Brings the player's character into the scene, and another one when another save takes the place of the loaded one.</summary>
public sealed class WorldUnitsManager : SelfStarter
{
    public enum UnitInitializationType { SPAWN, ONLY_INIT }

    public SceneEvent<Unit?> OnUnitInitEvent = new();
    public SceneEvent<WorldUnitSpawner> OnWorldUnitSpawnerSpawnEvent = new();
    public SceneEvent<WorldUnitSpawner> OnWorldUnitSpawnerDesposeEvent = new();
    public SceneEvent<WorldUnit> OnWorldUnitSpawnEvent = new();

    /// <summary>ONLY_INIT gives no body.</summary>
    UnitInitializationType _unitInitializationType;

    /// <summary>Who a new player is.</summary>
    UnitSO _initUnitSO = null!;
    string _initUnitID = "PLAYER";
    WorldUnitSpawner? _template;
    SceneObject? _parent;

    [NonSerialized] Link<WorldUnitSpawner> _current;
    [NonSerialized] bool _hasBegun;

    public void Init()
    {
        _hasBegun = true;
        if (_current.Value is { } known)
        {
            if (known.WorldUnit is not { } body)
                return;
            OnWorldUnitSpawnerSpawnEvent.Invoke(known);
            OnWorldUnitSpawnEvent.Invoke(body);
            return;
        }
        InitUnit();
        if (_unitInitializationType != UnitInitializationType.SPAWN || _template is null)
            return;
        var spawner = SceneObject.Create(_template, _parent);
        spawner.Object.LocalPosition = Vector3.Zero;
        _current = spawner;
        OnWorldUnitSpawnerSpawnEvent.Invoke(spawner);
        _ = SpawnUnitAsync(spawner);
    }

    /// <summary>Takes the character out of the scene; it stays in the save.</summary>
    public void Clear()
    {
        _hasBegun = false;
        if (_current.Value is not { } spawner)
            return;
        spawner.DisposeUnit();
        OnWorldUnitSpawnerDesposeEvent.Invoke(spawner);
        spawner.Object.Destroy();
        _current = default;
    }

    protected override void Begin() => Init();

    protected override void OnEnable() => PlayerData.OnSaveReplaced += BeginAnew;
    protected override void OnDisable() => PlayerData.OnSaveReplaced -= BeginAnew;

    void BeginAnew()
    {
        if (!_hasBegun)
            return;
        // What goes on about somebody of the save before would never end.
        _current.Value?.WorldUnit?.BuffsDebuffs?.Clear();
        Clear();
        Init();
    }

    void InitUnit()
    {
        Units.Renew();
        var units = Units.Instance;
        // A save may have lost who was played last, but not everybody.
        if (units.CurrentID == "" || units.CurrentUnit is null && Unit.Get(_initUnitID) is not null)
            units.CurrentID = _initUnitID;
        var known = units.CurrentUnit;
        if (known is { UnitSO: { } kind })
        {
            known.Renew();
            if (units.CurrentUnitSO is null)
                units.CurrentUnitSO = kind;
        }
        else if (known is not null || units.CurrentUnitSO is null)
        {
            known?.Unregister();
            units.CurrentUnitSO = _initUnitSO;
            units.CurrentUnit = new Unit(_initUnitSO, _initUnitID, register: true);
            if (known is { Equipment.Storage: not null })
                Inherit(units.CurrentUnit, known);
        }
        OnUnitInitEvent.Invoke(units.CurrentUnit);
    }

    /// <summary>
    /// Whoever is of a kind that the game no longer has leaves their things to the next, who needs none of those that
    /// somebody new begins with.
    /// </summary>
    static void Inherit(Unit heir, Unit gone)
    {
        heir.Storage.Clear();
        foreach (var slot in heir.Equipment.Slots)
            slot.Unset(silent: true);
        foreach (var place in gone.Equipment.Slots)
        {
            if (place.Worn is not { } worn)
                continue;
            var slot = heir.Equipment.Get(place.EquipmentSlotSO);
            slot?.Set(worn, silent: true);
            if (slot?.Worn is null)
                MetaGame.AddToStorage(heir.Storage, worn);
        }
        // What is worn may make room in the bag.
        heir.Equipment.Recalculate();
        foreach (var stack in gone.Storage.Items)
            MetaGame.AddToStorage(heir.Storage, stack);
    }

    /// <summary>In the next frame, unless it was cleared away meanwhile.</summary>
    async Work SpawnUnitAsync(WorldUnitSpawner spawner)
    {
        await WhileExists.NextFrame();
        if (_current.Value == spawner)
            spawner.SpawnUnit(Units.Instance.CurrentUnitSO, Units.Instance.CurrentID, true, OnWorlUnitInitCallback);
    }

    void OnWorlUnitInitCallback(WorldUnit worldUnit) => OnWorldUnitSpawnEvent.Invoke(worldUnit);
}
