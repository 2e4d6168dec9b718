/*
 * Runs small skills in a simulated world and checks how a run starts, shares data, fails, ends and
 * is used again. Each test writes its steps as text for Begin, which makes SKILL out of them and
 * places Me; Use then triggers a spawn event and hands back the WorldSkill that answers it.
 * World.Step and World.Run move time on, and the letters in Said show which steps ran and how
 * often. Bodies of skills are pooled, so several tests use one twice and look for what the first
 * use left behind.
 */
using ENGINE;
using ENGINE.ANIMATION;
using ENGINE.CONTENT;
using GAME.RPG.COMBAT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.SKILLS.EDITOR;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;
using GAME.SKILLS;

namespace TESTS.GAME.SKILLS;

/// <summary>
/// Throws whenever it is executed, so that a skill can fail on purpose. Step lists name it
/// TEST_Fail, without the SkillNode_ of the class.
/// </summary>
public sealed class SkillNode_TEST_Fail : SkillNodeSO
{
    public override string Title => "Fail";
    public override void Execute() => throw new InvalidOperationException("This step fails");
}

public class SkillRunTests : SkillTest
{
    const string A = "DEBUG_Debug from _SAY: {text: a}";

    /// <summary>A step under two others counts for each of them, and for each use.</summary>
    [Fact]
    public void Uses_run_side_by_side_and_a_later_one_begins_afresh()
    {
        // The node called once is written in the first list and only referred to in the second, so
        // it has two parents. Two parents times two uses give "aaaa".
        Begin($"{{one: [COMMON_Empty: , COMMON_OneTimeExecute once: , {A}], two: [COMMON_Empty: , once], numbers: [COMMON_InitResultStats: {{useUnitStats: true}}, COMMON_TimeCondition: {{statsGetter: 0.15}}, SKILL_End: ]}}");
        var first = Use();
        World.Step(0.1f);
        var second = Use();
        var (tree, name) = (first.Tree, first.Tree!.Name);
        Assert.Equal((false, false, "aaaa"), (first == second, first.ResultStats == second.ResultStats, Said));

        // The first use is now 0.2 old, past its 0.15, and so disposed; its object stays active
        // until the next frame.
        World.Step(0.1f);
        Assert.Equal((true, true), (first.IsDisposed, first.Object.IsActive));
        World.Step(0.1f);
        Assert.False(first.Object.IsActive);
        World.Run(0.5f);
        var later = Use();
        Assert.Contains(later, new[] { first, second });
        // The pool may hand out either body. If it gave second, that one is busy now, so the next
        // use must get first, whose tree can then be compared.
        later = later == first ? later : Use();
        Assert.Equal((tree, name), (later.Tree, later.Tree!.Name));
        Assert.Equal(10, later.ResultStats.GetCurrentValue(Asset<BaseParameterSO>("DAMAGE")));
        Assert.Empty(Errors);
    }

    [Fact]
    public void One_that_lies_in_a_scene_waits_for_its_use()
    {
        Begin($"[COMMON_OneTimeExecute: , {A}]");
        var run = SceneObject.Create("Spell").Add<WorldSkill>();
        World.Run(0.2f);
        // Init starts the run within the call, so the letter is there without another frame.
        run.Init(new(Asset<SkillSO>("SKILL")), new());
        Assert.Equal((true, "a"), (run.Object.IsActive, Said));
    }

    /// <summary>So one can still tell it something on its way.</summary>
    [Fact]
    public void Whoever_begins_a_use_shares_its_data()
    {
        Begin($"[POSITION_HasPositon: , {A}]");
        var data = new Structure();
        Use(data);
        Assert.Equal((true, ""), (data.Contain("TARGETS"), Said));
        // The run reads the caller's own Structure and not a copy, so a position set after the
        // start still opens the step that waits for it.
        data.Set("POSITION_1", Vector3.One);
        World.Step(0.1f);
        Assert.Equal("a", Said);
    }

    /// <summary>What stands beside the end still runs, and a skill that it starts gets no body that is still at work.</summary>
    [Fact]
    public void An_end_lets_its_own_step_finish_first()
    {
        // COUNT starts at 3 and each run takes 1 off before it starts SKILL again. The comparison
        // lets 2 and 1 pass and stops at 0, which keeps the skill from starting itself forever:
        // the third run says nothing, the two before it say "aa".
        Begin($$"""
            {
              end: [SKILL_End: {isInstant: true}],
              beside: [COMMON_OneTimeExecute: ,
                COMMON_ParameterCalculation: {statsGetter: UNIT COUNT, statsOperationType: SUBTRACT, valueGetter: 1},
                COMMON_ParameterComparsion: {sourceStatsGetter: UNIT COUNT},
                SKILL_SubSkill: {skillSO: SKILL}, {{A}}]}
            """);
        var run = Use();
        Assert.Equal((true, true, "aa"), (run.IsDisposed, run.Object.IsActive, Said));
        World.Step(0.1f);
        Assert.False(run.Object.IsActive);
        World.Run(0.5f);
        Assert.Equal("aa", Said);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_use_ends_with_its_first_failure()
    {
        // The other branch would end the skill only after 9 seconds, so being inactive after 0.5
        // can come only from the failure.
        Begin("{fails: [TEST_Fail: ], over: [COMMON_TimeCondition: {statsGetter: 9}, SKILL_End: ]}");
        var run = Use();
        World.Run(0.5f);
        Assert.False(run.Object.IsActive);
        Assert.Single(Errors);
    }

    /// <summary>A blow that several skills share hits by the formulas of the one that it stands in.</summary>
    [Fact]
    public void A_skill_within_another_hits_as_that_one_does()
    {
        // HITS has no formulas of its own, as it is not made from _SKILL. The BLOW of SKILL does
        // the work: HEALTH 100 less the user's DAMAGE 10 leaves 90.
        Begin("[COMMON_OneTimeExecute: , TARGETS_FindTargetSphereRaycast: {statsGetter: 9, layers: UNITS}, TARGETS_FilterTargets: {targetFilterType: ONLY_ENEMYS}, COMMON_SubTree: {skillSO: HITS}]",
            "SkillSO HITS: {prefab: SKILL, rootNode: [RESULT_CalculateResult: {statsGetter: UNIT}]}");
        var foe = Put("FOE", new(0, 0, 3));
        Use();
        World.Step(0.1f);
        Assert.Equal(90, Health(foe));
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_moves_in_its_body_begins_anew_with_each_use()
    {
        Begin("[COMMON_TimeCondition: {statsGetter: 0.55}, SKILL_End: ]", """
            Model ICE: {/Spike: {shapes: [Box: {size: 1}]}}
            Clip RISES: {length: 0.5, tracks: {/Spike: {at: {0: 0, 0.5: 0 1 0}}}}
            AnimatorController ICE: {states: {Rises: RISES, Other: RISES}}
            Template FROST from SKILL: {/Ice+: {MeshRenderer: {model: ICE}, Animator: {controller: ICE}}}
            SkillSO FROST from SKILL: {prefab: FROST}
            """);
        var first = Use(skill: "FROST");
        var ice = first.Object.GetBelow<Animator>()!;
        // Leaves the animator in a state other than its first, so a body reused without a reset
        // would show Other instead of Rises at 0.
        ice.Play("Other");
        World.Run(1);
        Assert.Same(first, Use(skill: "FROST"));
        Assert.Equal(("Rises", 0), (ice.CurrentState().Name, ice.CurrentState().Progress));
    }

    [Fact]
    public void A_skill_that_another_starts_keeps_its_numbers_sees_its_targets_and_ends_with_it()
    {
        // The order matters: the child starts while DAMAGE is still 10, and only then does the
        // parent set its own to 77. The child must keep the 10. Of the skills to end, 3 is the
        // child and 1 was never started, which raises no error.
        Begin("""
            {
              all: [
                COMMON_InitResultStats: {useUnitStats: true},
                COMMON_OneTimeExecute: ,
                SKILL_SubSkill: {skillSO: CHILD, rememberSubSkill: true, ID: 3},
                COMMON_ParameterCalculation: {statsGetter: WORLDSKILL_RESULT DAMAGE, statsOperationType: SET, valueGetter: 77}],
              over: [COMMON_TimeCondition: {statsGetter: 0.15}, SKILL_End: {endSubSkills: true, subSkillsId: [1, 3]}]}
            """, "SkillSO CHILD from _SKILL: {rootNode: [COMMON_InitResultStats: {useParentSkillStats: true}]}");
        var parent = Use();
        var child = parent.Tree!.Data.Get<WorldSkill>("SUB_SKILL_3")!;
        var foe = Put("FOE", new(0, 0, 3)).Object.Get<WorldTarget>()!;
        // Added after the child began, yet the child finds the foe under PARENT_TARGETS, because
        // it looks at the parent's list itself.
        parent.Tree.Data.Get<Targets<WorldTarget>>("TARGETS")!.Add(foe);

        Assert.Equal(10, child.ResultStats.GetCurrentValue(Asset<BaseParameterSO>("DAMAGE")));
        Assert.Equal([foe], child.Tree!.Data.Get<Targets<WorldTarget>>("PARENT_TARGETS")!.Items);
        Assert.Empty(child.Tree.Data.Get<Targets<WorldTarget>>("TARGETS")!.Items);
        Assert.Same(Me, child.Source);
        World.Run(0.3f);
        Assert.False(parent.Object.IsActive || child.Object.IsActive);

        // Who has ended is remembered no longer: its body may do something else by now.
        var other = Use(skill: "CHILD");
        Assert.Same(child, other);
        Assert.Null(parent.Tree.Data.Get("SUB_SKILL_3"));
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_skill_that_outlives_its_starter_goes_on_seeing_the_same_targets()
    {
        Begin("[COMMON_OneTimeExecute: , SKILL_SubSkill: {skillSO: CHILD, rememberSubSkill: true, ID: 1}, SKILL_End: {isInstant: true}]",
            "SkillSO CHILD from _SKILL: {rootNode: []}");
        var parent = Use();
        var seen = parent.Tree!.Data.Get<WorldSkill>("SUB_SKILL_1")!.Tree!.Data.Get<Targets<WorldTarget>>("PARENT_TARGETS")!;
        seen.Add(Put("FOE", new(0, 0, 3)).Object.Get<WorldTarget>()!);
        World.Run(0.1f);
        // The starter's body is taken again while the child still holds the list of the earlier
        // use, so a new use may not empty that list.
        Assert.Same(parent, Use());
        Assert.Single(seen.Items);
    }

    [Fact]
    public void Each_target_gets_a_skill_that_knows_its_number_and_what_it_is_told()
    {
        Begin("[COMMON_OneTimeExecute: , TARGETS_TargetFromSource: {targetFromType: PARENT_SKILL}, SKILL_SubSkillByTargets: {skillSO: CHILD, rememberSubSkill: true, customDataID: [TARGETS, COLOR, SIZE]}]",
            "SkillSO CHILD from _SKILL: {rootNode: [TARGETS_TargetFromSource: {targetFromType: PARENT_TARGET}]}");
        var given = new Targets<WorldTarget>();
        given.Add(Put("FOE", new(0, 0, 3)).Object.Get<WorldTarget>()!);
        given.Add(Put("FOE", new(0, 0, 5)).Object.Get<WorldTarget>()!);
        var data = new Structure();
        data.Set("COLOR", 4);
        data.Set("SIZE", 9);
        data.Set("PARENT_TARGETS", given);
        var parent = Use(data);

        for (var i = 0; i < 2; i++)
        {
            var child = parent.Tree!.Data.Get<WorldSkill>($"SUB_SKILL_{i}")!.Tree!.Data;
            // PARENT_ID is the target's place in the list. The values named in customDataID arrive
            // under their own keys, and PARENT_DATA holds that of the last one, SIZE, hence 9.
            Assert.Equal((i, 4, 9, 9), (child.Get<int>("PARENT_ID"), child.Get<int>("COLOR"), child.Get<int>("SIZE"), child.Get<int>("PARENT_DATA")));
            Assert.Same(given.Items[i], child.Get<Targets<WorldTarget>>("TARGETS")!.Current);
        }
        Assert.Empty(Errors);
    }

    /// <summary>Whoever shot it may be dead and their body somebody else's before it arrives.</summary>
    [Fact]
    public void What_was_shot_still_hurts_when_its_source_is_gone()
    {
        // The stats are taken over at the start and the blow falls 0.15 seconds later, when Me is
        // already disposed. _HIT reads the skill's result stats and not the unit, so 10 still
        // comes off 100.
        Begin("""
            [COMMON_InitResultStats: {useUnitStats: true},
              COMMON_TimeCondition: {statsGetter: 0.15},
              TARGETS_FindTargetSphereRaycast: {statsGetter: 5, layers: UNITS},
              TARGETS_FilterTargets: ,
              RESULT_CalculateResult from _HIT: ]
            """, "Template TRAP: {WorldSkillSpawner: {OnInitEvent: WorldSkills.Init}, WorldSkills: }");
        var foe = Put("FOE", new(0, 0, 3));
        Use();
        Me.Dispose();
        World.Run(0.3f);
        Assert.Equal(90, Health(foe));

        var trap = Content.Get<Template>("TRAP")!.Create<WorldSkillSpawner>();
        var stats = new Stats();
        stats.SetCurrent(Asset<BaseParameterSO>("DAMAGE"), 25);
        // The trap has no unit, so its team and its DAMAGE of 25 come from Init: 90 less 25 leaves
        // 65.
        trap.Init(Asset<SkillSO>("SKILL"), Asset<TeamSO>("WE"), stats);
        trap.Spawn();
        trap.Dispose();
        World.Run(0.3f);
        Assert.Equal(65, Health(foe));
        Assert.Empty(Errors);
    }

    /// <summary>Nothing would ever tell it that the flames are out.</summary>
    [Fact]
    public void What_burns_a_thing_ends_with_the_thing()
    {
        // With reverse the condition holds once FIRE is no longer there. The template's events
        // make the chain: adding the buff raises OnBuffDebuffAddEvent, which calls InvokeStart,
        // which starts the buff's skill.
        Begin("{over: [BUFFDEBUFF_HasBuffDebuff: {reverse: true, buffDebuffSO: FIRE}, SKILL_End: ]}", """
            BuffDebuffSO FIRE: {skillSO: SKILL}
            WorldObjectSO CRATE:
            Template CRATE: {WorldObject: {OnInitEvent: [WorldSkills.Init, WorldBuffsDebuffs.Init]}, WorldSkills: , WorldBuffsDebuffs: {OnBuffDebuffAddEvent: WorldBuffDebuffSkillInitializer.InvokeStart}, WorldBuffDebuffSkillInitializer: }
            """);
        var crate = Content.Get<Template>("CRATE")!.Create<WorldObject>();
        crate.Init(Asset<WorldObjectSO>("CRATE"), null, "", false);
        crate.BuffsDebuffs!.Add(Asset<BuffDebuffSO>("FIRE"));
        var fire = Scenes.Find<WorldSkill>()!;
        World.Run(0.5f);
        Assert.False(fire.IsDisposed);
        crate.Object.Destroy();
        World.Run(0.1f);
        Assert.True(fire.IsDisposed);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_holder_has_each_skill_once_and_finds_it_by_its_slot()
    {
        Begin("[]", """
            SkillSlotSO: [HAND, FOOT]
            SkillSO from _SKILL: {CUT: {skillSlotSO: HAND, rootNode: []}, STAB: {skillSlotSO: HAND, rootNode: []}}
            """);
        var (skills, added) = (new Skills(), new List<string>());
        skills.OnSkillAddEvent += skill => added.Add(skill.SOID);
        // The constructor takes the list as it is, with CUT twice and so 4 items, whereas Add
        // refuses what is already held.
        var more = new Skills([Asset<SkillSO>("CUT"), Asset<SkillSO>("CUT"), Asset<SkillSO>("STAB"), Asset<SkillSO>("SKILL")]);

        Assert.Equal((4, true, false), (more.Items.Count, skills.Add(Asset<SkillSO>("CUT")), skills.Add(Asset<SkillSO>("CUT"))));
        Assert.True(skills.Add(more));
        Assert.Equal(["CUT", "STAB", "SKILL"], added);
        // CUT and STAB share HAND, and the one added first wins. A slot without skills gives an
        // empty list, not null.
        Assert.Equal("CUT", skills.GetBySlot(Asset<SkillSlotSO>("HAND"))!.SOID);
        Assert.Equal(2, skills.GetSkillsBySlot(Asset<SkillSlotSO>("HAND")).Count);
        Assert.Empty(skills.GetSkillsBySlot(Asset<SkillSlotSO>("FOOT")));
        skills.UseSkill(skills.Items[0], new());
        skills.Clear();
        Assert.Equal((0, 3), (skills.Items.Count, added.Count));
    }
}
