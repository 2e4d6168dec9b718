using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Lists everything that is counted over the player's life.</summary>
public sealed class META_UI_PANEL_Statistics : SceneComponent
{
    ScrollView _scrollView = null!;

    public void Init()
    {
        var items = Statistics.Instance.Items;
        items.Sort(static (a, b) => Place(a).CompareTo(Place(b)));
        _scrollView.CreateNodes(items.FindAll(static item => item.StatisticsSO is not null), null);
    }

    static int Place(StatisticsData item) => item.StatisticsSO?.SortingIndex ?? 0;
}

/// <summary>One of them in a row.</summary>
public sealed class META_UI_NODE_StatisticsNode : SceneComponent
{
    LocalizationText _text_Name = null!;
    LocalizationText _text_Value = null!;

    [NonSerialized] StatisticsData? _statisticsData;

    public void Init(object? data)
    {
        _statisticsData = data as StatisticsData;
        _text_Name.Set(0, _statisticsData?.StatisticsSO?.Title, false);
        _text_Value.Set(0, _statisticsData?.GetFormatedValue(), false);
    }
}
