/*
 * Gives a lifeless thing the stats, skills, buffs, team and equipment that the calculations ask a
 * source for. A life begins in Init, which builds all of these from the asset and tells the
 * listeners last. It ends through the disposal in PooledBody, which calls OnDispose before the
 * body goes back to its pool. The bag may be registered under the thing's ID, so Init, OnDispose
 * and OnDestroy all pass through ForgetStorage to take it out again.
 */
using ENGINE;

namespace GAME.RPG.WORLD;

/// <summary>A thing in the world that takes part in fights without being anybody. All it has is made anew in each life.</summary>
public sealed class WorldObject : PooledBody<WorldObjectSO, WorldObject>, ICalculationSource
{
    public SceneEvent<WorldObject> OnInitEvent = new();
    public SceneEvent<WorldObject> OnDisposeEvent = new();

    Visual? _visual;

    [NonSerialized] string _ID = "";
    [NonSerialized] WorldObjectSO? _worldObjectSO;
    /// <summary>
    /// Says that the bag of the present life was made to be registered; ForgetStorage reads it and
    /// sets it back.
    /// </summary>
    [NonSerialized] bool _register;
    /// <summary>
    /// Null until the first Init. Disposal does not empty these fields, so they show the last life
    /// until the next Init replaces them.
    /// </summary>
    [NonSerialized] Stats? _stats;
    [NonSerialized] BuffsDebuffs? _buffsDebuffs;
    [NonSerialized] Propertys? _propertys;
    [NonSerialized] Equipment? _equipment;
    [NonSerialized] ObjectStates? _objectStates;
    [NonSerialized] Specializations? _specializations;
    [NonSerialized] Skills? _skills;
    [NonSerialized] Team? _team;

    public string ID => _ID;
    public WorldObjectSO? WorldObjectSO => _worldObjectSO;
    public Visual? Visual => _visual;
    public WorldObjectPoolManager? Pool => (WorldObjectPoolManager?)Lender;
    public WorldObjectSpawner? Spawner { get => (WorldObjectSpawner?)Maker; set => Maker = value; }

    public SceneObject SceneObject => Object;
    public Stats? Stats => _stats;
    public Skills? Skills => _skills;
    public BuffsDebuffs? BuffsDebuffs => _buffsDebuffs;
    public Team? Team => _team;
    public Propertys? Propertys => _propertys;
    public ProgressionSO? ProgressionSO => _worldObjectSO?.Progression;
    public Storage? Storage => _equipment?.Storage;
    public Equipment? Equipment => _equipment;
    public List<WorldBonusSO>? Bonuses => _worldObjectSO?.Bonuses;
    public ObjectStates? States => _objectStates;
    public Specializations? Specializations => _specializations;

    public void Init(WorldObjectSO worldObjectSO, WorldObjectPoolManager? pool, string ID, bool register)
    {
        // Has to come before the fields below change: it needs the old _register and _equipment to
        // find the bag of a life that was not disposed of.
        ForgetStorage();
        Begin(pool, worldObjectSO);
        (_worldObjectSO, _ID, _register) = (worldObjectSO, ID, register);
        (_stats, _skills, _buffsDebuffs) = (new(worldObjectSO.BasicParameters), new(), new());
        _team = worldObjectSO.TeamSO is { } teamSO ? new(teamSO) : null;
        (_propertys, _objectStates, _specializations) = (new(worldObjectSO.Propertys), new(), new());
        _equipment = new(ID, int.MaxValue, register);
        _equipment.Storage.Add(worldObjectSO.Items);
        SetVisual(0);
        // Comes last, so that listeners find stats, bag and looks complete.
        OnInitEvent.Invoke(this);
    }

    /// <summary>
    /// An index outside the list, or any index into an empty one, leaves the looks as they are.
    /// </summary>
    public void SetVisual(int index)
    {
        if (_worldObjectSO?.Visuals.ElementAtOrDefault(index) is { } looks)
            _visual?.Set(looks);
    }

    public void UnsetVisual() => _visual?.Unset();

    /// <summary>Ends this life and leaves its spawner out.</summary>
    public void DisposeObject() => DisposeAlone();

    protected override void OnDispose()
    {
        // A body that began without a pool raises no event of its own here; its maker, if it has
        // one, was told before by End.
        if (Lender is not null)
            OnDisposeEvent.Invoke(this);
        ForgetStorage();
    }

    /// <summary>
    /// Destruction does not pass through End, so without this a registered bag would outlive its
    /// thing.
    /// </summary>
    protected override void OnDestroy() => ForgetStorage();

    /// <summary>The save keeps no bag of a thing that is no more.</summary>
    void ForgetStorage()
    {
        // Another thing of the same name may have been there first.
        if (_register && _equipment?.Storage is { } storage && Storage.Get(storage.ID) == storage)
            Storage.Unregister(storage, storage.ID);
        // Makes a second call do nothing, as when a disposed body is later destroyed or begins
        // again.
        _register = false;
    }
}
