/*
 * Checks the state that belongs to a save: saved and timed values, key points, statistics and
 * hidden items. The definitions come from the text loaded in the constructor, the changing part
 * from PlayerData, so ReinitSaveData brings start values back without loading content again. Timed
 * values go by the device clock, which the tests own: Pass moves it, while World.Run moves only
 * game time.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.LOCALIZATION;
using GAME.CORE.SAVES;
using GAME.CORE.SERVICES;
using GAME.CORE.STATE;
using TESTS.CONTENT;

namespace TESTS.GAME;

public class StateTests : WorldTest
{
    /// <summary>
    /// Six hours before midnight, which decides the expected days in the test of daily values.
    /// </summary>
    DateTimeOffset _now = new(2030, 5, 1, 18, 0, 0, TimeSpan.Zero);

    public StateTests()
    {
        // The lambda reads the field at each call, so a later Pass is seen without setting the
        // clock again.
        Time.DeviceClock = () => _now;
        SceneObject.Create("bus").Add<GameEventsSystem>();
        // The save is static and would otherwise carry values from one test into the next.
        PlayerData.ReinitSaveData(new());
        Written.Load("""
            SavedValueSO COINS: {initValue: 100}
            TimedValueSO ENERGY: {maxValue: 5, addValue: 1, initValue: 5, secondsToNext: 60}
            TimedValueSO DAILY: {maxValue: 9, addValue: 1, initValue: 1, secondsToNext: 86400, resetOnNextDay: true}
            TimedValueSO LATE: {maxValue: 9, addValue: 1, secondsToNext: 200000, resetOnNextDay: true}
            TimedValueSO HUNGER: {maxValue: 5, addValue: -1, secondsToNext: 60}
            TimedValueSO BROKEN: {maxValue: 5, addValue: 1, secondsToNext: 0}
            StatisticsSO WON: {isOneTime: true, sendAnalyticsEvent: true, isUseServerEvents: true}
            StatisticsSO PLAYED: {isTime: true, hours: true, minutes: true, prefix: "~"}
            TextSO: [THING]
            KeyPointSO THING: {index: 4}
            HiddenItemSO OFFER: {hiddenItemSO: KeyPointSO THING, status: SHOWED}
            Template COUNTERS:
              SavedValueUpdater: {initializeType: ON_START, savedValueSO: COINS}
              TimedValueUpdater: {initializeType: ON_START, timedValueSO: ENERGY}
            """);
    }

    static TimedValue Timed(string ID) => Content.Get<TimedValueSO>(ID)!.TimedValue;

    /// <summary>
    /// No step follows in the tests that use this, so a timed value has to catch up while it is
    /// being read.
    /// </summary>
    void Pass(double seconds) => _now = _now.AddSeconds(seconds);

    [Fact]
    public void A_saved_value_begins_with_its_start_value_and_tells_every_assignment()
    {
        var coins = Content.Get<SavedValueSO>("COINS")!;
        var told = new List<string>();
        coins.SavedValue.OnValueChange += (value, old, now) => told.Add($"{value.ID} {old} {now}");
        coins.SavedValue.Value -= 120;
        // Assigning the value it already has is told as well: "-20 -20".
        coins.SavedValue.Value = -20;
        // -20 / 0 is negative infinity in floats. It is not taken as a change, so no third line is
        // told.
        coins.SavedValue.Value /= 0;
        Assert.Equal(["COINS 100 -20", "COINS -20 -20"], told);
        Assert.Null(SavedValue.Get("CRYSTALS"));
    }

    [Fact]
    public void What_changed_while_a_counter_was_hidden_is_seen_when_it_is_shown_again()
    {
        var (counters, coins, energy) = (Content.Get<Template>("COUNTERS")!.Create(), 0f, 0f);
        counters.Get<SavedValueUpdater>()!.OnValueFloatUpdateEvent.Raised += value => coins = value;
        counters.Get<TimedValueUpdater>()!.OnValueEvent.Raised += value => energy = value;
        World.Run(0.1f);
        Assert.Equal((100, 5), (coins, energy));
        counters.SetActive(false);
        Content.Get<SavedValueSO>("COINS")!.SavedValue.Value = 7;
        Timed("ENERGY").Value = 3;
        // The check follows without a step, so the updaters must send the current values while
        // they are being activated.
        counters.SetActive(true);
        Assert.Equal((7, 3), (coins, energy));
        counters.SetActive(false);
        // After a new save the shown values must be those of that save, 100 and 5, and not the 7
        // and 3 seen last.
        PlayerData.ReinitSaveData(new());
        counters.SetActive(true);
        Assert.Equal((100, 5), (coins, energy));
    }

    [Fact]
    public void Energy_catches_up_on_every_period_and_banks_none_when_full()
    {
        var energy = Timed("ENERGY");
        energy.Value = 2;
        // 210 s hold three whole periods of 60, which lift 2 to 5.
        Pass(60 + 150);
        Assert.Equal(5, energy.Value);
        Pass(1000);
        Assert.Equal(5, energy.Value);
        // A full value reports a whole period still to go, written as a negative time, however
        // long it has been full.
        Assert.Equal(TimeSpan.FromSeconds(-60), energy.TimeLeft);
        Assert.Equal(1, energy.TimePercent);
        // The 1000 s spent at the maximum count for nothing, so the period begins here. Setting 3
        // halfway does not begin it again: 30 + 30 s bring 3 to 4.
        energy.Value = 4;
        Pass(30);
        energy.Value = 3;
        Pass(30);
        Assert.Equal(4, energy.Value);
    }

    /// <summary>
    /// The surplus stays until a period ends. Then 8 + 1 and 8 - 1 are both cut to 5, so the sign
    /// of addValue makes no difference.
    /// </summary>
    [Theory]
    [InlineData("ENERGY")]
    [InlineData("HUNGER")]
    public void A_period_brings_back_to_the_maximum_what_lies_above_it(string ID)
    {
        Timed(ID).Value = 8;
        Pass(50);
        Assert.Equal(8, Timed(ID).Value);
        Pass(50);
        Assert.Equal(5, Timed(ID).Value);
    }

    [Theory]
    [InlineData("ENERGY", 60)]
    [InlineData("DAILY", 86400)]
    public void A_clock_that_is_set_back_costs_one_period_at_the_most(string ID, double period)
    {
        var timed = Timed(ID);
        timed.Value = 1;
        // The end of the running period now lies more than ten days ahead. The read that follows
        // has to notice this and count a new period from the earlier clock, or the value would
        // stand still for all that time.
        Pass(-10 * 86400);
        Assert.Equal(1, timed.Value);
        Pass(period);
        Assert.Equal(2, timed.Value);
    }

    /// <summary>
    /// The expected days fit a count from the midnight before, not from the hour. LATE has 200000
    /// s, about 2.3 days: from 1 May 00:00 that falls on 3 May, from 18:00 it would be 4 May. DAILY
    /// after 3.4 days stands at 5 May 03:36, has gained 1 and not 4, and renews on 6 May.
    /// </summary>
    [Theory]
    [InlineData("DAILY", 3.4, 2, "2030-05-06")]
    [InlineData("LATE", 2.3, 1, "2030-05-06")]
    [InlineData("LATE", 0.2, 0, "2030-05-03")]
    public void Daily_values_renew_at_midnight_once_however_long_it_was(string ID, double days, float value, string next)
    {
        var timed = Timed(ID);
        Pass(days * 86400);
        Assert.Equal(value, timed.Value);
        Assert.Equal(next, timed.NextTime.ToString("yyyy-MM-dd"));
    }

    [Fact]
    public void Long_absences_and_broken_periods_do_not_hang()
    {
        var energy = Timed("ENERGY");
        energy.Value = -1e7f;
        Pass(86400 * 365);
        // A year has 365 * 1440 = 525600 periods of a minute, too few to reach the maximum. Floats
        // of this size lie 1 apart, hence the tolerance of 4.
        Assert.Equal(-1e7f + 365 * 1440, energy.Value, 4f);
        var broken = Timed("BROKEN");
        Pass(100);
        // A period of 0 s adds nothing, and reading both properties reports the error only once.
        Assert.Equal((0, 0), (broken.Value, broken.TimePercent));
        Assert.Contains("BROKEN", Assert.Single(Errors));
    }

    [Fact]
    public void Key_points_tell_what_changed_and_bear_nested_walks()
    {
        var (points, told) = (PlayerData.KeyPoints, new List<string>());
        points.KeyPointAddedEvent += point => told.Add($"added {point.index}");
        points.KeyPointRemovedEvent += point => told.Add($"removed {point.index}");
        points.KeyPointChangedEvent += point => told.Add($"changed {point.index}");
        // Add and Remove return whether anything changed. When nothing did, no event is raised
        // either.
        Assert.Equal((true, false, true, false), (points.Add(5), points.Add(5), points.Remove(5), points.Remove(5)));
        Assert.Equal(["added 5", "changed 5", "removed 5", "changed 5"], told);
        points.Add(1);
        points.Add(2);
        // Counting inside the walk gives 2 for each of the 2 points. A walk that shared its
        // position with another would break here.
        Assert.Equal(4, points.Sum(_ => points.Count()));
    }

    [Fact]
    public void Two_key_points_with_one_number_are_a_problem() => Assert.Equal(
        ["content/test.yaml:1: Key point 3 is used in LOST!", "content/test.yaml:2: Key point 3 is used in FOUND!"],
        Written.Problems("KeyPointSO FOUND: {index: 3}\nKeyPointSO LOST: {index: 3}\nKeyPointSO LEFT: {index: 4}"));

    [Fact]
    public void A_one_time_statistic_counts_once_and_tells_the_server_and_the_analytics()
    {
        var sent = new List<EVENT_Analitycs>();
        GameEventsSystem.AddListener<EVENT_Analitycs>(sent.Add);
        var won = Content.Get<StatisticsSO>("WON")!;
        won.AddValue(2.9f);
        won.AddValue(7);
        Assert.Equal(2.9f, won.Get()!.Value);
        Assert.Single(sent);
        // The server gets a whole number, so 2.9 arrives as 2, while the statistic keeps the
        // fraction.
        Assert.Equal(2, Assert.Single(PlayerData.NetData.NetworkGameEvents.Items).eventValue);
        // 3725 s are 1 hour, 2 minutes and 5 seconds.
        Assert.StartsWith("~01:02", Content.Get<StatisticsSO>("PLAYED")!.GetFormatedValue(3725));
    }

    [Fact]
    public void What_is_hidden_is_found_by_class_and_name_and_belongs_to_the_loaded_save()
    {
        var offer = HiddenItemSO.FindBySource(Content.Get<KeyPointSO>("THING"))!;
        // A TextSO and a KeyPointSO are both called THING, so the name alone must not be enough
        // for a match.
        Assert.Null(HiddenItemSO.FindBySource(Content.Get<TextSO>("THING")));
        Assert.Equal(HiddenItemSO.Status.SHOWED, offer.GetStatus());
        Assert.Single(HiddenItems.Items);
        PlayerData.ReinitSaveData(new());
        Assert.Empty(HiddenItems.Items);
    }
}
