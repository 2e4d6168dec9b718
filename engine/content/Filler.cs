using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using ENGINE.GRAPHS;

namespace ENGINE.CONTENT;

/// <summary>Fills the fields of one thing, and of all that stands in place within it, from its lines.</summary>
sealed class Filler(Loading loading, Thing thing)
{
    static readonly ConcurrentDictionary<Type, (Func<string, object?> Read, string Wanted)?> _selfReaders = new();

    /// <summary>Set while a value reads itself.</summary>
    [ThreadStatic] static Filler? _reading;

    readonly List<string> _place = [thing.Name];
    bool _isOver;
    string? _nameProblem;
    List<string> _branches = [];

    /// <summary>Whose component is being filled; none in an asset.</summary>
    public SceneObject? Part { get; private set; }

    public Loading Loading => loading;

    /// <summary>What is taken over comes first, the own lines over it.</summary>
    public void Fill()
    {
        if (thing.Asset is Template template)
        {
            foreach (var (component, part, lines, isOver) in template.Lines!)
            {
                Part = part;
                _isOver = isOver;
                FillFields(component, lines);
            }
            template.Lines = null;
            return;
        }
        var chain = loading.ChainOf(thing);
        foreach (var step in chain)
        {
            if (!step.Body.IsBroken)
                FillFields(thing.Asset!, step.Body);
            _isOver = true;
        }
        if (thing.Body.Kind != EntryKind.EMPTY)
            foreach (var field in Fields.Of(thing.Type).All)
                if (typeof(GraphNode).IsAssignableFrom(field.Type) && chain.TrueForAll(step => step.Body[field.Name] is null))
                    Problem(thing.Body, $"{thing.Name} has no {field.Name}");
    }

    /// <summary>Fills a node, whose fields may speak of its children by name.</summary>
    public void FillNode(GraphNode node, IEnumerable<string> children, Action fill)
    {
        var above = _branches;
        _branches = [.. children];
        _place.Add(node.guid);
        fill();
        _place.RemoveAt(_place.Count - 1);
        _branches = above;
    }

    public void FillFields(object target, Entry lines, bool isOver)
    {
        var was = _isOver;
        _isOver = isOver;
        FillFields(target, lines);
        _isOver = was;
    }

    void FillFields(object target, Entry lines)
    {
        var fields = Fields.Of(target.GetType());
        if (lines.Kind is EntryKind.LIST or EntryKind.WORD)
        {
            Problem(lines, $"{target.GetType().Name} wants its fields here, not {lines.Shown}");
            return;
        }
        foreach (var line in lines.Items)
        {
            if (line.Key.StartsWith('/') && fields.All.Find(field => field.TakesParts) is { } parts)
                FillParts(target, parts, lines, line);
            else if (fields[line.Key.TrimEnd('+')] is { } field)
                SetField(target, field, line, line.Key.EndsWith('+'));
            else
                Problem(line, $"{target.GetType().Name} has no field {line.Key}{Closest.Choice(line.Key, [.. fields.Names])}");
        }
    }

    /// <summary>Reads a value; one that doesn't fit is reported.</summary>
    public bool Read(Type type, Entry entry, object? old, out object? value, bool isAdding = false)
    {
        value = null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (entry.IsBroken)
            return false;
        if (entry.Kind == EntryKind.EMPTY)
            return Fail(entry, $"{entry.Key} has no value: write one, or leave the line out");
        if (type == typeof(LayerMask))
            return ReadLayers(entry, out value);
        if (type == typeof(Curve))
            return ReadCurve(entry, out value);
        if (typeof(SceneEventBase).IsAssignableFrom(type))
        {
            value = old ?? Maker.New(type);
            new WireReader(this).Read((SceneEventBase)value, entry, isAdding);
            return true;
        }
        if (typeof(GraphNode).IsAssignableFrom(type))
            return (value = new GraphReader(this, thing, type).Read(entry)) is not null;
        if (ItemOf(type) is { } item)
            return ReadList(type, item, entry, old, isAdding, out value);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return ReadMap(type, entry, old, out value);
        if (IsWord(type) || (entry.Kind == EntryKind.WORD && (typeof(Asset).IsAssignableFrom(type) || type.IsInterface)))
            return entry.Kind != EntryKind.WORD ? Fail(entry, $"{Called(entry)}wants one value, not {entry.Shown}")
                : ReadWord(type, entry.Word, out value) is not { } problem || Fail(entry, problem);
        return ReadRecord(type, entry, old, out value);
    }

    /// <summary>Reads what is written as one word; says what is wrong, or nothing.</summary>
    public string? ReadWord(Type type, string word, out object? value)
    {
        value = null;
        if (Words.Knows(type))
            return Words.TryRead(type, word, out value) ? null : Words.Wanted(type, word);
        if (type == typeof(Color))
        {
            var isKnown = loading.Colors.TryGetValue(word, out var color) || Color.TryParse(word, out color);
            value = color;
            return isKnown ? null : $"{word} is no colour: write d04a2e, with alpha d04a2e80, or a name from the theme{Closest.Hint(word, loading.Colors.Keys)}";
        }
        if (Pointing.IsWanted(type))
        {
            var problem = Pointing.Find(this, type, word, out value);
            if (problem is null || !type.IsInterface)
                return problem;
        }
        var missing = loading.Find(type, word, out var asset);
        value = asset;
        return missing;
    }

    public object Make(Type type, Entry place)
    {
        var made = loading.Make(type, place);
        if (made is Asset asset)
        {
            asset.Name = string.Join('.', _place);
            asset.Path = $"{thing.Asset?.Path}{asset.Name[thing.Name.Length..]}";
        }
        return made;
    }

    public void Problem(Entry at, string text) => loading.Problems.Add(at, text);

    public static bool IsReading => _reading is not null;

    /// <summary>Finds an asset for a value that reads itself; the first that is missing is what is reported.</summary>
    public static Asset? FindFor(Type type, string name)
    {
        var problem = _reading!.Loading.Find(type, name, out var found);
        _reading._nameProblem ??= problem;
        return found;
    }

    void SetField(object target, AuthoredField field, Entry line, bool isAdding)
    {
        _place.Add(field.Name);
        var old = field.Info.GetValue(target);
        if (isAdding && ItemOf(field.Type) is null && !typeof(SceneEventBase).IsAssignableFrom(field.Type))
            Problem(line, $"{field.Name} is no list: + adds to lists and events");
        else if (field.NamesNode ? ReadNodeName(field.Type, line, out var value) : Read(field.Type, line, old, out value, isAdding))
            field.Info.SetValue(target, value);
        _place.RemoveAt(_place.Count - 1);
    }

    /// <summary>A jump's target is looked for when all graphs stand; a child's number is that of its branch.</summary>
    bool ReadNodeName(Type type, Entry line, out object? value)
    {
        value = line.Word;
        if (type == typeof(string))
        {
            loading.Jumps.Want(thing.Type, line);
            return true;
        }
        var index = _branches.IndexOf(line.Word);
        value = index;
        return index >= 0 || (Words.TryRead(type, line.Word, out value)
            || Fail(line, $"there is no branch {line.Word}{Closest.Choice(line.Word, _branches)}"));
    }

    bool ReadRecord(Type type, Entry entry, object? old, out object? value)
    {
        value = null;
        if (entry.Kind == EntryKind.WORD && _selfReaders.GetOrAdd(type, SelfReaderOf) is { } self)
        {
            (_reading, _nameProblem) = (this, null);
            value = self.Read(entry.Word);
            _reading = null;
            return value is not null || Fail(entry, _nameProblem ?? $"\"{entry.Word}\" is not {self.Wanted}");
        }
        if (entry.Items is [{ IsBroken: true }])
            return false;
        var (made, lines) = (type, entry);
        var isNamed = entry.Kind == EntryKind.MAP && entry.Items.Count == 1 && Fields.Of(type)[entry.Items[0].Key.TrimEnd('+')] is null;
        if (isNamed && Classes.Find(entry.Items[0].Key, type) is { } named)
            (made, lines) = (named, entry.Items[0]);
        else
            isNamed = false;
        if (made.IsAbstract)
            return Fail(entry, $"{Called(entry)}wants one of several classes: name it, a colon, then its fields{Closest.Choice(entry.Items is [var only, ..] ? only.Key : entry.Word, [.. Classes.NamesFor(type)])}");
        var isAsset = typeof(Asset).IsAssignableFrom(made);
        var target = old is not null && !isAsset && !isNamed && old.GetType() == made ? old : Make(made, entry);
        value = target;
        var fields = Fields.Of(made);
        if (lines.Kind == EntryKind.EMPTY)
            return true;
        if (!isAsset && fields.All is [var single] && (lines.Kind != EntryKind.MAP || fields[lines.Items[0].Key.TrimEnd('+')] is null))
            SetField(target, single, lines, false);
        else if (lines.Kind == EntryKind.WORD && fields.Row is { } row && fields[row.Key] is { } key)
            SetField(target, key, lines, false);
        else if (lines.Kind != EntryKind.MAP)
            return Fail(lines, $"{Called(lines)}wants {{{string.Join(", ", fields.Names.Take(4).Select(name => name + ": "))}...}}, not {lines.Shown}");
        else
            FillFields(target, lines);
        return true;
    }

    bool ReadList(Type type, Type item, Entry entry, object? old, bool isAdding, out object? value)
    {
        var row = entry.Kind == EntryKind.MAP ? Fields.Of(item).Row : null;
        if (row is not null && Fields.Of(item)[row.Key]!.Type != typeof(string) && entry.Items.TrueForAll(line => Fields.Of(item)[line.Key] is not null))
            row = null;
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!;
        if (old is IEnumerable earlier && (isAdding || (_isOver && row is not null)))
            foreach (var kept in earlier)
                list.Add(kept);
        if (row is not null)
            foreach (var line in entry.Items)
                ReadRow(list, item, row, line);
        else if (entry.Kind == EntryKind.WORD && entry.Word.EndsWith("/*", StringComparison.Ordinal) && Pointing.IsWanted(item))
        {
            if (Pointing.FindAll(this, item, entry.Word, list) is { } problem)
                Problem(entry, problem);
        }
        else
        {
            var isOver = _isOver;
            _isOver = false;
            foreach (var element in entry.Kind == EntryKind.LIST ? entry.Items : [entry])
            {
                _place.Add((list.Count + 1).ToString());
                if (Read(item, element, null, out var read))
                    list.Add(read);
                _place.RemoveAt(_place.Count - 1);
            }
            _isOver = isOver;
        }
        value = type.IsArray ? ToArray(list, item) : list;
        return true;
    }

    void ReadRow(IList list, Type item, RowAttribute row, Entry line)
    {
        var fields = Fields.Of(item);
        var keyField = fields[row.Key]!;
        if (!Read(keyField.Type, line.KeyAsWord(), null, out var key))
            return;
        var index = 0;
        while (index < list.Count && !Equals(keyField.Info.GetValue(list[index]), key))
            index++;
        var isNew = index == list.Count;
        var element = isNew ? Make(item, line) : list[index]!;
        keyField.Info.SetValue(element, key);
        _place.Add(line.Key);
        var valueField = row.Value is null ? fields.All.Count == 2 ? fields.All.Find(field => field != keyField) : null : fields[row.Value];
        var hasFields = line.Kind == EntryKind.MAP && (valueField is null || IsWord(valueField.Type) || line.Items.Exists(inner => fields[inner.Key.TrimEnd('+')] is not null));
        if (hasFields || valueField is null)
            FillFields(element, line);
        else
            SetField(element, valueField, line, false);
        _place.RemoveAt(_place.Count - 1);
        if (isNew)
            list.Add(element);
        else
            list[index] = element;
    }

    bool ReadMap(Type type, Entry entry, object? old, out object? value)
    {
        value = null;
        if (entry.Kind != EntryKind.MAP)
            return Fail(entry, $"{Called(entry)}wants rows like {{name: value}}, not {entry.Shown}");
        var map = (IDictionary)Activator.CreateInstance(type)!;
        if (_isOver && old is IDictionary earlier)
            foreach (DictionaryEntry kept in earlier)
                map[kept.Key] = kept.Value;
        var kinds = type.GetGenericArguments();
        foreach (var line in entry.Items)
            if (Read(kinds[0], line.KeyAsWord(), null, out var key) && Read(kinds[1], line, map[key!], out var item))
                map[key!] = item;
        value = map;
        return true;
    }

    /// <summary>The parts of a model or clip: nested, named, copied from one that stands before them.</summary>
    void FillParts(object target, AuthoredField field, Entry lines, Entry line)
    {
        var item = ItemOf(field.Type)!;
        var head = Head.Read(line.Key);
        var list = (IList)(field.Info.GetValue(target) ?? Activator.CreateInstance(field.Type)!);
        field.Info.SetValue(target, list);
        var name = head.Class[1..];
        var fields = Fields.Of(item);
        var part = list.Cast<object>().FirstOrDefault(other => Equals(fields["name"]!.Info.GetValue(other), name));
        if (part is null)
        {
            part = Make(item, line);
            fields["name"]!.Info.SetValue(part, name);
            list.Add(part);
        }
        var isOver = _isOver;
        if (head.From.Length > 0)
        {
            if (lines.Items.TakeWhile(other => other != line).FirstOrDefault(other => Head.Read(other.Key).Class == head.From) is { } source)
                FillPart(source);
            else
                Problem(line, $"there is no part {head.From} before this one");
            _isOver = true;
        }
        if (line.Kind != EntryKind.EMPTY)
            FillFields(part, line);
        _isOver = isOver;

        void FillPart(Entry from)
        {
            if (Head.Read(from.Key).From is { Length: > 0 } above && lines.Items.Find(other => Head.Read(other.Key).Class == above) is { } first && first != from)
                FillPart(first);
            FillFields(part, from);
            _isOver = true;
        }
    }

    bool ReadLayers(Entry entry, out object? value)
    {
        var mask = default(LayerMask);
        foreach (var item in entry.Kind == EntryKind.LIST ? entry.Items : [entry])
            if (loading.FindLayer(item.Word, out var layer) is not { } problem)
                mask |= LayerMask.Of(layer);
            else if (item.Word != "none")
                Problem(item, problem);
        value = mask;
        return true;
    }

    bool ReadCurve(Entry entry, out object? value)
    {
        value = null;
        var points = new List<(float, float)>();
        foreach (var line in entry.Items)
            if (entry.Kind != EntryKind.MAP || !Words.TryRead(typeof(float), line.Key, out var time) || !Words.TryRead(typeof(float), line.Word, out var height))
                return Fail(line, "a curve is written as {time: value, time: value}");
            else
                points.Add(((float)time!, (float)height!));
        value = new Curve([.. points]);
        return points.Count > 0 || Fail(entry, "a curve is written as {time: value, time: value}");
    }

    bool Fail(Entry at, string text)
    {
        Problem(at, text);
        return false;
    }

    static string Called(Entry entry) => entry.Key.Length > 0 ? entry.Key + " " : "this ";

    static bool IsWord(Type type) => Words.Knows(type) || type == typeof(Color) || (Pointing.IsWanted(type) && !type.IsInterface);

    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() is var open && (open == typeof(List<>) || open == typeof(IReadOnlyList<>) || open == typeof(IList<>)) ? type.GetGenericArguments()[0] : null;

    static Array ToArray(IList list, Type item)
    {
        var array = Array.CreateInstance(item, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    static (Func<string, object?>, string)? SelfReaderOf(Type type) =>
        type.GetInterfaces().Any(face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IWritten<>))
            ? ((Func<string, object?>, string))typeof(Filler).GetMethod(nameof(SelfReader), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(type).Invoke(null, null)!
            : null;

    static (Func<string, object?>, string) SelfReader<T>() where T : class, IWritten<T> => (T.Read, T.Wanted);
}
