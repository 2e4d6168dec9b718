/*
 * UpdateInfo draws a random hint and keeps it, so enabling the component again or a localization
 * update shows that same hint rather than a new one.
 */
using ENGINE;

namespace GAME.RPG.TOOLTIPS;

/// <summary>Hints for whoever waits.</summary>
public sealed class TooltipsSO : BaseSO
{
    List<LocalizationTextData> _tooltips = [];

    public List<LocalizationTextData> Tooltips => _tooltips;

    public LocalizationTextData? GetRandom() => _tooltips.Count == 0 ? null : _tooltips[GameRandom.GetInt(0, _tooltips.Count)];
}

/// <summary>Shows one of the hints, another at each question.</summary>
public sealed class TooltipsHandler : SceneComponent
{
    LocalizationText _text_Tooltip = null!;
    TooltipsSO _tooltipsSO = null!;

    /// <summary>
    /// Stays null until UpdateInfo has run, and becomes null when the list is empty; the text is
    /// then set to null.
    /// </summary>
    [NonSerialized] LocalizationTextData? _shown;

    public void UpdateInfo()
    {
        _shown = _tooltipsSO.GetRandom();
        Show();
    }

    protected override void OnEnable()
    {
        Show();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Show());
    }

    void Show() => _text_Tooltip.Set(0, _shown?.Text, false);
}
