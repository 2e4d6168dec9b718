/*
 * Follows quests through their whole run: a QuestManager gives each quest of its list a runner,
 * the runner walks the nodes, and saving, loading, changing scene or removing the quest must stop
 * or resume it properly. Write and Begin set up the content, Manage creates the manager, Ring
 * fires the event that a quest waits for, and Said and Runners show the result. Finished runners
 * are cleared with the next step of the world, which is why World.Step or World.Run comes before
 * their count is checked.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.LEVELS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.GAME;

public class QuestRunTests : QuestTest
{
    const string Bell = "EVENTS_ExternalEvent: {questEventSO: BELL}";

    [Fact]
    public void A_quest_goes_on_at_its_last_save_point_and_leaves_when_it_is_over()
    {
        var quest = Begin($$"""
            [DEBUG_ShowConsoleMessage: {text: a}, {{Bell}}, QUESTS_SavePoint there: , DEBUG_ShowConsoleMessage: {text: b}, {{Bell}}, DEBUG_ShowConsoleMessage: {text: c}, QUESTS_SetQuestState: {questState: COMPLETED}]
            """);
        Assert.Equal($"Quest_Q_({quest.ID})", Runners.Single().Object.Name);
        // Another event than the awaited one must not move the quest.
        Ring("HORN");
        Assert.Equal("a", Said);
        Ring();
        Assert.Equal("ab", Said);
        // Loading starts the quest at the save point "there" and not at the beginning: "b" is
        // printed again, "a" is not, and the runner holds a new quest object.
        SaveAndLoad();
        Assert.Equal("abb", Said);
        Assert.NotSame(quest, Runners.Single().Quest);
        Ring();
        Assert.Empty(List.QuestList);
        World.Step();
        Assert.Empty(Runners);
        Ring();
        Assert.Equal("abbc", Said);
    }

    [Fact]
    public void Begun_again_a_manager_keeps_one_runner_a_quest()
    {
        Begin($"[{Bell}, DEBUG_ShowConsoleMessage: {{text: a}}]");
        // A second Init must not add a second runner, or the ring below would print "aa".
        Scenes.Find<QuestManager>()!.Init();
        Assert.Single(Runners);
        Ring();
        Assert.Equal("a", Said);
    }

    /// <summary>The old save's quests wait for nothing any more, though their waits outlast a runner.</summary>
    [Fact]
    public void Of_another_save_only_its_own_quests_run()
    {
        Begin($"{{bell: [{Bell}, DEBUG_ShowConsoleMessage: {{text: a}}], wait: [TIME_Wait: {{duration: 2}}, DEBUG_ShowConsoleMessage: {{text: b}}]}}");
        // Swaps in an empty save while one branch waits for the bell and another for two seconds.
        // The ring and the three seconds below would wake both if they still belonged to somebody.
        PlayerData.ReinitSaveData(new());
        World.Run(0.1f);
        Assert.Empty(Runners);
        Ring();
        World.Run(3);
        Assert.Equal("", Said);
    }

    /// <summary>Quests that end where they begin don't stay in the list, and one may call the next.</summary>
    [Fact]
    public void What_ends_at_once_or_calls_another_does_so_at_the_start_of_a_scene_too()
    {
        Write("""
            QuestSO A from _Q: {rootNode: [QUESTS_AddQuest: {questSO: B, questGiverSO: GIVER, questListSO: LOG}, QUESTS_SetQuestState: {questState: COMPLETED}]}
            QuestSO B from _Q: {rootNode: [DEBUG_ShowConsoleMessage: {text: b}, EVENTS_ExternalEvent: {questEventSO: BELL}]}
            """);
        // The quest is in the list before the manager exists, as it would be at the start of a
        // scene. It adds B and completes itself while the manager is still starting its quests.
        List.Add(New("A"));
        Manage();
        World.Step();
        Assert.Equal(("b", "B"), (Said, List.Single().SOID));
        Assert.Single(Runners);
    }

    [Fact]
    public void A_quest_for_one_visit_is_gone_in_the_next_place()
    {
        Write("""
            QuestSO Q from _Q: {rootNode: [{LEVELS_IsLevel: {levelSO: HERE}, yes: [EVENTS_ExternalEvent: {questEventSO: BELL}, DEBUG_ShowConsoleMessage: {text: a}], no: [QUESTS_RemoveQuest: ]}]}
            LevelSO: [HERE, THERE]
            """);
        // The level has to be set before the manager starts, because the quest asks for it in its
        // first node and takes a branch at once.
        Levels.Instance.Current = Levels.Get(Asset<LevelSO>("HERE"));
        List.Add(New("Q"));
        var manager = Manage();
        Assert.Single(Runners);
        // The quest stays in the list when its manager goes. The manager in the next place starts
        // it again, it takes the "no" branch there and removes itself.
        manager.Object.Destroy();
        Levels.Instance.Current = Levels.Get(Asset<LevelSO>("THERE"));
        Manage();
        World.Step();
        Ring();
        Assert.Equal(("", 0, 0), (Said, List.QuestList.Count, Runners.Count));
    }

    [Theory]
    [InlineData("QUESTS_RemoveQuest: ", "r")]
    [InlineData("QUESTS_SetQuestState: {questState: FAILED}", "rwt")]
    public void Waits_outlast_a_finished_quest_but_not_one_that_was_dropped(string end, string said)
    {
        // A removed quest says "r" and drops all its waits. A failed one says "r" on leaving the
        // list, then "w" after 0.5 and "t" after 1 second. The COROUTINE wait ends with the runner
        // in both cases, so "c" is never heard.
        Begin($$"""
            {wait: [TIME_Wait: {duration: 0.5}, DEBUG_ShowConsoleMessage: {text: w}], runner: [TIME_Wait: {waitType: COROUTINE, duration: 0.5}, DEBUG_ShowConsoleMessage: {text: c}],
             timer: [TIME_Timer: {duration: 1}, DEBUG_ShowConsoleMessage: {text: t}], removed: [QUESTS_OnQuestRemoveEvent: , DEBUG_ShowConsoleMessage: {text: r}],
             end: [{{Bell}}, {{end}}]}
            """);
        Ring();
        World.Run(2);
        Assert.Equal((said, 0), (Said, List.QuestList.Count));
    }

    [Fact]
    public void A_scene_takes_all_waits_with_it()
    {
        Begin("[TIME_Wait: {duration: 0.5}, DEBUG_ShowConsoleMessage: {text: w}]");
        // The wait would end after 0.5 seconds, but the new scene has taken it away, so the full
        // second passes in silence.
        Scenes.Load("next", () => []);
        World.Run(1);
        Assert.Equal("", Said);
    }

    [Fact]
    public void Requests_reach_the_list_that_they_name_or_all()
    {
        Write("QuestSO from _Q: {A: {rootNode: []}, B: {rootNode: []}}\nTemplate BOOK: {QuestManager: {questsSO: BOOK}}");
        var log = Manage();
        var book = Content.Get<Template>("BOOK")!.Create().Get<QuestManager>()!;
        var first = new List<string>();
        log.OnQuestFirstTimeAddEvent.Raised += quest => first.Add(quest.SOID);
        // Without a named list a request goes to all managers that listen. The second one isn't
        // initialised yet, so this quest reaches the first list alone.
        GameEventsSystem.Trigger(new EVENT_Quest_Add(New("A"), null));
        book.Init();
        var both = New("B");
        GameEventsSystem.Trigger(new EVENT_Quest_Add(both, null));
        // Names the list, but a quest of this kind and giver is in it already, so nothing is
        // added. That leaves A and B in one list and B in the other, with three runners, and the
        // first-time event is raised for A and B once each.
        GameEventsSystem.Trigger(new EVENT_Quest_Add(Asset<QuestSO>("A"), new(Asset<UnitSO>("GIVER")), Asset<QuestsSO>("LOG")));
        var bookList = Quests.Get(Asset<QuestsSO>("BOOK"));
        Assert.Equal((2, 1, 3), (List.QuestList.Count, bookList.QuestList.Count, Runners.Count));
        Assert.Equal(["A", "B"], first);
        // A quest object without a list is taken out of both lists, whereas the request below
        // finds its quest by kind, giver and list.
        QuestSO.RemoveQuest(both, null);
        GameEventsSystem.Trigger(new EVENT_Quest_Remove(Asset<QuestSO>("A"), new(Asset<UnitSO>("GIVER")), Asset<QuestsSO>("LOG")));
        World.Step();
        Assert.Equal((0, 0, 0), (List.QuestList.Count, bookList.QuestList.Count, Runners.Count));
    }

    [Fact]
    public void A_handler_tells_of_the_quest_that_the_list_holds_and_of_none_that_went_nowhere()
    {
        Write("QuestSO A from _Q: {rootNode: []}\nTemplate SIGN: {QuestHandler: {questSO: A, questUnitSO: GIVER, questsSO: LOG}}");
        var handler = Content.Get<Template>("SIGN")!.Create().Get<QuestHandler>()!;
        var added = new List<Quest>();
        handler.OnQuestAddedEvent.Raised += added.Add;
        // There is no manager yet, so no list takes the quest: the handler logs an error and
        // raises no event.
        handler.AddQuest();
        Assert.Empty(added);
        Assert.Contains(Errors, error => error.Contains("no list took the quest A"));
        Manage();
        handler.AddQuest();
        // The second call finds the quest already listed. The handler raises its event even so,
        // with the quest that the list holds and not with the refused new one.
        handler.AddQuest();
        Assert.Equal([List.Single(), List.Single()], added);
        var has = 0;
        handler.OnHasQuestTrueEvent.Raised += _ => has++;
        handler.HasQuest();
        handler.RemoveQuest();
        // Asked again after the removal, the handler stays silent, so the count remains 1.
        handler.HasQuest();
        Assert.Equal((1, 0), (has, List.QuestList.Count));
    }
}
