/*
 * Steers the flow of a graph: branching by condition or chance, counting passes, jumping,
 * resetting, calculating and waiting. Conditions and sums read their values from the blackboard
 * when the step runs, while the counter and the random choice take up their starting values in
 * Init, which must come before Execute. Branches are picked by their index among the children, so
 * reordering children changes what a step does.
 */
using ENGINE.CONTENT;
using ENGINE.GRAPHS;

namespace GAME.BEHAVIOUR.GAMEFLOW;

public enum MathValueType { FLOAT, INT }

/// <summary>Takes the first branch when the condition holds, else the second.</summary>
public sealed class GB_Node_LOGIC_If : GameBehaviourNodeSO
{
    Logic_IF_Condition _logicIf = new();
    bool _reverse;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => "If (true) (<--), else (-->)";

    public override void Execute()
    {
        // With any other number of children neither branch runs; the error is logged at each pass.
        if (childrens.Count != 2)
            GameLog.LogError("GB_Node_LOGIC_If: There are not eqauls two children!");
        else
            ExecuteChild(_logicIf.CompareParameters(Data) != _reverse ? 0 : 1);
    }
}

/// <summary>Takes the branch of the first condition that holds.</summary>
public sealed class GB_Node_LOGIC_MultipleIF : GameBehaviourNodeSO
{
    public sealed class MultiLogicStruct
    {
        /// <summary>
        /// Index of the child to run, independent of where the condition stands in the list.
        /// </summary>
        [NodeName] public int index;
        public Logic_IF_Condition logic = new();
    }

    List<MultiLogicStruct> _conditions = [];

    public override NodeFlow Flow => NodeFlow.CHOICE;
    public override string Title => "Multiple IF";

    public override void Execute()
    {
        // List order is priority: when the first and third conditions hold, only the first one's
        // branch runs. When none holds, no child runs and the flow ends here.
        foreach (var condition in _conditions)
        {
            if (!condition.logic.CompareParameters(Data))
                continue;
            ExecuteChild(condition.index);
            return;
        }
    }
}

/// <summary>Takes one branch at random, by weight.</summary>
public sealed class GB_Node_LOGIC_Random : GameBehaviourNodeSO, IChecked
{
    /// <summary>One for each branch.</summary>
    List<int> _randomWeights = [];

    /// <summary>
    /// Copy of the weights made in Init, in the array form the draw takes; later changes to
    /// _randomWeights don't reach it.
    /// </summary>
    [NonSerialized] int[] _random = [];

    public override NodeFlow Flow => NodeFlow.CHOICE;
    public override string Title => "Select random";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        _random = [.. _randomWeights];
        // A mismatch is only logged, and the draw still goes over all the weights. With three
        // weights and two children, index 2 can be drawn though there is no such child.
        if (_random.Length != childrens.Count)
            GameLog.LogError($"GB_Node_LOGIC_Random: {parent.Title} - Count of childrens nodes and random weights not equals!");
    }

    public override void Execute()
    {
        if (_random.Length == 0)
            GameLog.Log("GB_Node_LOGIC_Random: No index weight found!");
        else
            ExecuteChild(GameRandom.GetRandomChanceIndex(_random));
    }

    /// <summary>
    /// Finds the same mismatch as Init, but from the authored data, without the graph being bound.
    /// </summary>
    public void Check(Problems problems)
    {
        if (_randomWeights.Count != childrens.Count)
            problems.Add($"{childrens.Count} branches want as many randomWeights, not {_randomWeights.Count}");
    }
}

/// <summary>Lets a number of passes through, then none until it is reset.</summary>
public sealed class GB_Node_LOGIC_Counter : GameBehaviourNodeSO
{
    /// <summary>
    /// Number of passes allowed. With _load on, Init replaces it by the blackboard's number, and
    /// Reset then goes back to that one.
    /// </summary>
    int _count;
    bool _load;
    string _loadID = "LOAD_COUNTER_1";
    bool _save;
    string _saveID = "SAVE_COUNTER_1";
    string _saveMaxID = StructureKey.SAVE_COUNTER_MAX_1;

    /// <summary>
    /// Passes still left, not passes made; it counts down to zero.
    /// </summary>
    [NonSerialized] int _currentCount;

    public override string Title => $"Counter {(_load ? $"load from {_loadID}" : _count)}";

    public override void Init(GameBehaviourSO parent)
    {
        base.Init(parent);
        // The loaded number must be on the blackboard before Init; it isn't read again afterwards.
        if (_load)
            _count = Data.Get<int>(_loadID);
        _currentCount = _count;
        if (_save)
            Data.Set(_saveMaxID, _count);
    }

    public override void Execute()
    {
        if (_currentCount <= 0)
            return;
        _currentCount--;
        // Saves the passes made so far. With _count 3 the first pass leaves 2 and writes 1, the
        // third leaves 0 and writes 3, and a fourth returns above without writing.
        if (_save)
            Data.Set(_saveID, _count - _currentCount);
        ExecuteNext();
    }

    /// <summary>
    /// Leaves the blackboard alone: the number under _saveID stays until the next pass writes 1.
    /// </summary>
    public override void Reset() => _currentCount = _count;
}

/// <summary>Goes on at another node of the runner's graphs.</summary>
public sealed class GB_Node_LOGIC_GoTo : GameBehaviourNodeSO
{
    [NodeName(IsAround = true)] string _nodeGUID = null!;

    public override NodeFlow Flow => NodeFlow.END;
    public override string Title => $"GO TO {_nodeGUID}";

    public override void Execute()
    {
        // The target takes over the flow, as this node never calls ExecuteNext. If it isn't found,
        // the flow ends with a log line.
        if (_parent.FindNode(_nodeGUID) is { } node)
            node.Run();
        else
            GameLog.Log($"GB_Node_LOGIC_GoTo: Cant find node by GUID {_nodeGUID}");
    }
}

/// <summary>Brings a node of its own graph back to its authored state.</summary>
public sealed class GB_Node_LOGIC_ResetNode : GameBehaviourNodeSO
{
    [NodeName] string _nodeID = null!;

    public override string Title => $"Reset node {_nodeID}";

    public override void Execute()
    {
        // Only resets the node and doesn't run it. An unknown ID is passed over silently, and the
        // children run all the same.
        _parent.GetNodeByGUID(_nodeID)?.Reset();
        ExecuteNext();
    }
}

/// <summary>Calculates with two numbers of the blackboard.</summary>
public sealed class GB_Node_LOGIC_MathOperation : WritingNode
{
    MathValueType _mathValueType;
    string _value1SaveID = "PARAMETER_1";
    MathOperationType _mathOperationType;
    string _value2SaveID = "PARAMETER_2";
    string _resultSaveID = "RESULT_PARAMETER";

    public override string Title => $"{_mathOperationType} value 1 {_value1SaveID} and value 2 {_value2SaveID}";

    protected override void Write()
    {
        // Both operands are read as the chosen type, so it should match how they were stored.
        // Value 1 is passed first, which matters where the operation isn't symmetric.
        if (_mathValueType == MathValueType.INT)
            Data.Set(_resultSaveID, MathUtils.MathOperation(_mathOperationType, Data.Get<int>(_value1SaveID), Data.Get<int>(_value2SaveID)));
        else if (_mathValueType == MathValueType.FLOAT)
            Data.Set(_resultSaveID, MathUtils.MathOperation(_mathOperationType, Data.Get<float>(_value1SaveID), Data.Get<float>(_value2SaveID)));
    }
}

/// <summary>Goes on after some seconds of game time, unless its graph has ended by then.</summary>
public sealed class GB_Node_LOGIC_Wait : GameBehaviourNodeSO
{
    float _time;

    public override string Title => $"Wait {_time}";

    /// <summary>
    /// After does the going on; calling ExecuteNext here as well would run the children without the
    /// wait.
    /// </summary>
    public override void Execute() => After(_time);
}
