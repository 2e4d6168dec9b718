using ENGINE.CONTENT;
using ENGINE.GRAPHS;
using GAME.CORE.GRAPHS;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>A step of a skill. The whole graph is run through in every frame, so a step that is to act once stands below one that lets it.</summary>
[Family("SkillNode_")]
public abstract class SkillNodeSO : FlowNode<SkillNodeSO, SkillSO>
{
    [NonSerialized] Targets<WorldTarget>? _targets;

    protected WorldSkill WorldSkill => _parent.WorldSkill!;

    /// <summary>Whoever uses the skill: the body, and once that is gone, its unit.</summary>
    protected ICalculationSource? Source => WorldSkill.Source;
    protected Targets<WorldTarget> Targets => _targets!;

    /// <summary>The current target as somebody who has numbers.</summary>
    protected ICalculationSource? TargetSource => Targets.Current?.Object.Get<ICalculationSource>();

    /// <summary>What it does would pile up if it happened in every frame.</summary>
    public virtual bool PilesUp => false;

    /// <summary>What stands below it doesn't run in every frame.</summary>
    public virtual bool IsRare => false;

    public override void Init(SkillSO parent)
    {
        base.Init(parent);
        _targets = Data.Get<Targets<WorldTarget>>(StructureKey.TARGETS);
    }

    /// <summary>Takes a movement further that the step has begun by <see cref="WorldSkill.GoOn"/>, with each frame until the next tick.</summary>
    public virtual void Glide() { }

    /// <summary>A number of whoever uses the skill, or of the skill itself.</summary>
    protected float Value(StatsGetter getter) => getter.GetValue(Source, WorldSkill);

    /// <summary>The same for times, ways and speeds: a worn-out thing keeps those.</summary>
    protected float Measure(StatsGetter getter) => Measure(getter, Source);

    protected float Measure(StatsGetter getter, ICalculationSource? source) =>
        source is WorldUnit body ? getter.GetValue(body, WorldSkill) : getter.GetValue(source, WorldSkill);
}

/// <summary>Where a skill begins.</summary>
[Root]
public sealed class RootNode : SkillNodeSO
{
    public override string Title => "ROOT NODE";
    public override void Execute() => ExecuteNext();
}

/// <summary>Writes to the log. Nothing follows it.</summary>
public sealed class SkillNode_DEBUG_Debug : SkillNodeSO
{
    string _text = "";

    public override string Title => "Debug node";
    public override NodeFlow Flow => NodeFlow.PASSED_OVER;
    public override void Execute() => GameLog.Log(_text);
}
