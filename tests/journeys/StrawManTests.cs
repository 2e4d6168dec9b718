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
        Assert.Contains(Shown(), text => text.Contains("Strike me!"));
        var coins = Coins;
        Walk(-2.5f, -4.5f);
        World.Run(0.5f);
        var chest = Camera.Main!.ToScreen(Part("Dummy").Position + Vector3.UnitY);
        for (var blow = 1; blow <= 13; blow++)
        {
            Input.Click(new Vector2(chest.X, chest.Y));
            World.Run(0.15f);
            Assert.True(blow % 12 == 1 || Shown().Any(text => text.Contains($"{(blow - 2) % 12 + 1} of 12")), "it counts before it lands");
            World.Run(0.15f);
            Assert.Contains(Shown(), text => text.Contains($"{(blow - 1) % 12 + 1} of 12"));
        }
        World.Run(2);
        Assert.Equal(coins + 3, Coins);
        Assert.Empty(Errors);

        static IEnumerable<string> Shown() => Scenes.FindAll<Label>().Select(label => label.Text);
    }
}
