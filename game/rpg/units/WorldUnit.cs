using ENGINE;

namespace GAME.RPG.UNIT;

/// <summary>The body of a unit. It has nothing of its own: whoever asks it is answered by the unit.</summary>
public sealed class WorldUnit : PooledBody<UnitSO, WorldUnit>, ICalculationSource
{
    /// <summary>The body has its unit and its looks. What else hangs on it begins here.</summary>
    public SceneEvent<WorldUnit> OnInitEvent = new();
    public SceneEvent<WorldUnit> OnDisposeEvent = new();
    public SceneEvent<WorldUnit> OnVisualChangeEvent = new();

    Visual? _visual;

    /// <summary>For a body that stands in the scene: when it comes alive.</summary>
    InitializeType _initializeType;
    string _ID = "";
    UnitSO? _unitSO;
    bool _register;

    [NonSerialized] Unit? _unit;

    public Visual? Visual => _visual;
    public string ID => _ID;
    public UnitSO? UnitSO => _unitSO;
    public WorldUnitPoolManager? Pool => (WorldUnitPoolManager?)Lender;
    public Unit? Unit => _unit;
    public WorldUnitSpawner? Spawner { get => (WorldUnitSpawner?)Maker; set => Maker = value; }

    public SceneObject SceneObject => Object;
    public Stats? Stats => _unit?.Stats;
    public Skills? Skills => _unit?.Skills;
    public BuffsDebuffs? BuffsDebuffs => _unit?.BuffsDebuffs;
    public Team? Team => _unit?.Team;
    public Propertys? Propertys => _unit?.Propertys;
    public ProgressionSO? ProgressionSO => _unit?.ProgressionSO;
    public Storage? Storage => _unit?.Storage;
    public Equipment? Equipment => _unit?.Equipment;
    public List<WorldBonusSO>? Bonuses => _unitSO?.Bonuses;
    public ObjectStates? States => _unit?.States;
    public Specializations? Specializations => _unit?.Specializations;

    /// <summary>Shows the unit of that ID; a new one where the save has none, and always without an ID.</summary>
    public void Init(UnitSO? unitSO, string ID, bool register) => Init(null, unitSO, ID, register);

    public void Init(WorldUnitPoolManager? pool, UnitSO? unitSO, string ID, bool register)
    {
        var known = GetWhole(Unit.Get(ID));
        if (known is null && unitSO is null)
        {
            GameLog.LogError($"WorldUnit: no unit to show for \"{ID}\"", this);
            return;
        }
        Init(pool, known ?? new Unit(unitSO!, ID, register));
    }

    public void Init(WorldUnitPoolManager? pool, Unit unit)
    {
        _unit = GetWhole(unit)!;
        Begin(pool, unit.UnitSO);
        Init();
    }

    /// <summary>Shows the unit as it is now. Comes again when something about it has changed.</summary>
    public void Init()
    {
        if (_unit is not { } unit)
            return;
        Object.Name = $"UNIT_{unit.SOID}_{unit.ID}";
        unit.WorldUnit = this;
        _unitSO ??= unit.UnitSO;
        if (_ID == "")
            _ID = unit.ID;
        SetVisual(unit.Info.VisualIndex, silent: true);
        OnInitEvent.Invoke(this);
    }

    public void InitDefault() => Init(_unitSO, _ID, _register);

    public void SetVisual(int index) => SetVisual(index, silent: false);

    public void SetVisual(int index, bool silent)
    {
        if (_visual is null || _unitSO?.Visuals.ElementAtOrDefault(index) is not { } looks)
            return;
        _visual.Set(looks);
        if (!silent)
            OnVisualChangeEvent.Invoke(this);
    }

    public void UnsetVisual() => _visual?.Unset();
    public void Recalculate() => _unit?.Recalculate(true);

    /// <summary>Ends this life and leaves its spawner out.</summary>
    public void DisposeUnit() => DisposeAlone();

    protected override void OnDispose()
    {
        OnDisposeEvent.Invoke(this);
        ForgetPassing();
    }

    protected override void OnDestroy() => ForgetPassing();

    protected override void OnCreate()
    {
        if (_initializeType == InitializeType.ON_AWAKE)
            InitDefault();
    }

    protected override void OnStart()
    {
        if (_initializeType == InitializeType.ON_START)
            InitDefault();
    }

    void ForgetPassing()
    {
        if (_unit is { IsPassing: true })
            _unit.Unregister();
    }

    /// <summary>
    /// Whoever fell in an earlier life doesn't die again at once. An enemy was paid for, and another one comes under the
    /// name; a friend gets up. How the player does, they choose themselves.
    /// </summary>
    static Unit? GetWhole(Unit? unit)
    {
        if (unit is not { HasFallen: true, UnitSO: { } kind } || unit.WorldUnit is not null || unit == Units.Instance.CurrentUnit)
            return unit;
        if (Unit.Get(unit.ID) == unit && unit.Team?.CanTarget(Units.Instance.CurrentUnit?.Team) == true)
        {
            unit.Unregister();
            return new(kind, unit.ID, register: true);
        }
        unit.Rise(withEnergy: true);
        return unit;
    }
}
