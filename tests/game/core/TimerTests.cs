/*
 * Checks the timers and what else changes or follows game time. Timer goes by game time, StepTimer
 * by the number of its ticks and WorldTimer by the device clock, which the tests replace with a
 * variable of their own. Where the world drives a timer the tests pass true to Init and call
 * Start; where they pass false they call Tick themselves. The later tests cover freezing time,
 * movement towards an object and the time scale set over the bus.
 */
using ENGINE;
using GAME.CORE.EVENTS;
using GAME.UTILS;
using SERIALIZATION;
using Timer = GAME.UTILS.Timer;

namespace TESTS.GAME.CORE;

public class TimerTests : WorldTest
{
    int _calls;

    void Count() => _calls++;

    [Fact]
    public void A_timer_counts_game_time_once_however_often_it_is_started()
    {
        var timer = new Timer();
        timer.Init(Count, 1, true);
        World.Run(2);
        Assert.Equal(0, _calls);
        timer.Start();
        // A second Start must not enter the timer twice, or 2.1 s would bring four calls.
        timer.Start();
        World.Run(2.1f);
        Assert.Equal(2, _calls);
        timer.Stop();
        World.Run(2);
        Assert.Equal(2, _calls);
    }

    [Fact]
    public void A_timer_that_stops_another_ticks_once_a_frame()
    {
        var (first, second) = (new Timer(), new Timer());
        first.Init(null, 1, true);
        // The period is one step long, so the callback stops the first timer while the world is
        // going through its timers. Taking an entry out must neither skip the second timer nor
        // tick it twice.
        second.Init(() => { Count(); first.Stop(); }, Time.FixedStep, true);
        first.Start();
        second.Start();
        World.Step();
        Assert.Equal(1, _calls);
    }

    [Fact]
    public void A_long_frame_ends_one_period_only()
    {
        var timer = new Timer();
        timer.Init(Count, 2, false);
        timer.Start();
        World.Step(5);
        timer.Tick();
        // Two periods of 2 s fit into 5 s, but only one call is made. Progress is negative and
        // tells what is left: -0.5 of 2 s is one second to go.
        Assert.Equal((1, -1f), (_calls, timer.CurrentProgress * 2));
    }

    [Fact]
    public void A_step_timer_counts_ticks_from_the_beginning()
    {
        var timer = new StepTimer();
        timer.Init(Count, 3, false);
        for (var i = 0; i < 7; i++)
            timer.Tick();
        Assert.Equal((2, TimeSpan.FromSeconds(2)), (_calls, timer.CurrentTime));
    }

    [Fact]
    public void A_world_timer_goes_by_the_clock_of_the_device()
    {
        var now = DateTimeOffset.Now;
        Time.DeviceClock = () => now;
        var timer = new WorldTimer();
        timer.Init(Count, 60, false);
        now = now.AddSeconds(45);
        timer.Tick();
        // 45 of 60 s are over, so a quarter is left: -0.25, or -15 s.
        Assert.Equal((0, -0.25f, TimeSpan.FromSeconds(-15)), (_calls, timer.CurrentProgress, timer.CurrentTime));
        now = now.AddDays(3);
        timer.Tick();
        timer.Tick();
        // Three days hold 4320 periods, yet the two ticks bring two calls and not thousands.
        Assert.Equal(2, _calls);
        timer.Reset();
        now = now.AddYears(-1);
        // This tick meets a clock set back by a year and has to count anew from there. Otherwise
        // the 61 s below would not end a period.
        timer.Tick();
        now = now.AddSeconds(61);
        timer.Tick();
        Assert.Equal(3, _calls);
    }

    /// <summary>Something saved that waits for its timer.</summary>
    [Serializable]
    public sealed class Oven
    {
        public WorldTimer Timer = new();
        public int Loaves;

        [SavedOperation] public void Bake() => Loaves++;
    }

    [Fact]
    public void A_saved_timer_that_ran_out_meanwhile_calls_its_loaded_owner()
    {
        var now = DateTimeOffset.Now;
        Time.DeviceClock = () => now;
        var oven = new Oven();
        // The timer's callback leads back to the oven that owns it. After loading it must lead to
        // the loaded oven, so the old one keeps 0 loaves.
        oven.Timer.Init(oven.Bake, 60, false);
        var formatter = new GraphFormatter(new Forms());
        var saved = formatter.Serialize(oven);
        now = now.AddHours(1);
        var loaded = (Oven)formatter.Deserialize(saved, AdmittedTypes.ReachableFrom(typeof(Oven)));
        loaded.Timer.Tick();
        Assert.Equal((0, 1), (oven.Loaves, loaded.Loaves));
    }

    [Fact]
    public void Time_freezes_and_comes_back_whole()
    {
        CommonAnimation.Init().TimeFreezeSeconds(0.1f);
        Assert.Equal(0, Time.Scale);
        // Speed comes back gradually, half at 0.55 s. The return can't be counted in scaled time,
        // which stands still at 0.
        World.Run(0.55f);
        Assert.Equal(0.5f, Time.Scale);
        World.Run(1);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void A_movement_follows_its_goal_and_ends_without_it()
    {
        var (coin, player) = (SceneObject.Create("coin"), SceneObject.Create("player"));
        CommonAnimation.MoveTo(coin, player, Count, 1, yCurve: new Curve((0, 0), (0.5f, 2), (1, 0)));
        // The goal moves after the movement has begun, so its position has to be read on the way:
        // halfway X is about 5, and the curve adds its peak of 2 to the height.
        player.Position = new Vector3(10, 0, 0);
        World.Run(0.5f);
        Assert.InRange(coin.Position.X, 4.5f, 5.5f);
        Assert.InRange(coin.Position.Y, 1.9f, 2.1f);
        World.Run(0.6f);
        Assert.Equal(1, _calls);
        Assert.InRange(coin.Position.X, 9.9f, 10);

        CommonAnimation.MoveTo(coin, player, Count, 1);
        // A movement that loses its goal ends quietly, without the callback and without an error.
        player.Destroy();
        World.Run(2);
        Assert.Equal(1, _calls);
        Assert.Empty(Errors);
    }

    [Fact]
    public void The_bus_changes_the_speed_of_time()
    {
        SceneObject.Create("bus").Add<GameEventsSystem>();
        var setter = SceneObject.Create("time").Add<SetTimeScale>();
        var handler = SceneObject.Create("slow").Add<SetTimeScaleHandler>();
        handler.Invoke(0.5f);
        Assert.Equal(0.5f, Time.Scale);
        // Handler and setter are joined only by the bus, so a disabled setter leaves the speed at
        // 0.5.
        setter.Enabled = false;
        handler.Invoke(1);
        Assert.Equal(0.5f, Time.Scale);
    }
}
