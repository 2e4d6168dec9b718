/*
 * Plays conversations in the camp through simulated steps, keys and clicks, and checks what the
 * player would see. The small helpers at the top read the live scene at each call: a talk is on
 * while a DialogueTree exists, and the question is the text of the label named Words in the TALK
 * window. MeetMarta brings a test to Marta's second greeting, from which several tests go on. Time
 * passes only through the World calls and the helpers, so a check made too early sees the state
 * before the change.
 */
using ENGINE;
using ENGINE.CAMERAS;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using ENGINE.INPUT;
using GAME.CORE.EVENTS;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.STATE;
using GAME.DIALOGUES;
using GAME.ITEMS.MODEL;
using GAME.PRESENTATION.UI;
using GAME.RPG.PARAMETERS;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class TalkTests : Journey
{
    static bool IsTalking => Scenes.Find<DialogueTree>() is not null;
    static string Question => Text("Words");
    /// <summary>
    /// Compares the name of the object two levels above the leading camera. If either parent is
    /// missing the name is null, which equals no person, so the answer is false.
    /// </summary>
    static bool IsInSight(string person) => VirtualCameras.Leading!.Object.Parent?.Parent?.Name == person;

    /// <summary>
    /// Throws if the window or a label of that name is missing, so a test stops here instead of
    /// comparing against an empty text.
    /// </summary>
    static string Text(string part) => Scenes.Find<UISO_Manager>()!.GetUI(Asset<UISO>("TALK"), false)!.initializer!.Object.GetAllBelow<Label>().First(label => label.Object.Name == part).Text;

    /// <summary>Stands before Marta, who knows the player. Nobody talks over an open bag.</summary>
    static void MeetMarta()
    {
        Open("CAMP");
        // Must come before the key that starts the talk: without this key point she opens with
        // "There you are!", as the test of Enter shows, and the check of the question below would
        // fail.
        Asset<KeyPointSO>("MARTA_MET").SaveKeyPoint();
        Walk(3, -4.6f);
        Tap(Key.B);
        Tap(Key.E);
        Assert.False(Scenes.Find<UISO_Manager>()!.IsShowed(Asset<UISO>("INVENTORY")));
        Assert.StartsWith("You look like half a bowl", Question);
        World.Run(1);
    }

    [Fact]
    public void A_click_on_somebody_talks_to_them()
    {
        Open("CAMP");
        Walk(3, -4.6f);
        var marta = Part("Marta").Find("Figure")!;
        // Aims 1.2 above the figure's position, so that the click meets the body rather than the
        // ground it stands on.
        var seen = Camera.Main!.ToScreen(marta.Position + new Vector3(0, 1.2f, 0));
        Input.Click(new Vector2(seen.X, seen.Y));
        World.Run(0.3f);
        Assert.Equal((true, true), (IsTalking, IsInSight("Marta")));
    }

    [Fact]
    public void Whoever_is_bitten_has_no_time_to_talk()
    {
        MeetMarta();
        // The harm goes straight into the stats, with no foe near, so losing health is by itself
        // enough to end the talk.
        Units.Instance.CurrentUnit!.Stats.SubtractCurrent(new BaseParameter(BaseParameterType.HEALTH, 10));
        World.Run(0.5f);
        Assert.False(IsTalking);
    }

    [Fact]
    public void Nobody_has_news_for_the_title()
    {
        OpenTitle();
        Assert.False(IsAnySign());
        Tap(Key.ENTER);
        Assert.False(IsAnySign());    // one would hang before the view, which has yet to go
        World.Run(1);
        Assert.True(IsAnySign());

        // The pattern is false for a missing sign as well as for one that is switched off, so only
        // an active one counts.
        static bool IsAnySign() => Scenes.FindAll<DialogueNews>().Any(static person => person.Object.Find("Sign/News") is { IsActive: true });
    }

    [Fact]
    public void Two_clicks_on_an_answer_are_one_and_numbers_answer_too()
    {
        MeetMarta();
        Assert.True(IsInSight("Marta"));
        Tap(Key.DIGIT_1);
        Assert.StartsWith("Every night somebody", Question);
        World.Run(1);
        // The point is worked out once, before the first click, because the answer may be gone
        // when the second one falls on the same spot.
        var answer = Canvas.ScreenPointOf(Scenes.FindAll<Label>().Single(label => label.Text.EndsWith("I'll follow the lamps.")).Object);
        Input.Click(answer);
        // One step lets the first click be handled by itself. If the second counted too, the quest
        // might be taken twice, and Assert.Single below would fail.
        World.Step();
        Input.Click(answer);
        World.Run(0.5f);
        Assert.Single(Quests.Get(Asset<QuestsSO>("ROAD")).QuestList);
        Assert.Equal((false, false), (IsTalking, IsInSight("Marta")));

        // A number too many drinks no potion.
        Units.Instance.CurrentUnit!.Stats.SetCurrent(BaseParameterType.HEALTH, 30);
        // The same key that answers also drinks. The first press after the talk must leave both
        // potions, the next one takes one: 2, then 1.
        Tap(Key.DIGIT_1);
        World.Run(0.5f);
        Assert.Equal(2, Potions());
        Tap(Key.DIGIT_1);
        World.Run(0.1f);
        Assert.Equal(1, Potions());

        static float Potions() => Units.Instance.CurrentUnit!.Storage.GetAmount(Asset<ItemSO>("HEALING_POTION"));
    }

    /// <summary>What she tells closes by any key, and she asks again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Enter_reads_a_question_to_its_end_before_it_answers(bool hasRing)
    {
        Open("CAMP");
        if (hasRing)
            Tap(Key.TAB);
        Walk(3, -4.6f);
        Tap(Key.E);
        var (question, answer) = (Writing("There you are!"), Writing("I'll remember that"));
        // The answer is written out while the question is still being written. Only in this state
        // can Enter mean either "finish the question" or "give the answer", and the check below
        // makes sure that the test has reached it.
        WaitFor("the answer", () => !answer.IsAnimationRunning);
        Assert.Equal((true, hasRing), (question.IsAnimationRunning, Focus.Current is not null));
        // The first Enter only ends the writing and the question stays; the second one moves on to
        // the next question.
        Tap(Key.ENTER);
        Assert.False(question.IsAnimationRunning);
        Assert.StartsWith("There you are!", Question);
        Tap(Key.ENTER);
        Assert.StartsWith("You look like half a bowl", Question);

        static LocalizationText Writing(string text) => Scenes.FindAll<LocalizationText>().First(written => written.Object.Get<Label>()!.Text.Contains(text));
    }

    [Fact]
    public void Marta_tells_the_news_in_the_middle_of_a_talk()
    {
        MeetMarta();
        Tap(Key.DIGIT_2);
        World.Run(0.1f);
        Assert.True(Scenes.Find<UISO_Manager>()!.IsShowed(Asset<UISO>("MARTAS_STORY")));
        Tap(Key.SPACE);
        Tap(Key.SPACE);
        Assert.False(Scenes.Find<UISO_Manager>()!.IsShowed(Asset<UISO>("MARTAS_STORY")));
        World.Run(0.5f);
        // Telling the story was an answer, yet it has not ended the talk: the question is the one
        // it began with, and Escape is still needed to leave.
        Assert.Equal((true, "You look like half a bowl. Sit down."), (IsTalking, Question));
        Tap(Key.ESCAPE);
        Assert.False(IsTalking);
    }

    [Fact]
    public void Somebody_who_butts_in_is_answered_first()
    {
        MeetMarta();
        // The second dialogue doesn't replace the first but goes before it. Once Tove has her
        // answer, the same window shows Marta's question again.
        GameEventsSystem.Trigger(new EVENT_ShowDialogue(Asset<DialogueSO>("TOVE"), null));
        World.Run(1);
        Assert.StartsWith("Does it hurt?", Question);
        // Found by its ending, because Click gets the label's whole text, with whatever stands
        // before the words.
        Click(Scenes.FindAll<Label>().Single(static label => label.Text.EndsWith("It doesn't hurt.")).Text);
        World.Run(1);
        Assert.StartsWith("You look like half a bowl", Question);
        Click(Scenes.FindAll<Label>().Single(static label => label.Text.EndsWith("I'm only here for the fire.")).Text);
        World.Run(0.5f);
        Assert.False(IsTalking);
    }

    [Fact]
    public void Whoever_walks_away_has_said_enough()
    {
        MeetMarta();
        // No key is pressed here, so the distance alone has to close the window and give the
        // camera back.
        Walk(1, -7);
        Assert.Equal((false, false), (IsTalking, IsInSight("Marta")));
        Assert.False(Scenes.Find<UISO_Manager>()!.IsShowed(Asset<UISO>("TALK")));
    }

    /// <summary>The trader's window stays when the talk that opened it is over.</summary>
    [Fact]
    public void The_quartermaster_trades_by_talking()
    {
        Open("CAMP");
        Walk(2.2f, 4.4f);
        Tap(Key.E);
        Assert.StartsWith("Eleven.", Question);
        Tap(Key.DIGIT_1);
        Tap(Key.DIGIT_1);
        World.Run(0.2f);
        Assert.Equal((false, true), (IsTalking, Scenes.Find<UISO_Manager>()!.IsShowed(Asset<UISO>("TRADER"))));
        Assert.Contains(Scenes.FindAll<Label>(), label => label.Text == "Healing potion");
    }

    [Fact]
    public void The_smith_says_whether_she_stays()
    {
        Open("CAMP");
        Asset<KeyPointSO>("PELL_CAME").SaveKeyPoint();
        Walk(6.8f, 11.9f);
        Talk("Are you staying?");
        Assert.StartsWith("If the ore is good", Question);
    }

    [Fact]
    public void The_key_means_the_smith_for_whoever_walks_up_to_her_and_her_forge_beside_her()
    {
        Open("CAMP");
        Walk(4, 12.7f);
        // E must mean the smith at both places. Escape ends each talk, so that the next E starts a
        // new one instead of reaching into the old.
        foreach (var (x, z) in new[] { (5.2f, 12.7f), (6.8f, 11.9f) })
        {
            Walk(x, z);
            Tap(Key.E);
            Assert.StartsWith("Hold still.", Question);
            Tap(Key.ESCAPE);
        }
        // Goes round in two legs to (6, 13.4), only a little further on, where the same key must
        // open the forge window and start no talk.
        Walk(5.2f, 13.4f);
        Walk(6, 13.4f);
        Tap(Key.E);
        Assert.Equal((false, true), (IsTalking, Scenes.Find<UISO_Manager>()!.IsShowed(Asset<UISO>("CRAFT"))));
    }
}
