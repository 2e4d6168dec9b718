/*
 * Checks skill steps that change something beyond their own run: experience, saved values,
 * statistics, stored items, quest counts and tags. A test gives Begin the steps and the content
 * they refer to, Use runs them, and the result is read from the unit, asset or event that was
 * touched. A letter at the end of a list shows that the steps before it let the run pass. Bodies
 * come from pools, so the tests with tags also look at what remains when a life is over.
 */
using ENGINE;
using GAME.CORE.EVENTS;
using GAME.CORE.STATE;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.WORLD;
using GAME.RPG.QUEST;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.UTILS;

namespace TESTS.GAME.SKILLS;

public class SkillStateTests : SkillTest
{
    const string A = "DEBUG_Debug from _SAY: {text: a}";
    /// <summary>
    /// With its default settings the filter leaves out friends: ME stands within the 9 and has
    /// COUNT 3 as well, yet TARGETS adds up to 6 and not 9.
    /// </summary>
    const string All = "TARGETS_FindTargetSphereRaycast: {statsGetter: 9, layers: UNITS}, TARGETS_FilterTargets: ";

    /// <summary>Two foes are worth 3 each.</summary>
    [Theory]
    [InlineData("expirienceGetter: 5", 5, 0)]
    [InlineData("expirienceGetter: UNIT COUNT, expirienceFromType: TARGET", 3, 0)]
    [InlineData("expirienceGetter: UNIT COUNT, expirienceFromType: TARGETS", 6, 0)]
    [InlineData("expirienceGetter: 5, useMultiplier: true, expirienceMultiGetter: [2, 1]", 15, 0)]
    [InlineData("expirienceGetter: 5, useMultiplier: true, expirienceMultiGetter: [UNIT ARMOR]", 5, 0)]
    [InlineData("expirienceGetter: 5, expirienceUnitType: EXPIRIENCE_TO_TARGET", 0, 5)]
    public void Experience_goes_to_whom_it_is_meant_for(string settings, float mine, float theirs)
    {
        // Level 1 needs 1000 experience, so no gain here reaches it. The multipliers 2 and 1 turn
        // 5 into 15; PUPIL has no ARMOR, and a multiplier that finds nothing leaves the 5 as it
        // is.
        Begin($"[COMMON_OneTimeExecute: , {All}, PLAYER_AddExpirience: {{{settings}}}, {A}]", """
            BaseParameterSO: [EXPIRIENCE, LEVEL]
            ProgressionSO SLOW: {progressionData: [{level: 0}, {level: 1, expirience: 1000}]}
            UnitSO _GROWS: {parameters: {EXPIRIENCE: 0, LEVEL: 0, COUNT: 3, HEALTH: 1}, progressionSO: SLOW}
            UnitSO from _GROWS: {PUPIL: {teamSO: WE}, WILD: {teamSO: THEY}}
            """);
        var (pupil, wild) = (Put("PUPIL", new(0, 0, 1)), Put("WILD", new(0, 0, 2)));
        // This one only brings TARGETS to 6; what a target gains is read from the nearer one.
        Put("WILD", new(0, 0, 4));
        Use(user: pupil);

        Assert.Equal((mine, theirs, "a"), (Experience(pupil), Experience(wild), Said));
        Assert.Empty(Errors);
    }

    static float Experience(WorldUnit unit) => unit.Stats!.GetCurrentValue(BaseParameterType.EXPIRIENCE);

    [Fact]
    public void A_skill_changes_what_the_save_keeps_and_tells_the_quests()
    {
        Begin($$"""
            [COMMON_OneTimeExecute: ,
              SAVEDVALUE_SavedValueChangeValue: {savedValueSO: GOLD, mathOperationType: ADD, valueGetter: UNIT COUNT},
              STATISTICS_SetStatistic: {statisticsSO: HORNS, value: 2}, QUEST_ChangeEnemyCount: {mathOperation: ADD, value: 4},
              ITEMS_ItemContainerAmountChange: {addRemoveType: REMOVE, value: 2}, PLAYER_SelfAlive: , {{A}}]
            """, """
            SavedValueSO: [GOLD]
            StatisticsSO: [HORNS]
            ItemSO POTION: {maxStack: 9}
            """);
        var asked = new List<EVENT_Quest_KillEnemyCountUpdate>();
        // Has to listen before the use, as the quest step is seen only through the event that it
        // triggers.
        GameEventsSystem.AddListener<EVENT_Quest_KillEnemyCountUpdate>(asked.Add);
        Me.Storage!.Add(new ItemContainer(Asset<ItemSO>("POTION"), 5), 5);
        var data = new Structure();
        // The removing step finds its container under this key: 5 less 2 leaves 3.
        data.Set("ITEM_CONTAINER", Me.Storage.Items[0]);
        Use(data);

        Assert.Equal((3f, 2f, 3f, "a"), (Asset<SavedValueSO>("GOLD").SavedValue.Value, Asset<StatisticsSO>("HORNS").Get()!.Value, Me.Storage.GetAmount(Asset<ItemSO>("POTION")), Said));
        Assert.Equal([(4, MathOperationType.ADD)], asked.Select(told => (told.count, told.operationType)));
        Assert.Empty(Errors);
    }

    /// <summary>A body that is used again has the tags that were written into it.</summary>
    [Fact]
    public void A_skill_that_gives_up_a_tag_has_it_again_in_the_next_use()
    {
        Begin("{begins: [COMMON_OneTimeExecute: , TAGS_AddRemoveTag: {tagSO: FOUND}, TAGS_AddRemoveTag: {tagSO: HERE, actionType: REMOVE}], over: [COMMON_TimeCondition: {statsGetter: 0.2}, SKILL_End: ]}");
        var skill = Use();
        // Me carries HERE too, so the search is kept to the skill's own object.
        Assert.Equal((1, 0), (Asset<TagSO>("FOUND").FindObjects(skill.Object).Count, Asset<TagSO>("HERE").FindObjects(skill.Object).Count));
        Run(0.5f, 0.1f);
        Assert.Equal((0, 1), (Asset<TagSO>("FOUND").FindObjects(skill.Object).Count, Asset<TagSO>("HERE").FindObjects(skill.Object).Count));
        Assert.Empty(Errors);
    }

    /// <summary>The tag ends with the life for which it was given.</summary>
    [Fact]
    public void Whoever_is_summoned_stands_beside_the_skill_and_is_found_by_tag()
    {
        // The branches run in the order written and within one use, so the friend is found as soon
        // as it is summoned. ME and FRIEND make 2 targets, and 2.9 equals that because it is cut
        // to 2, not rounded to 3.
        Begin("""
            {summon: [COMMON_OneTimeExecute: , SPAWN_SpawnWorldUnit: {unitSO: FRIEND, offsetPosition: 2 0 0, tagsSO: [FOUND, FOUND]}, DEBUG_Debug: {text: s}],
              find: [TARGETS_FindTargetByTag: {tagsSO: FOUND}, DEBUG_Debug: {text: f}],
              mine: [TARGETS_FindTargetByTeam: {teamsSO: WE, tagsSO: HERE}, TARGETS_TargetsCountComparsion: {countParameterGetter: 2.9, comparsionType: EQUAL}, DEBUG_Debug: {text: t}]}
            """);
        Put("FOE", new(0, 0, 2));
        Use();
        Assert.Equal("sft", Said);
        var friend = Assert.Single(Asset<TagSO>("FOUND").GetCachedList()).Object;
        Assert.Equal(new Vector3(2, 0, 0), friend.Position);

        friend.Get<WorldUnit>()!.Dispose();
        World.Step(0.1f);
        World.Step(0.1f);
        // Comes from the same pool as the one just disposed, and must not bring the old FOUND with
        // it.
        Put("FRIEND", new(5, 0, 0));
        Assert.Empty(Asset<TagSO>("FOUND").GetCachedList());
        Assert.Equal("sft", Said);
        Assert.Empty(Errors);
    }
}
