using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.GRAPHS;
using GAME.RPG.SKILLS.EDITOR;

namespace GAME.SKILLS;

/// <summary>One use of a skill in the world. It runs the skill's graph in every tick until a step ends it.</summary>
public sealed class WorldSkill : Lent<SkillSO, WorldSkill>
{
    public SceneEvent<Stats> OnStatsInitEvent = new();

    [NonSerialized] SkillSO? _tree, _treeSO;
    [NonSerialized] Skill? _skill;
    [NonSerialized] readonly Stats _resultStats = new();

    /// <summary>Holds what it knows where nobody has given it a bag to keep.</summary>
    [NonSerialized] readonly Structure _ownData = new();
    [NonSerialized] bool _isDisposed = true;

    /// <summary>What moves in its own body begins anew with each use.</summary>
    [NonSerialized] List<Animator> _animators = [];

    /// <summary>Steps of the last tick that move something by themselves. A picture may come between two ticks.</summary>
    [NonSerialized] readonly List<SkillNodeSO> _gliding = [];

    /// <summary>The frame in which it goes back once it has ended. Before its first use it has none: it may lie in a scene.</summary>
    [NonSerialized] int _lastFrame = int.MaxValue;

    /// <summary>Who stands for the source once that is gone.</summary>
    [NonSerialized] ICalculationSource? _user;

    /// <summary>It is used by somebody, and ends when nobody is left of them: a thing leaves no unit behind.</summary>
    [NonSerialized] bool _isSomebodys;

    /// <summary>Whom it has found, kept from use to use unless a sub-skill looks at it too.</summary>
    [NonSerialized] Targets<WorldTarget>? _targets;

    /// <summary>What its blows did, for the next ones to write over. One may set off another before it has been told of.</summary>
    [NonSerialized] readonly Stack<Hits> _hits = [];
    [NonSerialized] bool _isShared;

    /// <summary>Its own copy of the graph, kept from use to use.</summary>
    public SkillSO? Tree => _tree;
    public Skill? Skill => _skill;
    public WorldSkillPoolManager? Pool => (WorldSkillPoolManager?)Lender;

    /// <summary>The numbers that this use works with.</summary>
    public Stats ResultStats => _resultStats;
    public bool IsDisposed => _isDisposed;

    /// <summary>Whoever uses the skill: the body, and once that is gone, its unit. An arrow outlives its archer, and its trap.</summary>
    public new ICalculationSource? Source => _tree?.Data?.Get(StructureKey.SOURCE) as ICalculationSource ?? _user;

    public void Init(Skill? skill, Structure data) => Init(skill, data, null);

    /// <summary>Begins a use. Whoever keeps the data sees in it what the steps find, and can tell them more.</summary>
    public void Init(Skill? skill, Structure data, WorldSkillPoolManager? pool)
    {
        if (skill?.SkillSO is not { } skillSO)
        {
            GameLog.LogError($"Trying init skill tree with null skill reference! {Object.FullPath}", this);
            Object.SetActive(false);
            return;
        }
        Leave(pool, skillSO);
        if (_tree is null || _treeSO != skillSO)
        {
            _tree?.Uninit();
            (_treeSO, _tree) = (skillSO, skillSO.Clone());
            if (_tree is null)
            {
                Return();
                return;
            }
            _tree.Name = $"{skillSO.ID} ({_tree.rootNode!.Number})";
        }
        (_skill, _isDisposed, _isShared) = (skill, false, false);
        foreach (var animator in _animators)
            animator.Reset();
        _gliding.Clear();
        _resultStats.Clear();
        _user = data.Get(StructureKey.SOURCE) switch { WorldUnit body => body.Unit, WorldSkillSpawner trap => trap, _ => null };
        if (!data.Contain(StructureKey.TARGETS))
        {
            (_targets ??= new()).Clear();
            data.Set(StructureKey.TARGETS, _targets);
        }
        if (data != _ownData)
            Share();
        OnStatsInitEvent.Invoke(_resultStats);
        _tree.Init(this, data, isSubTree: false);
        _isSomebodys = Source is not null;
        Execute();
    }

    /// <summary>Gives it a bag of its own with the same in it.</summary>
    internal Structure TakeOver(Structure known)
    {
        _ownData.Clear();
        _ownData.AddFrom(known);
        return _ownData;
    }

    /// <summary>Leaves whom it has found and hit to others, who may outlive this use. Nothing of it is written over.</summary>
    internal void Share()
    {
        (_targets, _isShared) = (null, true);
        _hits.Clear();
    }

    internal Hits TakeHits()
    {
        if (!_hits.TryPop(out var known))
            return new();
        known.Items.Clear();
        return known;
    }

    internal void GiveBack(Hits hits)
    {
        if (!_isShared)
            _hits.Push(hits);
    }

    /// <summary>Lets a step move something also in the frames between this tick and the next.</summary>
    internal void GoOn(SkillNodeSO node) => _gliding.Add(node);

    /// <summary>Ends the use, at once or in the next frame. What its graph is just doing is brought to its end.</summary>
    public void Dispose(bool instant)
    {
        if (_isDisposed)
            return;
        (_isDisposed, _lastFrame) = (true, instant ? Time.Frame : Time.Frame + 1);
        if (instant && !Execution.IsRunning)
            DisposeSkill();
    }

    public void DisposeSkill() => Return();

    public void WaitForFrame(int frameCount, Action? callback) => _ = Wait(frameCount, callback);

    protected override void OnCreate() => _animators = Object.GetAllBelow<Animator>(alsoInactive: true);

    protected override void OnUpdate()
    {
        if (_isSomebodys && Source is null)
            Dispose(instant: true);
        Time.EachTick(this, static run => run.Tick());
        for (var i = 0; i < _gliding.Count && !_isDisposed; i++)
            _gliding[i].Glide();
        if (_isDisposed && Time.Frame >= _lastFrame)
            DisposeSkill();
    }

    protected override void OnReturn()
    {
        _isDisposed = true;
        _tree?.Uninit();
        if (Lender is null)
            Object.SetActive(false);
    }

    /// <summary>Whoever it listens to may go on to the next scene.</summary>
    protected override void OnDestroy() => _tree?.Uninit();

    void Tick()
    {
        if (_isDisposed)
            return;
        _gliding.Clear();
        Execute();
    }

    /// <summary>What fails once fails again, and keeps the step from being reached that would end the use.</summary>
    void Execute()
    {
        if (_tree?.Execute() == false)
            Dispose(instant: true);
    }

    async Work Wait(int frameCount, Action? callback)
    {
        await WhileExists.Frames(frameCount);
        callback?.Invoke();
    }
}
