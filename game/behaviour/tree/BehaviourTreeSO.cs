using ENGINE;
using ENGINE.GRAPHS;
using GAME.CORE.GRAPHS;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>What a unit does by itself: ticked again and again from its root, until that has failed or succeeded.</summary>
public sealed class BehaviourTreeSO : FlowGraphSO<BehaviourNodeSO, BehaviourTreeSO>
{
    [NonSerialized] readonly List<int> _blockNumber = [];
    [NonSerialized] readonly Timer _globalWaitTimer = new();
    [NonSerialized] BehaviourTreeSO _top = null!;
    [NonSerialized] Lifetime? _ticked;
    [NonSerialized] bool _isSubTree;

    /// <summary>The result of the last tick.</summary>
    [field: NonSerialized] public BehaviourState treeState { get; private set; }

    /// <summary>How often the tree has been ticked.</summary>
    [field: NonSerialized] internal int Tick { get; private set; }

    /// <summary>The runner of the whole tree.</summary>
    [field: NonSerialized] public BehaviourTree? worldTree { get; private set; }

    /// <summary>The tree that stands in no other. It holds what all of them share: blocked sectors and the wait.</summary>
    public BehaviourTreeSO Top => _top;

    /// <summary>Whether branches below a waiter are held back. Raised on the top tree alone.</summary>
    [field: NonSerialized] public bool GlobalWait { get; set; }

    /// <summary>The tree was bound anew, or its unit is gone, while a tick was on its way: what is left of that does nothing.</summary>
    internal bool IsInterrupted => _ticked != Life || Life.IsOver;

    protected override string Kind => "Behaviour tree";

    /// <summary>Binds a copy to its runner and blackboard, at each life of the unit. A sub-tree shares both with the tree that it stands in.</summary>
    public void Init(BehaviourTree? worldTree, Structure data, bool isSubTree, Lifetime? runner = null)
    {
        (this.worldTree, _isSubTree) = (worldTree, isSubTree);
        if (!isSubTree)
            data.Set(StructureKey.PARENT, this);
        _top = data.Get(StructureKey.PARENT) as BehaviourTreeSO ?? this;
        _blockNumber.Clear();
        (GlobalWait, treeState) = (false, BehaviourState.Running);
        Bind(data, runner);
        _globalWaitTimer.Init(OnTimeComplete, 0, globalUpdate: false);
    }

    protected override void InitWithin(BehaviourTreeSO around) => Init(around.worldTree, around.Data, isSubTree: true);

    /// <summary>A main tree that has finished stands still until it is bound anew or its root is reset; a sub-tree begins again.</summary>
    public BehaviourState Update()
    {
        Tick++;
        _globalWaitTimer.Tick();
        if (_isSubTree)
            return treeState = rootNode!.Update();
        if (rootNode!.state != BehaviourState.Running)
            return treeState;
        _ticked = Life;
        Execution.Enter(rootNode, this, Life, static node => node.Execute());
        return treeState = rootNode.state;
    }

    /// <summary>Lets go of all that the nodes and their actions listen to. The tree can still be ticked.</summary>
    public void Uninit()
    {
        foreach (var node in nodes)
            node.OnDispose();
    }

    /// <summary>Holds back all branches below a waiter for some seconds of game time.</summary>
    public void Wait(float duration)
    {
        if (_top != this)
        {
            _top.Wait(duration);
            return;
        }
        _globalWaitTimer.SetTime(duration);
        _globalWaitTimer.Start();
        GlobalWait = true;
    }

    public void AddBlockSector(int number)
    {
        if (!HasBlockSector(number))
            _blockNumber.Add(number);
    }

    public void RemoveBlockSector(int number) => _blockNumber.Remove(number);
    public bool HasBlockSector(int number) => _blockNumber.Contains(number);

    void OnTimeComplete()
    {
        _globalWaitTimer.Stop();
        GlobalWait = false;
    }
}
