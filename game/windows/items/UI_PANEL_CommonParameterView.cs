using ENGINE;
using ENGINE.CANVAS;

namespace GAME.WINDOWS;

/// <summary>Lists the numbers of a unit, an item or a skill.</summary>
public sealed class UI_PANEL_CommonParameterView : SceneComponent
{
    public SceneEvent OnInitEvent = new();
    public SceneEvent OnShowStatsEvent = new();
    public SceneEvent OnHideStatsEvent = new();
    ScrollView _scrollView = null!;

    /// <summary>Also what is usually hidden.</summary>
    bool _showAll = true;

    /// <summary>What stands elsewhere in the window.</summary>
    List<BaseParameterSO> _except = [];

    [NonSerialized] Stats? _stats;

    public void Init(Stats? stats)
    {
        _stats = stats;
        OnInitEvent.Invoke();
    }

    public void UpdateInfo()
    {
        if (_stats is null)
        {
            _scrollView.ClearNodes();
            OnHideStatsEvent.Invoke();
            return;
        }
        // What one has none of by nature comes once more among what is worn.
        _scrollView.CreateNodes([.. _stats.ToStructure(_showAll).DistinctBy(NameOf).Where(row => IsAny(row) && !_except.Exists(asset => asset.ID == NameOf(row)))], null);
        OnShowStatsEvent.Invoke();
    }

    /// <summary>Nothing out of nothing tells nobody anything.</summary>
    static bool IsAny(Structure row) =>
        row.Get(StructureKey.BASE) is BaseParameter { Value: not 0 } || row.Get<float>(StructureKey.BASE_TEMP) != 0 || row.Get<float>(StructureKey.CURRENT) != 0;

    static string? NameOf(Structure row) => (row.Get(StructureKey.BASE) as BaseParameter)?.SOID;
}

/// <summary>One of them: "Damage 10 + 5", or "Experience 5/60".</summary>
public sealed class UI_NODE_CommonParameterNode : SceneComponent
{
    Image? _image_Icon;
    LocalizationText? _text_NameText;
    LocalizationText? _text_ValueText;

    [NonSerialized] Structure? _data;

    public void Init(object? data)
    {
        _data = data as Structure;
        if (_data?.Get(StructureKey.BASE) is not BaseParameter { BaseParameterSO: { } asset } parameter)
            return;
        var added = _data.Get<float>(StructureKey.BASE_TEMP);
        _image_Icon?.Sprite = asset.Icon;
        _text_NameText?.Set(0, asset.Title.ToUpperInvariant(), false);
        _text_ValueText?.Set(0, (parameter.Value, added) switch
        {
            _ when asset.ShowsShare => $"{asset.GetFormatedValue(_data.Get<float>(StructureKey.CURRENT) + _data.Get<float>(StructureKey.CURRENT_TEMP))}/{Whole(asset, parameter.Value + added)}",
            (_, <= 0) => asset.GetFormatedValue(parameter.Value),
            // Whoever has it only from what they wear reads one number.
            (0, _) => asset.GetFormatedValue(added),
            _ => $"{asset.GetFormatedValue(parameter.Value)} + {asset.GetFormatedValue(added)}",
        }, false);
    }

    /// <summary>Below nothing there is no end to reach, like that of the last level.</summary>
    static string Whole(BaseParameterSO asset, float value) => value < 0 ? "–" : asset.GetFormatedValue(value);
}
