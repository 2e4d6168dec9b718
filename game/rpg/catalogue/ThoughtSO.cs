using ENGINE.CONTENT;

namespace GAME.RPG.UNIT_THOUGHT_SYSTEM;

/// <summary>One thing that somebody thinks.</summary>
[Row("text")]
public sealed class ThoughtData
{
    /// <summary>Content may give one; each thought still comes up as often as the next.</summary>
    public float chance = 1;
    LocalizationTextData _text = new();

    public string Text => _text.Text;
}

/// <summary>What goes through somebody's head.</summary>
public sealed class ThoughtSO : BaseSO
{
    List<ThoughtData> _items = [];

    public string GetThought() => _items.Count == 0 ? "" : _items[GameRandom.GetInt(0, _items.Count)].Text;
}
