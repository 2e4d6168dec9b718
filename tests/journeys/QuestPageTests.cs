using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using GAME.RPG.QUEST;

namespace TESTS.JOURNEYS;

public class QuestPageTests : Journey
{
    static List<string> Running => Quests.Get(Asset<QuestsSO>("ROAD")).QuestList.ConvertAll(quest => quest.SOID);

    [Fact]
    public void Quests_are_tried_by_a_click()
    {
        Open("QUESTS");
        var coins = Coins;
        Click("HOURGLASS");
        WaitFor("the sand", () => Says("00:07 of 10"));
        WaitFor("the window", () => Says("The sand has run down"), 10);
        World.Run(3);
        Assert.Equal((0, coins), (Time.Scale, Coins));
        Tap(Key.ENTER);
        WaitFor("the pay", () => Coins == coins + 1);
        Assert.Equal(1, Time.Scale);

        Click("ERRANDS");
        Assert.Equal(["ERRANDS", "DICE"], Running);
        for (var throws = 0; throws < 50 && Running.Contains("DICE"); throws++)
            Tap(Key.ENTER);
        WaitFor("the next errand", () => Says("Hand it in"));
        World.Run(1);
        Click("ERRANDS");
        Assert.Empty(Running);

        Click("AWAY");
        WaitFor("the quarry", () => Scenes.CurrentName == "QUARRY");
        WaitFor("the end", () => Running.Count == 0);
    }

    static bool Says(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));
}
