using System.Collections.Concurrent;

namespace ENGINE.CONTENT;

/// <summary>One reading of a content folder: all things are created first, then filled, then checked.</summary>
sealed class Loading
{
    /// <summary>What this thread is at work for: values and checks find assets in it that nobody else sees yet.</summary>
    [ThreadStatic] public static Loading? Current;

    /// <summary>The thing that this thread fills or checks.</summary>
    [ThreadStatic] public static Thing? Thing;

    /// <summary>The file in which the value stands that reads itself.</summary>
    [ThreadStatic] public static string? FileInHand;

    /// <summary>What a value that reads itself has looked for in vain.</summary>
    [ThreadStatic] public static (Type Type, string Name)? Missing;

    static readonly string[] _misnamed = [".yml", ".yaml", ".yml.txt", ".yaml.txt"];

    readonly ConcurrentBag<(SceneEventBase Raised, Wire Wire, Entry Line, Thing? Thing)> _calls = [];
    readonly ConcurrentDictionary<object, (Entry Place, Thing? Thing)> _checks = new(ReferenceEqualityComparer.Instance);
    readonly ConcurrentDictionary<IUsed, ConcurrentBag<object>> _users = new(ReferenceEqualityComparer.Instance);
    readonly ConcurrentBag<(object Made, AuthoredField[] Fields, Entry Place, Thing? Thing)> _needs = [];

    public Loading() => Things = new Things(Problems);

    /// <summary>A file that is to be read as it isn't on the disk yet.</summary>
    public (string File, string Text) Draft { get; init; }

    public Problems Problems { get; } = new();
    public Things Things { get; }
    public Dictionary<string, Color> Colors { get; } = [];
    public List<string> Layers { get; } = [];
    public ConcurrentDictionary<Type, bool> UsedClasses { get; } = new();
    public Jumps Jumps { get; } = new();

    /// <summary>In the order of file paths, then of lines.</summary>
    public IEnumerable<Asset> Assets => Things.All.Where(thing => !thing.IsPattern).Select(thing => thing.Asset!);

    public void Run(string folder)
    {
        if (!Directory.Exists(folder))
        {
            Problems.Add(folder, 0, "there is no such folder");
            return;
        }
        Problems.Folder = folder;
        List<Entry> written = [];
        Action[] steps = [() => written = Read(), () => written.ForEach(Create), FillPalettes, BuildParts, FillOthers, Check];
        // What is wrong at one step would be missed everywhere at the next.
        foreach (var step in steps)
            if (Problems.Count == 0)
                step();
    }

    List<Entry> Read()
    {
        // Hidden files, like those that editors keep for themselves, are passed over.
        var paths = Directory.GetFiles(Problems.Folder, "*", new EnumerationOptions { RecurseSubdirectories = true })
            .Select(file => Path.GetRelativePath(Problems.Folder, file).Replace('\\', '/')).Order(StringComparer.Ordinal)
            .ToLookup(path => path.EndsWith(".yaml", StringComparison.Ordinal));
        foreach (var path in paths[false].Where(path => _misnamed.Any(ending => path.EndsWith(ending, StringComparison.OrdinalIgnoreCase))))
            Problems.Add(path, 1, "nobody reads this file: its name must end in .yaml");
        var files = paths[true].ToArray();
        var written = new List<Entry>[files.Length];
        Parallel.For(0, files.Length, i => written[i] = new FileReader(files[i], TextOf(files[i]), Problems).Read());
        return [.. written.SelectMany(file => file)];
    }

    string TextOf(string file) => file == Draft.File ? Draft.Text : File.ReadAllText(Path.Combine(Problems.Folder, file));

    void FillPalettes()
    {
        FillAll(Things.All.Where(thing => thing.Asset is IPalette));
        foreach (var asset in Assets)
            Learn(asset as IPalette);
    }

    void BuildParts() => ForAll(Things.All.Where(thing => thing.Asset is Template), thing => new PartBuilder(this, thing).Build());

    void FillOthers() => FillAll(Things.All.Where(thing => thing.Asset is not (null or IPalette)));

    void Check()
    {
        foreach (var jump in Jumps.All)
            Guarded(jump.Wanted, jump.Graph, () => Jumps.Check(jump, Problems));
        Parallel.ForEach(_needs, need => Guarded(need.Place, need.Thing, () =>
        {
            foreach (var field in need.Fields)
                if (field.Info.GetValue(need.Made) is null)
                    Problems.Add(need.Place, $"{need.Made.GetType().Name} needs {field.Name} ({field.Type.Name})");
        }));
        Parallel.ForEach(_checks, item => Guarded(item.Value.Place, item.Value.Thing, () => ((IChecked)item.Key).Check(Problems.At(item.Value.Place))));
        foreach (var (raised, wire, line, thing) in _calls)
            if (raised.Wires.Contains(wire))
                Guarded(line, thing, () => ((ICallChecked)wire.Target).CheckCall(wire.Operation.Name, wire.Constant, Problems.At(line)));
    }

    /// <summary>Everything that is in use already, for a value that is read now.</summary>
    public static Loading OfContentInUse()
    {
        var loading = new Loading();
        foreach (var asset in Content.All<Asset>())
        {
            loading.Things.Add(new Thing(asset.GetType(), asset.Name, "", new Entry("", 0, asset.Name)) { Asset = asset });
            if (asset is Layer)
                loading.Layers.Add(asset.Name);
            loading.Learn(asset as IPalette);
        }
        return loading;
    }

    /// <summary>Makes an object of a class of the content, with the class's own defaults.</summary>
    public object Make(Type type, Entry place)
    {
        if (!UsedClasses.ContainsKey(type))
            UsedClasses.TryAdd(type, true);
        var made = Maker.New(type);
        Watch(made, place);
        return made;
    }

    /// <summary>Looks at an object when everything is filled: what its class can't do without, and what it says itself.</summary>
    public void Watch(object made, Entry place)
    {
        if (made is IChecked)
            _checks[made] = (place, Thing);
        if (Required.Of(made) is { Length: > 0 } fields)
            _needs.Add((made, fields, place, Thing));
    }

    /// <summary>Lets the target look at a call when everything is filled, unless a copy has other calls by then.</summary>
    public void CheckLater(SceneEventBase raised, Wire wire, Entry line)
    {
        if (wire.Target is ICallChecked)
            _calls.Add((raised, wire, line, Thing));
    }

    /// <summary>Remembers who names an asset that wants to know; of a list, each.</summary>
    public void Note(object? named, object user)
    {
        if (named is IUsed asset)
            _users.GetOrAdd(asset, static _ => []).Add(user);
        else if (named is System.Collections.IList { Count: > 0 } list && list[0] is IUsed)
            foreach (var item in list)
                Note(item, user);
    }

    public IEnumerable<object> UsersOf(IUsed asset) => _users.GetValueOrDefault(asset) ?? Enumerable.Empty<object>();

    /// <summary>For checks that find something wrong with another object, at that one's place.</summary>
    public Problems ProblemsOf(object made) => Problems.At(_checks[made].Place);

    /// <summary>Finds an asset for a class that looks for it by itself.</summary>
    public T? Get<T>(string name) where T : class
    {
        if (Things.Find(typeof(T), name, out var found, hints: false) is not null)
            Missing ??= (typeof(T), name);
        return found as T;
    }

    public string? FindLayer(string name, out int number) =>
        (number = Layers.IndexOf(name)) >= 0 ? null : $"there is no layer {name}{Closest.Choice(name, Layers)}";

    void Learn(IPalette? palette)
    {
        foreach (var (name, color) in palette?.Colors ?? new Dictionary<string, Color>())
            Colors[name] = color;
    }

    void FillAll(IEnumerable<Thing> things) => ForAll(things, thing => new Filler(this, thing).Fill());

    void ForAll(IEnumerable<Thing> things, Action<Thing> work) => Parallel.ForEach(things, thing => Guarded(thing.Body, thing, () => work(thing)));

    /// <summary>A class that fails over its content must not hide what is wrong elsewhere.</summary>
    void Guarded(Entry place, Thing? thing, Action work)
    {
        (Current, Thing) = (this, thing);
        try
        {
            work();
        }
        catch (Exception failure)
        {
            Problems.Add(place, (failure.InnerException ?? failure).ToString());
        }
        finally
        {
            (Current, Thing) = (null, null);
        }
    }

    void Create(Entry entry)
    {
        var head = Head.Read(entry.Key);
        if (Classes.Find(head.Class, typeof(Asset)) is not { } type)
        {
            type = head.Name.StartsWith('_') ? Classes.Find(head.Class, typeof(object)) : null;
            if (type is null)
            {
                Problems.Add(entry, char.IsUpper(entry.Key[0]) ? Classes.Explain(head.Class, typeof(Asset), "class of things")
                    : $"only things begin at the margin: set {entry.Key} in, below the thing that it belongs to");
                return;
            }
        }
        if (head.Name.Length > 0)
            Add(type, head.Name, head.From, entry);
        else if (entry.Kind == EntryKind.LIST && entry.Items.TrueForAll(item => item.Kind == EntryKind.WORD))
            foreach (var item in entry.Items)
                Add(type, item.Word, head.From, new Entry(item.File, item.Line, item.Word));
        else if (entry.Kind == EntryKind.MAP)
            foreach (var item in entry.Items)
                Add(type, item.Key, head.From, item);
        else
            Problems.Add(entry, $"{head.Class} needs a name, or a table of things below it");
    }

    void Add(Type type, string name, string from, Entry body)
    {
        if (name.Length == 0 || !name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter == '_'))
            Problems.Add(body, $"\"{name}\" is no name: letters, digits and _ only");
        else if (Classes.Find(name, typeof(object)) is not null)
            Problems.Add(body, $"{name} is the name of a class: take another");
        else if (Things.Find(type, name) is { } earlier)
            Problems.Add(body, $"there is a {type.Name} {name} already, in {Problems.PathOf(earlier.Body.File)}:{earlier.Body.Line}");
        else
        {
            var asset = name[0] == '_' ? null : (Asset)Make(type, body);
            if (asset is not null)
            {
                asset.Name = name;
                asset.Path = $"{Path.ChangeExtension(body.File, null)}/{name}";
            }
            if (asset is Layer layer)
            {
                layer.Number = Layers.Count;
                Layers.Add(name);
                if (Layers.Count > 32)
                    Problems.Add(body, "there can be 32 layers at most");
            }
            var thing = new Thing(type, name, from, body) { Asset = asset };
            Things.Add(thing);
            if (asset is IChecked)
                _checks[asset] = (body, thing);
        }
    }
}
