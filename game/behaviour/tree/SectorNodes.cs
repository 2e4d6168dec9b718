using ENGINE.GRAPHS;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Blocks a sector of the whole tree, or opens it again: a number that one branch sets and others ask for.</summary>
public sealed class BT_Node_BlockSector : ActionNode
{
    public enum BlockSectorType { ADD, REMOVE }

    BlockSectorType _blockSectorType;
    int _blockNumber = 1;

    public override string Title => $"{_blockSectorType} block sector № {_blockNumber}";

    public override BehaviourState OnUpdate()
    {
        if (_blockSectorType == BlockSectorType.ADD)
            _parent.Top.AddBlockSector(_blockNumber);
        else
            _parent.Top.RemoveBlockSector(_blockNumber);
        return BehaviourState.Success;
    }
}

/// <summary>Ticks what stands below it while a sector is blocked, or while it is not.</summary>
public sealed class BT_Node_BlockedSector : DecoratorNode
{
    int _blockNumber = 1;
    bool _reverse;
    ModeType _modeType;

    public override string Title => Sector.TitleOf(_blockNumber, _reverse);

    public override BehaviourState OnUpdate()
    {
        if (!Sector.Holds(_parent, _blockNumber, _reverse, _modeType))
            return BehaviourState.Failure;
        UpdateChild();
        return BehaviourState.Success;
    }
}

/// <summary>Ticks the first of two nodes while a sector is blocked, else the second.</summary>
public sealed class BT_Node_BlockedSectorMultiply : CompositeNode
{
    int _blockNumber = 1;
    bool _reverse;
    ModeType _modeType;

    public override NodeFlow Flow => NodeFlow.YES_NO;
    public override string Title => $"{Sector.TitleOf(_blockNumber, _reverse)} (left<-true|right->false)";

    public override BehaviourState OnUpdate()
    {
        var holds = Sector.Holds(_parent, _blockNumber, _reverse, _modeType);
        Update(holds ? 0 : 1);
        return holds ? BehaviourState.Success : BehaviourState.Failure;
    }
}

/// <summary>What the two nodes that ask for a sector have in common.</summary>
static class Sector
{
    public static string TitleOf(int number, bool reverse) => $"{(reverse ? "Not" : "")} Blocked sector: {number}";

    public static bool Holds(BehaviourTreeSO tree, int number, bool reverse, ModeType modeType)
    {
        var isBlocked = tree.Top.HasBlockSector(number);
        if (modeType == ModeType.DEBUG)
        {
            GameLog.Log($"----------BLOCKED SECTOR {number}-----------");
            GameLog.Log($" result: {isBlocked}");
        }
        return isBlocked != reverse;
    }
}

/// <summary>Holds back every branch of the whole tree that stands below a waiter.</summary>
public sealed class BT_Node_GlobalWait : ActionNode
{
    /// <summary>In seconds of game time.</summary>
    float _duration = 1;

    public override string Title => "Global wait";
    public override void OnStart() => _parent.Wait(_duration);
    public override BehaviourState OnUpdate() => BehaviourState.Success;
}

/// <summary>Fails while there is a global wait, and lets nothing below it go on.</summary>
public sealed class BT_Node_GlobalWaiter : DecoratorNode
{
    public override string Title => "Global waiter";
    public override BehaviourState OnUpdate() => _parent.Top.GlobalWait ? BehaviourState.Failure : UpdateChild();
}
