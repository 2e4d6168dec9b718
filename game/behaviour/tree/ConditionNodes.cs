using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Asks an action in every frame, and ticks what stands below it when that succeeds.</summary>
public sealed class BT_Node_ActionCondition : DecoratorNode, IActionNode
{
    /// <summary>The result is that of the node below, and not that of the action.</summary>
    bool _useChildState;
    BehaviourActionSO _actionSO = null!;

    [NonSerialized] BehaviourActionSO? _action;
    [NonSerialized] BehaviourState _childState;

    public override string Title => _actionSO?.Title ?? "Action condition node";
    public BehaviourActionSO? ActionSO => _actionSO;

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        _action = Bound(CopyOf(_actionSO));
    }

    public override void Uninit()
    {
        base.Uninit();
        _action?.Uninit();
    }

    public override void OnStart()
    {
        // While the action takes its time, the end of an earlier run would end this one before it has begun.
        _childState = BehaviourState.Running;
        _action?.OnStart();
    }

    public override void OnStop() => _action?.OnStop();

    public override BehaviourState OnUpdate()
    {
        var result = _action?.OnUpdate() ?? BehaviourState.Failure;
        if (result == BehaviourState.Success)
            _childState = UpdateChild();
        else if (result == BehaviourState.Failure)
            _childState = BehaviourState.Failure;
        return _useChildState ? _childState : result;
    }
}

/// <summary>
/// Asks an action in every frame: the first of the two nodes below is ticked when it succeeds, the second when it fails.
/// While it takes its time, the one that was ticked last goes on.
/// </summary>
[Wraps("actionSO")]
public sealed class BT_Node_ActionConditionMultiply : CompositeNode, IActionNode
{
    /// <summary>The one that takes its turn begins anew.</summary>
    bool _resetChildState;

    /// <summary>The result is that of the node below, and not that of the action.</summary>
    bool _useChildState;
    BehaviourActionSO _actionSO = null!;

    [NonSerialized] BehaviourActionSO? _action;
    [NonSerialized] int _currentIndex, _prevIndex;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => _actionSO is null ? "Action condition node multiply" : $"{_actionSO.Title} multiply (( <- left) - true, (right -> ) - false)";
    public BehaviourActionSO? ActionSO => _actionSO;

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        (_currentIndex, _prevIndex) = (0, 0);
        _action = Bound(CopyOf(_actionSO));
    }

    public override void Uninit()
    {
        base.Uninit();
        _action?.Uninit();
    }

    public override void OnStart() => _action?.OnStart();
    public override void OnStop() => _action?.OnStop();

    public override BehaviourState OnUpdate()
    {
        var result = _action?.OnUpdate() ?? BehaviourState.Failure;
        if (result != BehaviourState.Running)
            _currentIndex = result == BehaviourState.Success ? 0 : 1;
        if (_resetChildState && _currentIndex != _prevIndex && _currentIndex < childrens.Count)
            childrens[_currentIndex].Reset();
        _prevIndex = _currentIndex;
        var childState = Update(_currentIndex);
        return _useChildState ? childState : result;
    }
}
