using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Says whether the player has the energy to walk on. It looks again whenever they eat.</summary>
public sealed class META_UI_NoEnergyWindow : Follower<Unit>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnEnergyTrueEvent = new();
    public SceneEvent OnEnergyFalseEvent = new();

    [NonSerialized] float _energyPerMeter;

    public void Init()
    {
        Follow(Units.Instance.CurrentUnit);
        if (Levels.Instance.Current is not { } level)
            return;
        _energyPerMeter = level.Stats.GetBaseValue(BaseParameterType.ENERGY_PER_METERS);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo() => (Followed?.Stats.GetCurrentValue(BaseParameterType.ENERGY) > _energyPerMeter ? OnEnergyTrueEvent : OnEnergyFalseEvent).Invoke();

    /// <summary>What is eaten is gone before it has helped.</summary>
    protected override void Listen(Unit unit)
    {
        unit.Storage.OnStorageUpdate += UpdateInfo;
        unit.Stats.OnStatsChangeEvent += Tell;
    }

    protected override void Leave(Unit unit)
    {
        unit.Storage.OnStorageUpdate -= UpdateInfo;
        unit.Stats.OnStatsChangeEvent -= Tell;
    }

    void Tell(Stats stats) => UpdateInfo();
}
