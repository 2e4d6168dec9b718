/*
 * Tests tweens, which change a value over game time and hand back a Work that can be awaited. Each
 * test gets a fresh part, and Grow scales it evenly on all axes, so Scale needs to read only X.
 * The world is stepped by hand in large, exact steps, which makes the values in between
 * predictable.
 */
using ENGINE;
using ENGINE.TWEENS;

namespace TESTS.ENGINE;

public class TweenTests : WorldTest
{
    readonly SceneObject _part;

    public TweenTests() => _part = SceneObject.Create("part");

    float Scale => _part.LocalScale.X;
    Work Grow(float to, float duration, float delay = 0, int loops = 1, Ease ease = Ease.LINEAR) =>
        Tweens.Scale(_part, new Vector3(to), duration, delay, loops, ease);

    [Fact]
    public void Each_loop_runs_from_the_start_value_after_the_delay_in_game_time()
    {
        // The first half second is the delay and leaves 1. Then come 2 at the middle of the first
        // loop, 1 again as the second loop begins at the very moment the first one ends, 2, and at
        // last 3.
        var work = Grow(3, 1, delay: 0.5f, loops: 2);
        var seen = new List<float>();
        for (var i = 0; i < 5; i++)
        {
            World.Step(0.5f);
            seen.Add(Scale);
        }
        Assert.Equal([1, 2, 1, 2, 3], seen);
        Assert.True(work.IsCompleted && work.GetResult());

        // At a time scale of 0 even a step of 5 seconds doesn't move the tween.
        Time.Scale = 0;
        Grow(9, 1);
        World.Step(5);
        Assert.Equal(3, Scale);
    }

    [Fact]
    public void What_has_no_length_is_done_at_once()
    {
        // No step is made here: a tween of length 0 sets its end value within the call.
        Assert.True(Grow(4, 0).IsCompleted);
        Assert.Equal(4, Scale);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 2)]
    public void Killing_completes_or_freezes_and_wakes_who_waits(bool complete, float scale)
    {
        // Stays null until the await returns, so the check right after Kill also proves that the
        // waiting code was resumed within that call. The result is true when the tween was
        // completed and false when it was frozen at 2.
        bool? ended = null;
        async Work Watch() => ended = await Grow(3, 1);
        _ = Watch();
        World.Step(0.5f);
        Tweens.Kill(_part, complete);
        Assert.Equal((complete, scale), (ended, Scale));
        World.Step(0.5f);
        Assert.Equal(scale, Scale);
    }

    [Fact]
    public void A_tween_dies_with_its_object_and_with_its_first_failure()
    {
        var work = Grow(3, 1);
        _part.Destroy();
        World.Step();
        // Work on a destroyed object still ends, with false, so nobody waits for it forever.
        Assert.True(work.IsCompleted && !work.GetResult());

        // The setter throws whenever it is called. One error after half a second of steps shows
        // that the tween stopped at the first failure.
        Tweens.Value(SceneObject.Create("other"), () => 0, _ => throw new InvalidOperationException("broken"), 1, 1);
        World.Run(0.5f);
        Assert.Single(Errors);
    }

    [Fact]
    public void Moving_to_an_object_follows_it()
    {
        var target = SceneObject.Create("target");
        Tweens.MoveTo(_part, target, 1, ease: Ease.IN_OUT);
        World.Step(0.5f);
        // The target moves and turns halfway through, so the tween has to read it anew and not
        // keep the goal it began with.
        target.Position = new Vector3(0, 6, 0);
        target.Angles = new Vector3(0, 90, 0);
        World.Step(0.5f);
        Assert.Equal(target.Position, _part.Position);
        Assert.True(Maths.Same(target.Forward, _part.Forward));
    }

    [Fact]
    public void Every_easing_goes_from_the_start_to_the_end_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, ease.At(0), 3);
            Assert.Equal(1, ease.At(1), 3);
            // A linear easing moves 0.005 in each of these steps. The limit of 0.08 allows 16
            // times that, enough for steep easings but not for a break. Values outside 0 to 1 are
            // allowed on the way.
            for (var t = 0f; t < 0.995f; t += 0.005f)
                Assert.True(MathF.Abs(ease.At(t + 0.005f) - ease.At(t)) < 0.08f, $"{ease} jumps at {t}");
        }
    }
}
