/*
 * Checks when a skill's steps let the next one run: conditions of time, chance and numbers,
 * parallel branches, sub-trees and the end of the skill. The steps under test are followed by
 * debug steps that say a letter, and the expected text puts a bar between one frame and the next.
 * A second test uses one skill many times to see that a random branch is drawn once for each use.
 */
using ENGINE;

namespace TESTS.GAME.SKILLS;

public class SkillFlowTests : SkillTest
{
    const string A = "DEBUG_Debug from _SAY: {text: a}";
    const string B = "DEBUG_Debug from _SAY: {text: b}";

    /// <summary>The first letters are said while the skill begins, which counts the frame that is just under way.</summary>
    [Theory]
    [InlineData($"[COMMON_OneTimeExecute: , {A}]", "a|||")]
    [InlineData($"[COMMON_TimeCondition: , {A}]", "a|||")]
    [InlineData($"[COMMON_TimeCondition: {{statsGetter: 0.25}}, {A}]", "||a||")]
    [InlineData($"[COMMON_TimeCondition: {{timeConditionType: REPEAT_TIME, statsGetter: 0.2, statsGetterRepetCount: 2.9}}, {A}]", "|a||a||||")]
    [InlineData($"[COMMON_TimeCondition: {{timeConditionType: REPEAT_TIME, statsGetter: 0.2}}, {A}]", "|a||||")]
    [InlineData($"[COMMON_TimeCondition: {{timeConditionType: REPEAT_ALWAYS, statsGetter: 0.2}}, {A}]", "|a||a||a|")]
    [InlineData($"[COMMON_TimeCondition: {{timeConditionType: WHILE_DO, statsGetter: 0.25}}, {A}]", "a|a|||")]
    [InlineData($"[COMMON_TimeCondition: {{timeConditionType: DO_AFTER, statsGetter: 0.15}}, {A}]", "||a|a|a")]
    [InlineData($"[{A}, {B}, SKILL_End: ]", "ab||")]
    [InlineData($"{{one: [{A}, COMMON_SubTree: {{skillSO: INNER}}, {B}], other: [SKILL_End: ]}}", "aib||")]
    [InlineData($"[CUSTOMDATA_SetCustomParameter: {{customData: {{parameterID: N}}, mathOperation: ADD, valueInt: 2}}, CUSTOMDATA_CustomParameterComparsion: {{customData: {{parameterID: N}}, comparsionType: BETWEEN, value: 4, valueMax: 6}}, {A}]", "|a|a|")]
    [InlineData($"[{{RANDOM_IsChanceFromParameter: {{chanceParameterGetter: 100}}, yes: [{A}], no: [{B}]}}]", "a|a")]
    [InlineData($"[{{RANDOM_IsChanceFromParameter: {{chanceParameterGetter: 100, useMax: true}}, yes: [{A}], no: [{B}]}}]", "b|b")]
    [InlineData($"[{{RANDOM_IsChanceFromParameter: {{chanceParameterGetter: 100, sourceType: TARGET}}, yes: [{A}], no: [{B}]}}]", "|")]
    [InlineData($"[COMMON_ContainProperty: {{propertySO: STONE}}, {A}]", "|")]
    [InlineData($"[COMMON_SetVisual: {{visualTagSO: HERE, prefabFromType: ITEM_CONTAINER}}, {A}]", "|")]
    [InlineData($"[COMMON_ParameterComparsion: {{sourceStatsGetter: UNIT HEALTH, minValue: 99}}, {A}]", "a|a")]
    [InlineData($"[COMMON_ParameterComparsion: {{sourceStatsGetter: UNIT HEALTH, minValue: 99, reverseResult: true}}, {A}]", "|")]
    [InlineData($"[COMMON_ParameterComparsion: {{sourceStatsGetter: UNIT HEALTH, comparerType: PARAMETER, comparsionType: LESS, recieverMinStatsGetter: UNIT COUNT}}, {A}]", "|")]
    [InlineData($"[COMMON_ParameterComparsion: {{sourceType: TARGET, sourceStatsGetter: UNIT HEALTH, comparsionType: LESS_OR_EQUAL}}, {A}]", "|")]
    [InlineData($"[COMMON_ParameterCalculation: {{statsGetter: UNIT COUNT, statsOperationType: SUBTRACT, valueGetter: 1}}, COMMON_ParameterComparsion: {{sourceStatsGetter: UNIT COUNT, comparsionType: LESS, minValue: 1}}, {A}]", "||a|a")]
    [InlineData($"[COMMON_ParameterCalculation: {{workType: INIT, statsGetter: UNIT COUNT, statsOperationType: SET, valueGetter: 0}}, COMMON_ParameterComparsion: {{sourceStatsGetter: UNIT COUNT, comparsionType: EQUAL}}, {A}]", "a|a")]
    [InlineData($"[STATS_OnStatsChange: {{statsGetter: WORLDSKILL_RESULT}}, COMMON_InitResultStats: {{useUnitStats: true}}, COMMON_ParameterComparsion: {{sourceStatsGetter: UNIT HEALTH}}, {A}]", "|")]
    public void Each_step_goes_on_when_it_should(string steps, string said)
    {
        // A trace of the custom parameter: adding 2 in each run gives 2, 4, 6 and 8, and BETWEEN 4
        // and 6 takes in both ends, so the letters come in the second and third run.
        Begin(steps, "SkillSO INNER from _SKILL: {rootNode: [DEBUG_Debug: {text: i}]}");
        // This gives the coming use a frame of 0.1 s to count. A delay of 0.25 then stands at 0.1
        // at the start, 0.2 after one frame and 0.3 after two, so its letter comes behind the
        // second bar.
        World.Step(0.1f);
        Use();

        // The bars in the expected text also say how many frames to run, so a trailing bar is a
        // frame in which nothing more may be said.
        Assert.Equal(said, Frames(said.Count(letter => letter == '|')));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// A use runs the steps three times, at its start and in two frames, so a branch that was drawn
    /// anew in between would show up as a mixture such as "aab".
    /// </summary>
    [Fact]
    public void A_branch_drawn_at_random_stays_for_the_whole_use()
    {
        Begin($"[{{COMMON_Random: , one: [{A}], two: [{B}]}}]");
        var uses = new HashSet<string>();
        // Both branches have to turn up. With even odds, 30 uses would all draw the same one about
        // once in 500 million runs of the test.
        for (var i = 0; i < 30; i++)
        {
            var before = Said.Length;
            var run = Use();
            World.Step(0.1f);
            World.Step(0.1f);
            // The skill has to end before its letters are cut out, or it would go on talking into
            // the text of the next use.
            run.Dispose(true);
            uses.Add(Said[before..]);
        }

        // A set has no order of its own, so the texts are sorted before they are compared.
        Assert.Equal(["aaa", "bbb"], uses.Order());
    }
}
