/*
 * Runs small quest graphs written as text and checks which letters they say, and in what order.
 * Each test calls Begin of the base class, which loads the content and adds quest Q to the list
 * LOG, so steps that wait for nothing have already run when it returns. Tests with waiting steps
 * then push the graph on by raising events, changing state, running world time or saving and
 * loading. Said gathers letters over the whole test, so a later expected string holds the earlier
 * ones too.
 */
using ENGINE;
using GAME.CORE.SCENES;
using GAME.CORE.STATE;
using GAME.LEVELS;
using GAME.RPG.QUEST;

namespace TESTS.GAME;

public class QuestStepTests : QuestTest
{
    /// <summary>
    /// The texts are one letter long because Said keeps only log lines of length one. They are
    /// constants so that they can be put into the interpolated strings of the attributes below.
    /// </summary>
    const string A = "DEBUG_ShowConsoleMessage: {text: a}", B = "DEBUG_ShowConsoleMessage: {text: b}";

    /// <summary>
    /// A step that lets the graph pass leads to the letter after it, so an empty result means that
    /// the graph stopped there. The loop with the node again counts 1, 2 and 3 and says a each
    /// time; 3 is no longer less than 3, so it ends at "aaa". Both outcomes of the random step say
    /// a, which makes the result independent of the draw.
    /// </summary>
    [Theory]
    [InlineData($"[LOGIC_IF: {{comparsionType: EQUAL}}, {A}]", "a")]
    [InlineData($"[LOGIC_IF: , {A}]", "")]
    [InlineData($"[LOGIC_Counter: {{step: 2}}, LOGIC_IF: {{simpleParameterType_1: FLOAT, saveID_1: COUNTER, comparsionType: EQUAL, parameterFromType: VALUE, valueFloat: 2}}, {A}]", "a")]
    [InlineData($"[LOGIC_SetSimpleParameterValue: {{simpleParameterType: STRING, valueString: x}}, LOGIC_IF: {{simpleParameterType_1: STRING, parameterFromType: VALUE, valueString: x}}, {A}]", "a")]
    [InlineData($"[LOGIC_IF: {{simpleParameterType_1: STRING}}, {A}]", "a")]
    [InlineData($"[LOGIC_Counter: , LOGIC_IsCounter: {{comparsionType: BETWEEN, value: 1, valueMax: 3}}, {A}]", "a")]
    [InlineData($"[LOGIC_Counter again: , {A}, LOGIC_IsCounter: {{comparsionType: LESS, value: 3}}, LOGIC_GoTo: {{nodeID: again}}]", "aaa")]
    [InlineData($"[COMMON_WhileDO: {{count: 3}}, {A}]", "aaa")]
    [InlineData($"[{{COMMON_Random: , one: [{A}], other: [{A}]}}]", "a")]
    [InlineData($"[LOGIC_SetSimpleParameterValue: {{valueInt: 5}}, UTILS_ClearParameters: {{executeType: EXECUTE, parametersID: SIMPLE_PARAMETER_1}}, LOGIC_IF: {{comparsionType: EQUAL}}, {A}]", "a")]
    [InlineData($"[QUESTS_ContainQuest: {{questSO: Q, questsSO: LOG}}, {A}]", "a")]
    [InlineData($"[QUESTS_ContainQuest: {{questSO: Q, questsSO: LOG, reverse: true}}, {A}]", "")]
    [InlineData($"[{{QUESTS_ContainQuestState: , yes: [{A}], no: [{B}]}}]", "a")]
    [InlineData($"[{{KEYPOINTS_ContainKeyPoint: {{keyPointSO: K}}, yes: [{A}], no: [{B}]}}]", "b")]
    [InlineData($"[QUESTS_ClearQuest: ]", "")]
    public void Goes_where_its_values_lead(string steps, string said)
    {
        // K is loaded for the case that asks for a key point. It is not saved here, so that case
        // takes the branch no and says b.
        Begin(steps, "KeyPointSO K: {index: 7}");
        Assert.Equal(said, Said);
    }

    /// <summary>Each waits without asking, goes on once, and holds nothing then.</summary>
    [Fact]
    public void Waits_for_a_point_a_quest_a_state_and_a_place()
    {
        // The four branches wait side by side in one graph, each for another kind of change, and
        // none has its condition met yet.
        var quest = Begin($$"""
            {point: [KEYPOINTS_ContainKeyPoint: {keyPointSO: K, waitUnitTrue: true}, DEBUG_ShowConsoleMessage: {text: k}],
             quest: [QUESTS_ContainQuest: {logicType: AWAIT, awaitValue: true, questSO: P, questsSO: LOG}, DEBUG_ShowConsoleMessage: {text: q}],
             state: [QUESTS_ContainQuestState: {questState: AWAIT_COMPLETION, waitUntilTrue: true}, DEBUG_ShowConsoleMessage: {text: s}],
             place: [LEVELS_IsLevel: {levelSO: L, await: true}, DEBUG_ShowConsoleMessage: {text: l}]}
            """, "KeyPointSO K: {index: 7}\nQuestSO P from _Q: {rootNode: []}\nLevelSO: [L, M]");
        // The first round meets each condition once. The second repeats the same changes to show
        // that a branch which has gone on doesn't say its letter again.
        for (var i = 0; i < 2; i++)
        {
            Asset<KeyPointSO>("K").SaveKeyPoint();
            Asset<KeyPointSO>("K").RemoveKeyPoint();
            List.Add(New("P"));
            // The list finds the quest it holds by a newly made one of the same asset, since LOG
            // compares quests by the ID of their asset. Taking P out makes the next round's Add a
            // change again.
            List.Remove(List.GetQuest(New("P")));
            // The state first moves away, so that setting AWAIT_COMPLETION is a real change in the
            // second round as well. The level below goes through M for the same reason.
            quest.SetState(QuestState.READY_FOR_COMPLETE);
            quest.SetState(QuestState.AWAIT_COMPLETION);
            Levels.Instance.Current = Levels.Get(Asset<LevelSO>("M"));
            Levels.Instance.Current = Levels.Get(Asset<LevelSO>("L"));
        }
        // The letters stand in the order of the changes in the first round: point, quest, state,
        // level.
        Assert.Equal("kqsl", Said);
    }

    [Fact]
    public void Rounds_come_after_their_time_and_a_timer_stands_in_a_pause()
    {
        Time.Scale = 1;
        // Two rounds of length 1 run beside a timer of length 3. In the description {0} becomes
        // the duration, written 00:03 by the format string, and {1} becomes the count kept under
        // TIME_COUNT_1.
        var quest = Begin($$"""
            {rounds: [COMMON_WhileDO: {whileDoType: ASYNC, count: 2, duration: 1}, {{A}}], timer: [TIME_Timer: {duration: 3, description: "{1} of {0}", isDurationTimeSpan: true, durationFormatString: "mm\\:ss"}, {{B}}]}
            """);
        Assert.Equal("", Said);
        // Runs slightly past 1, so the first round has come and the second, due at 2, has not.
        World.Run(1.05f);
        Assert.Equal(("a", 2), (Said, quest.Data.Get<int>("TIME_COUNT_1")));
        Assert.Equal("2 of 00:03", Asset<QuestSO>("Q").GetQuestFullDescription(quest));
        var pause = SceneObject.Create("Pause").Add<GamePauseManager>();
        pause.PauseGame();
        // Running 3 would be enough to end the timer if the pause didn't hold it; the count has to
        // stay at 2.
        World.Run(3);
        Assert.Equal(2, quest.Data.Get<int>("TIME_COUNT_1"));
        pause.UnpauseGame();
        // Together with the 1.05 before the pause this makes 3.15, which is past the second round
        // at 2 and the timer's end at 3, hence "aab".
        World.Run(2.1f);
        Assert.Equal("aab", Said);
        SaveAndLoad();
        // Reads the count from the quest that stands in the list after loading, not from the
        // variable taken before it.
        Assert.Equal(3, List.Single().Data.Get<int>("TIME_COUNT_1"));
    }

    [Fact]
    public void A_graph_within_another_goes_on_at_its_own_save_point()
    {
        // The outer graph says a, the inner one says b and waits. The first ring passes the save
        // point and says c. After loading, the outer graph, which has no save point, says a again,
        // but the inner one goes on from its own and says c, not b. That gives "abcac", and the
        // last ring adds d.
        Begin($"[{A}, COMMON_SubTree: {{subTreeSO: INNER}}]", $$"""
            QuestSO INNER: {rootNode: [{{B}}, EVENTS_ExternalEvent: {questEventSO: BELL}, QUESTS_SavePoint inner: , DEBUG_ShowConsoleMessage: {text: c}, EVENTS_ExternalEvent: {questEventSO: BELL}, DEBUG_ShowConsoleMessage: {text: d}]}
            """);
        Ring();
        SaveAndLoad();
        Assert.Equal("abcac", Said);
        Ring();
        Assert.Equal("abcacd", Said);
    }

    [Fact]
    public void Progress_that_a_step_makes_on_progress_is_heard_after_it()
    {
        // The save point is itself progress and so wakes the same branch again. The counter gives
        // 1 and 2, which pass, then 3, which doesn't, so there are two rounds. Each round must
        // reach b before the next is heard; answering at once in the middle of the step would give
        // "aabb".
        var quest = Begin($$"""
            {news: [EVENTS_OnQuestUpdate: , LOGIC_Counter: , LOGIC_IsCounter: {comparsionType: LESS, value: 3}, {{A}}, QUESTS_SavePoint here: , {{B}}]}
            """);
        quest.UpdateQuest();
        Assert.Equal("abab", Said);
    }

    [Fact]
    public void A_quest_that_makes_progress_at_each_progress_is_stopped()
    {
        // Nothing limits this branch: each save point makes the progress that starts it anew. The
        // call has to return and leave an error in the log instead of running on for ever.
        Begin("{news: [EVENTS_OnQuestUpdate: , QUESTS_SavePoint here: ]}").UpdateQuest();
        Assert.Contains(Errors, error => error.Contains("again and again"));
    }

    [Fact]
    public void A_disposed_step_waits_for_nothing_until_it_is_run_again()
    {
        // The first HORN disposes the step bell, so the BELL after it says nothing. The second
        // HORN goes to that step and makes it wait again; the next BELL says a, and one more adds
        // nothing because the wait is used up.
        Begin($$"""
            {wait: [EVENTS_ExternalEvent bell: {questEventSO: BELL}, {{A}}], end: [EVENTS_ExternalEvent: {questEventSO: HORN}, LOGIC_DisposeNode: {nodeID: bell}, EVENTS_ExternalEvent: {questEventSO: HORN}, LOGIC_GoTo: {nodeID: bell}]}
            """);
        Ring("HORN");
        Ring();
        Assert.Equal("", Said);
        Ring("HORN");
        Ring();
        Ring();
        Assert.Equal("a", Said);
    }

    [Fact]
    public void A_circle_without_a_wait_ends_its_branch_and_not_the_game()
    {
        // The circle jumps back to its start without waiting for anything. It is cut off with an
        // error, while the branch beside it still says its letter.
        Begin("{circle: [COMMON_Empty round: , LOGIC_GoTo: {nodeID: round}], other: [DEBUG_ShowConsoleMessage: {text: a}]}");
        Assert.Equal("a", Said);
        Assert.Contains(Errors, error => error.Contains("runs into itself"));
    }
}
