/*
 * Covers the trial of eighteen blows against the straw man: failing it, passing it, being paid
 * once a day, and being given the task by Bryn. The first test adds the quest to the list itself,
 * the second gets it by talking. Success shows in three places: the coins, the emptied list and
 * the key point behind IsContent.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using GAME.CORE.STATE;
using GAME.RPG.QUEST;
using GAME.RPG.UNIT;

namespace TESTS.JOURNEYS;

public class StrawTrialTests : Journey
{
    [Fact]
    public void Whoever_is_too_slow_tries_again_and_eighteen_blows_pay_once_a_day()
    {
        Open("CAMP");
        var list = Quests.Get(Asset<QuestsSO>("FIRE"));
        list.Add(new Quest(Asset<QuestSO>("STRAW_MAN")) { QuestGiver = new(Asset<UnitSO>("MARTA")) });
        var coins = Coins;
        // A single tap gives one blow and starts the count. Nothing follows, so the time runs out.
        Walk(-2.5f, -4.5f);
        Tap(Key.F);
        WaitFor("the count", () => Says("1 / 18"), 2);
        WaitFor("the end", () => Says("He hardly noticed"), 17);
        World.Run(2.5f);
        // Failing costs nothing and leaves the quest in the list, so he can try again at once.
        Assert.Equal((coins, 1), (Coins, list.QuestList.Count));

        Input.Press(Key.F);
        WaitFor("the end", () => Says("He hasn't complained once"), 18);
        Input.Release(Key.F);
        Assert.Equal((coins + 10, 0, true), (Coins, list.QuestList.Count, IsContent));
        Assert.InRange(Asset<StatisticsSO>("TRIAL_BEST").Get()!.Value, 18, 22);
        World.Run(2);
        Assert.True(IsContent);

        // The old clock is kept in a variable of its own. Calling Time.DeviceClock inside the new
        // lambda would make it call itself without end.
        var clock = Time.DeviceClock;
        Time.DeviceClock = () => clock().AddDays(1);
        WaitFor("another day", () => !IsContent);
    }

    [Fact]
    public void Bryn_asks_for_it_once()
    {
        Open("CAMP");
        Walk(6.8f, 11.9f);
        Talk("What is wrong with that sword?", "I'll ask it.");
        Talk("Not once.", "I'll ask it.");
        // Single fails for none as well as for two, so talking again must not have added the quest
        // a second time.
        Assert.Equal("STRAW_MAN", Assert.Single(Quests.Get(Asset<QuestsSO>("FIRE")).QuestList).SOID);
        Assert.False(Says("I'll ask it."));
    }

    static bool IsContent => Asset<KeyPointSO>("TRIAL_DONE").KeyPointExist();
    static bool Says(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));
}
