/*
 * Turns the calls that TreeView makes on a row into scene events; TreeView also creates one as the
 * root under which it files its top rows.
 */
using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>A row of a tree whose template says by events what it shows.</summary>
public sealed class UI_TREENODE_CommonNodeUI : TreeNode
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

    public override void OnAction()
    {
        // The base acts first, so listeners to the event come after it.
        base.OnAction();
        OnActionEvent.Invoke();
    }

    /// <summary>
    /// Updates all rows of the tree, this one included; does nothing before Init has set the view.
    /// </summary>
    public void OnUpdateAllNodesButtonClick() => _parent?.UpdateNodes();
}
