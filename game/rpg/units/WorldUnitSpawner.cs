namespace GAME.RPG.UNIT;

/// <summary>Brings a unit into the world where it stands.</summary>
public sealed class WorldUnitSpawner : BodySpawner<WorldUnit>
{
    UnitSO? _unitSO;

    /// <summary>Empty: a new unit each time.</summary>
    string _ID = "";
    bool _register;

    /// <summary>A body of its own kind instead of the pool's.</summary>
    WorldUnit? _overrideWorldUnit;

    /// <summary>Whoever was asked for last comes again.</summary>
    bool _rememberInputSettings;

    [NonSerialized] Action<WorldUnit>? _callbackAction;
    [NonSerialized] Vector3 _spawnPosition;

    public WorldUnit? WorldUnit => Body;
    public Vector3 SpawnPosition => _spawnPosition;

    public void SpawnUnit() => SpawnUnit(_unitSO, _ID, _register);

    public void SpawnUnit(UnitSO? unitSO, string ID, bool register) =>
        SpawnUnit(unitSO, ID, register, Object.Position, Object.Rotation, OnWorldUnitSpawned);

    /// <summary>The callback hears of every later unit too.</summary>
    public void SpawnUnit(UnitSO? unitSO, string ID, bool register, Action<WorldUnit>? callback)
    {
        _callbackAction = callback;
        SpawnUnit(unitSO, ID, register);
    }

    public void SpawnUnit(UnitSO? unitSO, string ID, bool register, Vector3 position, Quaternion rotation, Action<WorldUnit>? callback)
    {
        if (_rememberInputSettings)
            (_unitSO, _ID, _register) = (unitSO, ID, register);
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(unitSO, ID, register, position, rotation, callback, _overrideWorldUnit));
    }

    public void SpawnUnit(Unit unit, Vector3 position, Quaternion rotation, Action<WorldUnit>? callback) =>
        GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(unit, position, rotation, callback, _overrideWorldUnit));

    /// <summary>Takes in a body that was made for this spawner.</summary>
    public void OnWorldUnitSpawned(WorldUnit body)
    {
        Remember(body);
        body.Object.SetParent(_parent);
        OnInitEvent.Invoke(body);
        _callbackAction?.Invoke(body);
    }

    /// <summary>Ends the life of its last unit, if that still lives.</summary>
    public void DisposeUnit() => DisposeBody();

    protected override void Spawn() => SpawnUnit();

    protected override void OnCreate()
    {
        _spawnPosition = Object.Position;
        base.OnCreate();
    }
}
