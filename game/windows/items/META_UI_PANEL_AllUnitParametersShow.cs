using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Everything that a unit has a number of, with what its equipment adds. While it is open it follows both.</summary>
public sealed class META_UI_PANEL_AllUnitParametersShow : Follower<Unit>
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();
    public SceneEvent<Stats> OnStatsEvent = new();

    [NonSerialized] Stats? _stats;

    [NonSerialized] bool _isShowed, _isOutdated;

    public void Init(Unit? unit)
    {
        Follow(unit);
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        _isOutdated = false;
        if (Followed is not { } unit)
            return;
        _stats = unit.Stats.Copy();
        // Whoever takes over what equipment gives has it among the own numbers already.
        if (unit.UnitSO?.EquipmentToUnitParameters is null)
            _stats.Add(unit.Equipment.Stats);
        OnStatsEvent.Invoke(_stats);
    }

    public void ShowHide() => (_isShowed ? OnShowEvent : OnHideEvent).Invoke();

    public void OnShowHideButtonClick()
    {
        _isShowed = !_isShowed;
        ShowHide();
    }

    /// <summary>Once a frame is enough, however many numbers change in a fight.</summary>
    protected override void OnUpdate()
    {
        if (_isOutdated && _isShowed)
            UpdateInfo();
    }

    protected override void Listen(Unit unit)
    {
        unit.Stats.OnStatsChangeEvent += Tell;
        unit.Equipment.OnEquipmentChangeEvent += Tell;
    }

    protected override void Leave(Unit unit)
    {
        unit.Stats.OnStatsChangeEvent -= Tell;
        unit.Equipment.OnEquipmentChangeEvent -= Tell;
    }

    void Tell(Stats stats) => _isOutdated = true;
    void Tell(Equipment equipment) => _isOutdated = true;
}
