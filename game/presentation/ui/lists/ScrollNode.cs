using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>A row of a <see cref="ScrollView"/>.</summary>
public abstract class ScrollNode : UIBase
{
    public SceneEvent<int> OnSortIndexInitEvent = new();

    [NonSerialized] protected int _sortIndex;
    [NonSerialized] protected ScrollView? _parent;
    [NonSerialized] protected object? _data;
    [NonSerialized] protected Action<object?>? _callbackAction;

    public int SortIndex => _sortIndex;
    public ScrollView? Parent => _parent;

    public void Init(ScrollView parent, object? data, Action<object?>? callbackAction, int sortIndex)
    {
        (_parent, _data, _callbackAction, _sortIndex) = (parent, data, callbackAction, sortIndex);
        OnSortIndexInitEvent.Invoke(sortIndex);
    }

    public T? GetData<T>() => _data is T data ? data : default;

    /// <summary>The row has its data and can show it.</summary>
    public virtual void OnInit() { }
    public virtual void OnBeforeDestroy() { }
    public abstract void UpdateNode();

    /// <summary>The player has chosen the row.</summary>
    public virtual void OnAction() => _callbackAction?.Invoke(_data);

    /// <summary>Another language changes what a row has taken from its data.</summary>
    protected override void OnEnable() => GameEventsSystem.Listen<EVENT_LocalizationUpdate>(WhileActive, _ =>
    {
        if (_parent is not null)
            OnInit();
    });
}
