using ENGINE;
using ENGINE.CONTENT;

namespace GAME.BEHAVIOUR.GAMEFLOW;

/// <summary>Runs a game-flow graph in the scene, on a copy and a blackboard of its own.</summary>
public sealed class GameBehaviourTree : SelfStarter
{
    public SceneEvent<GameBehaviourTree> OnInitEvent = new();

    /// <summary>For the scene to wire; a graph has no end of its own that would raise it.</summary>
    public SceneEvent<GameBehaviourSO> OnEndEvent = new();

    GameBehaviourSO? _tree;

    [NonSerialized] bool _holdsClone;

    public GameBehaviourSO? Tree => _tree;

    /// <summary>The blackboard of the running graph.</summary>
    public Structure? Data => _holdsClone ? _tree?.Data : null;

    protected override void Begin() => Init();

    /// <summary>After this the runner waits for a new `Init`; it doesn't bind its graph again by itself.</summary>
    protected override void OnDisable() => Dispose();

    public void Init() => Init(_tree);

    public void Init(GameBehaviourSO? gameBehaviourSO)
    {
        Dispose();
        if (gameBehaviourSO is null)
        {
            Log.Error($"Trying init game behaviour tree with null TreeSO reference! {Object.FullPath}", this);
            return;
        }
        Object.Name = $"GameBehaviuor_({gameBehaviourSO.ID})";
        var data = new Structure();
        data.Set(StructureKey.GAMEBEHAVIOUR_TREE, this);
        _tree = gameBehaviourSO.Clone();
        _holdsClone = _tree is not null;
        _tree?.Init(data, isSubTree: false, WhileExists);
        OnInitEvent.Invoke(this);
        GameLog.Log($"GameBehaviourTree: Init {gameBehaviourSO.ID}");
    }

    public void Dispose()
    {
        if (_holdsClone)
            _tree?.Dispose();
    }

    /// <summary>Runs the graph from its root; may be called again.</summary>
    public void StartScene()
    {
        if (_holdsClone)
            _tree?.Execute();
    }
}

/// <summary>Creates a runner for each graph that it is given.</summary>
public sealed class GameBehaviourTreeHandler : SceneComponent
{
    SceneObject? _parentContainer;
    Template? _prefab;

    [NonSerialized] readonly List<GameBehaviourTree> _runners = [];

    public void Invoke(GameBehaviourSO gameBehaviourSO)
    {
        if (_prefab?.Create(_parentContainer ?? Object).Get<GameBehaviourTree>() is { } runner)
        {
            _runners.Add(runner);
            runner.Init(gameBehaviourSO);
        }
        else
            Log.Error("GameBehaviourTreeHandler: the template has no GameBehaviourTree!", this);
    }

    /// <summary>Ends them all.</summary>
    public void Clear()
    {
        foreach (var runner in _runners)
            runner.Object.Destroy();
        _runners.Clear();
    }
}
