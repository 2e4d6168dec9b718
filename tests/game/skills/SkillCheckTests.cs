/*
 * Checks the warnings that content validation gives for skills that would load and then quietly do
 * nothing, never end, or repeat a step in every frame. Each row inserts its steps into a small
 * skill and compares the complete list of problems with the expected text, where an empty text
 * means that there are none.
 */
using TESTS.CONTENT;

namespace TESTS.GAME.SKILLS;

public class SkillCheckTests : WorldTest
{
    /// <summary>
    /// Several rows differ in one detail: a sub-skill beside the main branch is reported unless
    /// COMMON_OneTimeExecute stands before it, even with another step between. A
    /// COMMON_TimeCondition set to WHILE_DO does not count as such a guard.
    /// </summary>
    [Theory]
    [InlineData("[DEBUG_Debug: ]", "the skill would never end: give it a step SKILL_End, or make it PASSIVE")]
    [InlineData("[COMMON_SubTree: {skillSO: LAST}]", "")]
    [InlineData("{over: [SKILL_End: ], more: [SKILL_SubSkill: {skillSO: LAST}]}", "SKILL_SubSkill would happen in every frame: put COMMON_OneTimeExecute or COMMON_TimeCondition before it")]
    [InlineData("[SKILL_SubSkill: {skillSO: LAST}, SKILL_End: ]", "")]
    [InlineData("{over: [SKILL_End: ], more: [COMMON_OneTimeExecute: , COMMON_Empty: , SKILL_SubSkill: {skillSO: LAST}]}", "")]
    [InlineData("{over: [SKILL_End: ], more: [COMMON_TimeCondition: {timeConditionType: WHILE_DO}, TRANSFORM_SetPosition: {positionSetType: OFFSET}]}", "TRANSFORM_SetPosition would happen in every frame: put COMMON_OneTimeExecute or COMMON_TimeCondition before it")]
    [InlineData("[RESULT_CalculateResult: , SKILL_End: ]", "a blow needs numbers to hit with: write \"statsGetter: WORLDSKILL_RESULT\"")]
    [InlineData("[RESULT_OnCalculationSuccses: , SKILL_End: ]", "a hit tells nothing of its source, so this step never goes on: write \"sourceType: RECEIVER\"")]
    [InlineData("[VFX_SpawnParticles: , SKILL_End: ]", "an effect begins at tagged parts, and without a \"tagSO\" there are none: nothing would be seen or heard")]
    [InlineData("[EQUIPMENT_EquipmentItemParameterChange: {equipmentSlotSO: HAND, statsChanger: {source_baseParameterSO: DURABILITY, mathAction: SUBTRACT, recieverValue: 1}}, SKILL_End: ]",
        "this thing never wears out, since only the CURRENT durability does: write \"baseParameterValueType: CURRENT\"")]
    public void What_a_skill_would_do_wrong_without_a_sound_is_said(string steps, string problem)
    {
        // With two dollar signs single braces stay literal, as the content needs them, and only
        // the doubled ones insert the steps.
        var problems = Written.Problems($$"""
            Template SKILL: {WorldSkill: }
            EquipmentSlotSO: [HAND]
            BaseParameterSO: [DURABILITY]
            SkillSO LAST: {prefab: SKILL, rootNode: [SKILL_End: ]}
            SkillSO SKILL: {prefab: SKILL, rootNode: {{steps}}}
            """);
        // Cuts each line after its first ": ", which drops the leading location but keeps later
        // colons in the message. Joining all lines makes an unexpected second problem fail the row
        // too.
        Assert.Equal(problem, string.Join(" | ", problems.Select(line => line[(line.IndexOf(": ") + 2)..])));
    }
}
