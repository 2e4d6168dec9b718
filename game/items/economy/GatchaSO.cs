using System.Text;
using ENGINE.DRAWING;

namespace GAME.ITEMS.ECONOMY;

public enum GatchaType { ITEM, ITEM_GROUP, UNIT, UNIT_GROUP, SAVED_VALUE, NOTHING }

public enum GatchaGroup { GROUP_0, GROUP_1, GROUP_2, GROUP_3, GROUP_4, GROUP_5, GROUP_6, GROUP_7, GROUP_8, GROUP_9 }

/// <summary>One thing that may come out of a mystery box.</summary>
public sealed class GatchaData
{
    public GatchaType gatchaType;

    /// <summary>Of each group exactly one thing comes out.</summary>
    public GatchaGroup gatchaGroup;

    /// <summary>Its weight among the others of its group, in hundredths.</summary>
    public float chance = 1;
    public RangeFloatValue amount = new(1);
    public ItemSO? itemSO;
    public GatchaItemGroupSO? itemGroupSO;
    public UnitSO? unitSO;
    public GatchaUnitGroupSO? unitGroupSO;
    public SavedValueSO? savedValueSO;

    public string Title => gatchaType switch
    {
        GatchaType.ITEM => itemSO?.Title,
        GatchaType.ITEM_GROUP => itemGroupSO?.Title,
        GatchaType.UNIT => unitSO?.Title,
        GatchaType.UNIT_GROUP => unitGroupSO?.Title,
        GatchaType.SAVED_VALUE => savedValueSO?.Title,
        _ => "",
    } ?? "";
}

/// <summary>What may come out of a mystery box.</summary>
public sealed class GatchaSO : LocalizationSO
{
    /// <summary>The box.</summary>
    ItemSO? _itemSO;
    List<GatchaData> _data = [];

    public ItemSO? ItemSO => _itemSO;
    public List<GatchaData> Data => _data;

    public static GatchaSO? GetByItemSO(ItemSO? itemSO) => GameResources.GetResourceList<GatchaSO>().Find(table => IsEqual(table._itemSO, itemSO));

    /// <summary>One thing of each group.</summary>
    public List<GatchaData> GetRandom() => [.. _data.Select(entry => entry.gatchaGroup).Distinct().Select(GetRandom)];

    public GatchaData GetRandom(GatchaGroup gatchaGroup)
    {
        var entries = _data.FindAll(entry => entry.gatchaGroup == gatchaGroup);
        return entries[GameRandom.GetRandomChanceIndex([.. entries.Select(entry => (int)(entry.chance * 100))])];
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var entry in _data)
            text.Append($"{entry.Title} amount {entry.amount} - {entry.chance * 100}% \r\n");
        return text.ToString();
    }
}

/// <summary>Things of which one comes out.</summary>
public sealed class GatchaItemGroupSO : LocalizationSO
{
    Sprite? _icon;
    List<GeneratedItemContainer> _generatedItems = [];

    public Sprite? Icon => _icon;
    public List<GeneratedItemContainer> Items => _generatedItems;

    public ItemContainer? GetRandom() => _generatedItems.Count == 0 ? null : _generatedItems[GameRandom.GetInt(0, _generatedItems.Count)].Generate();
}

/// <summary>Units of which one comes out.</summary>
public sealed class GatchaUnitGroupSO : LocalizationSO
{
    Sprite? _icon;
    List<UnitSO> _unitsSO = [];

    public Sprite? Icon => _icon;
    public List<UnitSO> Units => _unitsSO;

    public UnitSO? GetRandom() => _unitsSO.Count == 0 ? null : _unitsSO[GameRandom.GetInt(0, _unitsSO.Count)];
}
