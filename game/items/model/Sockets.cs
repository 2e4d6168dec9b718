using System.Collections;

namespace GAME.ITEMS.MODEL;

/// <summary>A place for one item within another.</summary>
[Serializable]
public sealed class Socket
{
    public int ID;
    Item? _item;

    public Socket(int ID) => this.ID = ID;
    public Socket(Socket other) => (ID, _item) = (other.ID, other._item?.Copy());

    public Item? Item { get => _item; set => _item = value; }
    public bool IsEmpty => string.IsNullOrEmpty(_item?.SOID);

    public Socket Copy() => new(this);
}

/// <summary>The sockets of an item, and what lies in them taken together.</summary>
[Serializable]
public sealed class Sockets : IEnumerable<Socket>
{
    readonly List<Socket> _items = [];
    readonly Stats _stats = new();
    int _maxCount;
    Action? _callbackAction;

    // Belongs to the saved form.
#pragma warning disable CS0414
    int index = -1;
#pragma warning restore CS0414

    public Sockets(int maxCount, Action? callback)
    {
        (_maxCount, _callbackAction) = (maxCount, callback);
        SetSockets();
    }

    public Sockets(Sockets other, Action? callback)
    {
        (_maxCount, _callbackAction, _stats) = (other._maxCount, callback, other._stats.Copy());
        _items = other._items.ConvertAll(socket => socket.Copy());
    }

    public List<Socket> Items => _items;
    public Stats Stats => _stats;
    public int MaxCount { set => _maxCount = value; }

    public Sockets Copy(Action? callback) => new(this, callback);

    /// <summary>Sockets only ever come, so that nothing in them is lost.</summary>
    public void SetSockets()
    {
        while (_items.Count < _maxCount)
            _items.Add(new Socket(_items.Count));
    }

    /// <summary>Adds up what lies in the sockets, then tells the item.</summary>
    public void Recalculate()
    {
        _stats.Clear();
        foreach (var socket in _items)
            if (!socket.IsEmpty)
                _stats.Add(socket.Item!.Stats);
        _callbackAction?.Invoke();
    }

    /// <summary>The same things in the same sockets.</summary>
    public bool IsEqual(Sockets other)
    {
        for (var i = 0; i < Math.Max(_items.Count, other._items.Count); i++)
        {
            var (mine, theirs) = (Held(i), other.Held(i));
            if (mine?.SOID != theirs?.SOID || (mine is not null && !(mine.IsEqual(theirs!) && theirs!.IsEqual(mine))))
                return false;
        }
        return true;
    }

    public IEnumerator<Socket> GetEnumerator() => _items.ToList().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    Item? Held(int place) => place < _items.Count && !_items[place].IsEmpty ? _items[place].Item : null;
}
