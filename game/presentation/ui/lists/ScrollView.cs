using ENGINE;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// Makes a row for each thing of a list. The rows are the children of the container, numbered from 1; before them
/// may stand a header and the rows' template. When the list is filled again, a thing that is still there keeps its row.
/// </summary>
public sealed class ScrollView : ListView
{
    /// <summary>What becomes of rows whose thing is gone. All but the first keep them for other things.</summary>
    public enum ClearNodesType { DESTROY, HIDE, INACTIVE, NOTHING }

    public SceneEvent OnNodesUpdatedEvent = new();
    public SceneEvent OnNodesClearedEvent = new();

    /// <summary>A part of the container, or a template by itself.</summary>
    ScrollNode? _templateNode;
    ClearNodesType _clearNodesType;

    [NonSerialized] bool _forceClearNode;

    public List<ScrollNode> Nodes => GetNodes();

    /// <summary>Where the first row stands among the children.</summary>
    int First => _container.Children is [var first, ..] && IsFixed(first) ? 1 : 0;

    public void CreateNodes(List<object?> data) => CreateNodes(data, null);
    public void CreateNodes(List<object?> data, Action<object?>? callbackAction) => CreateNodes<object?>(data, callbackAction);
    public void CreateNodes(ScrollViewData data) => CreateNodes(data.Data, null);

    public void CreateNodes<T>(List<T> data, Action<object?>? callbackAction)
    {
        var things = data.ConvertAll(static thing => (object?)thing);
        var refill = new Refill<ScrollNode>(GetNodes().FindAll(static node => !node.IsHidden), things);
        ClearNodes(refill);
        var rows = new List<ScrollNode>(things.Count);
        var idle = new Queue<ScrollNode>(GetNodes().Where(node => !refill.Keeps(node)));
        for (var i = 0; i < things.Count; i++)
            if ((refill[i] ?? (idle.TryDequeue(out var other) ? other : CreateNode())) is { } node)
            {
                Fill(node, things[i], First + i, i + 1, callbackAction, isOther: refill[i] is null);
                rows.Add(node);
            }
        Finish(refill, rows);
    }

    /// <summary>Adds a row after the last one that is shown.</summary>
    public void CreateNode<T>(T data, Action<object?>? callbackAction)
    {
        if (GetOrCreateInactiveNode() is not { } node)
            return;
        var last = GetNodes().FindLast(other => other != node && other.Object.ActiveSelf);
        // Taking the row out moves those behind it up.
        var place = last is null ? First : last.Object.SiblingIndex + (node.Object.SiblingIndex < last.Object.SiblingIndex ? 0 : 1);
        Fill(node, data, place, (last?.SortIndex ?? 0) + 1, callbackAction);
        ShowEmpty(false);
    }

    /// <summary>Fills the row of a number, counted from 1.</summary>
    public void CreateNode<T>(T data, int index, Action<object?>? callbackAction)
    {
        if (GetOrCreateNode(index) is { } node)
            Fill(node, data, First + index - 1, index, callbackAction);
    }

    public void ClearNodes()
    {
        ClearNodes(null);
        ShowEmpty(true);
    }

    void ClearNodes(Refill<ScrollNode>? refill)
    {
        foreach (var child in _container.Children)
            if (child == _headerNode)
                continue;
            else if (child.Get<ScrollNode>() is not { } node)
                child.Destroy();
            else if (node == _templateNode)
                child.SetActive(false);
            else if (refill?.Keeps(node) != true)
                Clear(node);
        OnNodesClearedEvent.Invoke();
    }

    /// <summary>Destroys the rows, whatever usually becomes of them.</summary>
    public void ForceClearNodes()
    {
        _forceClearNode = true;
        ClearNodes();
        _forceClearNode = false;
    }

    public void UpdateNodes()
    {
        foreach (var node in GetNodes())
            node.UpdateNode();
        OnNodesUpdatedEvent.Invoke();
    }

    public void ShowNodes() => GetNodes().ForEach(static node => node.Show());
    public void HideNodes() => GetNodes().ForEach(static node => node.Hide());

    public List<ScrollNode> GetNodes()
    {
        var nodes = new List<ScrollNode>(_container.Children.Count);
        foreach (var child in _container.Children)
            if (RowOf(child) is { } node)
                nodes.Add(node);
        return nodes;
    }

    public void SortNodesBySortIndex()
    {
        var place = First;
        foreach (var node in GetNodes().OrderBy(static node => node.SortIndex))
            node.Object.SiblingIndex = place++;
    }

    protected override void OnCreate()
    {
        if (_templateNode is null)
            Log.Info($"ScrollView {Object.Name} has no node template", this);
        else
            PutAway(_templateNode);
    }

    void Clear(ScrollNode node)
    {
        node.OnBeforeDestroy();
        node.IsHidden = _clearNodesType != ClearNodesType.NOTHING;
        if (_forceClearNode || _clearNodesType == ClearNodesType.DESTROY)
            node.Object.Destroy();
        else if (_clearNodesType == ClearNodesType.HIDE)
            node.Hide();
        else if (_clearNodesType == ClearNodesType.INACTIVE)
            node.Object.SetActive(false);
    }

    ScrollNode? GetOrCreateNode(int index)
    {
        var place = First + index - 1;
        var known = _clearNodesType != ClearNodesType.DESTROY && place < _container.Children.Count ? RowOf(_container.Children[place]) : null;
        return known ?? CreateNode();
    }

    ScrollNode? GetOrCreateInactiveNode() => GetNodes().Find(static node => !node.Object.ActiveSelf) ?? CreateNode();

    ScrollNode? CreateNode() => _templateNode is null ? null : SceneObject.Create(_templateNode, _container);

    void Fill(ScrollNode node, object? data, int place, int index, Action<object?>? callbackAction, bool isOther = true)
    {
        var isHidden = _clearNodesType == ClearNodesType.HIDE && node.IsHidden;
        if (node.Object.SiblingIndex != place)
            node.Object.SiblingIndex = place;
        if (isOther && node.Parent is not null)
            LetGo(node.Object);
        node.Object.SetActive(true);
        node.IsHidden = false;
        node.Init(this, data, callbackAction, index);
        node.OnInit();
        if (isHidden)
            node.Show();
    }

    /// <summary>Whoever has pressed, dragged or pointed at the row didn't mean the thing that it gets now.</summary>
    static void LetGo(SceneObject row)
    {
        row.SetActive(false);
        row.EndUse();
    }

    bool IsFixed(SceneObject child) => child == _headerNode || child == _templateNode?.Object;
    ScrollNode? RowOf(SceneObject child) => IsFixed(child) ? null : child.Get<ScrollNode>();
}
