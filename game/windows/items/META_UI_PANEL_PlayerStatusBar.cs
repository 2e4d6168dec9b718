using ENGINE;

namespace GAME.WINDOWS;

/// <summary>How much health and energy a unit has left.</summary>
public sealed class META_UI_PANEL_PlayerStatusBar : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    Bar? _bar_HP;
    Bar? _bar_Energy;
    LocalizationText? _text_HP;
    LocalizationText? _text_Energy;

    [NonSerialized] Unit? _unit;

    public void Init(Unit? unit)
    {
        Leave();
        _unit = unit;
        Listen();
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_unit is null)
            return;
        Show(BaseParameterType.HEALTH, _bar_HP, _text_HP);
        Show(BaseParameterType.ENERGY, _bar_Energy, _text_Energy);
    }

    protected override void OnEnable() => Listen();
    protected override void OnDisable() => Leave();

    void Show(BaseParameterType type, Bar? bar, LocalizationText? text)
    {
        var (left, most) = (_unit!.Stats.GetCurrentResultValue(type), _unit.Stats.GetBaseResultValue(type));
        bar?.Set(most == 0 ? 0 : left / most);
        text?.Set(0, $"{MathF.Round(left)}/{MathF.Round(most)}", false);
    }

    void Listen()
    {
        Leave();
        if (_unit is not null)
            _unit.Stats.OnStatsChangeEvent += Tell;
    }

    void Leave()
    {
        if (_unit is not null)
            _unit.Stats.OnStatsChangeEvent -= Tell;
    }

    void Tell(Stats stats) => UpdateInfo();
}
