/*
 * Checks how asynchronous Work of a component waits, resumes, fails and ends with the Lifetime it
 * waits on. Waiter notes how far each wait came, and the tests step the world by hand and compare
 * these notes, the results and the logged errors. A wait whose lifetime ends yields null rather
 * than throwing at its caller, which Ask turns into "none".
 */
using ENGINE;

namespace TESTS.ENGINE;

public class WaitTests : WorldTest
{
    sealed class Waiter : SceneComponent
    {
        public readonly List<string> Log = [];

        /// <summary>
        /// "left" is noted in the finally block, so it appears even when the wait is cut off and
        /// "due" is not reached.
        /// </summary>
        public async Work<string> Wait(Lifetime life, float seconds)
        {
            Log.Add("begun");
            try
            {
                await life.Seconds(seconds);
                Log.Add("due");
                return "result";
            }
            finally
            {
                Log.Add("left");
            }
        }

        public async Work<string> Ask(Lifetime life) => await Wait(life, 1) ?? "none";

        public async Work Fail()
        {
            await WhileActive.NextFrame();
            throw new InvalidOperationException("lost?");
        }

        public Lifetime Active => WhileActive;
        public Lifetime Existing => WhileExists;
    }

    static Waiter Create() => SceneObject.Create("waiter").Add<Waiter>();

    /// <summary>
    /// Frames last a sixtieth of a second, so 0.1 seconds end in the sixth: after five steps only
    /// "begun" is noted. Zero seconds still wait for one frame.
    /// </summary>
    [Theory]
    [InlineData(0f, 1)]
    [InlineData(0.1f, 6)]
    public void Resumes_in_the_frame_in_which_its_time_ends(float seconds, int frames)
    {
        var waiter = Create();
        var work = waiter.Wait(waiter.Active, seconds);
        for (var i = 1; i < frames; i++)
            World.Step();
        Assert.Equal(["begun"], waiter.Log);
        World.Step();
        Assert.Equal(["begun", "due", "left"], waiter.Log);
        Assert.Equal("result", work.GetResult());
    }

    [Fact]
    public void Ends_with_its_owner_and_its_caller_gets_nothing()
    {
        var waiter = Create();
        var active = waiter.Ask(waiter.Active);
        var existing = waiter.Ask(waiter.Existing);
        // Ends the wait on WhileActive at once, without a step. The one on WhileExists runs on
        // though the object is inactive.
        waiter.Object.SetActive(false);
        Assert.Equal("none", active.GetResult());
        Assert.False(existing.IsCompleted);
        World.Run(1.1f);
        Assert.Equal("result", existing.GetResult());
        Assert.True(waiter.Active.IsOver);
        Assert.Empty(Errors);
    }

    [Fact]
    public void What_is_switched_off_refuses_to_wait_and_what_is_destroyed_never_goes_on()
    {
        var (sleeper, goner) = (Create(), Create());
        sleeper.Object.SetActive(false);
        // WhileActive is already over here, so the wait is refused at once and a message with the
        // object's path is logged.
        var refused = sleeper.Ask(sleeper.Active);
        Assert.Equal("none", refused.GetResult());
        Assert.Contains("switched off [.waiter.Waiter]", Assert.Single(Log.Recent).Text);

        _ = goner.Wait(goner.Existing, 0);
        // The wait of zero seconds would be due in this same step, but the posted destruction
        // comes first, so "due" must not appear.
        MainThread.Post(goner.Object.Destroy);
        World.Step();
        Assert.Equal(["begun", "left"], goner.Log);
    }

    [Fact]
    public void Game_time_stands_still_at_scale_zero()
    {
        var waiter = Create();
        var work = waiter.Wait(waiter.Active, 0.5f);
        // A whole second of frames brings the wait no nearer to its end; afterwards it needs its
        // full 0.5 seconds.
        Time.Scale = 0;
        World.Run(1);
        Assert.False(work.IsCompleted);
        Time.Scale = 1;
        World.Run(0.6f);
        Assert.True(work.IsCompleted);
    }

    [Fact]
    public void A_failure_that_nobody_awaits_is_logged_with_the_path_of_the_object()
    {
        // The Work is dropped, so no caller could receive the exception and it must reach the log.
        _ = Create().Fail();
        World.Run(0.1f);
        Assert.Contains("lost?", Assert.Single(Errors));
        Assert.EndsWith("[.waiter.Waiter]", Errors[0]);
    }

    [Fact]
    public void Whoever_waits_for_a_condition_that_fails_ends()
    {
        var waiter = Create();
        var asked = 0;
        var work = Ask();
        World.Run(0.1f);
        // The condition is asked once and not again after it throws; the waiting Work completes
        // with false.
        Assert.Equal((true, false, 1), (work.IsCompleted, work.GetResult(), asked));
        Assert.EndsWith("[.waiter.Waiter]", Assert.Single(Errors));

        // The first half counts the question and is true, so the second half runs and throws on
        // null.
        async Work Ask() => await waiter.Active.Until(() => ++asked > 0 && ((string)null!).Length > 0);
    }

    sealed class Early : SceneComponent
    {
        public Work<string>? Begun;

        /// <summary>
        /// Runs before the component is enabled, so WhileActive must already be usable then. Needs
        /// a Waiter on the same object beforehand.
        /// </summary>
        protected override void OnCreate() => Begun = Object.Get<Waiter>()!.Wait(WhileActive, 0.1f);
    }

    [Fact]
    public void What_is_being_created_can_wait_until_it_is_switched_off()
    {
        var (first, second) = (Create().Object.Add<Early>(), Create().Object.Add<Early>());
        second.Object.SetActive(false);
        World.Run(0.2f);
        Assert.Equal("result", first.Begun!.GetResult());
        Assert.Null(second.Begun!.GetResult());
    }

    [Fact]
    public void Awaited_tasks_of_other_threads_resume_in_the_frame()
    {
        var thread = 0;
        _ = Read();
        // Zero means not resumed yet, since managed thread ids are above zero. The limit of 500
        // lets a lost continuation fail the test instead of hanging it.
        for (var i = 0; i < 500 && thread == 0; i++)
        {
            World.Step();
            Thread.Sleep(1);
        }
        Assert.Equal(Environment.CurrentManagedThreadId, thread);

        async Work Read()
        {
            await Task.Run(() => Thread.Sleep(5));
            thread = Environment.CurrentManagedThreadId;
        }
    }
}
