using ENGINE;

namespace GAME.BEHAVIOUR.TREE;

/// <summary>Runs a unit's behaviour tree on a copy of its own, 60 ticks a second.</summary>
public sealed class BehaviourTree : SceneComponent
{
    bool _isPaused;

    [NonSerialized] BehaviourTreeSO? _tree;

    /// <summary>The running copy, made once and bound again at each life.</summary>
    public BehaviourTreeSO? Tree => _tree;

    public void Init(BehaviourTreeSO? treeSO, Structure data)
    {
        if (treeSO is null)
        {
            Log.Error($"Trying init behaviour tree with null TreeSO reference! {Object.FullPath}", this);
            return;
        }
        _tree ??= treeSO.Clone();
        Bind(data);
    }

    /// <summary>Begins anew with what the blackboard holds.</summary>
    public void Reinit()
    {
        if (_tree is not null)
            Bind(_tree.Data);
    }

    /// <summary>Lets go of all that the tree listens to.</summary>
    public void Uninit() => _tree?.Uninit();

    public void Pause(bool value) => _isPaused = value;

    protected override void OnUpdate() => Time.EachTick(this, static runner => runner.Tick());

    void Tick()
    {
        if (!_isPaused && IsLive)
            _tree?.Update();
    }

    void Bind(Structure data) => _tree?.Init(this, data, isSubTree: false, WhileExists);
}
