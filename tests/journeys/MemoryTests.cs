using System.Runtime.CompilerServices;
using ENGINE;
using ENGINE.CONTENT;
using ENGINE.INPUT;
using ENGINE.PHYSICS;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.RPG.PARAMETERS;
using GAME.RPG.UNIT;
using GAME.RPG.WORLD;

namespace TESTS.JOURNEYS;

public class MemoryTests : Journey
{
    /// <summary>They see, choose, run, bite, flinch and call for help, with crates between them that take some of the blows. The first seconds fill pools and lists.</summary>
    [Fact]
    public void Wolves_and_dogs_who_fight_leave_no_garbage()
    {
        Assert.Empty(Content.Load(Content.FindFolder()));
        PlayerData.ReinitSaveData(new());
        Asset<Template>("MANAGERS").Create();
        var ground = SceneObject.Create("Ground");
        (ground.Position, ground.Add<BoxCollider>().Size) = (new(0, -0.5f, 0), new(100, 1, 100));
        for (var i = 0; i < 40; i++)
            Asset<Template>("CRATE").Create(new(i % 8 * 2 + 1, 0, i / 8 * 2 + 1), Quaternion.Identity);
        World.Run(0.1f);
        var crates = Scenes.FindAll<WorldObject>();
        foreach (var crate in crates)
            crate.Stats!.SetCurrent(BaseParameterType.HEALTH, 1e6f);
        var pack = new List<WorldUnit>();
        for (var i = 0; i < 40; i++)
            GameEventsSystem.Trigger(new EVENT_SpawnWorldUnit(Asset<UnitSO>(i % 2 == 0 ? "WOLF" : "DOG"), "", false, new(i % 8 * 2, 0, i / 8 * 2), pack.Add));
        foreach (var one in pack)
            one.Stats!.SetCurrent(BaseParameterType.HEALTH, 1e6f);

        var least = long.MaxValue;
        for (var second = 0; second < 120 && least > 0; second++)
        {
            var before = Health();
            var garbage = GarbageOf(static () => World.Run(1));
            if (before - Health() > 100)
                least = Math.Min(least, garbage);
        }
        Assert.Equal((0, true), (least, crates.Exists(static crate => crate.Stats!.GetCurrentValue(BaseParameterType.HEALTH) < 1e6f)));

        float Health() => pack.Sum(static one => one.Stats!.GetCurrentValue(BaseParameterType.HEALTH));
    }

    /// <summary>The keys went through a window and there was a fight: what looked for the next button or the nearest foe forgets them.</summary>
    [Fact]
    public void Nobody_keeps_a_scene_that_was_left()
    {
        var parts = Leave();
        GC.Collect();
        var kept = parts.ConvertAll(static part => part.Target as SceneComponent).FindAll(static part => part is { IsGone: true });
        Assert.True(kept.Count == 0, $"{kept.Count} of {parts.Count} parts: {string.Join(", ", kept.Take(20))}");

        // A method of its own, so that none of its variables keeps anything.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static List<WeakReference> Leave()
        {
            Open("QUARRY");
            Tap(Key.B);
            Tap(Key.TAB);
            Tap(Key.ESCAPE);
            Walk(0, 10.5f);
            World.Run(4);    // a wolf has come, and is fought
            var parts = Scenes.FindAll<SceneComponent>(true).ConvertAll(static part => new WeakReference(part));
            Scenes.Load(Content.Get<Scene>("CAMP")!);
            World.Run(3);
            return parts;
        }
    }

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
