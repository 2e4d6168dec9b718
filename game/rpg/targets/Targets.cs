using ENGINE;

namespace GAME.RPG.TARGETS;

/// <summary>
/// Whom somebody could act on, and whom they do. It keeps links and shows only the living: who is destroyed or back in
/// a pool is no longer in it.
/// </summary>
[Serializable]
public sealed class Targets<T> where T : class, ILinked
{
    [NonSerialized] readonly List<T> _items = [];
    [NonSerialized] readonly List<int> _uses = [];
    [NonSerialized] Link<T> _current;

    /// <summary>Without duplicates, in the order in which they were found. Change it through the operations.</summary>
    public List<T> Items
    {
        get
        {
            DropGone();
            return _items;
        }
    }

    public T? Current { get => _current; set => _current = value; }

    /// <summary>False for what is there already.</summary>
    public bool Add(T target)
    {
        if (Get(target) is not null)
            return false;
        _items.Add(target);
        _uses.Add(target.Use);
        return true;
    }

    public bool Add(List<T> targets)
    {
        for (var i = 0; i < targets.Count; i++)
            Add(targets[i]);
        return true;
    }

    public bool Add(Targets<T> other) => Add(other.Items);

    public T? Get(T target)
    {
        DropGone();
        return _items.Contains(target) ? target : null;
    }

    public void Remove(T target)
    {
        if (_items.IndexOf(target) is var place and >= 0)
        {
            _items.RemoveAt(place);
            _uses.RemoveAt(place);
        }
    }

    /// <summary>Makes the first the current one; none where there is nobody.</summary>
    public void ChooseFirst() => _current = Items.Count > 0 ? _items[0] : null;

    /// <summary>Puts others in the place of all that is in it, and leaves the current one.</summary>
    public void Replace(List<T> targets)
    {
        _items.Clear();
        _uses.Clear();
        Add(targets);
    }

    public void Clear()
    {
        _items.Clear();
        _uses.Clear();
        _current = default;
    }

    void DropGone()
    {
        for (var i = _items.Count - 1; i >= 0; i--)
            if (_items[i].Use != _uses[i])
            {
                _items.RemoveAt(i);
                _uses.RemoveAt(i);
            }
    }
}
