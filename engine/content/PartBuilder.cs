/*
 * Builds the tree of parts for a template or scene and lists the component lines whose fields are
 * filled later. Build makes the root and lays the thing's chain over it. Apply hands each line on
 * as a part, a setting or a component, and parts lead back to Apply for the lines below them. What
 * is taken over is laid first and own lines last, so that later lines win. Mistakes go to
 * loading.Problems while the building goes on, and _unknown holds back complaints that would only
 * follow from a missing template.
 */
using ENGINE.CANVAS;

namespace ENGINE.CONTENT;

/// <summary>Builds the parts and components of a template or scene from its lines; their fields are filled later.</summary>
sealed class PartBuilder(Loading loading, Thing thing)
{
    /// <summary>
    /// The component, its part, the line that speaks of it, and whether that line changes a
    /// component made earlier (true) or made it (false). A component stands here once for each such
    /// line, in the order in which they were laid.
    /// </summary>
    readonly List<(SceneComponent, SceneObject, Entry, bool)> _lines = [];
    /// <summary>
    /// The templates being laid at this moment, the outermost first. Meeting one of them again
    /// means that it holds itself.
    /// </summary>
    readonly List<Thing> _within = [];

    /// <summary>Parts whose template is missing, so that nobody knows what they have.</summary>
    readonly HashSet<SceneObject> _unknown = [];

    /// <summary>Parts whose place is written as on a canvas. Whether they lie on one, the whole thing tells.</summary>
    readonly List<(SceneObject Part, Entry Line)> _flat = [];

    /// <summary>Settings that are lists, one value for each copy of a part.</summary>
    readonly HashSet<Entry> _dealtOut = [];

    public void Build()
    {
        var template = (Template)thing.Asset!;
        template.Root = new SceneObject(thing.Name);
        template.Lines = _lines;
        Apply(template.Root, thing);
        // Waits until the whole tree stands: the canvas or graphic that makes a flat place right
        // may be written after it, or on a part above.
        foreach (var (part, line) in _flat)
            if (!LiesOnCanvas(part) && !IsUnknown(part))
                loading.Problems.Add(line, $"\"{line.Word}\" is a place on a canvas: in the world, write right, up and forward");
    }

    /// <summary>Lays a template over a part: first what it takes over itself, its own lines last.</summary>
    void Apply(SceneObject part, Thing template)
    {
        // Without this stop, a template with a part made from itself would be laid without end.
        if (_within.Contains(template))
        {
            loading.Problems.Add(template.Body, $"{template.Name} holds itself");
            return;
        }
        _within.Add(template);
        var isCopy = false;
        var chain = loading.Things.ChainOf(template);
        // The first step has nothing before it in the chain. If it still names something to take
        // over, that wasn't found, and nobody can tell what the part lacks.
        if (chain[0].From.Length > 0)
            _unknown.Add(part);
        // With a base and a variant, the base's lines make parts and components, and the variant's
        // lines, as a copy, change them unless marked as new.
        foreach (var step in chain)
        {
            Apply(part, step.Body, isCopy);
            isCopy = true;
        }
        _within.Remove(template);
    }

    /// <summary>
    /// The isCopy flag says that something was laid over the part already: a plain line then
    /// changes what is there, and only one marked as new adds to it.
    /// </summary>
    void Apply(SceneObject part, Entry lines, bool isCopy)
    {
        if (lines.Kind is EntryKind.WORD or EntryKind.LIST)
            loading.Problems.Add(lines, $"{lines.Key} wants parts, settings and components, not {lines.Shown}");
        else
            foreach (var line in lines.Items)
                if (line.Key.StartsWith('/'))
                    ApplyPart(part, lines, line, isCopy);
                else if (part.Parent is null && thing.Asset is Scene)
                    loading.Problems.Add(line, $"a scene holds parts alone: {line.Key} belongs below one of them");
                else if (char.IsLower(line.Key[0]) && !PartSettings.Has(line.Key) && ComponentBefore(lines, line) is { } component)
                {
                    // A field set in too little looks like an unknown setting right after an empty
                    // component. The lines after it are left out too, since they are likely to
                    // have the same mistake.
                    loading.Problems.Add(line, $"{line.Key} is a field of {component}: set it in deeper than that");
                    return;
                }
                else if (char.IsLower(line.Key[0]))
                    ApplySetting(part, line);
                else
                    ApplyComponent(part, line, isCopy);
    }

    /// <summary>The component just before a line that has a field of that name, and nothing below it.</summary>
    static string? ComponentBefore(Entry lines, Entry line) =>
        lines.Items.TakeWhile(other => other != line).LastOrDefault() is { Kind: EntryKind.EMPTY } before
        && Classes.Find(Head.Read(before.Key).Class, typeof(SceneComponent)) is { } type && Fields.Of(type)[line.Key] is not null ? type.Name : null;

    /// <summary>
    /// A key may be a path: "/Lid/Knob" gives Lid and Knob, where Lid must exist already and only
    /// Knob is made or changed.
    /// </summary>
    void ApplyPart(SceneObject above, Entry lines, Entry line, bool isCopy)
    {
        var head = Head.Read(line.Key);
        var names = head.Class[1..].Split('/');
        foreach (var name in names[..^1])
        {
            if (above.ChildList.Find(child => child.Name == name) is not { } next)
            {
                Missing(above, line, name);
                return;
            }
            above = next;
        }
        var known = above.ChildList.Find(child => child.Name == names[^1]);
        // What was taken over is changed in place. It has its own source behind it already, so it
        // can't take over another.
        if (isCopy && !head.IsNew)
        {
            if (known is null)
                Missing(above, line, names[^1]);
            else if (head.From.Length > 0)
                loading.Problems.Add(line, $"{head.Class} is there already: only a new part can take over another");
            else
                Apply(known, line, isCopy: true);
            return;
        }
        if (known is not null)
            loading.Problems.Add(line, $"there is a part {head.Class} already");
        else if (Head.NameProblem(names[^1]) is { } problem)
            loading.Problems.Add(line, problem);
        else if (line["at"] is { Kind: EntryKind.LIST } places)
            AddMany(above, names[^1], head.From, lines, line, places.Items.Count);
        else
            Add(above, names[^1], head.From, lines, line);
    }

    /// <summary>One copy for each place; other settings may be lists of as many values.</summary>
    void AddMany(SceneObject above, string name, string from, Entry lines, Entry line, int count)
    {
        // The list of places is among these too, so each copy gets its own place in the same way
        // as its other values.
        var lists = line.Items.FindAll(setting => setting.Kind == EntryKind.LIST && char.IsLower(setting.Key[0]));
        // Has to come before the copies are added: Add lays the whole line over each of them, and
        // ApplySetting must pass over the lists there.
        _dealtOut.UnionWith(lists);
        foreach (var list in lists)
            if (list.Items.Count != count)
                loading.Problems.Add(list, $"{list.Key} has {list.Items.Count} values for {count} places");
        for (var i = 0; i < count; i++)
        {
            // Three places for "/Lamp" make "Lamp 1", "Lamp 2" and "Lamp 3". Where a list is too
            // short, the last copies go without its value.
            var part = Add(above, $"{name} {i + 1}", from, lines, line);
            foreach (var list in lists)
                if (i < list.Items.Count)
                    ApplySetting(part, list.Items[i].Under(list.Key));
        }
    }

    /// <summary>
    /// What is taken over comes first and the part's own lines after it, so that they can change
    /// it.
    /// </summary>
    SceneObject Add(SceneObject above, string name, string from, Entry lines, Entry line)
    {
        var part = new SceneObject(name, above);
        TakeOver(part, from, lines, line);
        Apply(part, line, isCopy: from.Length > 0);
        return part;
    }

    /// <summary>Lays over a new part what it is to be like: a template, or a part that is written before it in the same place.</summary>
    void TakeOver(SceneObject part, string from, Entry lines, Entry line)
    {
        // A part is taken over by laying its lines again, not by copying what was built. If B
        // takes over A, and A a template, the order is template, lines of A, lines of B.
        if (from.StartsWith('/'))
        {
            if (lines.PartBefore(line, from) is not { } source)
            {
                loading.Problems.Add(line, $"there is no part {from} before this one");
                return;
            }
            var above = Head.Read(source.Key).From;
            TakeOver(part, above, lines, source);
            Apply(part, source, isCopy: above.Length > 0);
        }
        else if (from.Length > 0)
        {
            if (loading.Things.FindForCopy(typeof(Template), from, line) is { } template)
                Apply(part, template);
            else
                _unknown.Add(part);
        }
    }

    void ApplySetting(SceneObject part, Entry line)
    {
        // Its values are given out one by one in AddMany; here the line would be a list where one
        // value is wanted.
        if (_dealtOut.Contains(line))
            return;
        if (PartSettings.Apply(part, line, loading) is { } problem)
            loading.Problems.Add(line, problem);
        else if (PartSettings.IsFlatPlace(line))
            _flat.Add((part, line));
    }

    /// <summary>
    /// Settles only which component a line means. The fields below it stay unread and go to _lines
    /// with the component.
    /// </summary>
    void ApplyComponent(SceneObject part, Entry line, bool isCopy)
    {
        var head = Head.Read(line.Key);
        if (Classes.Find(head.Class, typeof(SceneComponent)) is not { } type)
        {
            loading.Problems.Add(line, Classes.Explain(head.Class, typeof(SceneComponent), "component"));
            return;
        }
        if (head.From.Length > 0 || head.Name.Contains(' '))
        {
            loading.Problems.Add(line, head.From.Length > 0 ? $"only things and parts take over something, {head.Class} can't" : $"\"{head.Name}\" is no name for a component: one word only");
            return;
        }
        // The class must be the very same, not one derived from it, and so must the label. Two of
        // one class can stand on a part if their labels differ.
        var known = part.ComponentList.Find(component => component.GetType() == type && component.Label == head.Name);
        if (isCopy && !head.IsNew)
        {
            if (known is not null)
                _lines.Add((known, part, line, true));
            else if (!IsUnknown(part))
                loading.Problems.Add(line, $"there is no {head.Class} here to change: write {head.Class}+ to add one");
        }
        else if (known is not null)
            loading.Problems.Add(line, $"there is a {type.Name} here already: a second one needs a name");
        else
            _lines.Add((Attach(part, type, head.Name, line), part, line, false));
    }

    /// <summary>
    /// The label is set before the component is attached, so that it has its name from the moment
    /// it is on the part.
    /// </summary>
    SceneComponent Attach(SceneObject part, Type type, string label, Entry line)
    {
        var component = (SceneComponent)loading.Make(type, line);
        component.Label = label;
        part.Attach(component);
        return component;
    }

    /// <summary>
    /// Keeps silent below a part whose template is missing: the part may well be in that template.
    /// </summary>
    void Missing(SceneObject above, Entry line, string name)
    {
        if (!IsUnknown(above))
            loading.Problems.Add(line, $"there is no part /{name} to change: write /{name}+ to add one{Closest.Hint(name, above.ChildList.Select(child => child.Name))}");
    }

    /// <summary>
    /// One rect, canvas, graphic or container on the part or anywhere above it is enough.
    /// </summary>
    static bool LiesOnCanvas(SceneObject? part) => part is not null
        && (part.KnownRect is not null || part.ComponentList.Exists(component => component is Canvas or Graphic or Container) || LiesOnCanvas(part.Parent));

    /// <summary>
    /// Asks the parts above too, since what hangs below an unknown part is just as uncertain.
    /// </summary>
    bool IsUnknown(SceneObject? part) => part is not null && (_unknown.Contains(part) || IsUnknown(part.Parent));
}
