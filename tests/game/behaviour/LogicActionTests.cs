/*
 * Checks single actions of a unit's behaviour tree: timing, changes of numbers, tests, skills,
 * signals and death. Begin sets up a unit, Me, whose tree has the given steps, and the steps are
 * carried out only when End, Frames or World.Run lets time pass. Between the two a test can
 * therefore register the unit, attach listeners or raise events. Results are read from the state
 * of the tree, from the letters said, or from the unit's own numbers and storage.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.BEHAVIOUR.GAMEFLOW;
using GAME.BEHAVIOUR.TREE;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.RPG.QUEST;
using GAME.RPG.TARGETS;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

public class LogicActionTests : ActionTest
{
    /// <summary>Asked in every frame of a tenth of a second without a new beginning, an action says a letter when it succeeds.</summary>
    [Theory]
    [InlineData("TimeDuration: {timeConditionType: SINGLE_TIME, duration: 9}", "a||")]
    [InlineData("TimeDuration: {timeConditionType: SINGLE_TIME, duration: 0.25, startIsReady: false}", "||a||")]
    [InlineData("TimeDuration: {timeConditionType: REPEAT_TIME, duration: 0.2, startIsReady: false, repeatCount: 3}", "||a|a|a||")]
    [InlineData("TimeDuration: {timeConditionType: REPEAT_TIME, duration: 0.2, startIsReady: false, repeatCount: 1, resetConditionOnStart: true}", "||a||||a|")]
    [InlineData("TimeDuration: {timeConditionType: REPEAT_ALWAYS, isRandom: true, minDuration: 0.1, maxDuration: 0.1, startIsReady: false}", "|a|a|a")]
    [InlineData("TimeDuration: {timeConditionType: WHILE_DO, duration: 0.2, startIsReady: false}", "a|a|a||")]
    [InlineData("TimeDuration: {timeConditionType: DO_AFTER, duration: 0.2, startIsReady: false}", "||a|a")]
    [InlineData("DoCountFromParameter: {counterGetter: UNIT COUNT}", "a|a||a|a|")]
    [InlineData("WaitFromParameter: {statsGetter: 9}", "a|a")]
    [InlineData("WaitFromParameter: {statsGetter: 9, useMin: true, minValue: 0.2}", "||a|a")]
    [InlineData("WaitFromParameter: {valueType: MULTI, multiStatsGetter: [0.1, UNIT COUNT], startIsReady: false, useMax: true, maxValue: 0.1}", "|a|a")]
    public void Time_and_counts_run_out(string action, string said)
    {
        // The child gives its own state to the condition, and the tree repeats, so the action is
        // asked again in the next frame and shows for how long it succeeds.
        Begin($"Repeat: [{{ActionCondition: {{actionSO: {{COMMON_{action}}}, useChildState: true}}, it: [TEST_Say: {{says: a, gives: r}}]}}]");
        // Bars stand between frames, so there is one frame more than there are bars: "||a||" is
        // five frames with the letter in the third.
        Assert.Equal(said, BehaviourTreeTests.Frames(said.Count(letter => letter == '|') + 1));
    }

    /// <summary>Of 100 points of health 90 are left; experience is worth a level at 10 and at 20.</summary>
    [Theory]
    [InlineData("STATS_RestoreParameter: {parameterStatsGetter: UNIT HEALTH, parameterMaxStatsGetter: UNIT HEALTH BASE, paremeterRestoreValueGetter: 4}", "HEALTH", 94)]
    [InlineData("STATS_RestoreParameter: {parameterStatsGetter: UNIT HEALTH, parameterMaxStatsGetter: UNIT HEALTH BASE, paremeterRestoreValueGetter: 25}", "HEALTH", 100)]
    [InlineData("STATS_RestoreParameter: {parameterStatsGetter: UNIT HEALTH, parameterMaxStatsGetter: UNIT HEALTH BASE, paremeterRestoreValueGetter: 10, restoreByPercent: true, percentRestoreStatsGetter: 50}", "HEALTH", 95)]
    [InlineData("PLAYER_SetParameterValue: {recieverStatsGetter: UNIT HEALTH, value: 5}", "HEALTH", 95)]
    [InlineData("PLAYER_SetParameterValue: {recieverStatsGetter: UNIT HEALTH, setValueType: FROM_SOURCE_PARAMETER, sourceStatsGetter: UNIT COUNT, statsOperationType: SET}", "HEALTH", 3)]
    [InlineData("PLAYER_SetParameterValue: {recieverStatsGetter: UNIT HEALTH, setValueType: FROM_SOURCE_PARAMETER, sourceStatsGetter: UNIT DURABILITY, statsOperationType: SET}", "HEALTH", 90)]
    [InlineData("PLAYER_AddExpirience: {expPointGetter: 6}", "EXPIRIENCE", 6)]
    [InlineData("PLAYER_AddExpirience: {expPointGetter: 6, expAdditionGetter: [UNIT COUNT, 1]}", "LEVEL", 1)]
    [InlineData("PLAYER_AddExpirience: {expPointGetter: 6, mathOperationType: DIVIDE, sourceType: TARGET, expAdditionGetter: UNIT COUNT}", "EXPIRIENCE", 6)]
    [InlineData("PLAYER_AddExpirience: {expPointGetter: 6, mathOperationType: PERCENT, expAdditionGetter: 50}", "EXPIRIENCE", 3)]
    [InlineData("PLAYER_AddExpirience: {expPointGetter: 6, addExpirienceType: TO_TARGET}", "EXPIRIENCE", 0)]
    [InlineData("PLAYER_AddExpirience: {expPointGetter: 6, addExpirienceType: TO_CURRENT_UNIT}", "EXPIRIENCE", 6)]
    public void Numbers_change_as_the_step_says(string step, string parameter, float left)
    {
        // The 10 taken off first leave room to see a restoration. Adding 25 to 90 stops at the
        // maximum of 100, and 50 percent of 10 gives 5, hence 95. COUNT is 3, so experience of 6
        // with 3 and 1 added makes 10, which is the first level. Where a target is asked for there
        // is none: the 6 stays undivided, and experience meant for the target does not reach the
        // unit.
        Begin($"PLAYER_SetParameterValue: {{recieverStatsGetter: UNIT HEALTH, statsOperationType: SUBTRACT, value: 10}}, {step}");
        Me.Unit!.Register(Me.Unit.ID);
        // The case TO_CURRENT_UNIT looks here for its receiver, so this has to be set before End
        // runs the steps.
        Units.Instance.CurrentUnit = Me.Unit;
        Assert.Equal(BehaviourState.Success, End());
        Assert.Equal(left, Left(parameter));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// COUNT is 3, and BETWEEN 2 and 3 holds, so the upper end belongs to the range. Saving the
    /// states does not bring WET back after it is removed; loading them does. A setting that was
    /// not stored makes the comparison fail.
    /// </summary>
    [Theory]
    [InlineData("COMMON_ParameterComparsion: {statsGetter: UNIT COUNT, comparsionType: BETWEEN, statsGetterComparer: 2, statsGetterComparerMax: 3}", true)]
    [InlineData("COMMON_ParameterComparsion: {statsGetter: UNIT COUNT, comparsionType: MORE, statsGetterComparer: 2, reverseResult: true}", false)]
    [InlineData("COMMON_ValueFromStatsToData: {saveID: DURATION_1, statsGetter: UNIT COUNT}, COMMON_WaitFromParameter: {valueType: SAVED, startIsReady: false}", null)]
    [InlineData("STATES_AddRemoveObjectState: {objectStateSO: WET}, STATES_HasObjectState: {objectStateSO: WET}", true)]
    [InlineData("STATES_AddRemoveObjectState: {objectStateSO: WET}, STATES_SaveLoadStatesToParameter: , STATES_AddRemoveObjectState: {addRemoveType: REMOVE, objectStateSO: WET}, STATES_HasObjectState: {objectStateSO: WET}", false)]
    [InlineData("STATES_AddRemoveObjectState: {objectStateSO: WET}, STATES_SaveLoadStatesToParameter: , STATES_AddRemoveObjectState: {addRemoveType: REMOVE, objectStateSO: WET}, STATES_SaveLoadStatesToParameter: {saveLoadType: LOAD}, STATES_HasObjectState: {objectStateSO: WET}", true)]
    [InlineData("SETTINGS_SettingValueCompare: {primitiveValueType: INT, comparsionType: EQUAL, intValue: 1}", true)]
    [InlineData("SETTINGS_SettingValueCompare: {settingID: NAME, primitiveValueType: STRING, stringlValue: Bo}", true)]
    [InlineData("SETTINGS_SettingValueCompare: {settingID: NONE, primitiveValueType: STRING, stringlValue: Bo}", false)]
    [InlineData("PLAYER_IsPlayerMoving: {reverse: true}", true)]
    public void A_test_has_its_result(string steps, bool? holds)
    {
        // The first of the SETTINGS cases names no setting and is compared with this number.
        PlayerData.Settings.SetValue("CURRENT_WEAPON_TYPE", 1);
        PlayerData.Settings.SetValue("NAME", "Bo");
        Begin(steps, "ObjectStateSO: [WET]");
        // A null stands for a step that has not finished: the wait takes its 3 seconds from COUNT
        // by way of DURATION_1, and the test stops after 2.5.
        Assert.Equal(holds switch { true => BehaviourState.Success, false => BehaviourState.Failure, _ => BehaviourState.Running }, End(2.5f));
    }

    /// <summary>
    /// The unit itself knows SLASH, in the slot HAND; KICK, in FOOT, comes with the boots it wears.
    /// So KICK is found when the equipment is asked, and not among the unit's own skills. A skill
    /// that is not found says nothing, but the step still succeeds and logs no error.
    /// </summary>
    [Theory]
    [InlineData("skillSlotSO: HAND", "a")]
    [InlineData("skillSlotSO: FOOT", "")]
    [InlineData("useSkillType: SKILL, skillSO: KICK", "")]
    [InlineData("useSkillType: SKILL, skillSO: SLASH", "a")]
    [InlineData("useSkillFromType: EQUIPMENT, useSkillType: SKILL, skillSO: KICK", "b")]
    [InlineData("useSkillFromType: EQUIPMENT_SLOT, equipmentSlotSO: FEET, skillSlotSO: FOOT", "b")]
    [InlineData("useSkillFromType: EQUIPMENT_SLOT, equipmentSlotSO: FEET, skillSlotSO: HAND", "")]
    public void A_skill_is_used_on_the_current_target_wherever_it_comes_from(string skill, string said)
    {
        // The targets are sought first because SLASH checks for a current target before it says
        // its letter. The last argument is added to the unit's own settings, which is why it
        // starts with a comma.
        Begin($"TARGETS_FindTargetsByTeam: {{targetType: CACHE}}, SKILLS_UseSkill: {{{skill}}}", """
            SkillSlotSO: [HAND, FOOT]
            Template RUN: {WorldSkill: }
            Template SKILLS: {WorldSkillPoolManager: }
            SkillSO _SKILL: {prefab: RUN, skillType: ACTIVE}
            SkillSO SLASH from _SKILL: {skillSlotSO: HAND, rootNode: [TARGETS_TargetFromSource: , TARGETS_HasCurrentTarget: , DEBUG_Debug: {text: a}, SKILL_End: ]}
            SkillSO KICK from _SKILL: {skillSlotSO: FOOT, rootNode: [DEBUG_Debug: {text: b}, SKILL_End: ]}
            ItemSO BOOTS: {maxStack: 1, skills: KICK}
            EquipmentSlotSO FEET: {calculateInTotal: true}
            EquipmentItemSO BOOTS: {itemSO: BOOTS, equipmentSlotSO: FEET}
            EquipmentGeneratorSO SHOD: {equipmentData: {FEET: BOOTS}}
            """, ", skills: SLASH, equipmentGeneratorSO: SHOD");
        // The manager is made after Begin, which loads its template, and before End, which uses
        // the skill.
        Content.Get<Template>("SKILLS")!.Create();
        Assert.Equal(BehaviourState.Success, End());
        Assert.Equal(said, Said);
        Assert.Empty(Errors);
    }

    /// <summary>A signal counts once, also when it came before anybody asked, and only for whom it is meant.</summary>
    [Fact]
    public void A_signal_from_outside_gives_one_success()
    {
        Begin("Repeat: [Sequencer: [EVENTS_ExternalEvent: {externalEventSO: HIT}, TEST_Say: {says: a}]]", "BT_ExternalEventSO: [HIT, CALL]");
        var (hit, other) = (Asset<BT_ExternalEventSO>("HIT"), Put("ME", new(9, 0, 0)));
        Assert.Equal("|", BehaviourTreeTests.Frames(2));
        // Of the four signals one is for another unit and one is a different event. The two that
        // fit arrive before the tree is asked again and count as one, so a single a follows in
        // four frames.
        Raise(other, hit);
        Raise(Me, Asset<BT_ExternalEventSO>("CALL"));
        Raise(Me, hit);
        Raise(Me, hit);
        // The other unit has a tree too and was sent HIT, so its letter would mix with that of Me
        // if it went on running.
        other.Object.Get<BehaviourTree>()!.Pause(true);
        Assert.Equal("|a||", BehaviourTreeTests.Frames(4));

        static void Raise(WorldUnit whom, BT_ExternalEventSO what) => GameEventsSystem.Trigger(new EVENT_BT_External(whom, what));
    }

    [Fact]
    public void Who_dies_tells_everybody()
    {
        var heard = new List<string>();
        GameEventsSystem.AddListener<EVENT_Quest_KillEnemy>(killed => heard.Add(killed.unit.SOID));
        GameEventsSystem.AddListener<EVENT_GameBehaviourEvent>(raised => heard.Add(raised.gameBehaviourEventSO!.ID));
        Begin("PLAYER_SetIsAlive: , QUESTS_KillEnemyEvent: , EVENTS_InvokeGameBehaviourEvent: {gameBehaviourEventSO: DEAD}, STATISTICS_SetStatistic: {statisticType: UNIT_CONNECTED, value: 2}, STORAGE_ClearStorage: , WORLDUNIT_Dispose: ", """
            GameBehaviourEventSO: [DEAD]
            StatisticsSO: [KILLS]
            ItemSO: [PELT]
            """, ", statisticsSO: KILLS, items: {PELT: 2}");
        // The unit is kept in a variable because the last step cuts its tie to the world unit,
        // after which it could not be reached from there.
        var (unit, alive) = (Me.Unit!, new List<bool>());
        Me.Object.Get<WorldTarget>()!.OnIsAliveEvent += alive.Add;
        // Nothing has run yet, so the pelts are still there; this makes the count of 0 at the end
        // a result of the steps.
        Assert.Single(unit.Storage.Items);
        World.Run(1);
        // The order is that of the steps: the kill is told before the event DEAD.
        Assert.Equal(["ME", "DEAD"], heard);
        Assert.Equal([false], alive);
        // After the disposal the storage is empty and the unit no longer points to a world unit,
        // while IsOut is false.
        Assert.Equal((0, false, null), (unit.Storage.Items.Count, Me.IsOut, unit.WorldUnit));
    }
}
