/*
 * Holds a tree row's place in the hierarchy and whether it is open. TreeView calls Init at each
 * fill, which sets the fields and raises only the scene event that fits the state. A click goes
 * through Open or Close, which also raise OnOpen or OnClose, and there TreeView shows or hides the
 * rows below.
 */
using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>A row of a <see cref="TreeView"/>: a group that opens and closes, or a leaf.</summary>
public abstract class TreeNode : ListNode
{
    public SceneEvent OnHierarchyShowEvent = new();
    public SceneEvent OnHierarchyHideEvent = new();

    [NonSerialized] protected TreeView? _parent;
    /// <summary>
    /// For a row at the top this is TreeView's own root node, which has no place in the container.
    /// </summary>
    [NonSerialized] protected TreeNode? _parentNode;
    /// <summary>
    /// Siblings count up by one and each level adds TreeView's step: with a step of 100, the first
    /// top row is 1, its first child 101 and that one's first child 201.
    /// </summary>
    [NonSerialized] protected int _index, _depth;
    [NonSerialized] protected bool _isOpen, _isGroup;

    public event Action<TreeNode>? OnOpen, OnClose;

    public TreeView? Parent => _parent;
    public TreeNode? ParentNode => _parentNode;
    public int Index => _index;

    /// <summary>0 at the top.</summary>
    public int Depth => _depth;
    public bool IsOpen => _isOpen;
    public bool IsGroup => _isGroup;

    public void Init(TreeView parent, TreeNode? parentNode, object? data, Action<object?>? callbackAction, int index, int depth, bool isOpen, bool isGroup)
    {
        (_parent, _parentNode, _data, _callbackAction) = (parent, parentNode, data, callbackAction);
        (_index, _depth, _isOpen, _isGroup) = (index, depth, isOpen, isGroup);
        (isOpen ? OnHierarchyShowEvent : OnHierarchyHideEvent).Invoke();
    }

    public virtual void Open()
    {
        // Set before OnOpen is raised, because TreeView's handler reads IsOpen to decide whether
        // the children show.
        _isOpen = true;
        OnOpen?.Invoke(this);
        OnHierarchyShowEvent.Invoke();
    }

    public virtual void Close()
    {
        _isOpen = false;
        OnClose?.Invoke(this);
        OnHierarchyHideEvent.Invoke();
    }

    public void OnHierarchyButtonClick()
    {
        if (_isOpen)
            Close();
        else
            Open();
    }
}

/// <summary>A row that is only switched on and off.</summary>
public sealed class EmptyTreeNode : TreeNode
{
    public override void Show() => Object.SetActive(true);
    public override void Hide() => Object.SetActive(false);
    public override void UpdateNode() { }
}
