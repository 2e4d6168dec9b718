using System.Collections;

namespace GAME.DATA;

/// <summary>A tree of data; walking over a node gives its direct children.</summary>
public sealed class DataTree<T> : IEnumerable<DataTree<T>>
{
    readonly List<DataTree<T>> _branch = [];

    public DataTree() { }
    public DataTree(T data) => this.data = data;

    public DataTree<T>? parent { get; private init; }
    public int depth { get; private init; }
    public T? data { get; set; }

    /// <summary>How many direct children there are.</summary>
    public int Count => _branch.Count;

    /// <summary>Adds a child and gives it.</summary>
    public DataTree<T> Add(T data)
    {
        var child = new DataTree<T>(data) { parent = this, depth = depth + 1 };
        _branch.Add(child);
        return child;
    }

    public IEnumerator<DataTree<T>> GetEnumerator() => _branch.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
