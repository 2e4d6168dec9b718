/*
 * Checks the steps that deal with levels, quests and dialogues. Go writes a small world around the
 * given steps, makes ONE the current level with TWO before it, and runs the graph at once, so a
 * test reads its results straight after the call. The dialogue test fills its own world, as it
 * needs a manager and some time. The letters a and b tell which branch was reached.
 */
using ENGINE;
using GAME.CORE.SCENES;
using GAME.LEVELS;
using GAME.RPG.QUEST;

namespace TESTS.GAME;

public class LevelFlowTests : FlowTest
{
    const string A = "DEBUG_ShowLog: {text: a}", B = "DEBUG_ShowLog: {text: b}";

    /// <summary>
    /// Setting TWO and then ONE leaves TWO as the previous level, while the next and the saved one
    /// stay empty. The levels are set before Run because some steps read them as soon as the graph
    /// is bound.
    /// </summary>
    void Go(string steps)
    {
        Fill($$"""
            GameBehaviourSO FLOW: {rootNode: {{steps}} }
            LevelSO: {ONE: {title: First, parameters: {DANGER: 2.7}, sceneSO: ONE}, TWO: {title: Second}, THREE: }
            BaseParameterSO: [DANGER]
            SceneSO ONE: {sceneReference: ONE}
            Scene ONE: {/Here: }
            QuestSO Q: {rootNode: []}
            QuestsSO LOG: {checkIDType: QUEST_SO_ID}
            UnitSO: [GIVER, OTHER]
            QuestEventSO: [BELL]
            """);
        var levels = Levels.Instance;
        levels.Current = Levels.Get(Asset<LevelSO>("TWO"));
        levels.Current = Levels.Get(Asset<LevelSO>("ONE"));
        Run("FLOW");
    }

    /// <summary>
    /// Where a check fails, the step A behind it is not reached and nothing is said. IsCurrentLevel
    /// without settings asks whether there is no level, which fails here as ONE is current. Loading
    /// the next level stops the graph too, since none is set.
    /// </summary>
    [Theory]
    [InlineData("LEVELS_IsCurrentLevel: ", "")]
    [InlineData("LEVELS_IsCurrentLevel: {isEmpty: false}", "a")]
    [InlineData("LEVELS_IsCurrentLevel: {isEmpty: false, levelSO: ONE}", "a")]
    [InlineData("LEVELS_IsCurrentLevel: {isEmpty: false, levelSO: TWO}", "")]
    [InlineData("LEVELS_IsLevelIsEmpty: {checkLevelType: PREVIOUS}", "")]
    [InlineData("LEVELS_IsLevelIsEmpty: {checkLevelType: NEXT}", "a")]
    [InlineData("LEVELS_IsLevelIsEmpty: {checkLevelType: SAVED_1}", "a")]
    [InlineData("QUESTS_HasQuest: {questSO: Q, questsSO: LOG, questGiverSO: GIVER}", "")]
    [InlineData("QUESTS_HasQuest: {questSO: Q, questsSO: LOG, questGiverSO: GIVER, reverse: true}", "a")]
    [InlineData("QUESTS_InvokeQuestEvent: {questEventSO: BELL}", "a")]
    [InlineData("LEVELS_InitLevelManager: ", "a")]
    [InlineData("LEVELS_LoadNextLevel: ", "")]
    public void Goes_on_when_it_holds(string step, string said)
    {
        Go($"[{step}, {A}]");
        Assert.Equal(said, Said);
    }

    [Fact]
    public void Remembers_levels_and_reads_them_when_it_is_bound()
    {
        Go("""
            [LEVELS_GetLevelParameter: {levelParameterType: LEVEL_TITLE, saveID: TITLE},
             LEVELS_GetLevelParameter: {levelParameterType: LEVEL_PARAMETER, baseParameterSO: DANGER, saveAsInt: true, saveID: WHOLE},
             LEVELS_GetLevelParameter: {levelParameterType: LEVEL_PARAMETER, baseParameterSO: DANGER, saveID: DANGER},
             LEVELS_SetLevel: {setLevelType: FROM_EXACT_TO_NEXT, levelSO: TWO},
             LEVELS_GetLevelParameter: {levelGetType: NEXT, saveID: LATE},
             LEVELS_SetLevel: {setLevelType: FROM_EXACT_TO_SAVED_1, levelSO: THREE},
             LEVELS_SetLevel: {setLevelType: FROM_CURRENT_TO_PARAMETER},
             LEVELS_SetLevelSOToData: {levelSO: TWO}]
            """);
        // LATE is missing although the step before it made TWO the next level: its value was
        // looked up at the binding, when there was no next one. WHOLE and DANGER are read untyped,
        // so the int 2 and the float 2.7 are told apart.
        Assert.Equal(("First", 2, 2.7f, false), (_data.Get<string>("TITLE"), _data["WHOLE"], _data["DANGER"], _data.Contain("LATE")));
        Assert.Equal(("TWO", "THREE", "ONE", "TWO"), (Levels.Instance.NextSO!.ID, Levels.Instance.SavedLevel_1_SO!.ID, _data.Get<Level>("LEVEL")!.ID, _data.Get<LevelSO>("HIDDEN_LEVEL")!.ID));
    }

    [Fact]
    public void Leads_to_the_next_level_once_there_is_a_way()
    {
        Go($"[LEVELS_SetLevel: {{setLevelType: FROM_CURRENT_TO_NEXT}}, LEVELS_LoadNextLevel: , {A}]");
        Assert.Contains("GB_Node_LEVELS_LoadNextLevel: SceneManager instance is null!", Errors);
        var manager = SceneObject.Create("Scenes").Add<SceneManager>();
        // The announcement of a load is answered by the manager's own LoadScene. The scene is then
        // current after two steps of the world.
        manager.OnBeginSceneLoadingEvent.Raised += manager.LoadScene;
        Run("FLOW");
        Assert.Equal("a", Said);
        World.Step();
        World.Step();
        Assert.Equal("ONE", Scenes.CurrentName);
    }

    /// <summary>What is announced reaches a list only by its manager.</summary>
    [Fact]
    public void Quests_are_announced_or_come_quietly()
    {
        const string Q = "questSO: Q, questsSO: LOG, questGiverSO: GIVER";
        Go($"[QUESTS_AddRemoveQuest: {{{Q}}}, {{QUESTS_HasQuestLogic: {{{Q}}}, yes: [{A}], no: [{B}]}}, QUESTS_AddRemoveQuest: {{{Q}, silent: true}}, {{QUESTS_HasQuestLogic: {{{Q}}}, yes: [{A}], no: [{B}]}}]");
        // The first quest is announced and no manager is there to take it, so the check says b.
        // The silent one goes straight into the list and gives a.
        Assert.Equal("ba", Said);
        Assert.Single(Quests.Get(Asset<QuestsSO>("LOG")).QuestList);
    }

    [Fact]
    public void Each_talk_wakes_whoever_waits_for_it()
    {
        Fill($$"""
            GameBehaviourSO FLOW: {rootNode: {one: [DIALOGS_ShowDialogue: {dialogueSO: LONG}, {{A}}], two: [DIALOGS_ShowDialogue: {dialogueSO: SHORT}, {{B}}]} }
            DialogueSO: {LONG: {rootNode: [TIME_Wait: {seconds: 0.5}, LOGIC_Dispose: ]}, SHORT: {rootNode: [LOGIC_Dispose: ]} }
            Template TALKER: {DialogueTree: }
            Template TALKS: {DialogueManager: {prefab: TALKER} }
            """, "TALKS");
        var flow = Run("FLOW");
        Assert.Equal("", Said);
        // SHORT ends at once and wakes its own branch. LONG still waits for its 0.5 seconds, and
        // its end must not be confused with that of SHORT.
        World.Run(0.1f);
        Assert.Equal("b", Said);
        // LONG would end within the next second, but the graph that waits for it is gone, so no a
        // may follow.
        flow.Dispose();
        World.Run(1);
        Assert.Equal("b", Said);
    }
}
