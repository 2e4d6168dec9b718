/*
 * Runs a load of GameResources and turns its course into scene events. Init starts Run without
 * waiting for it; Run resets the counts, lets Load choose the way by the settings of the
 * component, and raises OnInitEvent or OnFailEvent by the result. Meanwhile Report(string) is
 * called for each class of the settings and Report(BaseSO) for each asset newly registered.
 */
using ENGINE;

namespace GAME.CORE.RESOURCES;

public enum ResourceLoadingType { CACHE_ALL, DYNAMIC_CACHE, LOAD_FROM_SETTINGS }

/// <summary>Fills the registry of assets at the start and tells how far it has come.</summary>
public sealed class ResourceInitializer : SelfStarter
{
    public SceneEvent OnBeforeInitEvent = new();
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnFailEvent = new();
    public SceneEvent<float> OnCurrentAmountEvent = new();
    public SceneEvent<float> OnTotalAmountEvent = new();
    public SceneEvent<float> OnPercentageEvent = new();
    public SceneEvent<string> OnPercentTextEvent = new();
    public SceneEvent<string> OnAmountChangeTextEvent = new();
    public SceneEvent<BaseSO> OnObjectLoadEvent = new();
    ResourceLoadingType _resourceLoadingType;
    GameResourcesSettingsSO? _gameResourcesSettingsSO;
    ModeType _modeType;

    /// <summary>Waits a frame after the load instead of a moment before it.</summary>
    bool _asyncMode;

    /// <summary>Loads again although everything is there.</summary>
    bool _forceInit;

    /// <summary>Takes in everything, whatever the kind of loading.</summary>
    bool _isEditorLoadMode;

    [NonSerialized] float _totalAmount, _currentAmount, _percent;
    [NonSerialized] double _prevTime;

    public void Init() => _ = Run();

    protected override void Begin() => Init();

    async Work Run()
    {
        (_totalAmount, _currentAmount) = (0, 0);
        OnBeforeInitEvent.Invoke();
        if (!_asyncMode)
            await WhileExists.Seconds(0.1);
        GameResources.OnResourceLoadEvent += Report;
        bool loaded;
        try
        {
            loaded = await Load();
        }
        finally
        {
            // Also done when the load throws: the event is static and would otherwise hold on to
            // this component and report twice after another Init.
            GameResources.OnResourceLoadEvent -= Report;
        }
        if (_asyncMode)
            await WhileExists.NextFrame();
        if (loaded)
        {
            GameLog.Log("ResourceInitializer: Resource load complete!");
            OnInitEvent.Invoke();
        }
        else
        {
            GameLog.LogError("ResourceInitializer: Resource load failed!");
            OnFailEvent.Invoke();
        }
    }

    async Work<bool> Load()
    {
        // Only the way through the settings, further down, raises the total and progress events;
        // the others return without them.
        if (_isEditorLoadMode || _resourceLoadingType == ResourceLoadingType.CACHE_ALL)
            return GameResources.Init(_forceInit);
        if (_resourceLoadingType == ResourceLoadingType.DYNAMIC_CACHE)
            return GameResources.FakeInit();
        if (_resourceLoadingType != ResourceLoadingType.LOAD_FROM_SETTINGS || _gameResourcesSettingsSO is null)
            return false;
        // Has to be set before the load, as Report divides by it. It counts the entries with
        // preCache, the same ones that GameResources.Init reports.
        _totalAmount = _gameResourcesSettingsSO.Total;
        OnTotalAmountEvent.Invoke(_totalAmount);
        return await GameResources.Init(_gameResourcesSettingsSO, _forceInit, Report);
    }

    void Report(BaseSO asset)
    {
        if (_modeType == ModeType.DEBUG)
            OnObjectLoadEvent.Invoke(asset);
    }

    void Report(string text)
    {
        // The report comes before its class is taken in: with 4 classes the first one says 1/4,
        // 25%, and 100% appears while the last is still to be loaded.
        _currentAmount++;
        _percent = _currentAmount / _totalAmount;
        OnPercentageEvent.Invoke(_percent);
        OnPercentTextEvent.Invoke($"{Utils.Round(_percent * 100, 0)}%");
        OnCurrentAmountEvent.Invoke(_currentAmount);
        // From the second report on, the seconds are those since the report before, spent mostly
        // on the class before this one.
        OnAmountChangeTextEvent.Invoke($"{text}: {_currentAmount}/{_totalAmount} ({Time.Now - _prevTime:N2} sec)");
        _prevTime = Time.Now;
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($" -- {text}");
    }
}
