/*
 * Makes nodes elsewhere in the tree start over, finding them by guid and calling their Reset. The
 * work is done in OnStart, and OnUpdate only reports success. Targets are looked up at the first
 * start and remembered; Init forgets them, so a tree that is set up again is searched again. Two
 * of the nodes ask the parent's FindNode, while the third walks down from the top tree itself to
 * collect every match.
 */
using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Lets another node begin anew, of this tree or of one within it or around it.</summary>
public sealed class BT_Node_ResetNodeState : ActionNode
{
    [NodeName(IsAround = true)] string _guid = null!;
    ModeType _modeType;

    [NonSerialized] BehaviourNodeSO? _currentNodeSO;

    public override string Title => $"Reset node {_guid}";

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        _currentNodeSO = null;
    }

    public override void OnStart()
    {
        // A miss leaves this null, so the next start searches again and logs the error again.
        _currentNodeSO ??= _parent.FindNode(_guid);
        if (_currentNodeSO is null)
        {
            GameLog.LogError($"{_parent.worldTree?.Object.Name}: BT_Node_ResetNodeState: {_guid} -  cant find node!");
            return;
        }
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Reset node: {_currentNodeSO.GetType().Name} ({_currentNodeSO.guid})");
        _currentNodeSO.Reset();
    }

    public override BehaviourState OnUpdate() => BehaviourState.Success;
}

/// <summary>Lets several other nodes begin anew.</summary>
public sealed class BT_Node_ResetMultiNodeState : ActionNode
{
    [NodeName(IsAround = true)] List<string> _guids = [];
    ModeType _modeType;

    [NonSerialized] readonly List<BehaviourNodeSO> _nodesSO = [];

    public override string Title => "Reset multi nodes";

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        _nodesSO.Clear();
    }

    public override void OnStart()
    {
        // Searched only while the list is empty. If one of three guids is found, the other two are
        // passed over without a message and not looked for again until Init.
        if (_nodesSO.Count == 0)
            foreach (var guid in _guids)
                if (_parent.FindNode(guid) is { } node)
                    _nodesSO.Add(node);
        foreach (var node in _nodesSO)
        {
            if (_modeType == ModeType.DEBUG)
                GameLog.Log($"Reset node: {node.GetType().Name} ({node.guid})");
            node.Reset();
        }
    }

    public override BehaviourState OnUpdate() => BehaviourState.Success;
}

/// <summary>Lets all nodes of a name begin anew: those of one tree that stands in several places are called the same.</summary>
public sealed class BT_Node_ResetAllSameNodes : ActionNode
{
    [NodeName(IsAround = true)] string _guid = null!;
    ModeType _modeType;

    [NonSerialized] List<BehaviourNodeSO>? _currentNodesSO;

    public override string Title => $"Reset all same nodes {_guid}";

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        _currentNodesSO = null;
    }

    public override void OnStart()
    {
        // The list is stored even if nothing is found, so unlike a null it stops further searches
        // until Init, though the error is logged at each start.
        if (_currentNodesSO is null)
            Find(_parent.Top, _currentNodesSO = []);
        if (_currentNodesSO.Count == 0)
            GameLog.LogError($"{_parent.worldTree?.Object.Name}: BT_Node_ResetNodeState: {_guid} -  cant find node!");
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"Reset all same  node: {_currentNodesSO.Count})");
        foreach (var node in _currentNodesSO)
            node.Reset();
    }

    public override BehaviourState OnUpdate() => BehaviourState.Success;

    /// <summary>
    /// Goes depth first through the tree and the trees held within its nodes. A sub tree that
    /// stands in three places gives three matches for one guid. The recursion ends only if no tree
    /// holds itself.
    /// </summary>
    void Find(BehaviourTreeSO tree, List<BehaviourNodeSO> found)
    {
        foreach (var node in tree.nodes)
        {
            if (node.guid == _guid)
                found.Add(node);
            if (node.Within is { } within)
                Find(within, found);
        }
    }
}
