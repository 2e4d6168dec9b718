/*
 * Sample types that the serialization tests save and load: a class with many kinds of members, a
 * chain, a class that cannot be saved and a surrogate for vectors. Counters that are not saved
 * show which callbacks ran on a loaded copy.
 */
using SERIALIZATION;

namespace TESTS.SERIALIZATION;

public enum Rank { NONE, CHIEF = 7 }

[Serializable]
public struct Share
{
    public Unit? Of;
    public float Part;
}

[Serializable]
public abstract class Named : IAfterLoad
{
    string? _name;
    /// <summary>
    /// Not saved, so a copy starts at 0 and a value of 1 means that OnAfterLoad ran exactly once.
    /// </summary>
    [NonSerialized] public int Loads;

    public string? Name { get => _name; set => _name = value; }

    public void OnAfterLoad() => Loads++;
}

/// <summary>A class with a member of every kind that saves hold.</summary>
[Serializable]
public sealed class Unit : Named
{
    /// <summary>
    /// A test compares the stored member names in order, so moving, renaming or adding saved fields
    /// here breaks it.
    /// </summary>
    readonly int _level;
    public Rank Rank;
    public Unit? Leader;
    public List<Unit> Followers = [];
    public Dictionary<Type, object?> Services = [];
    public HashSet<string> Tags = new(StringComparer.OrdinalIgnoreCase);
    public object? Anything;
    public DateTime Born;
    public TimeSpan Played;
    public decimal Price;
    public int? Slot;
    public char Letter;
    public bool Alive { get; set; }
    public Vector3 Place;
    public Share Share;
    public int[]? Numbers;
    public Unit?[][]? Rows;
    public Rank[]? Ranks;
    public Action? OnChange;
    [SavedBag] public Dictionary<string, object?> Bag = [];
    /// <summary>
    /// Filled by the initialiser, yet expected to be null in a copy.
    /// </summary>
    [NonSerialized] public object? Passing = new();

    public Unit(int level) => _level = level;

    [NonSerialized] public int Changes;
    public int Level => _level;

    [SavedOperation]
    public void Change() => Changes++;

    /// <summary>
    /// Adds 100 so that an unwanted call stands out in the count.
    /// </summary>
    public void Unmarked() => Changes += 100;
}

[Serializable]
public sealed class Pearl
{
    public int Number;
    public Pearl? Next;
}

/// <summary>
/// Has no Serializable mark, and that is why it is refused.
/// </summary>
public sealed class NotSaved;

public readonly struct VectorForm : ISurrogate<Vector3, VectorForm.Members>
{
    [Serializable]
    public struct Members
    {
        public float x, y, z;
    }

    public Members ToForm(Vector3 value) => new() { x = value.X, y = value.Y, z = value.Z };
    public Vector3 FromForm(Members form) => new(form.x, form.y, form.z);
}
