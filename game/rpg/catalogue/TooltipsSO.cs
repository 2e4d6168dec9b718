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

    public void UpdateInfo() => _text_Tooltip.Set(0, _tooltipsSO.GetRandom()?.Text, false);

    protected override void OnCreate() => _text_Tooltip.Set(0, "", false);
}
