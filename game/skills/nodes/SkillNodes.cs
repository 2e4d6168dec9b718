using ENGINE.GRAPHS;

namespace GAME.RPG.SKILLS.EDITOR;

/// <summary>Ends the use of the skill, and of those that it started and remembers.</summary>
public sealed class SkillNode_SKILL_End : SkillNodeSO
{
    /// <summary>In this frame and not in the next.</summary>
    bool _isInstant;
    bool _endSubSkills;
    List<int> _subSkillsId = [];

    public override string Title => "End";
    public override NodeFlow Flow => NodeFlow.END;

    public override void Execute()
    {
        if (_endSubSkills)
            foreach (var number in _subSkillsId)
                SubSkills.Find(Data, number)?.Dispose(true);
        WorldSkill.Dispose(_isInstant);
    }
}

/// <summary>Starts another skill, and runs its children once that has begun. Reached in every frame, it starts one in every frame.</summary>
public sealed class SkillNode_SKILL_SubSkill : SkillNodeSO
{
    SkillSO _skillSO = null!;

    /// <summary>So that an end can end it too.</summary>
    bool _rememberSubSkill;
    int _ID;

    public override string Title => $"Sub skill {_skillSO?.ID}";
    public override bool PilesUp => true;
    public SkillSO SkillSO => _skillSO;
    public bool IsRemembered => _rememberSubSkill;

    public override void Execute()
    {
        var data = SubSkills.Begin(WorldSkill, Source);
        data.Set(StructureKey.PARENT_TARGETS, Targets);
        GameEventsSystem.Trigger(new EVENT_SpawnWorldSkill(new Skill(_skillSO), data, OnSkillSpawnCallback));
    }

    void OnSkillSpawnCallback(WorldSkill worldSkill)
    {
        if (_rememberSubSkill)
            SubSkills.Remember(Data, _ID, worldSkill);
        ExecuteNext();
    }
}

/// <summary>Starts another skill for each of the targets.</summary>
public sealed class SkillNode_SKILL_SubSkillByTargets : SkillNodeSO
{
    SkillSO _skillSO = null!;

    /// <summary>So that an end can end them too. They are numbered like the targets, from 0.</summary>
    bool _rememberSubSkill;

    /// <summary>Under which name each finds its target.</summary>
    string _targetSaveID = StructureKey.PARENT_TARGET;

    /// <summary>What else they are told of this skill's data.</summary>
    List<string> _customDataID = [];

    public override string Title => "Sub skill by targets";
    public override bool PilesUp => true;

    public override void Execute()
    {
        var targets = Targets.Items.ToArray();
        for (var i = 0; i < targets.Length; i++)
            if (targets[i].IsLive)
                SpawnSkill(i, targets[i]);
        ExecuteNext();
    }

    public void SpawnSkill(int ID, WorldTarget target)
    {
        var data = SubSkills.Begin(WorldSkill, Source);
        data.Set(StructureKey.PARENT_ID, ID);
        data.Set(_targetSaveID, target);
        CustomDataTransfer(data);
        GameEventsSystem.Trigger(new EVENT_SpawnWorldSkill(new Skill(_skillSO), data, OnSkillSpawnCallback));
    }

    /// <summary>Each value goes by its own name too, unless that means something of the new skill's own; the last one is the PARENT_DATA.</summary>
    public void CustomDataTransfer(Structure data)
    {
        foreach (var key in _customDataID)
        {
            if (key != StructureKey.TARGETS && !data.Contain(key))
                data.Set(key, Data.Get(key));
            data.Set(StructureKey.PARENT_DATA, Data.Get(key));
        }
    }

    void OnSkillSpawnCallback(WorldSkill worldSkill)
    {
        if (_rememberSubSkill && worldSkill.Tree is { } tree)
            SubSkills.Remember(Data, tree.Data.Get<int>(StructureKey.PARENT_ID), worldSkill);
    }
}

/// <summary>What a skill tells those that it starts. Who has ended is no longer remembered.</summary>
static class SubSkills
{
    public static Structure Begin(WorldSkill parent, ICalculationSource? source)
    {
        parent.Share();
        var data = new Structure();
        data.Set(StructureKey.SOURCE, source);
        data.Set(StructureKey.PARENT_SKILL, parent);
        data.Set(StructureKey.PARENT_STATS, parent.ResultStats.Copy());
        return data;
    }

    public static WorldSkill? Find(Structure data, int number) => data.Get(string.Format(StructureKey.SUB_SKILL, number)) as WorldSkill;
    public static void Remember(Structure data, int number, WorldSkill worldSkill) => data.Set(string.Format(StructureKey.SUB_SKILL, number), worldSkill);
}
