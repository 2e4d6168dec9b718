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
        var before = Least();
        for (var i = 0; i < 4; i++)
            GoToAndFro();
        var left = (Least() - before) / 8;
        Assert.True(left < 150_000, $"{left} bytes more after each way to the quarry and back");
        Assert.Empty(Errors);

        // A megabyte or two come and go from one time to the next; what stays is in the least of several.
        static long Least() => Enumerable.Range(0, 4).Min(static _ =>
        {
            GoToAndFro();
            return GC.GetTotalMemory(true);
        });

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
