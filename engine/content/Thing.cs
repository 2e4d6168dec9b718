namespace ENGINE.CONTENT;

/// <summary>A thing as a file has it: its class, its name, what it takes over, and its lines.</summary>
sealed class Thing(Type type, string name, string from, Entry body)
{
    public Type Type => type;
    public string Name => name;
    public string From => from;
    public Entry Body => body;

    /// <summary>Patterns are only there to be taken over.</summary>
    public bool IsPattern => name[0] == '_';

    /// <summary>None for a pattern.</summary>
    public Asset? Asset { get; init; }

    public override string ToString() => $"{type.Name} {name}";
}

/// <summary>What stands before a colon: a class or a part, a name, what is taken over, and whether it is new in a copy.</summary>
readonly record struct Head(string Class, string Name, string From, bool IsNew)
{
    /// <summary>Says what is wrong with a new part's name, or nothing. With more words, "frm" for "from" would be a name.</summary>
    public static string? NameProblem(string part) =>
        part.Length == 0 || part.AsSpan().ContainsAny("/.(+*") || (part.IndexOf(' ') is var blank && blank >= 0 && !int.TryParse(part[blank..], out _))
            ? $"\"{part}\" is no name for a part: one word, and perhaps a number, without / . ( + *" : null;

    public static Head Read(string key)
    {
        var from = key.IndexOf(" from ", StringComparison.Ordinal);
        var (words, other) = from < 0 ? (key, "") : (key[..from], key[(from + 6)..].Trim());
        var isNew = words.EndsWith('+');
        if (isNew)
            words = words[..^1];
        if (words.StartsWith('/'))
            return new Head(words, "", other, isNew);
        var blank = words.IndexOf(' ');
        return blank < 0 ? new Head(words, "", other, isNew) : new Head(words[..blank], words[(blank + 1)..], other, isNew);
    }
}
