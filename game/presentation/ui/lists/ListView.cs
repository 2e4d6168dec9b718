using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>What lists and trees have in common: rows in a container, perhaps with a header among them.</summary>
public abstract class ListView : SceneComponent
{
    public SceneEvent OnNodesCreatedEvent = new();

    protected SceneObject _container = null!;
    protected SceneObject? _headerNode;
    bool _headerNodeIsLast;

    /// <summary>Shown instead of rows while there are none: it may say so, and take what is dropped on the list.</summary>
    SceneObject? _emptyNode;

    public void ResetScrollViewContentPosition() => Object.Get<ScrollArea>()?.Rewind();

    /// <summary>All rows stand in the container. Who was reading goes on where they were, unless there is something else to read.</summary>
    private protected void Finish<TNode>(Refill<TNode> refill, IReadOnlyList<TNode> rows) where TNode : ListNode
    {
        if (_headerNodeIsLast && _headerNode is not null)
            _headerNode.SiblingIndex = int.MaxValue;
        if (refill.ShowsOther)
            ResetScrollViewContentPosition();
        ShowEmpty(rows.Count == 0);
        refill.Finish(rows, _emptyNode);
        OnNodesCreatedEvent.Invoke();
    }

    protected void ShowEmpty(bool isEmpty) => _emptyNode?.SetActive(isEmpty);

    /// <summary>A template that lies in the scene is no row.</summary>
    protected static void PutAway(ListNode template)
    {
        if (template.Object.IsInScene)
            template.Object.SetActive(false);
    }
}
