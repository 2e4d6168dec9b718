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

    public void ResetScrollViewContentPosition()
    {
        if (Object.Get<ScrollArea>()?.Content is { } content)
            content.Rect.AnchoredPosition = Vector2.Zero;
    }

    /// <summary>All rows stand in the container.</summary>
    protected void Finish()
    {
        if (_headerNodeIsLast && _headerNode is not null)
            _headerNode.SiblingIndex = int.MaxValue;
        ResetScrollViewContentPosition();
        OnNodesCreatedEvent.Invoke();
    }

    /// <summary>A template that lies in the scene is no row.</summary>
    protected static void PutAway(ListNode template)
    {
        if (template.Object.IsInScene)
            template.Object.SetActive(false);
    }
}
