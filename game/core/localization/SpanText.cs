/*
 * Turns a time span into words with a count and sets them as argument 0 of a LocalizationText.
 * Show stores the span with the moment it came; UpdateInfo works out the words from both, again at
 * enabling, at language updates and, for a span that runs out, every five real seconds.
 */
using System.Globalization;
using ENGINE;

namespace GAME.CORE.LOCALIZATION;

/// <summary>Says how long ago something was, or how long it goes on, as people do.</summary>
public sealed class SpanText : SceneComponent
{
    const float Pause = 5;

    LocalizationText _text = null!;
    LocalizationTextData _never = new();
    LocalizationTextData _now = new();

    // {0} is how many.
    LocalizationTextData _minutes = new();
    LocalizationTextData _hours = new();
    LocalizationTextData _days = new();

    /// <summary>It runs out while one looks.</summary>
    bool _runsOut;

    [NonSerialized] TimeSpan? _span;
    [NonSerialized] DateTime _since;

    public void Show(TimeSpan span)
    {
        (_span, _since) = (span, Time.LocalNow);
        UpdateInfo();
    }

    protected override void OnEnable()
    {
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
        if (_runsOut)
            _ = RunOut();
    }

    async Work RunOut()
    {
        while (true)
        {
            await WhileActive.RealSeconds(Pause);
            UpdateInfo();
        }
    }

    void UpdateInfo()
    {
        // A null span stays null through the subtraction, so until the first Show the words are
        // those of _never.
        var span = _runsOut ? _span - (Time.LocalNow - _since) : _span;
        // The first match wins: 90 minutes pass the first two limits and give _hours with 1.5,
        // shown as 2 by the rounding of N0. Anything under a minute, also below zero, is _now.
        var (words, count) = span switch
        {
            null => (_never, 0),
            { TotalMinutes: < 1 } => (_now, 0),
            { TotalHours: < 1 } => (_minutes, span.Value.TotalMinutes),
            { TotalDays: < 1 } => (_hours, span.Value.TotalHours),
            _ => (_days, span.Value.TotalDays),
        };
        _text.Set(0, words.Text.Replace("{0}", count.ToString("N0", CultureInfo.InvariantCulture)), false);
    }
}
