/*
 * Checks the quest lists themselves, mostly without a manager that would run the quests: what
 * counts as a duplicate, which events a list raises, what survives a save, and what happens when a
 * list changes while it is being cleared or walked. Hear writes a list's events into _heard, so a
 * test can compare their exact order.
 */
using GAME.RPG.QUEST;

namespace TESTS.GAME;

public class QuestListTests : QuestTest
{
    readonly List<string> _heard = [];

    public QuestListTests() => Write("QuestSO from _Q: {A: {rootNode: []}, B: {rootNode: []}}");

    static Quests Book => Quests.Get(Asset<QuestsSO>("BOOK"));

    void Hear(Quests list)
    {
        list.OnQuestAdded += quest => _heard.Add($"+{quest.SOID}");
        list.OnQuestRemoved += quest => _heard.Add($"-{quest.SOID}");
        list.OnQuestChanged += quest => _heard.Add($"{quest.SOID} {quest.QuestState}");
    }

    [Fact]
    public void A_list_says_what_makes_two_quests_the_same()
    {
        var first = New("A");
        // This list takes a quest for the same if both its kind and its giver match, so another
        // giver or another kind gets in.
        Assert.True(List.Add(first) && List.Add(New("A", "OTHER")) && List.Add(New("B")));
        Assert.False(List.Add(New("A")));
        // The other list compares the single quest: a second "A" is welcome, the first one again
        // is not, and a lookup with a fresh "A" finds nothing.
        Assert.True(Book.Add(first) && Book.Add(New("A")));
        Assert.False(Book.Add(first));
        Assert.Same(first, List.GetQuest(New("A")));
        Assert.Null(Book.GetQuest(New("A")));
    }

    [Fact]
    public void Only_the_very_quest_is_removed()
    {
        var listed = New("A");
        List.Add(listed);
        Hear(List);
        Assert.False(List.Remove(New("A")) || List.Remove(null));
        Assert.True(List.Remove(listed));
        // The state changes after the removal, and nothing more may be heard: the list has let go
        // of the quest's events.
        listed.SetState(QuestState.RUNNING);
        Assert.Equal(["-A"], _heard);
    }

    [Fact]
    public void What_is_added_while_a_list_is_cleared_stays()
    {
        List.Add(New("A"));
        List.Add(New("B"));
        Hear(List);
        // The handler puts a new quest in for each one that goes. Clearing covers the quests that
        // were there when it began; if it took in the newcomers as well, it would not come to an
        // end.
        List.OnQuestRemoved += quest => List.Add(New(quest.SOID));
        List.Clear();
        Assert.Equal(["-A", "+A", "-B", "+B"], _heard);
        Assert.Equal(2, List.QuestList.Count);
    }

    [Fact]
    public void A_quest_tells_of_each_state_in_order_and_history_keeps_it_once()
    {
        var quest = New("A");
        List.Add(quest);
        Hear(List);
        quest.OnReadyForCompleteEvent += _ => _heard.Add("ready");
        quest.OnCompletedEvent += _ => _heard.Add("done");
        quest.OnStateChangeEvent += _ => _heard.Add("state");
        foreach (var state in new[] { QuestState.READY_FOR_COMPLETE, QuestState.AWAIT_COMPLETION, QuestState.AWAIT_COMPLETION, QuestState.COMPLETED, QuestState.COMPLETED })
            quest.SetState(state);
        // For one change the quest's event for that state comes first, then its general state
        // event, then the list's. Setting the same state again tells it all again.
        Assert.Equal(["ready", "state", "A READY_FOR_COMPLETE", "state", "A AWAIT_COMPLETION", "state", "A AWAIT_COMPLETION",
            "done", "state", "A COMPLETED", "done", "state", "A COMPLETED"], _heard);
        // COMPLETED was set twice, yet the history has one entry.
        Assert.Equal(["A"], QuestsInfo.Instance.CompletedQuestsSOID);
    }

    [Fact]
    public void A_loaded_list_still_hears_its_quests()
    {
        var quest = New("A");
        List.Add(quest);
        quest.Data.Set("COUNT", 3f);
        quest.LastSavePointGUID = "there";
        SaveAndLoad();
        // Listening starts after the reload, so the event heard below proves that the loaded list
        // has hooked itself up to its quests.
        Hear(List);
        var loaded = List.Single();
        Assert.NotSame(quest, loaded);
        Assert.Equal((quest.ID, "there", 3f, "GIVER"), (loaded.ID, loaded.LastSavePointGUID, loaded.Data.Get<float>("COUNT"), loaded.QuestGiver!.SOID));
        loaded.SetState(QuestState.READY_FOR_COMPLETE);
        Assert.Equal(["A READY_FOR_COMPLETE"], _heard);
    }

    /// <summary>Walks of one list don't disturb each other, and see what comes meanwhile.</summary>
    [Fact]
    public void A_list_can_be_walked_while_it_is_walked()
    {
        List.Add(New("A"));
        List.Add(New("B"));
        var seen = "";
        foreach (var outer in List)
        {
            foreach (var inner in List)
                seen += inner.SOID;
            if (outer.SOID == "B")
                List.Add(New("A", "OTHER"));
        }
        // The outer walk makes three rounds: "AB", "AB" and, with the quest added in the second
        // round, "ABA".
        Assert.Equal("ABABABA", seen);
    }
}
