using ENGINE;
using ENGINE.CONTENT;

namespace GAME.DEBUG;

/// <summary>Shows all layers of somebody's numbers, as they are in each frame, and changes one of them.</summary>
public sealed class DEBUG_StatsDebug : SceneComponent
{
    [Row("baseParameterSO")]
    public sealed class StatsDebugRaw(BaseParameterSO baseParameterSO)
    {
        public BaseParameterSO baseParameterSO = baseParameterSO;
        public float baseValue;
        public float baseTempValue;
        public float currentValue;
        public float currentTempValue;
    }

    /// <summary>Begins with numbers of its own.</summary>
    bool _initOnStart;
    GeneratedParametersSO? _generatedParametersSO;
    List<StatsDebugRaw> _statsTable = [];
    [NonSerialized] Stats? _stats;

    /// <summary>What the buttons change, and by how much.</summary>
    BaseParameterSO? _baseParameterSO;
    float _value = 1;

    public List<StatsDebugRaw> Table => _statsTable;

    public void Init(Stats? stats)
    {
        _stats = stats;
        UpdateInfo();
    }

    public void Init(IStats stats) => Init(stats.Stats);

    public void UpdateInfo()
    {
        if (_stats is not { } stats)
            return;
        _statsTable.Clear();
        Fill(stats.Base, static (row, value) => row.baseValue += value);
        Fill(stats.Current, static (row, value) => row.currentValue += value);
        Fill(stats.TempBase, static (row, value) => row.baseTempValue += value);
        Fill(stats.TempCurrent, static (row, value) => row.currentTempValue += value);
    }

    public StatsDebugRaw? Get(BaseParameterSO asset) => _statsTable.Find(row => row.baseParameterSO.ID == asset.ID);
    public bool Has(BaseParameterSO asset) => Get(asset) is not null;

    public void AddBase() => Change(static (stats, asset, value) => stats.AddBase(asset, value));
    public void SubBase() => Change(static (stats, asset, value) => stats.SubtractBase(asset, value));
    public void AddCurrent() => Change(static (stats, asset, value) => stats.AddCurrent(asset, value));
    public void SubCurrent() => Change(static (stats, asset, value) => stats.SubtractCurrent(asset, value));
    public void AddBaseTemp() => Change(static (stats, asset, value) => stats.AddTempBase(asset, value));
    public void SubBaseTemp() => Change(static (stats, asset, value) => stats.SubtractTempBase(asset, value));
    public void AddCurrentTemp() => Change(static (stats, asset, value) => stats.AddTempCurrent(asset, value));
    public void SubCurrentTemp() => Change(static (stats, asset, value) => stats.SubtractTempCurrent(asset, value));

    protected override void OnStart()
    {
        if (_initOnStart && _generatedParametersSO is not null)
            Init(new Stats(_generatedParametersSO));
    }

    protected override void OnUpdate() => UpdateInfo();

    void Fill(Parameters layer, Action<StatsDebugRaw, float> add)
    {
        foreach (var parameter in layer.Items)
        {
            // An older save may hold numbers that the content no longer has.
            if (parameter.BaseParameterSO is not { } asset)
                continue;
            if (Get(asset) is not { } row)
                _statsTable.Add(row = new(asset));
            add(row, parameter.Value);
        }
    }

    void Change(Action<Stats, BaseParameterSO, float> change)
    {
        if (_stats is null || _baseParameterSO is null)
            return;
        change(_stats, _baseParameterSO, _value);
        UpdateInfo();
    }
}
