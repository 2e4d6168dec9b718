using TESTS.CONTENT;

namespace TESTS.GAME;

public class QuestCheckTests
{
    const string End = "QUESTS_SetQuestState: {questState: COMPLETED}", Bell = "EVENTS_ExternalEvent: {questEventSO: BELL}";

    /// <summary>A quest that a player sees mustn't leave them waiting.</summary>
    [Theory]
    [InlineData("[QUESTS_SavePoint a: ]", "the quest never ends")]
    [InlineData($"[COMMON_SubTree: {{subTreeSO: INNER}}]", "")]
    [InlineData($"[{Bell}, {End}]", "")]
    [InlineData($"[EVENTS_ExternalEvent: {{questEventSO: HORN}}, {End}]", "nothing ever gives the sign HORN")]
    [InlineData($"[{End}, {Bell}]", "EVENTS_ExternalEvent comes when the quest is over")]
    [InlineData($"[EVENTS_ExternalEvent: {{questEventSO: BELL, description: Ring}}, EVENTS_ExternalEvent: {{questEventSO: BELL, description: it}}, {End}]", "run together")]
    [InlineData($"[EVENTS_ExternalEvent: {{questEventSO: BELL, description: Ring}}, QUESTS_SavePoint a: , EVENTS_ExternalEvent: {{questEventSO: BELL, description: it}}, {End}]", "")]
    [InlineData($"[KEYPOINTS_ContainKeyPoint: {{keyPointSO: GATE, waitUnitTrue: true}}, {End}]", "nothing ever sets GATE")]
    [InlineData($"[KEYPOINTS_AddRemoveKeyPoint: {{keyPointSO: GATE}}, KEYPOINTS_ContainKeyPoint: {{keyPointSO: GATE, reverse: true, waitUnitTrue: true}}, {End}]", "nothing ever takes away GATE")]
    [InlineData($"[KEYPOINTS_AddRemoveKeyPoint: {{keyPointSO: GATE}}, {End}]", "nothing ever asks for GATE")]
    [InlineData($"[WORLD_DisposeGameObject: {{tagSO: DOOR}}, {End}]", "")]
    [InlineData($"[WORLD_DisposeGameObject: {{tagSO: BOOR}}, {End}]", "looks for the tag BOOR, which nothing has")]
    [InlineData($"[LEVELS_IsLevel: {{levelSO: L, await: true}}, WORLD_SpawnGameObject: {{prefab: SIGN, addedTags: BOOR}}, WORLD_DisposeGameObject: {{tagSO: BOOR}}, {End}]", "")]
    [InlineData($"[REWARDS_AddRewards: {{rewardsSO: SOME, rewardsToParameter: true}}, {End}]", "SOME is drawn again")]
    public void Says_what_a_player_would_wait_for_in_vain(string steps, string expected)
    {
        var gate = steps.Contains("GATE") ? "KeyPointSO GATE: {title: Gate, index: 5}" : "";
        var problems = Written.Problems($$"""
            QuestSO Q: {title: Quest, prefab: RUNNER, rootNode: {{steps}} }
            QuestSO INNER: {rootNode: [{{End}}]}
            Template RUNNER: {QuestTree: }
            Template SIGN: {Quest_ExternalEvent_EventInvoke: {questEventSO: BELL} }
            QuestEventSO: [BELL, HORN]
            TagSO: [DOOR, BOOR]
            LevelSO: [L]
            Template DOOR: {TagObject: {tagSO: DOOR} }
            RewardSO SOME: {rewardBonusType: SAVED_VALUE, amount: 2..4}
            {{gate}}
            """);
        if (expected == "")
            Assert.Empty(problems);
        else
            Assert.Contains(problems, problem => problem.Contains(expected));
    }
}
