/*
 * Passes the events of a followed Stats on to scene events, so that scene objects needn't
 * subscribe to the Stats themselves. Init starts the following and announces the Stats; Listen and
 * Leave attach and detach the same four handlers. Adding, subtracting and removing all run through
 * Tell, which raises the general parameter event and then the particular one.
 */
using ENGINE;

namespace GAME.RPG.PARAMETERS;

/// <summary>Tells the scene what happens to somebody's numbers.</summary>
public sealed class WorldStats : Follower<Stats>
{
    public SceneEvent<Stats> OnStatsInitEvent = new();
    public SceneEvent<Stats> OnStatsChangeEvent = new();
    public SceneEvent<BaseParameter> OnParameterAddEvent = new();
    public SceneEvent<BaseParameter> OnParameterSubtractEvent = new();
    public SceneEvent<BaseParameter> OnParameterRemoveEvent = new();

    /// <summary>Comes before each of the three above.</summary>
    public SceneEvent<BaseParameter> OnParameterChangeEvent = new();

    public Stats? Stats => Followed;

    public void Init(IStats? iStats) => Init(iStats?.Stats);

    /// <summary>
    /// A null is handed to Follow as well, but raises no init event.
    /// </summary>
    public void Init(Stats? stats)
    {
        Follow(stats);
        if (stats is not null)
            OnStatsInitEvent.Invoke(stats);
    }

    /// <summary>
    /// Sends the change event though nothing has changed, for listeners that need the present
    /// numbers again. Does nothing while nobody is followed.
    /// </summary>
    public void UpdateEvents()
    {
        if (Stats is not null)
            OnStatsChangeEvent.Invoke(Stats);
    }

    protected override void Listen(Stats stats)
    {
        stats.OnStatsChangeEvent += OnStatsChangeEvent.Invoke;
        stats.OnParameterAddEvent += OnParameterAdd;
        stats.OnParameterSubtractEvent += OnParameterSubtract;
        stats.OnParameterRemoveEvent += OnParameterRemove;
    }

    /// <summary>
    /// Must mirror Listen: a handler added there and not removed here would go on hearing the
    /// former Stats.
    /// </summary>
    protected override void Leave(Stats stats)
    {
        // Removing works because the delegate is made from the same SceneEvent object as in
        // Listen. Putting another object into the field in between would leave the old one
        // subscribed.
        stats.OnStatsChangeEvent -= OnStatsChangeEvent.Invoke;
        stats.OnParameterAddEvent -= OnParameterAdd;
        stats.OnParameterSubtractEvent -= OnParameterSubtract;
        stats.OnParameterRemoveEvent -= OnParameterRemove;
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
