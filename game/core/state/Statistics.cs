/*
 * Keeps the lifetime counts as a list of entries in one Statistics object, which GameServices
 * hands out under a fixed ID. The static methods find an entry by the ID of its asset, and
 * AddValue creates it at the first count. An entry saves only that ID, not the asset, and looks
 * the asset up again when it is next needed.
 */
using SERIALIZATION;

namespace GAME.CORE.STATE;

/// <summary>One lifetime count of the player.</summary>
[Serializable]
public sealed class StatisticsData(StatisticsSO statisticsSO) : IAfterLoad
{
    public readonly string ID = statisticsSO.ID;
    [NonSerialized] StatisticsSO? _statisticsSO = statisticsSO;
    float _value;
    string? _valueString;

    public StatisticsSO? StatisticsSO => _statisticsSO ??= GameResources.GetData<StatisticsSO>(ID);
    public float Value { get => _value; set => _value = value; }
    public string? ValueString { get => _valueString; set => _valueString = value; }

    /// <summary>
    /// Without an asset the bare number is given, with no rounding, prefix or postfix.
    /// </summary>
    public string GetFormatedValue() => StatisticsSO?.GetFormatedValue(_value) ?? _value.ToString();
    public override string ToString() => $"{ID}: {_value}";

    /// <summary>What is no number could never be counted on.</summary>
    void IAfterLoad.OnAfterLoad() => _value = float.IsFinite(_value) ? _value : 0;
}

/// <summary>All that is counted over the player's life, in the save that is loaded now.</summary>
[Serializable]
public sealed class Statistics
{
    const string ID = "STATISTICS";

    readonly List<StatisticsData> _items = [];

    public static Statistics Instance => GameServices.GetOrCreate<Statistics>(ID);

    public List<StatisticsData> Items => _items;

    public static StatisticsData? Get(StatisticsSO? statisticsSO) =>
        statisticsSO is null ? null : Instance._items.Find(item => item.ID == statisticsSO.ID);

    public static bool Has(StatisticsSO? statisticsSO) => Get(statisticsSO) is not null;

    public static StatisticsData Add(StatisticsSO statisticsSO)
    {
        // Keeps one entry per ID. Get stops at the first match, so it would never reach a second.
        if (Get(statisticsSO) is { } known)
            return known;
        var item = new StatisticsData(statisticsSO);
        Instance._items.Add(item);
        return item;
    }

    public static void AddValue(StatisticsSO? statisticsSO, float amount)
    {
        if (statisticsSO is null)
            return;
        // A new entry starts at 0, so adding 2 and then 3 gives 5. An amount of 0 creates the
        // entry too, and Has is true from then on.
        Add(statisticsSO).Value += amount;
        PlayerData.IsWorthSaving = true;
    }

    public static void AddValue(StatisticsSO? statisticsSO, string text)
    {
        if (statisticsSO is null)
            return;
        // Replaces the former text instead of extending it, and leaves the number alone.
        Add(statisticsSO).ValueString = text;
        PlayerData.IsWorthSaving = true;
    }
}
