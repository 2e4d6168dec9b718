using System.Runtime.CompilerServices;
using ENGINE;
using ENGINE.CANVAS;

namespace GAME.PRESENTATION.UI;

/// <summary>
/// Fills rows anew so that the player sees only what has changed: a thing that is still there keeps its row, and the
/// keys stay where they are.
/// </summary>
sealed class Refill<TNode> where TNode : ListNode
{
    readonly TNode?[] _rows;
    readonly HashSet<TNode> _kept = [];

    /// <summary>The place of a row that had the keys and is about to end, or -1.</summary>
    readonly int _focus;

    /// <summary>Some rows may fit only some places: a group's row isn't that of a leaf.</summary>
    public Refill(List<TNode> before, List<object?> things, Func<TNode, int, bool>? fits = null)
    {
        _rows = new TNode?[things.Count];
        for (var i = 0; i < Math.Min(before.Count, things.Count); i++)
            if (SameThing.Comparer.Equals(before[i].Thing, things[i]))
                Keep(i, before[i]);
        var others = before.Where(row => row.Thing is not null && !_kept.Contains(row)).ToLookup(static row => row.Thing, SameThing.Comparer);
        for (var i = 0; i < things.Count; i++)
            if (_rows[i] is null && things[i] is not null && others[things[i]].FirstOrDefault(row => !_kept.Contains(row)) is { } moved)
                Keep(i, moved);
        _focus = before.FindIndex(row => !_kept.Contains(row) && Focus.IsIn(row.Object));
        ShowsOther = things.Count == 0 || (before.Exists(static row => row.Thing is not null) && things.Exists(static thing => thing is not null) && !_kept.Any(static row => row.Thing is not null));

        void Keep(int index, TNode row)
        {
            if (fits?.Invoke(row, index) == false)
                return;
            _rows[index] = row;
            _kept.Add(row);
        }
    }

    /// <summary>Nothing of what was there is there any more.</summary>
    public bool ShowsOther { get; }

    /// <summary>The row that shows a thing already, or none.</summary>
    public TNode? this[int index] => _rows[index];

    public bool Keeps(TNode row) => _kept.Contains(row);

    /// <summary>All rows stand: the keys go to whatever has come into the place of the row that had them.</summary>
    public void Finish(IReadOnlyList<TNode> rows, SceneObject? empty)
    {
        if (_focus >= 0 && (rows.Count > 0 ? rows[Math.Min(_focus, rows.Count - 1)].Object : empty) is { } place)
            Focus.ComeTo(place);
    }
}

/// <summary>
/// Whether two rows speak of one thing: the very same object, an equal number or text, or two bags that hold the same.
/// Things that are merely alike, as two stacks of arrows, are two.
/// </summary>
sealed class SameThing : IEqualityComparer<object?>
{
    public static readonly SameThing Comparer = new();

    public new bool Equals(object? a, object? b) => ReferenceEquals(a, b) || (a, b) switch
    {
        (Structure one, Structure other) => one.Count() == other.Count() && one.All(entry => other.Contain(entry.Key) && Equals(entry.Value, other[entry.Key])),
        (ValueType or string, not null) => a.Equals(b),
        _ => false,
    };

    public int GetHashCode(object? thing) => thing switch
    {
        null => 0,
        Structure bag => bag.Sum(entry => GetHashCode(entry.Value) % 1000),
        ValueType or string => thing.GetHashCode(),
        _ => RuntimeHelpers.GetHashCode(thing),
    };
}
