using ENGINE;
using GAME.DATA;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// Shows a tree as rows one below the other, groups followed by what is in them. When it is filled again, a thing that
/// is still there keeps its row, open or closed.
/// </summary>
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

    /// <summary>What a row is to show, and where the row above it stands in the list; -1 for none.</summary>
    readonly record struct Entry(object? Data, int Above, int Index, int Depth, bool IsGroup);

    public void CreateNodes<T>(DataTree<T> dataTree, Action<object?>? callbackAction)
    {
        var entries = new List<Entry>();
        Gather(dataTree, -1, 1, 0, entries);
        var refill = new Refill<TreeNode>(Rows(), entries.ConvertAll(static entry => entry.Data), (node, i) => node.IsGroup == entries[i].IsGroup);
        ClearNodes(refill);
        var nodes = new List<TreeNode>(entries.Count);
        for (var i = 0; i < entries.Count; i++)
        {
            var (entry, above) = (entries[i], entries[i].Above < 0 ? _top : nodes[entries[i].Above]);
            var node = refill[i] ?? CreateNode(entry.IsGroup);
            node.Object.SiblingIndex = int.MaxValue;
            node.Init(this, above, entry.Data, callbackAction, entry.Index, entry.Depth, refill[i]?.IsOpen ?? _isNodesOpened, entry.IsGroup);
            node.OnInit();
            if (!_childNodes.TryGetValue(above, out var siblings))
                _childNodes[above] = siblings = [];
            siblings.Add(node);
            nodes.Add(node);
        }
        ShowBranch(_top, true, onlyChanges: true);
        Finish(refill, nodes);
    }

    public void ClearNodes()
    {
        ClearNodes(null);
        ShowEmpty(true);
    }

    void ClearNodes(Refill<TreeNode>? refill)
    {
        _childNodes.Clear();
        foreach (var node in Rows())
        {
            if (refill?.Keeps(node) == true)
                continue;
            node.OnOpen -= Node_OnOpen;
            node.OnClose -= Node_OnClose;
            node.OnBeforeDestroy();
            node.Object.Destroy();
        }
    }

    public void UpdateNodes() => Rows().ForEach(static node => node.UpdateNode());
    public void ShowNodes() => All().ForEach(static node => Turn(node, true));
    public void HideNodes() => All().ForEach(static node => Turn(node, false));

    /// <summary>Brings what is below a row in line with whether it is open.</summary>
    public void ShowHideNodes(TreeNode node) => ShowBranch(node, node.IsOpen);

    public void Node_OnOpen(TreeNode node) => ShowHideNodes(node);
    public void Node_OnClose(TreeNode node) => ShowHideNodes(node);

    protected override void OnCreate()
    {
        PutAway(_templateGroupNode);
        PutAway(_templateNode);
    }

    void Gather<T>(DataTree<T> branch, int above, int index, int depth, List<Entry> entries)
    {
        foreach (var child in branch)
        {
            entries.Add(new Entry(child.data, above, index, depth, IsGroup: depth == 0 || child.Count > 0));
            Gather(child, entries.Count - 1, index + _branchIndexDepth, depth + 1, entries);
            index++;
        }
    }

    TreeNode CreateNode(bool isGroup)
    {
        var node = SceneObject.Create(isGroup ? _templateGroupNode : _templateNode, _container);
        node.Object.SetActive(true);
        node.OnOpen += Node_OnOpen;
        node.OnClose += Node_OnClose;
        return node;
    }

    /// <summary>Hides all below a row, or shows it as far as the rows on the way are open.</summary>
    void ShowBranch(TreeNode node, bool isShown, bool onlyChanges = false)
    {
        foreach (var child in BelowOf(node))
        {
            if (!onlyChanges || child.IsHidden == isShown)
                Turn(child, isShown);
            ShowBranch(child, isShown && child.IsOpen, onlyChanges);
        }
    }

    static void Turn(TreeNode node, bool isShown)
    {
        node.IsHidden = !isShown;
        if (isShown)
            node.Show();
        else
            node.Hide();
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
