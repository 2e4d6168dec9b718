using ENGINE;

namespace GAME.RPG.PROGRESSION;

/// <summary>A calling that somebody has.</summary>
[Serializable]
public sealed class Specialization : IStats
{
    [field: NonSerialized] public event Action<Specialization>? OnUpdateEvent;

    public string SOID;
    [NonSerialized] SpecializationSO? _specializationSO;
    readonly Stats _stats;
    readonly List<SpecializationData> _items;
    readonly Notification _notification = new();

    public Specialization(SpecializationSO specializationSO)
    {
        (SOID, _specializationSO, _stats) = (specializationSO.ID, specializationSO, new(specializationSO.Parameters));
        _items = specializationSO.Levels.ConvertAll(row => new SpecializationData(row));
        ProgressionSystem.UpdateLevelProgression(this);
    }

    public Specialization(Specialization other) =>
        (SOID, _specializationSO, _stats, _items) = (other.SOID, other._specializationSO, other._stats.Copy(), other._items.ConvertAll(data => data.Copy()));

    public SpecializationSO? SpecializationSO => _specializationSO ??= SpecializationSO.Get(SOID);
    public Stats Stats => _stats;
    public List<SpecializationData> Items => _items;
    public Notification Notification => _notification;
    public int Level => Maths.ToInt(_stats.GetBaseValue(BaseParameterType.LEVEL));
    public float Expirience => _stats.GetCurrentValue(BaseParameterType.EXPIRIENCE);

    /// <summary>What the next level takes; -1 at the last.</summary>
    public float ExpirienceMax => _stats.GetBaseValue(BaseParameterType.EXPIRIENCE);

    /// <summary>Its own numbers with all that was bought, added up anew at each question.</summary>
    public Stats ResultStats
    {
        get
        {
            var sum = _stats.Copy();
            foreach (var data in _items)
                sum.Add(data.Stats);
            return sum;
        }
    }

    /// <summary>Levels, numbers and steps that its kind has gained since it was saved.</summary>
    internal void Renew()
    {
        foreach (var row in SpecializationSO?.Levels ?? [])
            if (_items.Find(data => data.Level == row.level) is { } known)
                known.AddMissing(row);
            else
                _items.Add(new SpecializationData(row));
        if (SpecializationSO is { } kind)
            _stats.AddMissing(kind.Parameters);
        if (ExpirienceMax < 0)
            ProgressionSystem.UpdateLevelProgression(this);
    }

    public SpecializationStruct? GetSOByLevel(int level) => SpecializationSO?.GetSpecializationStruct(level);

    public SpecializationParameterStruct? GetParameterProgression(int level, BaseParameterSO? baseParameterSO) =>
        GetSOByLevel(level)?.parameters.Find(table => BaseSO.IsEqual(table.parameterSO, baseParameterSO));

    /// <summary>Buys the next step of a number. None when there is no step left, or too little to pay it with.</summary>
    public SpecializationParameterLevelStruct? Learn(SpecializationData data, SpecializationParameterStruct table, Storage storage)
    {
        if (data.Stats.GetBase(table.parameterSO) is not { } learned || table.GetLevelStruct(learned.Level + 1) is not { } step || !step.price.CanAfford(storage, 1))
            return null;
        step.price.TransactionBuy(storage);
        ProgressionSystem.AddParameterLevel(learned, table);
        if (data.Stats.GetCurrent(table.parameterSO) is { } current)
            (current.Level, current.Value) = (learned.Level, learned.Value);
        SpecializationSO?.StatisticsSO?.AddValue(1f);
        PlayerData.IsWorthSaving = true;
        Update();
        return step;
    }

    public void Update() => OnUpdateEvent?.Invoke(this);
    public Specialization Copy() => new(this);
}

/// <summary>What was bought in one level of a calling: each number counts its steps.</summary>
[Serializable]
public sealed class SpecializationData : IStats
{
    readonly int _level;
    readonly Stats _stats = new();

    public SpecializationData(SpecializationStruct row)
    {
        _level = row.level;
        AddMissing(row);
    }

    SpecializationData(SpecializationData other) => (_level, _stats) = (other._level, other._stats.Copy());

    public int Level => _level;
    public Stats Stats => _stats;

    internal void AddMissing(SpecializationStruct row)
    {
        foreach (var table in row.parameters)
            if (table.TotalValue != 0 && _stats.GetBase(table.parameterSO) is null)
            {
                _stats.AddBase(table.parameterSO, 0);
                _stats.AddCurrent(table.parameterSO, 0);
            }
    }

    public SpecializationData Copy() => new(this);
}

/// <summary>The callings that somebody has.</summary>
[Serializable]
public sealed class Specializations
{
    readonly List<Specialization> _items = [];

    public Specializations() { }
    public Specializations(List<GeneratedSpecialization> generated) => _items = generated.ConvertAll(entry => entry.Generate());
    public Specializations(Specializations other) => _items = other._items.ConvertAll(specialization => specialization.Copy());

    public List<Specialization> Items => _items;

    /// <summary>Brings callings of an older save up to what their owner's kind begins with now.</summary>
    internal void Renew(List<GeneratedSpecialization> generated)
    {
        _items.ForEach(static specialization => specialization.Renew());
        foreach (var entry in generated)
            if (Get(entry.SpecializationSO) is null)
                _items.Add(entry.Generate());
    }

    /// <summary>Asked at every blow, so it leaves no garbage.</summary>
    public Specialization? Get(SpecializationSO? specializationSO)
    {
        foreach (var specialization in _items)
            if (specialization.SOID == specializationSO?.ID)
                return specialization;
        return null;
    }

    public Specializations Copy() => new(this);
}
