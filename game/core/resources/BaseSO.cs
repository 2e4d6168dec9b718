using ENGINE.CONTENT;

namespace GAME.CORE.RESOURCES;

/// <summary>Base of the assets that are found by their ID.</summary>
public abstract class BaseSO : Asset
{
    int _sortingIndex;
    bool _noCaching;

    public string ID => Name;

    /// <summary>Orders lists that show several of a kind.</summary>
    public int SortingIndex => _sortingIndex;

    /// <summary>Found by its ID alone: lists of its class leave it out.</summary>
    public bool NoCaching => _noCaching;

    public bool IsEqual(BaseSO? other) => IsEqual(this, other);
    public static bool IsEqual(BaseSO? a, BaseSO? b) => a is not null && b is not null && a.ID == b.ID;
}
