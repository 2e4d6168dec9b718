/*
 * Keeps one record for each hidden item the player has met, matched by ID. HiddenItemSO.Get comes
 * through Add, which makes the record at the first question and returns the same one afterwards.
 */
namespace GAME.CORE.STATE;

/// <summary>Whether the player has uncovered one thing.</summary>
[Serializable]
public sealed class HiddenItem(HiddenItemSO hiddenItemSO)
{
    public readonly string ID = hiddenItemSO.ID;
    /// <summary>
    /// Taken from the asset only when the record is made; from then on the record's own status
    /// counts.
    /// </summary>
    HiddenItemSO.Status _status = hiddenItemSO.InitialStatus;

    public HiddenItemSO.Status Status { get => _status; set => _status = value; }
}

/// <summary>What the player has uncovered, of the save that is loaded now.</summary>
[Serializable]
public sealed class HiddenItems
{
    public const string ID = "HIDDENITEMS";

    readonly List<HiddenItem> _items = [];

    public static HiddenItems Inctance => GameServices.GetOrCreate<HiddenItems>(ID);
    public static List<HiddenItem> Items => Inctance._items;

    public static HiddenItems? Get() => GameServices.Get<HiddenItems>(ID);
    /// <summary>
    /// Answers null for an unknown item, yet creates the collection itself if there is none.
    /// </summary>
    public static HiddenItem? Get(HiddenItemSO hiddenItemSO) => Items.Find(item => item.ID == hiddenItemSO.ID);

    public static HiddenItem Add(HiddenItemSO hiddenItemSO)
    {
        if (Get(hiddenItemSO) is { } known)
            return known;
        var item = new HiddenItem(hiddenItemSO);
        Items.Add(item);
        return item;
    }

    public void Register() => GameServices.Register(this, ID);
}
