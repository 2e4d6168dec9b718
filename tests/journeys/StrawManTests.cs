/*
 * Plays the lesson with the straw man in the camp, step by step as his lines appear: strike, hold,
 * be hit, roll, and get the coins. Then he is beaten down to see that he waits with getting up
 * while somebody stands in his place, and that he doesn't pay again.
 */
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.INPUT;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;

namespace TESTS.JOURNEYS;

public class StrawManTests : Journey
{
    [Fact]
    public void He_teaches_to_strike_and_to_roll_pays_once_and_gets_up_again()
    {
        Open("CAMP");
        WaitFor("his call", () => Says("Strike me!"));
        var coins = Coins;
        Walk(-2.5f, -4.5f);
        Input.Press(Key.F);
        WaitFor("the next lesson", () => Says("Hold it"), 3);
        WaitFor("his warning", () => Says("He swings back!"), 6);
        Input.Release(Key.F);
        // F is released first. Health below 100 shows that his blow has landed, and the roll comes
        // after it.
        WaitFor("his blow", () => Units.Instance.CurrentUnit!.Stats.GetCurrentResultValue(BaseParameterType.HEALTH) < 100, 3);
        Tap(Key.SPACE);
        WaitFor("his praise", () => Says("Well rolled!"));
        Assert.Equal(coins + 5, Coins);

        Walk(-2.5f, -4.5f);
        Input.Press(Key.F);
        WaitFor("his fall", () => !Stands(), 20);
        Input.Release(Key.F);
        // Stands close to where he fell. Five seconds there must not bring him back, but stepping
        // away must.
        Walk(-3.4f, -4.6f);
        World.Run(5);
        Assert.False(Stands(), "he came back into whoever stood there");
        Walk(-1, -7);
        WaitFor("him on his feet", Stands);
        Assert.Equal(coins + 5, Coins);

        static bool Stands() => Part("Dummy").Get<WorldObjectSpawner>()!.WorldObject?.Object.Find("Figure")!.IsActive == true;
        static bool Says(string text) => Scenes.FindAll<Label>().Any(label => label.Text.Contains(text));
    }
}
