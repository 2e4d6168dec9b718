using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>A pickup that lies in the world. What taking it does, its asset says; what becomes of it then, its wires.</summary>
public sealed class WorldBonus : PooledBody<WorldBonusSO, WorldBonus>
{
    public SceneEvent<WorldBonus> OnInitEvent = new();
    public SceneEvent<WorldBonus> OnDisposeEvent = new();
    public SceneEvent<WorldBonus, WorldUnit> OnInteractEvent = new();

    /// <summary>The same, for what flies to whoever takes it.</summary>
    public SceneEvent<SceneObject> OnInteractTransformEvent = new();
    public SceneEvent OnInteractTrueEvent = new();
    public SceneEvent OnInteractFalseEvent = new();

    WorldBonusSO? _worldBonusSO;
    Visual? _visual;

    [NonSerialized] Link<WorldUnit> _worldUnit;
    [NonSerialized] bool _isOnItsWay;

    public WorldBonusSO? WorldBonusSO => _worldBonusSO;
    public Visual? Visual => _visual;
    public WorldBonusPoolManager? Pool => (WorldBonusPoolManager?)Lender;
    public WorldBonusSpawner? Spawner { get => (WorldBonusSpawner?)Maker; set => Maker = value; }

    public void Init(WorldBonusSO worldBonusSO, WorldBonusPoolManager? pool)
    {
        (_worldBonusSO, _worldUnit, _isOnItsWay) = (worldBonusSO, default, false);
        Begin(pool, worldBonusSO);
        SetVisual(0);
        OnInitEvent.Invoke(this);
    }

    public void SetVisual(int index)
    {
        if (_worldBonusSO?.Visuals.ElementAtOrDefault(index) is { } looks)
            _visual?.Set(looks);
    }

    public void UnsetVisual() => _visual?.Unset();

    public void Interact(WorldUnit interactor)
    {
        (_worldUnit, _isOnItsWay) = (interactor, true);
        OnInteractEvent.Invoke(this, interactor);
        OnInteractTransformEvent.Invoke(interactor.Object);
    }

    /// <summary>Does what the asset says, to whoever came last.</summary>
    public void OnNeedInteract() => (Execute() ? OnInteractTrueEvent : OnInteractFalseEvent).Invoke();

    /// <summary>Ends this life and leaves its spawner out.</summary>
    public void DisposeObject() => DisposeAlone();

    protected override void OnDispose()
    {
        _isOnItsWay = false;
        OnDisposeEvent.Invoke(this);
    }

    /// <summary>Whoever leaves the place while it flies to them has it all the same.</summary>
    protected override void OnDestroy()
    {
        if (_isOnItsWay)
            Execute();
    }

    bool Execute()
    {
        _isOnItsWay = false;
        var data = new Structure();
        data.Set(StructureKey.WORLDUNIT, _worldUnit.Value);
        data.Set(StructureKey.WORLDBONUSSO, _worldBonusSO);
        return _worldBonusSO?.Executable?.Execute(data) == true;
    }
}
