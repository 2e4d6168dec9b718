using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.PRESENTATION.UI;

/// <summary>A thing to fill lists and trees with where no real ones are at hand.</summary>
[Row("title")]
public sealed class SampleEntry
{
    public LocalizationTextData title = new();
    public LocalizationTextData note = new();
    public Sprite? icon;
    public float amount;
    public List<SampleEntry> entries = [];
}
