using ENGINE;

namespace GAME.RPG.PARAMETERS;

/// <summary>Tells the scene what happens to somebody's numbers.</summary>
public sealed class WorldStats : SceneComponent
{
    public SceneEvent<Stats> OnStatsInitEvent = new();
    public SceneEvent<Stats> OnStatsChangeEvent = new();
    public SceneEvent<BaseParameter> OnParameterAddEvent = new();
    public SceneEvent<BaseParameter> OnParameterSubtractEvent = new();
    public SceneEvent<BaseParameter> OnParameterRemoveEvent = new();

    /// <summary>Comes before each of the three above.</summary>
    public SceneEvent<BaseParameter> OnParameterChangeEvent = new();

    [NonSerialized] Stats? _stats;

    public Stats? Stats => _stats;

    public void Init(IStats? iStats) => Init(iStats?.Stats);

    public void Init(Stats? stats)
    {
        SubscribeEvents(false);
        _stats = stats;
        SubscribeEvents(true);
        if (stats is not null)
            OnStatsInitEvent.Invoke(stats);
    }

    public void UpdateEvents()
    {
        if (_stats is not null)
            OnStatsChangeEvent.Invoke(_stats);
    }

    protected override void OnEnable() => SubscribeEvents(true);
    protected override void OnDisable() => SubscribeEvents(false);

    void SubscribeEvents(bool subscribe)
    {
        if (_stats is not { } stats)
            return;
        stats.OnStatsChangeEvent -= OnStatsChangeEvent.Invoke;
        stats.OnParameterAddEvent -= OnParameterAdd;
        stats.OnParameterSubtractEvent -= OnParameterSubtract;
        stats.OnParameterRemoveEvent -= OnParameterRemove;
        if (!subscribe || !IsLive)
            return;
        stats.OnStatsChangeEvent += OnStatsChangeEvent.Invoke;
        stats.OnParameterAddEvent += OnParameterAdd;
        stats.OnParameterSubtractEvent += OnParameterSubtract;
        stats.OnParameterRemoveEvent += OnParameterRemove;
    }

    void OnParameterAdd(BaseParameter parameter) => Tell(OnParameterAddEvent, parameter);
    void OnParameterSubtract(BaseParameter parameter) => Tell(OnParameterSubtractEvent, parameter);
    void OnParameterRemove(BaseParameter parameter) => Tell(OnParameterRemoveEvent, parameter);

    void Tell(SceneEvent<BaseParameter> sceneEvent, BaseParameter parameter)
    {
        OnParameterChangeEvent.Invoke(parameter);
        sceneEvent.Invoke(parameter);
    }
}
