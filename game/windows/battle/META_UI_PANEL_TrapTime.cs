using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Counts down the time that somebody has in a trap, and shows what is left of it.</summary>
public sealed class META_UI_PANEL_TrapTime : SceneComponent
{
    public SceneEvent OnInitEvent = new();

    /// <summary>There is something to count, or there isn't.</summary>
    public SceneEvent OnShowTrueEvent = new();
    public SceneEvent OnShowFalseEvent = new();
    Bar _bar = null!;

    [NonSerialized] BaseParameter? _baseParameterBase, _baseParameterCurrent;

    public void Init(ICalculationSource? source)
    {
        _baseParameterBase = source?.Stats?.GetBase(BaseParameterType.TRAP_TIME);
        _baseParameterCurrent = source?.Stats?.GetCurrent(BaseParameterType.TRAP_TIME);
        OnInitEvent.Invoke();
        (_baseParameterBase is not null ? OnShowTrueEvent : OnShowFalseEvent).Invoke();
    }

    protected override void OnUpdate()
    {
        if (_baseParameterBase is not { } whole || _baseParameterCurrent is not { } left)
            return;
        _bar.Set(left.Value / whole.Value);
        left.Value -= Time.Delta;
    }
}
