using ENGINE;
using ENGINE.CONTENT;

namespace TESTS.JOURNEYS;

public class MemoryTests : Journey
{
    [Fact]
    public void Going_to_and_fro_leaves_nothing_behind()
    {
        Open("CAMP");
        for (var i = 0; i < 3; i++)
            GoToAndFro();
        var before = GC.GetTotalMemory(true);
        for (var i = 0; i < 6; i++)
            GoToAndFro();
        var left = (GC.GetTotalMemory(true) - before) / 6;
        Assert.True(left < 50_000, $"{left} bytes more after each way to the quarry and back");
        Assert.Empty(Errors);

        static void GoToAndFro()
        {
            foreach (var scene in new[] { "QUARRY", "CAMP" })
            {
                Scenes.Load(Content.Get<Scene>(scene)!);
                World.Run(3);
            }
        }
    }
}
