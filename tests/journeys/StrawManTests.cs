using System.Numerics;
using ENGINE;
using ENGINE.CANVAS;
using ENGINE.DRAWING;
using ENGINE.INPUT;

namespace TESTS.JOURNEYS;

public class StrawManTests : Journey
{
    [Fact]
    public void He_counts_the_blows_and_pays_for_each_dozen()
    {
        Open("CAMP");
        World.Run(1);
        Assert.Contains(Shown(), text => text.Contains("Click to strike"));
        var coins = Coins;
        Walk(-2.5f, -4.5f);
        World.Run(0.5f);
        for (var blow = 1; blow <= 13; blow++)
        {
            Input.Click(Window.Size / 2);
            WaitFor($"blow {blow}", () => Shown().Any(text => text.Contains($"{(blow - 1) % 12 + 1} of 12")), 1);
            World.Run(0.6f);
        }
        World.Run(2);
        Assert.Equal(coins + 3, Coins);
        Assert.Empty(Errors);

        static IEnumerable<string> Shown() => Scenes.FindAll<Label>().Select(label => label.Text);
    }
}
