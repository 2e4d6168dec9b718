using ENGINE;
using ENGINE.CONTENT;

namespace TESTS.JOURNEYS;

public class CampTests : WorldTest
{
    [Fact]
    public void Evening_falls_and_is_still_there_after_a_walk()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Enter("CAMP");
        Assert.False(AreLanternsLit());
        World.Run(540);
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
}
