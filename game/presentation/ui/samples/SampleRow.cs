/*
 * Writes a SampleEntry into those of its elements that are set, and remembers it so that a change
 * of language can write it again.
 */
using System.Globalization;
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>Shows a sample in a row, or wherever else there is room for it.</summary>
public sealed class SampleRow : SceneComponent
{
    LocalizationText? _title;
    LocalizationText? _note;
    Image? _icon;
    LocalizationText? _amount;

    [NonSerialized] SampleEntry? _entry;

    public void Init(object? data)
    {
        // Anything else, null included, leaves the row as it was.
        if (data is not SampleEntry entry)
            return;
        _entry = entry;
        _title?.Set(entry.title.Text, 0, false);
        _note?.Set(entry.note.Text, 0, false);
        // Whole numbers with commas in every language: 1234 becomes "1,234".
        _amount?.Set(entry.amount.ToString("N0", CultureInfo.InvariantCulture), 0, false);
        if (_icon is not null)
            _icon.Sprite = entry.icon;
    }

    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ => Init(_entry));
}
