using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Says how long ago something was, as people do.</summary>
public sealed class AgoText : SceneComponent
{
    LocalizationText _text = null!;
    LocalizationTextData _never = new();
    LocalizationTextData _now = new();

    // {0} is how many.
    LocalizationTextData _minutes = new();
    LocalizationTextData _hours = new();
    LocalizationTextData _days = new();

    [NonSerialized] TimeSpan? _ago;

    public void Show(TimeSpan ago)
    {
        _ago = ago;
        UpdateInfo();
    }

    protected override void OnEnable()
    {
        UpdateInfo();
        GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => UpdateInfo());
    }

    void UpdateInfo()
    {
        var (words, count) = _ago switch
        {
            null => (_never, 0),
            { TotalMinutes: < 1 } => (_now, 0),
            { TotalHours: < 1 } => (_minutes, _ago.Value.TotalMinutes),
            { TotalDays: < 1 } => (_hours, _ago.Value.TotalHours),
            _ => (_days, _ago.Value.TotalDays),
        };
        _text.Set(0, words.Text.Replace("{0}", $"{(int)count}"), false);
    }
}
