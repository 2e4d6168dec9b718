using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>What rows of lists and of trees have in common: a thing to show, and somebody who wants to know when it is chosen.</summary>
public abstract class ListNode : UIBase
{
    public SceneEvent<int> OnSortIndexInitEvent = new();

    [NonSerialized] protected object? _data;
    [NonSerialized] protected Action<object?>? _callbackAction;

    /// <summary>Its list has put it out of sight.</summary>
    [field: NonSerialized] internal bool IsHidden { get; set; }

    internal object? Thing => _data;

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
        if (_data is not null)
            OnInit();
    });
}
