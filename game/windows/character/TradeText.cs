using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Says what somebody does for a living, and what they are known for in it.</summary>
public sealed class TradeText : SceneComponent
{
    GeneratedProfessionSO _professions = null!;
    LocalizationText _text = null!;

    protected override void OnEnable()
    {
        Show();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Show());
    }

    void Show() => _text.Set(0, string.Join(", ", _professions.Data.Select(static data => data.professionSO)
        .SelectMany(static trade => trade.Perks.Select(static perk => perk.Title).Prepend(trade.Title))), false);
}
