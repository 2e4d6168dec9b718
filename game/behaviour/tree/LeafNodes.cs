/*
 * Gives a behaviour tree its leaves, which do the work at the end of a branch: run an action,
 * wait, write to the log, raise an event or run another tree. Each answers a tick through
 * OnUpdate, and what that answer depends on is prepared earlier, in Init, OnStart or Reset. The
 * action and sub tree nodes hand the tick on to an inner object and pass back its state; where
 * there is none, they fail. The wait is timed by the game clock, and the other leaves succeed in
 * the same tick.
 */
using ENGINE;
using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Does an action. Content writes the action in its place.</summary>
[Wraps("actionSO")]
public sealed class BT_Node_Action : ActionNode, IActionNode
{
    BehaviourActionSO? _actionSO;

    /// <summary>
    /// Made at the first Init and kept by later ones, so an ActionSO that is set after that doesn't
    /// change what runs.
    /// </summary>
    [NonSerialized] BehaviourActionSO? _action;

    public override string Title => _actionSO?.Title ?? "Action node";
    public BehaviourActionSO? ActionSO { get => _actionSO; set => _actionSO = value; }

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        if (_actionSO is null)
            GameLog.LogError($"{parent.Name} - {guid} - null SO!");
        _action = Bound(_action ?? CopyOf(_actionSO));
    }

    public override void Uninit() => _action?.Uninit();

    public override void Reset()
    {
        base.Reset();
        _action?.Reset();
    }

    public override void OnStart() => _action?.OnStart();
    public override void OnStop() => _action?.OnStop();
    public override BehaviourState OnUpdate() => _action?.OnUpdate() ?? BehaviourState.Failure;
}

public enum WaitType { DEFAULT, RANDOM }

/// <summary>Succeeds after some seconds of game time.</summary>
public sealed class BT_Node_Wait : ActionNode
{
    WaitType _waitType;
    float _duration = 1;

    /// <summary>For RANDOM, which draws anew each time.</summary>
    float _durationMax = 5;

    [NonSerialized] double _startTime;
    [NonSerialized] float _currentDuration;

    public override string Title => $"Wait node {_duration} {(_waitType == WaitType.RANDOM ? $"-{_durationMax}" : "")}";
    public override void OnStart() => InitTimer();

    /// <summary>Counts from now on.</summary>
    public override void Reset() => InitTimer();

    /// <summary>
    /// The 1e-5 makes up for rounding in the clock: with a duration of 1, an elapsed 0.999995
    /// counts as over, while 0.9999 is still running.
    /// </summary>
    public override BehaviourState OnUpdate() => Time.Now - _startTime >= _currentDuration - 1e-5 ? BehaviourState.Success : BehaviourState.Running;

    void InitTimer()
    {
        _currentDuration = _waitType == WaitType.RANDOM ? GameRandom.GetFloat(_duration, _durationMax) : _duration;
        _startTime = Time.Now;
        // Reset comes here without calling the base method, so the state has to be set by hand.
        state = BehaviourState.Running;
    }
}

/// <summary>Succeeds without doing anything.</summary>
public sealed class BT_Node_Empty : ActionNode
{
    public override string Title => "Empty node";
    public override BehaviourState OnUpdate() => BehaviourState.Success;
}

/// <summary>Says a line in the log: in each tick, or at the beginning and the end of each life.</summary>
public sealed class BT_Node_DebugLog : ActionNode
{
    bool _showOnInit;
    /// <summary>
    /// The lines for DEBUG go through GameLog and depend on its mode, while the message goes
    /// straight to Log and is written whatever that mode is.
    /// </summary>
    ModeType _modeType;
    string message = "";

    public override string Title => $"Debug node {_modeType}";

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        if (_showOnInit)
            Log.Info($"DEBUG INIT: {message}");
    }

    public override void Uninit()
    {
        base.Uninit();
        if (_showOnInit)
            Log.Info($"DEBUG DISPOSE: {message}");
    }

    public override void OnStart()
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log("DEBUG: OnStart");
    }

    public override BehaviourState OnUpdate()
    {
        if (!_showOnInit)
            Log.Info($"DEBUG UPDATE: {message}");
        if (_modeType == ModeType.DEBUG)
            GameLog.Log("DEBUG: OnUpdate");
        return BehaviourState.Success;
    }
}

/// <summary>Raises an event that content listens to.</summary>
public sealed class BT_Node_EventInvoke : ActionNode
{
    GameEventSO? _gameEventSO;

    public override string Title => _gameEventSO is null ? "Event invoke" : $"Event: {_gameEventSO.ID}";

    public override BehaviourState OnUpdate()
    {
        // An event that isn't set is passed over, and the node still succeeds.
        _gameEventSO?.Invoke();
        return BehaviourState.Success;
    }
}

/// <summary>Runs another tree here, on the same blackboard. Once that has finished, it begins again with the next tick.</summary>
public sealed class BT_Node_SubTree : ActionNode
{
    BehaviourTreeSO? _treeSO;
    bool _resetRootNodeState;

    public override string Title => $"Sub tree {_treeSO?.Name}";
    protected override BehaviourTreeSO? Embedded => _treeSO;
    public BehaviourTreeSO? Tree => Within;

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        if (_treeSO is null)
            Log.Error("Trying init behaviour tree node with null TreeSO reference!", parent);
    }

    public override void OnStart()
    {
        // Without the flag nothing is reset here, and the nodes of the inner tree keep the state
        // they were left in.
        if (_resetRootNodeState)
            Inner?.rootNode?.Reset();
    }

    public override BehaviourState OnUpdate() => Inner?.Update() ?? BehaviourState.Failure;
}
