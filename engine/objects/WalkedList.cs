using System.Collections;

namespace ENGINE;

/// <summary>Shows a list that may change while it is walked: each walk goes over what was there at its beginning.</summary>
sealed class WalkedList<T>(List<T> items) : IReadOnlyList<T>
{
    public int Count => items.Count;
    public T this[int index] => items[index];

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)items.ToArray()).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
