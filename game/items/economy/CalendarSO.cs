using ENGINE;
using ENGINE.CONTENT;
using ENGINE.DRAWING;

namespace GAME.ITEMS.ECONOMY;

public enum CalendarBonusType { ITEM, UNIT, SAVED_VALUE }

/// <summary>Something that a day brings.</summary>
public sealed class CalendarBonuses : IChecked
{
    /// <summary>Only the list of this kind counts.</summary>
    public CalendarBonusType calendarBonusType;

    /// <summary>How often.</summary>
    public RangeFloatValue amount = new(1);
    public List<GeneratedItemContainer> generatedItem = [];
    public List<UnitSO> unitSO = [];
    public List<SavedValueSO> savedValueSO = [];

    /// <summary>Gives it, and says what that was.</summary>
    internal IEnumerable<RewardData> Give()
    {
        var times = amount.Value;
        var given = new List<RewardData>();
        switch (calendarBonusType)
        {
            case CalendarBonusType.ITEM:
                foreach (var item in generatedItem)
                    RewardsManager.AddGeneratedItem(item, given, invoke: true, times);
                break;
            case CalendarBonusType.UNIT:
                foreach (var unit in unitSO)
                    MetaGameManager.MetaData.AddRewardUnit(unit);
                break;
            case CalendarBonusType.SAVED_VALUE:
                foreach (var counter in savedValueSO)
                {
                    counter.SavedValue.Value += times;
                    given.Add(new(counter, counter.Icon, times, counter));
                }
                break;
        }
        return given;
    }

    public void Check(Problems problems)
    {
        if (calendarBonusType == CalendarBonusType.UNIT)
            problems.Add("a bonus of the kind UNIT would be shown and give nothing");
    }
}

/// <summary>A day and what it brings.</summary>
[Row("day", "data")]
public sealed class CalendarBonusStruct
{
    public int day;
    public Sprite? icon;
    public List<CalendarBonuses> data = [];
}

/// <summary>Something for each of so many days. A new calendar stands at day 0.</summary>
public sealed class CalendarSO : BaseSO
{
    Sprite? _icon;

    /// <summary>Tells when the next day begins. Nothing else may show it: whoever reads its value sets it to the day after.</summary>
    TimedValueSO _timedValueSO = null!;
    List<CalendarBonusStruct> _data = [];

    public Sprite? Icon => _icon;
    public TimedValueSO TimedValueSO => _timedValueSO;
    public List<CalendarBonusStruct> Data => _data;

    public static CalendarSO? Get(string ID) => GameResources.GetData<CalendarSO>(ID);

    /// <summary>That of the loaded save, as it is today. The day after the last it begins anew.</summary>
    public Calendar Get()
    {
        if (Calendar.Get(ID) is not { } known)
            return new Calendar(this);
        known.FillItems();
        if (_data.TrueForAll(day => day.day < known.CurrentDay))
            known.Init();
        return known;
    }
}

/// <summary>What has become of one day.</summary>
[Serializable]
public sealed class CalendarData(int day)
{
    public enum State { HIDDEN, SHOWED, COLLECTED }

    public int day = day;
    public State state;

    /// <summary>What it brings.</summary>
    [NonSerialized] public CalendarBonusStruct? bonusStruct;
}

/// <summary>How far somebody is in a calendar. It goes on by one day at most each time it is looked at.</summary>
[Serializable]
public sealed class Calendar
{
    public string ID;
    [NonSerialized] CalendarSO? _calendarSO;
    List<CalendarData> _items = [];
    int _currentDay;
    DateTime _lastTimeCollected;

    public Calendar(CalendarSO calendarSO)
    {
        (ID, _calendarSO) = (calendarSO.ID, calendarSO);
        Init();
        Register();
    }

    public CalendarSO? CalendarSO => _calendarSO ??= CalendarSO.Get(ID);
    public List<CalendarData> Items => _items;
    public int CurrentDay => _currentDay;
    public DateTime LastTimeCollected => _lastTimeCollected;

    public static Calendar? Get(string ID) => GameServices.Get<Calendar>(ID);

    public void Register() => GameServices.Register(this, ID);

    /// <summary>Begins anew.</summary>
    public void Init()
    {
        _currentDay = 0;
        _items = CalendarSO?.Data.ConvertAll(static day => new CalendarData(day.day)) ?? [];
        FillItems();
    }

    /// <summary>Goes on to the next day if it has begun, and shows what it brings.</summary>
    public void FillItems()
    {
        if (CalendarSO is not { } calendarSO)
            return;
        var clock = calendarSO.TimedValueSO.TimedValue;
        if (clock.TimeLeft >= TimeSpan.Zero)
        {
            _currentDay++;
            _lastTimeCollected = Time.LocalNow;
            clock.ResetTime();
        }
        else
            clock.Update();    // the device's clock may have been set back
        foreach (var item in _items)
        {
            item.bonusStruct = calendarSO.Data.Find(day => day.day == item.day);
            if (item.state != CalendarData.State.COLLECTED && item.day == _currentDay)
                item.state = CalendarData.State.SHOWED;
        }
    }

    /// <summary>Gives what a shown day brings, once.</summary>
    public List<RewardData> Collect(CalendarData item)
    {
        if (item.state != CalendarData.State.SHOWED || !_items.Contains(item))
            return [];
        item.state = CalendarData.State.COLLECTED;
        PlayerData.IsWorthSaving = true;
        return [.. (item.bonusStruct?.data ?? []).SelectMany(static bonus => bonus.Give())];
    }
}
