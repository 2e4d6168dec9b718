using System.Buffers;
using System.Runtime.InteropServices;

namespace GAME.UTILS;

/// <summary>What there is at this moment, to be walked through once while some of it comes and goes. It leaves no garbage.</summary>
public ref struct Snapshot<T>
{
    readonly T[]? _items;
    readonly int _count;
    int _place = -1;

    public Snapshot(scoped ReadOnlySpan<T> items)
    {
        (_items, _count) = (ArrayPool<T>.Shared.Rent(items.Length), items.Length);
        items.CopyTo(_items);
    }

    public readonly T Current => _items![_place];

    public readonly Snapshot<T> GetEnumerator() => this;
    public bool MoveNext() => ++_place < _count;

    /// <summary>Comes by itself at the end of a foreach.</summary>
    public readonly void Dispose()
    {
        if (_items is not null)
            ArrayPool<T>.Shared.Return(_items, clearArray: true);
    }
}

public static class Snapshots
{
    public static Snapshot<T> Snapshot<T>(this List<T> items) => new(CollectionsMarshal.AsSpan(items));
}
