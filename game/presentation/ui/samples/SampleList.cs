using ENGINE;
using GAME.DATA;

namespace GAME.PRESENTATION.UI;

/// <summary>Fills the list or the tree of a window with samples.</summary>
public sealed class SampleList : SceneComponent
{
    /// <summary>The player has chosen one.</summary>
    public SceneEvent<object?> OnSelectedEvent = new();
    ScrollView? _scrollView;
    TreeView? _treeView;
    List<SampleEntry> _entries = [];

    public void Init()
    {
        _scrollView?.CreateNodes(_entries, OnSelectedEvent.Invoke);
        _treeView?.CreateNodes(Branch(new DataTree<SampleEntry>(), _entries), OnSelectedEvent.Invoke);
    }

    /// <summary>Adds all to what the list shows already.</summary>
    public void Append() => _entries.ForEach(entry => _scrollView?.CreateNode(entry, OnSelectedEvent.Invoke));

    public void SelectFirst() => OnSelectedEvent.Invoke(_entries[0].entries.Count > 0 ? _entries[0].entries[0] : _entries[0]);

    static DataTree<SampleEntry> Branch(DataTree<SampleEntry> tree, List<SampleEntry> entries)
    {
        foreach (var entry in entries)
            Branch(tree.Add(entry), entry.entries);
        return tree;
    }
}
