using ENGINE.GRAPHS;

namespace ENGINE.CONTENT;

/// <summary>Fills the fields of one thing, and of all that stands in place within it, from its lines.</summary>
sealed partial class Filler(Loading loading, Thing thing)
{
    readonly List<string> _place = [thing.Name];
    List<string> _branches = [];

    /// <summary>The lines change what is there already, row by row.</summary>
    bool _isOver;

    /// <summary>Whose component is being filled; none in an asset.</summary>
    public SceneObject? Part { get; set; }

    /// <summary>What is taken over comes first, the own lines over it.</summary>
    public void Fill()
    {
        if (thing.Asset is Template template)
        {
            foreach (var (component, part, lines, isOver) in template.Lines!)
            {
                Part = part;
                FillFields(component, lines, isOver);
            }
            template.Lines = null;
            return;
        }
        var chain = loading.Things.ChainOf(thing);
        foreach (var step in chain)
            FillFields(thing.Asset!, step.Body, isOver: step != chain[0]);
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
        var fields = Fields.Of(target.GetType());
        if (lines.Kind is EntryKind.LIST or EntryKind.WORD || (lines.Items.Count > 3 && !lines.Items.Exists(line => line.Key[0] == '/' || fields[line.Key.TrimEnd('+')] is not null)))
        {
            Problem(lines, $"{target.GetType().Name} wants its fields here ({string.Join(", ", fields.Names.Take(5))}...), not {lines.Shown}");
            return;
        }
        var was = _isOver;
        _isOver = isOver;
        foreach (var line in lines.Items)
            if (fields[line.Key.TrimEnd('+')] is { } field)
                SetField(target, field, line, line.Key.EndsWith('+'));
            else if (line.Key.StartsWith('/') && fields.Parts is { } parts)
                FillPart(target, parts, lines, line);
            else
                Problem(line, $"{target.GetType().Name} has no field {line.Key}{Closest.Choice(line.Key, [.. fields.Names])}");
        _isOver = was;
    }

    /// <summary>Makes an object of a class of the content. An asset in place is called after its place.</summary>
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

    bool Fail(Entry at, string text)
    {
        Problem(at, text);
        return false;
    }

    void SetField(object target, AuthoredField field, Entry line, bool isAdding = false)
    {
        _place.Add(field.Name);
        if (isAdding && field.Form.Kind is not (FormKind.LIST or FormKind.EVENT))
            Problem(line, $"{field.Name} is no list: + adds to lists and events");
        else if (field.NodeName is { } mark ? ReadNodeNames(field, mark, line, out var value) : Read(field.Form, line, field.Info.GetValue(target), out value, isAdding))
        {
            field.Info.SetValue(target, value);
            loading.Note(value, target);
        }
        _place.RemoveAt(_place.Count - 1);
    }

    /// <summary>A jump's target is looked for when all graphs stand; a child's number is that of its branch.</summary>
    bool ReadNodeNames(AuthoredField field, NodeNameAttribute mark, Entry line, out object? value)
    {
        if (field.Form.Kind != FormKind.LIST)
            return ReadNodeName(field.Type, mark, line, out value);
        var list = field.Form.NewList();
        foreach (var item in line.Kind == EntryKind.LIST ? line.Items : [line])
            if (ReadNodeName(field.Form.Item!, mark, item, out var name))
                list.Add(name);
        value = field.Form.Finished(list);
        return true;
    }

    bool ReadNodeName(Type type, NodeNameAttribute mark, Entry line, out object? value)
    {
        value = line.Word;
        if (line.Kind != EntryKind.WORD)
            return Fail(line, $"{Called(line)}wants the name of a node, not {line.Shown}");
        if (type == typeof(string))
        {
            loading.Jumps.Want(thing, mark.IsAround, line);
            return true;
        }
        var index = _branches.IndexOf(line.Word);
        value = index;
        return index >= 0 || Words.TryRead(type, line.Word, out value)
            || Fail(line, $"there is no branch {line.Word}{Closest.Choice(line.Word, _branches)}");
    }
}
