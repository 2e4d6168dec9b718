namespace GAME.LEVELS;

/// <summary>What the save knows of a level.</summary>
[Serializable]
public sealed class Level
{
    public string ID;
    [NonSerialized] LevelSO? _levelSO;
    public LevelSO.LevelState state;
    Stats _stats = null!;
    string _levelObjectGroupID = "";
    string _levelObjectID = "";
    Structure? _data;
    [NonSerialized] bool _isUpToDate;

    /// <summary>Belongs to the loaded save at once.</summary>
    public Level(LevelSO levelSO) : this(levelSO, Levels.Instance) { }

    internal Level(LevelSO levelSO, Levels levels)
    {
        (ID, _levelSO) = (levelSO.ID, levelSO);
        Init();
        levels.InnerAdd(this);
    }

    public Level(Level other)
    {
        (ID, _levelSO, state, _stats) = (other.ID, other._levelSO, other.state, other._stats.Copy());
        (_levelObjectGroupID, _levelObjectID) = (other._levelObjectGroupID, other._levelObjectID);
        if (other._data is not null)
            Data.AddFrom(other._data);
    }

    public LevelSO? LevelSO => _levelSO ??= LevelSO.Get(ID);

    /// <summary>With what the level has gained since it was saved.</summary>
    public Stats Stats
    {
        get
        {
            if (!_isUpToDate)
                _stats.AddMissing(LevelSO?.Parameters ?? []);
            _isUpToDate = true;
            return _stats;
        }
    }

    /// <summary>How the level is filled at the next visit.</summary>
    public LevelObjectGroupSO? LevelObjectGroupSO
    {
        get => GameResources.GetData<LevelObjectGroupSO>(_levelObjectGroupID);
        set => _levelObjectGroupID = value?.ID ?? "";
    }

    public LevelObjectSO? LevelObjectSO
    {
        get => GameResources.GetData<LevelObjectSO>(_levelObjectID);
        set => _levelObjectID = value?.ID ?? "";
    }

    /// <summary>Whatever windows and graphs remember of the level.</summary>
    public Structure Data => _data ??= new();

    public void Init() => (state, _stats) = (LevelSO?.DefaultState ?? default, new(LevelSO?.Parameters));
    public void SetValue(string ID, object? value) => Data.Set(ID, value);
    public T? GetValue<T>(string ID) => Data.Get<T>(ID);
    public Level Copy() => new(this);
}

/// <summary>Every level that the player has come across, where the player is, was and goes.</summary>
[Serializable]
public sealed class Levels
{
    internal const string Key = "LEVELS";

    [field: NonSerialized] public event Action<Level?>? OnCurrentLevelChangeEvent;

    readonly List<Level> _items = [];
    Level? _previous;
    Level? _current;
    Level? _next;
    string _levelsGroupID = "";
    Level? _savedLevel_1;

    /// <summary>Those of the loaded save.</summary>
    public static Levels Instance => GameServices.GetOrCreate<Levels>(Key);

    public List<Level> Items => _items;
    public Level? Previous => _previous;

    public Level? Current
    {
        get => _current;
        set
        {
            (_previous, _current) = (_current, value);
            OnCurrentLevelChangeEvent?.Invoke(value);
        }
    }

    public Level? Next { get => _next = Get(_next?.LevelSO); set => _next = value; }
    public LevelSO? NextSO { get => _next?.LevelSO; set => _next = Get(value); }

    public LevelGroupsSO? LevelGroupsSO
    {
        get => GameResources.GetData<LevelGroupsSO>(_levelsGroupID);
        set => _levelsGroupID = value?.ID ?? "";
    }

    public Level? SavedLevel_1 { get => _savedLevel_1; set => _savedLevel_1 = value; }
    public LevelSO? SavedLevel_1_SO => _savedLevel_1?.LevelSO;

    /// <summary>What the loaded save knows of a level, from this question on at the latest.</summary>
    public static Level? Get(LevelSO? levelSO) => Instance.GetLevel(levelSO);

    public static void Add(Level level) => Instance.InnerAdd(level);

    public Level? GetLevel(LevelSO? levelSO) =>
        levelSO is null ? null : _items.Find(level => BaseSO.IsEqual(level.LevelSO, levelSO)) ?? new Level(levelSO, this);

    public void InnerAdd(Level level)
    {
        if (!_items.Contains(level))
            _items.Add(level);
    }
}
