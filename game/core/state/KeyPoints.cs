using System.Collections;

namespace GAME.CORE.STATE;

/// <summary>A progress flag that the player has reached.</summary>
[Serializable]
public sealed class KeyPoint(int index)
{
    public readonly int index = index;
}

/// <summary>The progress flags of a save, in the order in which they were reached.</summary>
[Serializable]
public sealed class KeyPoints : IEnumerable<KeyPoint>
{
    [field: NonSerialized] public event Action<KeyPoint>? KeyPointAddedEvent;
    [field: NonSerialized] public event Action<KeyPoint>? KeyPointRemovedEvent;

    /// <summary>Raised after each of the other two.</summary>
    [field: NonSerialized] public event Action<KeyPoint>? KeyPointChangedEvent;

    readonly List<KeyPoint> _items = [];

    // Belongs to the saved form.
#pragma warning disable CS0414
    int index = -1;
#pragma warning restore CS0414

    public List<KeyPoint> Items => _items;

    public KeyPoint? Get(int index) => _items.Find(point => point.index == index);
    public bool Has(int index) => Get(index) is not null;

    /// <summary>False when it was there already.</summary>
    public bool Add(int index)
    {
        if (Has(index))
            return false;
        var point = new KeyPoint(index);
        _items.Add(point);
        PlayerData.IsWorthSaving = true;
        KeyPointAddedEvent?.Invoke(point);
        KeyPointChangedEvent?.Invoke(point);
        return true;
    }

    public void Add(KeyPoints other)
    {
        foreach (var point in other)
            Add(point.index);
    }

    /// <summary>False when it wasn't there.</summary>
    public bool Remove(int index)
    {
        if (Get(index) is not { } point)
            return false;
        _items.Remove(point);
        PlayerData.IsWorthSaving = true;
        KeyPointRemovedEvent?.Invoke(point);
        KeyPointChangedEvent?.Invoke(point);
        return true;
    }

    /// <summary>Forgets all flags and tells nobody.</summary>
    public void Clear() => _items.Clear();

    public IEnumerator<KeyPoint> GetEnumerator() => ((IEnumerable<KeyPoint>)[.. _items]).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
