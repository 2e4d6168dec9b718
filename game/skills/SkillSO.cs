using ENGINE.CONTENT;
using ENGINE.DRAWING;
using GAME.CORE.GRAPHS;
using GAME.RPG.SKILLS.EDITOR;
using GAME.RPG.VISUAL;

namespace GAME.SKILLS;

public enum SkillType { ACTIVE, PASSIVE }

/// <summary>A skill: what it looks like, its numbers, and the graph that is run through in every frame of its use.</summary>
public sealed class SkillSO : FlowGraphSO<SkillNodeSO, SkillSO>
{
    Sprite? _icon;

    /// <summary>Looks that steps can put on.</summary>
    List<VisualObjectSO> _prefabs = [];

    /// <summary>What embodies each use of it.</summary>
    WorldSkill _prefab = null!;
    int _skillPriority;
    SkillSlotSO? _skillSlotSO;
    SkillType _skillType;
    List<GeneratedBaseParameter> _parameters = [];
    List<PropertySO> _propertys = [];

    /// <summary>What its hits do.</summary>
    List<CalculationFormula> _formulas = [];

    [NonSerialized] WorldSkill? _worldSkill;

    public Sprite? Icon => _icon;
    public List<VisualObjectSO> Prefabs => _prefabs;
    public WorldSkill Prefab => _prefab;
    public int SkillPriority => _skillPriority;
    public SkillSlotSO? SkillSlotSO => _skillSlotSO;
    public SkillType SkillType => _skillType;
    public List<GeneratedBaseParameter> Parameters => _parameters;
    public List<PropertySO> Propertys => _propertys;
    public List<CalculationFormula> Formulas => _formulas;

    /// <summary>The use that runs this copy.</summary>
    public WorldSkill? WorldSkill => _worldSkill;

    protected override string Kind => "Skill tree";

    public static SkillSO? Get(string? ID) => GameResources.GetData<SkillSO>(ID);

    /// <summary>Binds a copy to a use. A sub-tree shares the data of the skill that it stands in.</summary>
    public void Init(WorldSkill worldSkill, Structure data, bool isSubTree)
    {
        _worldSkill = worldSkill;
        if (!isSubTree)
            data.Set(StructureKey.PARENT, this);
        Bind(data);
    }

    protected override void InitWithin(SkillSO around) => Init(around.WorldSkill!, around.Data, isSubTree: true);

    /// <summary>Ends the run; the copy can be bound again.</summary>
    public void Uninit() => Dispose();

    public override void Check(Problems problems)
    {
        base.Check(problems);
        var others = Content.All<SkillSO>().SelectMany(skill => skill.nodes).ToArray();
        if (rootNode is null || others.Any(node => node.Within == this))
            return;
        if (_skillType == SkillType.ACTIVE && !Ends(rootNode) && !others.Any(node => node is SkillNode_SKILL_SubSkill { IsRemembered: true } begins && begins.SkillSO == this))
            problems.Add("the skill would never end: give it a step SKILL_End, or make it PASSIVE");
        FindPilingUp(rootNode, problems);
    }

    static bool Ends(SkillNodeSO node) =>
        node is SkillNode_SKILL_End || node.childrens.Exists(Ends) || (node.Within is { rootNode: { } inner } && Ends(inner));

    /// <summary>The whole graph runs in every frame, unless something holds a branch back or ends the skill in it.</summary>
    static void FindPilingUp(SkillNodeSO node, Problems problems)
    {
        if (node.IsRare || (node is not RootNode && Ends(node)))
            return;
        if (node.PilesUp)
            problems.Add($"{node.GetType().Name["SkillNode_".Length..]} would happen in every frame: put COMMON_OneTimeExecute or COMMON_TimeCondition before it");
        foreach (var child in node.childrens)
            FindPilingUp(child, problems);
    }
}
