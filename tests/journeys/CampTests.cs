using ENGINE;
using ENGINE.CONTENT;
using GAME.PRESENTATION.COMPONENTS;
using GAME.PRESENTATION.WORLD;
using GAME.UTILS;

namespace TESTS.JOURNEYS;

public class CampTests : WorldTest
{
    [Fact]
    public void The_straw_man_answers_each_blow_and_wears_a_hat_to_the_end()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        Scenes.Load(Content.Get<Scene>("CAMP")!);
        World.Run(1);
        var dummy = Scenes.Roots.First(root => root.Name == "Dummy");
        for (var blow = 0; blow < 20; blow++)
        {
            dummy.Get<WorldObjectSelectionHandler>()!.OnPointerDownEvent.Invoke();
            World.Run(0.3f);
            Assert.NotNull(Scenes.Find<WorldPopup>());
            Assert.NotNull(Scenes.Find<ParticleEffect>());
        }
        World.Run(1.5f);
        Assert.Null(Scenes.Find<WorldPopup>());
        Assert.Null(Scenes.Find<ParticleEffect>());
        Assert.Single(dummy.GetAllBelow<Visual>(), static hat => hat.GO is not null && hat.Object.Children.Count == 1);
        Assert.Empty(Errors);
    }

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
