using System.Globalization;
using ENGINE;

namespace GAME.CORE.LOCALIZATION;

/// <summary>Says how long ago something was, or how long it goes on, as people do.</summary>
public sealed class SpanText : SceneComponent
{
    LocalizationText _text = null!;
    LocalizationTextData _never = new();
    LocalizationTextData _now = new();

    // {0} is how many.
    LocalizationTextData _minutes = new();
    LocalizationTextData _hours = new();
    LocalizationTextData _days = new();

    [NonSerialized] TimeSpan? _span;

    public void Show(TimeSpan span)
    {
        _span = span;
        UpdateInfo();
    }

    protected override void OnEnable()
    {
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }

    void UpdateInfo()
    {
        var (words, count) = _span switch
        {
            null => (_never, 0),
            { TotalMinutes: < 1 } => (_now, 0),
            { TotalHours: < 1 } => (_minutes, _span.Value.TotalMinutes),
            { TotalDays: < 1 } => (_hours, _span.Value.TotalHours),
            _ => (_days, _span.Value.TotalDays),
        };
        _text.Set(0, words.Text.Replace("{0}", count.ToString("N0", CultureInfo.InvariantCulture)), false);
    }
}
