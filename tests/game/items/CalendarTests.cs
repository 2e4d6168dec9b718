using ENGINE;
using GAME.CORE.SAVES;
using GAME.CORE.STATE;
using GAME.ITEMS.ECONOMY;

namespace TESTS.GAME.ITEMS;

public class CalendarTests() : ItemTest("""
    TimedValueSO DAY: {secondsToNext: 86400, resetOnNextDay: true}
    CalendarSO DAYS:
      timedValueSO: DAY
      data:
        0: {calendarBonusType: SAVED_VALUE, savedValueSO: COINS, amount: 5}
        1: [{generatedItem: {PELT: 2}}, {calendarBonusType: SAVED_VALUE, savedValueSO: RUBIES}]
        2: {generatedItem: SWORD}
    """)
{
    DateTimeOffset _now = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);

    static Calendar Today => Asset<CalendarSO>("DAYS").Get();

    static string States => $"{Today.CurrentDay}: {string.Join(' ', Today.Items.Select(day => day.state))}";

    [Fact]
    public void Each_day_on_which_somebody_looks_brings_something_once()
    {
        Time.DeviceClock = () => _now;
        Assert.Equal("0: SHOWED HIDDEN HIDDEN", States);
        Assert.Empty(Today.Collect(Today.Items[1]));
        Assert.Equal(5, Assert.Single(Today.Collect(Today.Items[0])).amount);
        Assert.Empty(Today.Collect(Today.Items[0]));
        Assert.Equal(5, Asset<SavedValueSO>("COINS").Value);

        _now += TimeSpan.FromDays(3);
        Assert.Equal("1: COLLECTED SHOWED HIDDEN", States);    // nobody came on the days between
        PlayerData.SaveData();
        PlayerData.LoadData();
        Assert.Equal("1: COLLECTED SHOWED HIDDEN", States);
        Today.Collect(Today.Items[1]);
        Assert.Equal(("PELT 2", 1), (In(Me.Storage), Asset<SavedValueSO>("RUBIES").Value));

        _now += TimeSpan.FromHours(11);
        Assert.Equal("1: COLLECTED COLLECTED HIDDEN", States);
        _now += TimeSpan.FromHours(2);
        Assert.Equal("2: COLLECTED COLLECTED SHOWED", States);
        _now += TimeSpan.FromDays(1);
        Assert.Equal("0: SHOWED HIDDEN HIDDEN", States);    // the next round

        _now -= TimeSpan.FromDays(300);
        Assert.Equal("0: SHOWED HIDDEN HIDDEN", States);
        _now += TimeSpan.FromDays(1);
        Assert.Equal("1: SHOWED SHOWED HIDDEN", States);    // a clock that was set back costs no year
    }
}
