using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>Fills the slots of a bag with samples, and moves them about.</summary>
public sealed class SampleBag : SceneComponent
{
    ScrollView _scrollView = null!;
    int _slots = 24;
    List<SampleEntry> _entries = [];

    [NonSerialized] readonly List<SampleEntry?> _content = [];

    public void Init()
    {
        if (_content.Count == 0)
            _content.AddRange(_entries);
        while (_content.Count < _slots)
            _content.Add(null);
        _scrollView.CreateNodes(_content, null);
    }

    /// <summary>Brings a thing into a slot, and what was there to where it came from.</summary>
    public void Put(SampleEntry entry, int slot)
    {
        var from = _content.IndexOf(entry);
        (_content[from], _content[slot]) = (_content[slot], entry);
        Init();
    }
}
