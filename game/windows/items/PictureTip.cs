using ENGINE;

namespace GAME.WINDOWS;

/// <summary>Names what a small picture shows: a thing, a reward, or somebody, with all that they may leave behind.</summary>
public sealed class PictureTip : SceneComponent
{
    PopupUIHandler _popup = null!;

    /// <summary>Stands above what somebody may leave behind.</summary>
    LocalizationTextData _leaves = new();

    [NonSerialized] object? _shown;

    public void Init(object? data) => _shown = data is Structure row ? row.Get(StructureKey.UNITSO) : data;

    public void Show()
    {
        var lines = _shown switch
        {
            ItemContainer { ItemSO: { } kind } => [$"<b>{kind.Title}</b>", kind.ShortDescription],
            GeneratedSerializedReward reward => RewardsManager.GetRewardsInfo([reward]).ConvertAll(static each => each.title),
            GeneratedUnit { UnitSO: { } unitSO } => LinesOf(unitSO),
            UnitSO unitSO => LinesOf(unitSO),
            _ => [],
        };
        if (lines.Exists(static line => line != ""))
            _popup.Show(string.Join('\n', lines.Where(static line => line != "")));
    }

    List<string> LinesOf(UnitSO unitSO) =>
    [
        $"<b>{unitSO.Title}</b>",
        unitSO.Items.Count > 0 ? _leaves.Text : "",
        .. unitSO.Items.Select(static item => $"{item.ItemSO.Title} <b>{ItemData.ChanceOf(item)}</b>"),
    ];
}
