/*
 * Decides which children of a composite node are ticked, and when. The Sequencer and the Selector
 * keep an index, tick one child per update and return Running to go on with the next child in a
 * later tick; they differ in whether success or failure moves them on. The Parallel keeps no index
 * and goes through its children anew in each tick. The random and timed ones choose the child by a
 * draw or by a countdown, and hold on to it between ticks.
 */
using ENGINE;
using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>One after the other, each in a frame of its own, until one fails.</summary>
public sealed class BT_Node_Sequencer : CompositeNode, IChecked
{
    bool _resetOnFail;
    ModeType _modeType;

    [NonSerialized] int _current;
    /// <summary>
    /// Tells OnUpdate that Reset was called while the child was being ticked, as a reset node
    /// further down can do. Otherwise that child's success would raise the fresh index from 0 to 1
    /// and skip the first child.
    /// </summary>
    [NonSerialized] bool _isReset;

    public override string Title => $"Sequencer node ({_modeType})";

    public override void OnStart()
    {
        _current = 0;
        Debug("START: ");
    }

    public override BehaviourState OnUpdate()
    {
        // After the last child has succeeded the index equals the count until OnStart or Reset, so
        // it is checked before the list is read.
        if (_modeType == ModeType.DEBUG && _current < childrens.Count)
            GameLog.Log($"BT_Node_Sequencer UPDATE: {childrens[_current].GetType().Name} ({childrens[_current].guid}) - started: {childrens[_current].started}");
        _isReset = false;
        var result = Update(_current);
        if (_isReset)
            return BehaviourState.Running;
        // With three children that succeed at once, the ticks give Running, Running, Success.
        if (result == BehaviourState.Success)
            return ++_current == childrens.Count ? BehaviourState.Success : BehaviourState.Running;
        // Without the flag the index stays at the child that failed until OnStart or Reset.
        if (result == BehaviourState.Failure && _resetOnFail)
            _current = 0;
        return result;
    }

    /// <summary>Goes on with the first one; the one that was running is left as it is.</summary>
    public override void Reset()
    {
        (_current, _isReset) = (0, true);
        Debug("RESET: ");
    }

    public void Check(Problems problems)
    {
        // A single step is over in the one tick that a Success gives, so only longer sequences are
        // reported. Only direct children are looked at.
        if (childrens.Exists(static node => node is BT_Node_Success { child: BT_Node_Sequencer { childrens.Count: > 1 } }))
            problems.Add("a Success goes on after one tick, and of the Sequencer in it only one step would be done: take a Parallel");
    }

    void Debug(string what)
    {
        if (_modeType == ModeType.DEBUG)
            GameLog.Log($"BT_Node_Sequencer {what}{guid}");
    }
}

/// <summary>One after the other, each in a frame of its own, until one succeeds.</summary>
public sealed class BT_Node_Selector : CompositeNode
{
    [NonSerialized] int _current;

    public override string Title => "Selector";
    public override void OnStart() => _current = 0;

    public override BehaviourState OnUpdate()
    {
        var result = Update(_current);
        // Running and Success are passed on and leave the index alone. With two children that both
        // fail, the first tick gives Running and the second Failure.
        return result != BehaviourState.Failure ? result : ++_current >= childrens.Count ? BehaviourState.Failure : BehaviourState.Running;
    }

    public override void Reset()
    {
        base.Reset();
        _current = 0;
    }
}

/// <summary>All in every frame, until one fails or all succeed in the same frame.</summary>
public sealed class BT_Node_Parallel : CompositeNode
{
    /// <summary>Goes on though one fails.</summary>
    bool _noFailure;

    public override string Title => "Parallel";

    public override BehaviourState OnUpdate()
    {
        var succeeded = 0;
        for (var i = 0; i < childrens.Count; i++)
        {
            var result = childrens[i].Update();
            // Leaves at once, so the children after the failed one get no tick in this frame.
            if (result == BehaviourState.Failure && !_noFailure)
                return BehaviourState.Failure;
            if (result == BehaviourState.Success)
                succeeded++;
        }
        // With _noFailure a failed child still isn't counted: two successes out of three give
        // Running. Without children, 0 equals 0 and the node succeeds.
        return succeeded == childrens.Count ? BehaviourState.Success : BehaviourState.Running;
    }
}

/// <summary>One of them at random, until it is over; then perhaps another.</summary>
public sealed class BT_Node_RandomSequencer : CompositeNode, IChecked
{
    bool _useRandomChances;

    /// <summary>A weight for each.</summary>
    int[] _randomChances = [];

    [NonSerialized] int _current;

    public override string Title => "Random sequencer node";

    public override void Init(BehaviourTreeSO parent)
    {
        base.Init(parent);
        // OnUpdate draws only after a child is over, so the first one has to be drawn here.
        _current = RandomIndex();
    }

    public override BehaviourState OnUpdate()
    {
        var result = Update(_current);
        if (result != BehaviourState.Running)
            _current = RandomIndex();
        return result;
    }

    public void Check(Problems problems)
    {
        // The index drawn from the weights is used as the index of a child, so both lists must be
        // equally long.
        if (_useRandomChances && _randomChances.Length != childrens.Count)
            problems.Add($"{childrens.Count} nodes want as many randomChances, not {_randomChances.Length}");
    }

    int RandomIndex() => _useRandomChances ? GameRandom.GetRandomChanceIndex(_randomChances) : GameRandom.GetInt(0, childrens.Count);
}

/// <summary>One after the other by the clock, round and round.</summary>
public sealed class BT_Node_TimedSequencer : CompositeNode
{
    public struct TimeSequencerStruct
    {
        [NodeName] public int childIndex;
        public bool IsRandom;

        /// <summary>In seconds.</summary>
        public float time;
        public float timeMin;
        public float timeMax;
    }

    bool _resetChildState;
    List<TimeSequencerStruct> _timeData = [];

    /// <summary>
    /// _index is the place in _timeData, and _childIndex the child named there, so one child can
    /// have several turns.
    /// </summary>
    [NonSerialized] int _index, _childIndex;
    [NonSerialized] float _currentTime;

    public override string Title => "Timed sequencer node";
    public override void OnStart() => SetTime(0);

    /// <summary>Goes back to the first one.</summary>
    public override void Reset() => SetTime(0);

    public override BehaviourState OnUpdate()
    {
        // Also keeps the remainder below from dividing by zero.
        if (_timeData.Count == 0)
            return BehaviourState.Failure;
        _currentTime -= Time.Delta;
        if (_currentTime <= 1e-5f)
        {
            // Wraps round: with three entries, 2 is followed by 0. The new child is ticked in this
            // same frame, and time overrun by the old entry isn't carried over.
            SetTime((_index + 1) % _timeData.Count);
            if (_resetChildState && _childIndex < childrens.Count)
                childrens[_childIndex].Reset();
        }
        Update(_childIndex);
        return BehaviourState.Running;
    }

    void SetTime(int index)
    {
        if (_timeData.Count == 0)
            return;
        var entry = _timeData[index];
        _index = index;
        _currentTime = entry.IsRandom ? GameRandom.GetFloat(entry.timeMin, entry.timeMax) : entry.time;
        _childIndex = entry.childIndex;
    }
}
