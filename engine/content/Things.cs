namespace ENGINE.CONTENT;

/// <summary>All things and patterns of a reading, by name and in their order.</summary>
sealed class Things(Problems problems)
{
    readonly Dictionary<string, List<Thing>> _byName = [];

    public List<Thing> All { get; } = [];

    public void Add(Thing thing)
    {
        All.Add(thing);
        if (!_byName.TryGetValue(thing.Name, out var same))
            _byName[thing.Name] = same = [];
        same.Add(thing);
    }

    public Thing? Find(Type type, string name) => _byName.GetValueOrDefault(name)?.Find(thing => thing.Type == type);

    /// <summary>All that a thing is made of: what it takes over first, its own lines last.</summary>
    public List<Thing> ChainOf(Thing thing)
    {
        var chain = new List<Thing> { thing };
        while (chain[0].From.Length > 0)
        {
            var head = chain[0];
            if (FindForCopy(head.Type, head.From, head.Body) is not { } other)
                break;
            if (chain.Contains(other))
            {
                problems.Add(head.Body, $"{head.Name} takes over itself");
                break;
            }
            chain.Insert(0, other);
        }
        return chain;
    }

    /// <summary>A thing or pattern to take over, or none, which is then reported.</summary>
    public Thing? FindForCopy(Type type, string name, Entry place)
    {
        var found = Find(type, name);
        if (found is null)
            problems.Add(place, $"there is no {type.Name} {name} to take over{Closest.Hint(name, All.Where(thing => thing.Type == type).Select(thing => thing.Name))}");
        return found;
    }

    /// <summary>The asset that a word means where a class is wanted ("WOLF", "ItemSO WOLF"); says what is wrong, or nothing.</summary>
    public string? Find(Type type, string word, out Asset? found, bool hints = true)
    {
        found = null;
        if (word == "none")
            return null;
        var (given, name) = word.IndexOf(' ') is var blank && blank > 0 ? (word[..blank], word[(blank + 1)..]) : ("", word);
        var wanted = type;
        if (given.Length > 0)
        {
            if (Classes.Find(given, typeof(Asset)) is not { } named || !type.IsAssignableFrom(named))
                return $"{word} can't stand here: a {type.Name} is wanted";
            wanted = named;
        }
        foreach (var thing in _byName.GetValueOrDefault(name) ?? [])
        {
            if (thing.IsPattern || !wanted.IsAssignableFrom(thing.Type))
                continue;
            if (found is not null && thing.Type != wanted)
                return $"{name} is the name of several: write {found.GetType().Name} {name} or {thing.Type.Name} {name}";
            found = thing.Asset;
            if (thing.Type == wanted)
                break;
        }
        return found is not null ? null
            : hints ? $"there is no {wanted.Name} {name}{Closest.Hint(name, All.Where(thing => !thing.IsPattern && wanted.IsAssignableFrom(thing.Type)).Select(thing => thing.Name))}"
            : $"there is no {wanted.Name} {name}";
    }
}
