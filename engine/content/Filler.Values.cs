/*
 * Turns one entry into a value of the type that a form describes. Read chooses by the form's kind
 * and calls itself again, through the list, map and record readers, for what is nested. ReadWord
 * handles what is written as one word and returns the problem instead of reporting it, so that
 * callers may merely try. ReadRecord settles which class is meant and whether the old object is
 * kept, then FillRecord puts the lines into it.
 */
namespace ENGINE.CONTENT;

sealed partial class Filler
{
    /// <summary>Reads a value; one that doesn't fit is reported.</summary>
    public bool Read(Form form, Entry entry, object? old, out object? value, bool isAdding = false)
    {
        value = null;
        if (entry.Kind == EntryKind.EMPTY)
            return Fail(entry, $"{Called(entry)}has no value: write one, or leave the line out");
        // The order of the cases matters: a word or pointer written as a list or mapping is
        // refused first. A reference goes by name if it is one word; otherwise it falls to the
        // default and is read as a record written in place.
        switch (form.Kind)
        {
            case FormKind.LIST:
                return ReadList(form, entry, old, isAdding, out value);
            case FormKind.MAP:
                return ReadMap(form, entry, old, out value);
            case FormKind.LAYERS:
                return ReadLayers(entry, out value);
            case FormKind.CURVE:
                return ReadCurve(entry, out value);
            case FormKind.EVENT:
                value = old ?? Maker.New(form.Type);
                new WireReader(this).Read((SceneEventBase)value, entry, isAdding);
                return true;
            case FormKind.GRAPH:
                return (value = new GraphReader(this, thing, form.Type).Read(entry)) is not null;
            case FormKind.WORD or FormKind.POINTER when entry.Kind != EntryKind.WORD:
                return Fail(entry, $"{Called(entry)}wants one value, not {entry.Shown}");
            case FormKind.WORD or FormKind.POINTER:
            case FormKind.REFERENCE when entry.Kind == EntryKind.WORD:
                return ReadWord(form.Type, entry.Word, out value) is not { } problem || Fail(entry, problem);
            default:
                return ReadRecord(form, entry, old, out value);
        }
    }

    /// <summary>Reads what is written as one word; says what is wrong, or nothing. Who only tries needs no hints, for which all names are compared.</summary>
    public string? ReadWord(Type type, string word, out object? value, bool hints = true)
    {
        value = null;
        if (type == typeof(Color))
        {
            // The theme's names are tried first, so a name that could also be read as a colour
            // code means the theme's colour.
            var isKnown = loading.Colors.TryGetValue(word, out var color) || Color.TryParse(word, out color);
            value = color;
            return isKnown ? null : $"{word} is no colour: write d04a2e, with alpha d04a2e80, or a name from the theme{(hints ? Closest.Hint(word, loading.Colors.Keys) : "")}";
        }
        if (Words.Knows(type))
            return Words.TryRead(type, word, out value) ? null : Words.Wanted(type, word);
        if (!typeof(Asset).IsAssignableFrom(type))
        {
            var problem = Pointing.Find(Part, type, word, out value);
            // An interface may be met by something in the part or by an asset, so a miss here
            // isn't final: the search goes on among the things, and their message is the one
            // returned.
            if (problem is null || !type.IsInterface)
                return problem;
        }
        var missing = loading.Things.Find(type, word, out var asset, hints);
        value = asset;
        return missing;
    }

    bool ReadRecord(Form form, Entry entry, object? old, out object? value)
    {
        value = null;
        if (entry.Kind == EntryKind.WORD && form.Self is { } self)
        {
            (Loading.Missing, Loading.FileInHand) = (null, entry.File);
            // The reader may leave the name of a thing it couldn't find in Loading.Missing, which
            // makes a better message than the general one. It is cleared just before, or an
            // earlier miss would be blamed.
            value = self.Read(entry.Word);
            return value is not null || Fail(entry, (Loading.Missing is var (type, name) ? loading.Things.Find(type, name, out _) : null) ?? $"\"{entry.Word}\" is not {self.Wanted}");
        }
        // A class with a single field is let through, since FillRecord takes its value without the
        // name.
        if (form.Self is { Wanted: var wanted } && (entry.Kind == EntryKind.LIST || (Fields.Of(form.Type) is { All.Count: > 1 } fields && !entry.Items.Exists(item => fields[item.Key] is not null))))
            return Fail(entry, $"{Called(entry)}wants {wanted}, not {entry.Shown}");
        // {Circle: {radius: 2}} names a class, and the lines under Circle become the fields. If
        // the key is also a field of the expected class, the field wins.
        var named = entry.Items is [var only] && entry.Kind == EntryKind.MAP && Fields.Of(form.Type)[only.Key.TrimEnd('+')] is null ? Classes.Find(only.Key, form.Type) : null;
        var (made, lines) = named is null ? (form.Type, entry) : (named, entry.Items[0]);
        // A single key with a mapping or nothing behind it is taken for a misspelled class, so the
        // report goes to that key's line and not to the whole value.
        if (made.IsAbstract && entry.Items is [{ Kind: EntryKind.MAP or EntryKind.EMPTY } wrong])
            return Fail(wrong, $"there is no {form.Type.Name} {wrong.Key}{Closest.Choice(wrong.Key, [.. Classes.NamesFor(form.Type)])}");
        if (made.IsAbstract)
            return Fail(entry, $"{Called(entry)}wants one of several classes: name it, a colon, then its fields{Closest.Choice(entry.Items is [var first, ..] ? first.Key : entry.Word, [.. Classes.NamesFor(form.Type)])}");
        // The old object is filled further only if it has exactly the class wanted and the entry
        // names none. An asset is not written into; a new one is made instead.
        var isKept = old is not null && !form.IsAsset && named is null && old.GetType() == made;
        value = isKept ? old! : Make(made, lines);
        if (isKept)
            loading.Watch(value, lines);
        return FillRecord(value, lines, isOver: _isOver && isKept);
    }

    /// <summary>A single field needs no name; a row's key may stand alone.</summary>
    bool FillRecord(object target, Entry lines, bool isOver)
    {
        var fields = Fields.Of(target.GetType());
        if (lines is { Kind: EntryKind.EMPTY or EntryKind.MAP, Items.Count: 0 })
            return true;
        // Where radius is the only field, 2 and {radius: 2} mean the same. The first item can be
        // looked at without a check, because an empty mapping has returned above. Assets must name
        // their fields.
        if (target is not Asset && fields.All is [var single] && (lines.Kind != EntryKind.MAP || fields[lines.Items[0].Key.TrimEnd('+')] is null))
            SetField(target, single, lines);
        else if (lines.Kind == EntryKind.WORD && fields.Row is { } row)
            SetField(target, fields[row.Key]!, lines);
        else if (lines.Kind != EntryKind.MAP)
            return Fail(lines, $"{Called(lines)}wants {{{string.Join(", ", fields.Names.Take(4).Select(name => name + ": "))}...}}, not {lines.Shown}");
        else
            FillFields(target, lines, isOver);
        return true;
    }

    bool ReadLayers(Entry entry, out object? value)
    {
        var mask = default(LayerMask);
        // The word none adds nothing and isn't reported, so alone it gives an empty mask. An
        // unknown layer is reported and the others still count.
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
        // {0: 1, 0.5: 2} gives the points (0, 1) and (0.5, 2), in the order written. A lone value
        // is tried as one point with its field's name as the time, and so is refused unless that
        // name is a number. One bad point ends the reading without a curve.
        foreach (var point in entry.Kind == EntryKind.MAP ? entry.Items : [entry])
            if (Words.TryRead(typeof(float), point.Key, out var time) && Words.TryRead(typeof(float), point.Word, out var height))
                points.Add(((float)time!, (float)height!));
            else
                return Fail(point, "a curve is written as {time: value, time: value}");
        value = new Curve([.. points]);
        return true;
    }

    /// <summary>
    /// Items of a list have no key, so they are called "this". The blank at the end belongs to it,
    /// as the messages go on directly.
    /// </summary>
    static string Called(Entry entry) => entry.Key.Length > 0 ? entry.Key + " " : "this ";
}
