/*
 * Draws health and energy as a bar and a text each, for the unit whose Stats were last passed to
 * Init. Listen and Leave tie the panel to that object's change event, and UpdateInfo reads the
 * values afresh.
 */
using ENGINE;

namespace GAME.WINDOWS;

/// <summary>How much health and energy a unit has left.</summary>
public sealed class META_UI_PANEL_PlayerStatusBar : FollowingPanel<Stats>
{
    public SceneEvent OnInitEvent = new();
    Bar? _bar_HP;
    Bar? _bar_Energy;
    LocalizationText? _text_HP;
    LocalizationText? _text_Energy;

    public void Init(Unit? unit)
    {
        Follow(unit?.Stats);
        OnInitEvent.Invoke();
    }

    public override void UpdateInfo()
    {
        if (Shown is not { } stats)
            return;
        Show(stats, BaseParameterType.HEALTH, _bar_HP, _text_HP);
        Show(stats, BaseParameterType.ENERGY, _bar_Energy, _text_Energy);
    }

    protected override void Listen(Stats shown) => shown.OnStatsChangeEvent += Tell;
    protected override void Leave(Stats shown) => shown.OnStatsChangeEvent -= Tell;

    static void Show(Stats stats, BaseParameterType type, Bar? bar, LocalizationText? text)
    {
        var (left, most) = (stats.GetCurrentResultValue(type), stats.GetBaseResultValue(type));
        // A maximum of 0 gives an empty bar and avoids dividing by zero. With 30 left of 120 the
        // bar gets 0.25 and the text reads "30/120".
        bar?.Set(most == 0 ? 0 : left / most);
        text?.Set(0, $"{MathF.Round(left)}/{MathF.Round(most)}", false);
    }
}
