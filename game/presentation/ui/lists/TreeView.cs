using ENGINE;
using GAME.DATA;

namespace GAME.PRESENTATION.UI;

/// <summary>Shows a tree as rows one below the other, groups followed by what is in them.</summary>
public sealed class TreeView : ListView
{
    /// <summary>For rows at the top and for those that have others below them.</summary>
    TreeNode _templateGroupNode = null!;
    TreeNode _templateNode = null!;
    bool _isNodesOpened = true;

    /// <summary>From the number of a row to that of its first child.</summary>
    int _branchIndexDepth = 100;

    /// <summary>The rows directly below each row, in their order; those at the top lie below none.</summary>
    [NonSerialized] readonly Dictionary<TreeNode, List<TreeNode>> _childNodes = [];
    [NonSerialized] readonly TreeNode _top = new UI_TREENODE_CommonNodeUI();

    public void CreateNodes<T>(DataTree<T> dataTree, Action<object?>? callbackAction)
    {
        ClearNodes();
        CreateBranch(_top, 1, 0, dataTree, callbackAction);
        if (!_isNodesOpened)
            foreach (var node in BelowOf(_top))
                ShowBranch(node, false);
        Finish();
    }

    public void ClearNodes()
    {
        _childNodes.Clear();
        foreach (var node in Rows())
        {
            node.OnOpen -= Node_OnOpen;
            node.OnClose -= Node_OnClose;
            node.OnBeforeDestroy();
            node.Object.Destroy();
        }
    }

    public void UpdateNodes() => Rows().ForEach(static node => node.UpdateNode());
    public void ShowNodes() => All().ForEach(static node => node.Show());
    public void HideNodes() => All().ForEach(static node => node.Hide());

    /// <summary>Brings what is below a row in line with whether it is open.</summary>
    public void ShowHideNodes(TreeNode node) => ShowBranch(node, node.IsOpen);

    public void Node_OnOpen(TreeNode node) => ShowHideNodes(node);
    public void Node_OnClose(TreeNode node) => ShowHideNodes(node);

    protected override void OnCreate()
    {
        PutAway(_templateGroupNode);
        PutAway(_templateNode);
    }

    void CreateBranch<T>(TreeNode parentNode, int index, int depth, DataTree<T> branch, Action<object?>? callbackAction)
    {
        foreach (var child in branch)
        {
            var node = CreateNode(parentNode, index, depth, child, callbackAction, isGroup: depth == 0 || child.Count > 0);
            CreateBranch(node, index + _branchIndexDepth, depth + 1, child, callbackAction);
            index++;
        }
    }

    TreeNode CreateNode<T>(TreeNode parentNode, int index, int depth, DataTree<T> branch, Action<object?>? callbackAction, bool isGroup)
    {
        var node = SceneObject.Create(isGroup ? _templateGroupNode : _templateNode, _container);
        node.Object.SetActive(true);
        node.Init(this, parentNode, branch.data, callbackAction, index, depth, _isNodesOpened, isGroup);
        node.OnInit();
        node.OnOpen += Node_OnOpen;
        node.OnClose += Node_OnClose;
        if (!_childNodes.TryGetValue(parentNode, out var siblings))
            _childNodes[parentNode] = siblings = [];
        siblings.Add(node);
        return node;
    }

    /// <summary>Hides all below a row, or shows it as far as the rows on the way are open.</summary>
    void ShowBranch(TreeNode node, bool isShown)
    {
        foreach (var child in BelowOf(node))
        {
            if (isShown)
                child.Show();
            else
                child.Hide();
            ShowBranch(child, isShown && child.IsOpen);
        }
    }

    List<TreeNode> BelowOf(TreeNode node) => _childNodes.GetValueOrDefault(node) ?? [];
    List<TreeNode> All() => [.. _childNodes.Values.SelectMany(static nodes => nodes)];

    List<TreeNode> Rows()
    {
        var rows = new List<TreeNode>();
        foreach (var child in _container.Children)
            if (child != _headerNode && child.Get<TreeNode>() is { } node && node != _templateGroupNode && node != _templateNode)
                rows.Add(node);
        return rows;
    }
}
