/*
 * Ties a list row to its view, thing, callback and number in one call, which ScrollView makes
 * before OnInit each time it fills the row.
 */
namespace GAME.PRESENTATION.UI;

/// <summary>A row of a <see cref="ScrollView"/>.</summary>
public abstract class ScrollNode : ListNode
{
    [NonSerialized] protected int _sortIndex;
    [NonSerialized] protected ScrollView? _parent;

    public int SortIndex => _sortIndex;
    public ScrollView? Parent => _parent;

    public void Init(ScrollView parent, object? data, Action<object?>? callbackAction, int sortIndex)
    {
        (_parent, _data, _callbackAction, _sortIndex) = (parent, data, callbackAction, sortIndex);
        // Raised after the fields are set, so listeners can already read them.
        OnSortIndexInitEvent.Invoke(sortIndex);
    }
}
