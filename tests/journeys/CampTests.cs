using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace TESTS.JOURNEYS;

public class CampTests : WorldTest
{
    [Fact]
    public void Who_comes_home_late_sees_the_lanterns_being_lit_and_finds_it_still_evening_after_a_walk()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Enter("CAMP");
        Enter("QUARRY");
        var clock = Time.DeviceClock;
        Time.DeviceClock = () => clock().AddMinutes(8);
        Enter("CAMP");
        Assert.False(AreLanternsLit());
        World.Run(40);
        Assert.True(AreLanternsLit());
        Enter("QUARRY");
        Enter("CAMP");
        Assert.True(AreLanternsLit());
        Assert.Empty(Errors);

        static bool AreLanternsLit() => Scenes.Roots.Where(root => root.Name.StartsWith("Lantern", StringComparison.Ordinal)).All(root => root.Find("Lamp")!.IsActive);

        static void Enter(string scene)
        {
            Scenes.Load(Content.Get<Scene>(scene)!);
            World.Run(1);
        }
    }

    /// <summary>The player's body comes a moment later, when the screen is no longer dark.</summary>
    [Theory]
    [InlineData("CAMP")]
    [InlineData("QUARRY")]
    [InlineData("FORT")]
    public void The_first_pictures_of_a_place_show_where_one_arrives_and_all_numbers(string place)
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>(place)!);
        World.Step();
        Assert.InRange(Vector3.Distance(Camera.Main!.Object.Position, Scenes.Roots.First(static part => part.Name == "Player").Position), 4, 10);
        for (var picture = 0; picture < 5; picture++)
        {
            World.Step();
            Assert.DoesNotContain(Scenes.FindAll<Label>(), static label => label.Text.Contains("{0}"));
        }
    }
}
