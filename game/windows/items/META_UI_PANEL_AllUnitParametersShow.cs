using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Everything that a unit has a number of, with what its equipment adds.</summary>
public sealed class META_UI_PANEL_AllUnitParametersShow : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();
    public SceneEvent<Stats> OnStatsEvent = new();

    [NonSerialized] Stats? _stats;
    [NonSerialized] Unit? _unit;
    [NonSerialized] bool _isShowed;

    public void Init(Unit? unit)
    {
        _unit = unit;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_unit is null)
            return;
        _stats = _unit.Stats.Copy();
        // Whoever takes over what equipment gives has it among the own numbers already.
        if (_unit.UnitSO?.EquipmentToUnitParameters is null)
            _stats.Add(_unit.Equipment.Stats);
        OnStatsEvent.Invoke(_stats);
    }

    public void ShowHide() => (_isShowed ? OnShowEvent : OnHideEvent).Invoke();

    public void OnShowHideButtonClick()
    {
        _isShowed = !_isShowed;
        ShowHide();
    }
}
