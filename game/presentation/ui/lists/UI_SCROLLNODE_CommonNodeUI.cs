/*
 * Turns the calls that ScrollView makes on a row into scene events, and sends an action to the
 * row's callback as well.
 */
using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>A row whose template says by events what it shows.</summary>
public sealed class UI_SCROLLNODE_CommonNodeUI : ScrollNode
{
    public SceneEvent<object?> OnInitEvent = new();
    public SceneEvent OnBeforeDestroyEvent = new();
    public SceneEvent OnShowEvent = new();
    public SceneEvent OnHideEvent = new();
    public SceneEvent OnUpdateEvent = new();
    public SceneEvent OnActionEvent = new();

    public override void OnInit() => OnInitEvent.Invoke(_data);
    public override void OnBeforeDestroy() => OnBeforeDestroyEvent.Invoke();
    public override void Show() => OnShowEvent.Invoke();
    public override void Hide() => OnHideEvent.Invoke();
    public override void UpdateNode() => OnUpdateEvent.Invoke();
    public override void OnAction() => OnAction(_data);

    /// <summary>
    /// Takes any data, not only the row's own. The callback runs before the event, which is raised
    /// even without a callback.
    /// </summary>
    public void OnAction(object? data)
    {
        _callbackAction?.Invoke(data);
        OnActionEvent.Invoke();
    }

    /// <summary>
    /// Updates all rows of the list, this one included; does nothing before Init has set the view.
    /// </summary>
    public void UpdateAllNodes() => _parent?.UpdateNodes();
}
