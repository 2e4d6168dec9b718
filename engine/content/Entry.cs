namespace ENGINE.CONTENT;

enum EntryKind { EMPTY, WORD, LIST, MAP }

/// <summary>A value as it stands in a content file, with the key before it. Items of a list have no key.</summary>
sealed class Entry(string file, int line, string key)
{
    static readonly List<Entry> _none = [];

    public string File => file;
    public int Line => line;
    public string Key => key;

    /// <summary>Where its key, its value and what follows begin in the file's text. A block ends where its last line does.</summary>
    public int KeyStart { get; init; }
    public int Start { get; init; }
    public int End { get; init; }

    public EntryKind Kind { get; init; }
    public string Word { get; init; } = "";
    public bool IsQuoted { get; init; }
    public List<Entry> Items { get; init; } = _none;

    public Entry? this[string name] => Items.Find(item => item.Key == name);

    /// <summary>The entry of a part that stands before another one here.</summary>
    public Entry? PartBefore(Entry other, string path) => Items.TakeWhile(item => item != other).FirstOrDefault(item => Head.Read(item.Key).Class == path);

    /// <summary>The key alone, where it is a value itself.</summary>
    public Entry KeyAsWord() => new(file, line, "") { Kind = EntryKind.WORD, Word = key };

    /// <summary>Some of its items; all else stays as it is.</summary>
    public Entry With(Predicate<Entry> item) => new(file, line, key) { Kind = Kind, Word = Word, IsQuoted = IsQuoted, Items = Items.FindAll(item) };

    /// <summary>An item of a list, as if it stood alone behind a key.</summary>
    public Entry Under(string otherKey) => new(file, line, otherKey) { Kind = Kind, Word = Word, IsQuoted = IsQuoted, Items = Items };

    public string Shown => Kind switch
    {
        EntryKind.WORD => $"\"{Word}\"",
        EntryKind.LIST => "a list",
        EntryKind.MAP when Items.Count == 0 => "{}",
        EntryKind.MAP => $"{{{string.Join(", ", Items.Take(3).Select(item => item.Key + ": "))}...}}",
        _ => "nothing",
    };
}
